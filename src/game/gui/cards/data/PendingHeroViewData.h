/*
 * Answers a card from a unit that is not recruited yet. The id and the level come from the pending
 * unit, while name, short name, tier and generation are looked up in its template. Powers, health
 * and levelling keep the defaults of IHeroViewData, so health reads as −1.
 */
#pragma once

#include "engine/models/vos/KXGEPendingHeroVO.h"
#include "game/catalogue/AssetPaths.h"
#include "game/gui/cards/data/IHeroViewData.h"
#include "game/rules/templates/HeroTemplate.h"

/// A unit that waits to be recruited.
class PendingHeroViewData : public IHeroViewData {
public:
    explicit PendingHeroViewData(KXGEPendingHeroVOPtr unit) : _pendingHero(std::move(unit)) {}

    // PendingStarshipViewData gets at the unit through this, to cast it back to its ship.
    const KXGEPendingHeroVOPtr& pendingHero() const { return _pendingHero; }

    std::string id() const override { return _pendingHero->id(); }
    std::string templateId() const override { return _pendingHero->heroTemplateID(); }
    std::string textureName() const override { return AssetPaths::heroFaceFrontName(templateId()); }
    std::string name() const override { return _pendingHero->heroTemplate()->name; }
    std::string shortName() const override { return _pendingHero->heroTemplate()->shortName; }
    int tier() const override { return _pendingHero->heroTemplate()->tier->tier; }
    int currentLevel() const override { return _pendingHero->initialLevel(); }
    std::string generation() const override {
        // Empty when the template is not a HeroTemplate.
        const auto unit = std::dynamic_pointer_cast<HeroTemplate>(_pendingHero->heroTemplate());
        return unit ? unit->generation : "";
    }

private:
    KXGEPendingHeroVOPtr _pendingHero;
};
