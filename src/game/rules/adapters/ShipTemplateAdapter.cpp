/*
 * Reads heroes and ships from the same kind of element. The "type" decides which template is made,
 * and that template's class later decides whether the ship's fields are read. A ship's upgrade
 * costs come as lists of stretches, whose tables share a common part.
 */
#include "game/rules/adapters/ShipTemplateAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"
#include "game/rules/templates/ShipTemplate.h"

namespace {

const Fields<ShipTemplate> SHIP{
    {"race", &ShipTemplate::race},
    {"init_shield", &ShipTemplate::shieldInit},
    {"level_shield", &ShipTemplate::shieldPerLevel},
    {"regeneration_init_shield", &ShipTemplate::regenerationShieldInit},
    {"regeneration_level_shield", &ShipTemplate::regenerationShieldPerLevel},
    {"mirror_version", &ShipTemplate::mirroredVersion},
    {"max_slots_crew", &ShipTemplate::maxSlotsCrew},
    {"max_slots_items", &ShipTemplate::maxSlotsItem},
};

/// Texts and fractions count as 0.
int wholeNumber(const Value& value) {
    return FieldType<int>::fits(value) ? toInteger(value) : 0;
}

// Both tables below build on this one, so it must stay above them: constants of one file are
// initialised from top to bottom.
const Fields<StretchTemplate> STRETCH{
    {"max_level", &StretchTemplate::maxLevel, wholeNumber},
    {"cost", &StretchTemplate::cost, wholeNumber},
};
const Fields<SlotStretchTemplate> SLOT_STRETCH{STRETCH,
                                               {{"slots", &SlotStretchTemplate::slots, wholeNumber}}};
const Fields<ItemStretchTemplate> ITEM_STRETCH{STRETCH,
                                               {{"items", &ItemStretchTemplate::items, wholeNumber}}};

}

// Any type other than "ship" makes a plain HeroTemplate.
KXGEHeroTemplatePtr ShipTemplateAdapter::modelFactory(const Value& element) const {
    return element["type"].text() == "ship" ? make<ShipTemplate>() : make<HeroTemplate>();
}

void ShipTemplateAdapter::initModel(KXGEHeroTemplate& unit, const Value& element, const std::string& id,
                                    const KXGETemplates& templates) const {
    KXGEHeroTemplateAdapter::initModel(unit, element, id, templates);
    // Valid for ships as well, since ShipTemplate derives from HeroTemplate.
    static_cast<HeroTemplate&>(unit).generation = fromValue<std::string>(element["generation"]);
    // Null for a hero, which therefore skips the shield, the slots and the stretches.
    if (auto* ship = dynamic_cast<ShipTemplate*>(&unit)) {
        SHIP.assign(*ship, element);
        ship->slotsStretches = elements(SLOT_STRETCH, element, "slots_stretches");
        ship->itemsStretches = elements(ITEM_STRETCH, element, "items_stretches");
    }
}
