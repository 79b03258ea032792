#pragma once

#include "platform/core/Copyable.h"
#include "platform/core/Core.h"

/// What one match did.
struct KXGEAttackVO : Copyable {
    std::string attackingHeroId;
    std::string deffendingHeroId;
    std::string type; // the gems' label
    int numGems = 0;
    int damageMultiplier = 1; // for the size of the match
    int damage = 0;
    int attackingHeroNewHPs = 0;
    int deffendingHeroNewHPs = 0;
};
using KXGEAttackVOPtr = std::shared_ptr<KXGEAttackVO>;
