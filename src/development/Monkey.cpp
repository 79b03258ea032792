/*
 * Acts at random, driven by advance(), which takes the seconds that have passed. The fighter runs
 * each time, the monkey itself only after a random pause; it finds places through Control and
 * touches them through Finger. press() also watches for progress: as long as it sees the same list
 * of controls, _sinceChange grows, until advance() throws.
 */
#include "development/Monkey.h"

#include "development/Control.h"
#include "development/Finger.h"
#include "engine/gui/KXGEPopupManager.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/ScreensIds.h"
#include "platform/lattice/Layer.h"
#include "platform/runtime/Application.h"
#include "platform/runtime/Network.h"

namespace development {

namespace {

constexpr double PAUSES[] = {0.05, 0.3, 0.5, 1, 2}; // seconds
constexpr double NETWORK_IS_LOST = 8;               // seconds
constexpr double AWAY[] = {1, 60, 3600, 100'000};   // seconds
constexpr double STUCK = 180;                       // seconds

}

void Monkey::advance(double seconds) {
    _fighter.advance();
    // At 0 no loss is being counted; above 0 it is the time until the network comes back.
    if (_untilNetwork > 0 && (_untilNetwork -= seconds) <= 0)
        runtime::Application::current().network().setReachable(true);
    _sinceChange += seconds;
    if ((_untilNext -= seconds) > 0) return;
    _untilNext = PAUSES[pick(std::size(PAUSES))];
    act();
    if (_sinceChange > STUCK) throw Error("Whatever is pressed, nothing changes:\n" + _seen);
}

void Monkey::act() {
    // Of 100 chances 75 press, 15 swipe, 6 go back, 1 leaves the game, 1 kills the back end and 2
    // lose the network, or 3 without a back end.
    const int chance = pick(100);
    if (chance < 75) return press();
    if (chance < 90) return swipe();
    if (chance < 96) return goBack();
    if (chance == 96) return leaveFor(AWAY[pick(std::size(AWAY))]);
    if (chance == 97 && _backend) return _backend->kill();
    _untilNetwork = NETWORK_IS_LOST;
    runtime::Application::current().network().setReachable(false);
}

void Monkey::goBack() {
    const auto screens = findModel<ScreenManager>();
    // As long as there is no screen manager, this counts as the menu.
    const bool isInMenu = !screens || screens->currentScreenId() == ScreensIds::MAIN_MENU;
    const bool wouldLeaveTheGame = isInMenu && !KXGEPopupManager::get().currentPopup();
    if (!wouldLeaveTheGame) pressKey("Escape");
}

void Monkey::press() {
    const std::vector<Control> controls = controlsOnStage();
    const std::string seen = describe(controls);
    // exchange() stores the new list and hands back the old one for the comparison.
    if (seen != std::exchange(_seen, seen)) _sinceChange = 0;
    if (controls.empty()) return;
    const Point place = controls[pick(static_cast<int>(controls.size()))].place;
    moveFinger(FingerMove::DOWN, place);
    moveFinger(FingerMove::UP, place);
}

void Monkey::swipe() {
    const auto layer = lattice::Layer::current();
    if (!layer) return;
    const auto anywhere = [&] {
        return Point{double(pick(int(layer->stage()->width()))), double(pick(int(layer->stage()->height())))};
    };
    const Point from = anywhere(), to = anywhere();
    moveFinger(FingerMove::DOWN, from);
    // From x 100 to 300 it passes 150, 200 and 250 and ends at 300, where the finger is lifted.
    for (const double part : {0.25, 0.5, 0.75, 1.0})
        moveFinger(FingerMove::MOVE, {from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part});
    moveFinger(FingerMove::UP, to);
}

}
