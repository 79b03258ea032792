/*
 * Reads items, giving weapons and generic items a template that also knows a race, and leaving
 * other types to the base class.
 */
#include "game/rules/adapters/ItemAdapter.h"

#include "game/rules/templates/ItemWeaponTemplate.h"

KXGEItemTemplatePtr ItemAdapter::modelFactory(const Value& element) const {
    const std::string& type = element["type"].text();
    return type == "weapon" || type == "generic" ? make<ItemWeaponTemplate>()
                                                 : KXGEItemAdapter::modelFactory(element);
}

void ItemAdapter::initModel(KXGEItemTemplate& item, const Value& element, const std::string& id,
                            const KXGETemplates& templates) const {
    KXGEItemAdapter::initModel(item, element, id, templates);
    // The cast is checked because the base factory may have made a template without a race.
    if (auto* weapon = dynamic_cast<ItemWeaponTemplate*>(&item))
        weapon->race = fromValue<std::string>(element["race"]);
}
