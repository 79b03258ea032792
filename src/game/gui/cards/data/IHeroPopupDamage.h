#pragma once

#include <string>

/// A crew member that tells what it adds to its ship's gems.
class IHeroPopupDamage {
public:
    virtual ~IHeroPopupDamage() = default;
    virtual int damageInShipForType(const std::string& gemId) const = 0;
};
