#pragma once

#include "game/catalogue/GlobalConstants.h"
#include "game/tutorial/screens/GuidedPage.h"

/// A unit's values. Once the unit is hurt, the player learns to heal it.
template <class Plain, class View, int CalledBy>
class GuidedStatsPage : public HintPage<Plain, View, CalledBy> {
protected:
    void initializeViewEvents() override {
        HintPage<Plain, View, CalledBy>::initializeViewEvents();
        this->view()->addEventListener(GlobalConstants::EVENT_RECOVER_HEALTH, this,
                                       [this] { this->moveOn(); });
    }
    KXGETutorialViewPtr showStep(const TutorialBoundsPtr& places, Callback<> onEnded) override {
        constexpr double HURT = 0.85; // of the full health, or less
        const KXGEHeroVO& unit = *this->model()->unit;
        // A level that waits to be spent on a power comes first.
        if (unit.currentHP() > HURT * unit.maxHP() || unit.availablePowerLevels() > 0) return nullptr;
        return HintPage<Plain, View, CalledBy>::showStep(places, std::move(onEnded));
    }
};
