/*
 * Answers how much a unit adds to its ship's damage for a gem by asking the unit itself.
 */
#pragma once

#include "game/gui/cards/data/HeroViewData.h"
#include "game/gui/cards/data/IHeroPopupDamage.h"

class HeroPopupDamageData : public HeroViewData, public IHeroPopupDamage {
public:
    using HeroViewData::HeroViewData;

    int damageInShipForType(const std::string& gemId) const override {
        return static_cast<int>(hero->damageInShipForType(gemId));
    }
};
