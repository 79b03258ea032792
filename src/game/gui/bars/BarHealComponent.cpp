/*
 * Shows health as "current/maximum", either at once or by counting towards a target. Counting goes
 * through fakeUpdateUI() and leaves the value field alone, so a later updateUI() or a new count
 * starts from the old value unless the caller has set it.
 */
#include "game/gui/bars/BarHealComponent.h"

BarHealComponent::BarHealComponent(const KXGEHeroVOPtr& heroVO, double width, double height, BarSkin skin)
    : BarComponent(0, heroVO ? heroVO->maxHP() : 0, heroVO ? heroVO->currentHP() : 0, width, height,
                   std::move(skin)) {}

void BarHealComponent::showHealth(int health, int maxHealth) {
    value = health;
    maximun = maxHealth;
    customText = toText(health) + "/" + toText(maxHealth);
    updateUI();
}

void BarHealComponent::animateToValue(double target, double maxValue, bool onlyText, Callback<> complete) {
    constexpr double SECONDS = 0.5;
    // Two counts at once would both write to the same bar and label.
    if (_counting) _counting->kill();
    maximun = maxValue;
    const double start = value;
    _counting = tween::to(nullptr, SECONDS, {},
                          {.onUpdate =
                               [=, this](double, double share) {
                                   // From 120 to 300, a share of 0.5 shows 210.
                                   const double shown = roundHalfUp(start + (target - start) * share);
                                   fakeUpdateUI(shown, toText(shown) + "/" + toText(maxValue), onlyText);
                               },
                           .onComplete = std::move(complete),
                           .owner = this});
}
