#pragma once

#include "game/gui/bars/BarComponent.h"

/// How long a unit still waits to be recruited, as a share of the longest time. Red on the last day.
class BarPendingHeroComponent : public BarComponent {
public:
    static constexpr double MAX_PENDING_CHARACTER_TIME = 7 * 24 * 60 * 60 * 1000.0; // milliseconds

    BarPendingHeroComponent(double width, double height, BarSkin skin = BarSkin::time())
        : BarComponent(0, 100, 0, width, height, std::move(skin)) {}

    double maxRoundValue = MAX_PENDING_CHARACTER_TIME; // fills the bar

    void setTimeLeft(double milliseconds) {
        constexpr double LAST_DAY = 24 * 60 * 60 * 1000.0;
        value = roundHalfUp(milliseconds * 100 / maxRoundValue);
        textColor = milliseconds <= LAST_DAY ? 0xFF7070 : 0xFFFFFF;
    }
};
