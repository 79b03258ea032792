/*
 * Answers a card from a live unit: the getters read through the pointer at the time of the call,
 * so a refreshed card shows the present level and health. The picture's name is made from the
 * template's id, so units of one template share it here.
 */
#pragma once

#include "game/catalogue/AssetPaths.h"
#include "game/gui/cards/data/IHeroViewData.h"
#include "game/rules/vos/HeroVO.h"

/// A unit that somebody owns or fights.
class HeroViewData : public IHeroViewData {
public:
    explicit HeroViewData(KXGEHeroVOPtr unit) : hero(std::move(unit)) {}

    KXGEHeroVOPtr hero;

    std::string id() const override { return hero->id; }
    std::string templateId() const override { return hero->templateID(); }
    std::string textureName() const override { return AssetPaths::heroFaceFrontName(templateId()); }
    std::string name() const override { return hero->name(); }
    std::string shortName() const override { return hero->shortName(); }
    int tier() const override { return hero->tierNum(); }
    int currentLevel() const override { return hero->currentLevel(); }
    std::string generation() const override {
        // Only a HeroVO has a generation; for another kind of unit the cast gives null and the
        // text stays empty.
        const auto unit = std::dynamic_pointer_cast<HeroVO>(hero);
        return unit ? unit->generation() : "";
    }

    std::vector<KXGEPowerVOPtr> powers() const override {
        // Sorts a copy, so the unit keeps its own order. Levels 1, 3, 3 become 3, 3, 1, and the
        // two equal ones stay in the order they had.
        auto sorted = hero->powers;
        std::ranges::stable_sort(sorted, std::ranges::greater(), &KXGEPowerVO::level);
        return sorted;
    }
    bool canLevelUp() const override { return hero->canLevelUp(); }
    int pxForNextLevel() const override { return hero->pxForNextLevel(); }
    int health() const override { return hero->currentHP(); }
    int maxHealth() const override { return hero->maxHP(); }
};
