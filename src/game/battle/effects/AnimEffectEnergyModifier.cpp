/*
 * Shows energy changes on the two panels, either as gems flying from one to the other or as
 * numbers beating on one of them. start collects the changes of each side, sets the numbers back
 * and picks steal or change. Both build a timeline that shows the panels, lets pulse bring each
 * number up to date, hides the panels and finishes the effect. Panels are looked up by name in the
 * parent, so the effect must have been added beside them.
 */
#include "game/battle/effects/AnimEffectEnergyModifier.h"

#include "game/battle/effects/flyGem.h"
#include "game/catalogue/BuiltinFiles.h"
#include "platform/core/Chance.h"
#include "platform/lattice/Stage2D.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr double TRAIL_GEM_TIME = 0.6, BETWEEN_GEMS = 0.1, PULSE_TIME = 0.15, PAUSE = 0.2;

}

void AnimEffectEnergyModifier::start() {
    const auto userPanel = findPanel(USER_ENERGY_PANEL), rivalPanel = findPanel(RIVAL_ENERGY_PANEL);
    const Changes user = changesOf(KXPlayer::USER), rival = changesOf(KXPlayer::RIVAL);
    // Without both panels, or with nothing to show, the effect ends at once.
    if (!userPanel || !rivalPanel || (user.empty() && rival.empty())) return finish();
    showBefore(*userPanel, user);
    showBefore(*rivalPanel, rival);
    // Equal counts are taken as a theft, where each loss has its gain. Three changes for the user
    // and none for the rival go to change on the user's panel.
    if (user.size() != rival.size())
        return rival.empty() ? change(userPanel, user) : change(rivalPanel, rival);
    // Neither list is empty here: the counts are equal and two empty lists have returned above.
    // The sign of the first change tells who loses, and the loser's list is used.
    user[0].num < 0 ? steal(userPanel, rivalPanel, user) : steal(rivalPanel, userPanel, rival);
}

EnergyPanelPtr AnimEffectEnergyModifier::findPanel(const char* name) const {
    return std::dynamic_pointer_cast<EnergyPanel>(parent()->childByName(name));
}

AnimEffectEnergyModifier::Changes AnimEffectEnergyModifier::changesOf(int player) const {
    return filtered(effectResponse->energyAffected, [player](const KXGEEnergyVariationApplied& change) {
        return change.playerType == player && change.num != 0;
    });
}

void AnimEffectEnergyModifier::steal(const EnergyPanelPtr& from, const EnergyPanelPtr& to,
                                     const Changes& changes) {
    std::vector<tween::AnimationPtr> losses, gains;
    for (const auto& [player, gem, num] : changes) {
        const auto image = from->getGemImage(gem), goal = to->getGemImage(gem);
        // A gem that either panel lacks is left out, and takes no slot in the delays below.
        if (!image || !goal) continue;
        // The panels are only told to show after this loop, so the places are asked for as they
        // will be then.
        const Point start = from->placeWhenShown(image), end = to->placeWhenShown(goal);
        const auto flight = make<tween::Timeline>();
        // gains grows by one with each gem, so the flights start at 0, 0.1, 0.2 s and so on.
        flight->call(guard(this, [=, this] { fly(image, start, end); }), BETWEEN_GEMS * double(gains.size()));
        // fly only starts the movement. This wait gives the timeline its length, so that the gains
        // don't beat before the gems land.
        flight->wait(TRAIL_GEM_TIME);
        losses.push_back(pulse(from, gem));
        losses.push_back(flight);
        gains.push_back(pulse(to, gem));
    }
    from->show();
    to->show();
    const auto theft = make<tween::Timeline>();
    theft->setOwner(this);
    theft->wait(EnergyPanel::TRANSITION_TIME);
    theft->add(losses);
    theft->add(gains);
    theft->call([from, to] {
        from->hide();
        to->hide();
    });
    theft->wait(PAUSE);
    theft->onComplete = guard(this, [this] { finish(); });
}

void AnimEffectEnergyModifier::change(const EnergyPanelPtr& panel, const Changes& changes) {
    panel->show();
    const auto sequence = make<tween::Timeline>();
    sequence->setOwner(this);
    sequence->wait(PAUSE);
    // Added one by one, the numbers beat in turn, unlike the groups in steal.
    for (const auto& [player, gem, num] : changes)
        sequence->add(pulse(panel, gem));
    sequence->wait(PAUSE);
    sequence->call([panel] { panel->hide(); });
    // finish waits until the panel has had time to leave.
    sequence->wait(EnergyPanel::TRANSITION_TIME);
    sequence->onComplete = guard(this, [this] { finish(); });
}

/// The battle has the changes already. The power is paid for, also when it brings energy of its own colour.
void AnimEffectEnergyModifier::showBefore(EnergyPanel& panel, const Changes& changes) {
    panel.updateUI();
    for (const auto& [player, gem, num] : changes)
        panel.updateNumber(gem, num);
}

tween::AnimationPtr AnimEffectEnergyModifier::pulse(const EnergyPanelPtr& panel, const std::string& gem) {
    const auto beat = make<tween::Timeline>();
    const auto number = panel->getText(gem);
    // An empty timeline can be added like any other, so callers needn't ask whether the number
    // exists.
    if (!number) return beat;
    beat->add(tween::to(number, PULSE_TIME, {{lattice::SCALE, 1.2}}));
    // The number changes while it is largest, between growing and shrinking.
    beat->call([panel, gem] { panel->updateNumber(gem); });
    beat->add(tween::to(number, PULSE_TIME, {{lattice::SCALE, 1}}));
    return beat;
}

void AnimEffectEnergyModifier::fly(const lattice::ImagePtr& gem, Point start, Point end) {
    const bool goesRight = end.x > start.x;
    const auto flyer = make<lattice::Image>(gem->texture());
    flyer->setScale(gem->scale());
    flyer->setPosition(start.x, start.y);
    // The step carries the direction. On a stage 800 wide it is 100 or -100, so the path passes
    // 200 and 500 from the start, bent by 50 to one side and then to the other.
    const double eighth = stage()->width() / (goesRight ? 8 : -8), bend = randomReal() < 0.5 ? 50 : -50;
    flyGem(*this, flyer, goesRight ? BuiltinFiles::laserTrailB : BuiltinFiles::laserTrail,
           {{start.x + 2 * eighth, start.y + bend}, {start.x + 5 * eighth, start.y - bend}, end},
           TRAIL_GEM_TIME);
}
