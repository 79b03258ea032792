#pragma once

#include "engine/models/timing/KXGETimingService.h"

class TimingService : public KXGETimingService {
public:
    static constexpr auto COUNTDOWN_ID_PREFIX_HERO_HEALTH = "health_";

    /// The time with which the dates of the server's events are compared.
    double getNormalizedTime() const;

    /// Starts the countdown "health_" + id of a wounded unit. False when it has one, is unknown or is well.
    bool registerCountdownToRecuperateHealth(const std::string& heroId, bool isShip);
    void removeCountdownToRecuperateHealth() { removeAllCountdown(COUNTDOWN_ID_PREFIX_HERO_HEALTH); }
    /// Empty when there is no such countdown.
    std::string getTextRecuperateHealth(const std::string& idCountdown) const;
    /// "2d 5h" in the player's language; empty when no time is left.
    static std::string getTextTimeLeft(double timeLeft);

private:
    static double secondsToHeal(const std::string& heroId, bool isShip);
};
