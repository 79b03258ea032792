/*
 * Keeps one registry for the whole program, made at first use, and throws for an absent key.
 */
#include "engine/registry/KXGEModelContainer.h"

KXGEModelContainer& KXGEModelContainer::instance() {
    static KXGEModelContainer container;
    return container;
}

const ObjectPtr& KXGEModelContainer::find(std::string_view key) const {
    if (!existModel(key)) throw Error(std::string(key) + " model not found");
    return _models[key];
}
