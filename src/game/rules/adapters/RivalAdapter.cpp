/*
 * Reads a rival together with its crew and its items. The crew's members are rivals too, so
 * reading one runs through this adapter again.
 */
#include "game/rules/adapters/RivalAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"
#include "game/rules/templates/RivalTemplate.h"

KXGERivalTemplatePtr RivalAdapter::modelFactory(const Value&) const {
    return make<RivalTemplate>();
}

void RivalAdapter::initModel(KXGERivalTemplate& rival, const Value& element, const std::string& id,
                             const KXGETemplates& templates) const {
    KXGERivalAdapter::initModel(rival, element, id, templates);
    auto& ship = static_cast<RivalTemplate&>(rival);
    forEachElement(element, "heroes", [&](const Value& hero, const std::string& key) {
        // The cast holds because modelFactory makes nothing but RivalTemplate.
        ship.heroes.push_back(std::static_pointer_cast<RivalTemplate>(execute(hero, key, templates)));
    });
    std::vector<std::string> items;
    forEachElement(element, "items",
                   [&](const Value& item, const std::string&) { items.push_back(item["item"].text()); });
    // The ids are resolved against the item templates, which must therefore be read before the
    // rivals.
    ship.items = linked(templates.items, items);
}
