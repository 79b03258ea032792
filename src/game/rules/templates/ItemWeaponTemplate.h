#pragma once

#include "engine/models/templates/KXGEItemTemplate.h"

/// An item that strengthens a ship.
struct ItemWeaponTemplate : KXGEItemTemplate {
    std::string race; // none: it fits every ship
};
using ItemWeaponTemplatePtr = std::shared_ptr<ItemWeaponTemplate>;
