/*
 * Makes ships from a template, with parameters and power levels if wanted, or from a rival's
 * record. The first way fills hull and shield after the parameters are set; the second leaves the
 * set-up to the engine's hero factory, fills the shield and then adds items and crew.
 */
#include "game/rules/factories/ShipFactory.h"

#include "engine/factories/KXGEHeroFactory.h"
#include "engine/registry/KXGEModelContainer.h"
#include "game/rules/TemplatesModel.h"
#include "game/rules/templates/RivalTemplate.h"

ShipVOPtr ShipFactory::createFromTemplate(const ShipTemplatePtr& shipTemplate, const Value& params) const {
    const auto ship = make<ShipVO>(shipTemplate);
    ShipVO::FIELDS.assign(*ship, params);
    // Comes after the parameters, so the ship is full whatever these held for hull or shield.
    ship->resetHP();
    ship->setCurrentShield(ship->maxShield());
    return ship;
}

ShipVOPtr ShipFactory::createFromTemplateWithAllPowers(const ShipTemplatePtr& shipTemplate,
                                                       const Value& params, int level) const {
    const auto ship = createFromTemplate(shipTemplate, params);
    ship->setPowers([&](const KXGEPowerTemplate&) { return level; });
    return ship;
}

ShipVOPtr ShipFactory::createFromRivalTemplate(const KXGERivalTemplate& rivalTemplate) const {
    const auto shipTemplate = getModel<TemplatesModel>()->getShipTemplateById(rivalTemplate.heroTemplateId);
    // makeRivals() leaves out a rival for which it gets null.
    if (!shipTemplate) return nullptr;
    const auto ship = make<ShipVO>(shipTemplate);
    KXGEHeroFactory::makeRival(*ship, rivalTemplate);
    ship->setCurrentShield(ship->maxShield());

    // Only the game's own rival templates have items and a crew; a ship from a plain engine
    // template goes without.
    if (const auto* rival = dynamic_cast<const RivalTemplate*>(&rivalTemplate)) {
        // A rival's weapons are shown; its damage counts without them.
        for (const auto& item : rival->items)
            ship->items.set(item->id, make<ItemVO>(item));
        // A member that the hero factory can't make is skipped, and the ship is still returned.
        for (const auto& member : rival->heroes)
            if (const auto hero = getModel<KXGEHeroFactory>()->createFromRivalTemplate(*member))
                ship->crew.push_back(hero);
    }
    return ship;
}
