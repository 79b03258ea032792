/*
 * Plays the opening of a pack as a chain of timed steps. The pack's event starts open, which
 * schedules the flash and the first card; that card's flight leads to fanOut and then
 * onCardsReady. From there the player throws cards by touch or skips the rest, and both ways end
 * in onAllShown, which sends the exit event. _cards holds what is left, top card first, and
 * _areCardsReady lets input through only between the fan and the end.
 */
#include "game/screens/stores/OpenBoosterView.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/gui/effects/ParticleFX.h"
#include "game/gui/util/fit.h"
#include "game/screens/stores/TurningRays.h"
#include "platform/core/Chance.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Quad.h"
#include "platform/tween/Tweening.h"

#include <numbers>

namespace {

constexpr double DEGREE = std::numbers::pi / 180;
constexpr double ARRIVE_SCALE = 0.9, ARRIVE_SECONDS = 0.3;

constexpr double FLASH_DELAY = 0.5, FLASH_SECONDS = 0.15, FLASH_FADE = 0.3;
constexpr double PARTICLE_SECONDS = 2, BURST_DELAY = 0.6, BURST_SECONDS = 0.6, BURST_SCALE = 2.5;
// Counted from the opening, the first card leaves at 1.5 seconds and is down at 1.9, the fan
// starts at 2.0, and input is accepted from 2.5.
constexpr double CARD_DELAY = 1.5, CARD_FLIGHT = 0.2, FAN_DELAY = 0.1, FAN_SECONDS = 0.5, FAN = 12 * DEGREE;

// The movement assumed for a finger that only taps; it throws the card 260 to the right and 100
// down.
constexpr Point RESTING_FINGER{13, 5};
constexpr double THROW_SECONDS = 1, THROW_DISTANCE = 20, THROW_TURN = 40 * DEGREE, CLOSE_FAN_SECONDS = 0.2;
constexpr double SKIP_PAUSE = 0.15, SKIP_SPEED = 40;
constexpr double BUTTON_SECONDS = 0.5, EXIT_DELAY = 1;
constexpr int BUTTON_WIDTH = 400, BUTTON_HEIGHT = 70;

}

KXGEScreenView::Paths OpenBoosterView::getApplicationAssetsPaths() const {
    return {"assets/stores_open_booster", "assets/common/backgrounds/bg_win.jpg"};
}

void OpenBoosterView::drawInitialUI() {
    KXGESoundManager::playEffect("aparece_sobre");
    cover(addImage("bg_win", 0, 0), {stageWidth(), stageHeight()});
    addChild(make<TurningRays>(texture("shine_bg"), stageWidth(), stageHeight()));

    // Added before the pack, so the cards start out behind it.
    addChild(_cardsLayer);
    addCards();
    const auto& opened = modelAs<OpenBoosterModel>();
    _pack = make<BoosterPack>(_assetManager, opened.packID, int(opened.units.size()));
    _pack->setPosition(stageWidth() / 2, stageHeight() / 2);
    _pack->setScale(ARRIVE_SCALE);
    tween::to(_pack, ARRIVE_SECONDS, {{lattice::SCALE, 1}}, {.ease = "backOut"});
    _pack->addEventListener("opened", this, &OpenBoosterView::open);
    addChild(_pack);

    // Starts just below the stage; onCardsReady slides it into view.
    _skip = addButton(ScaleButton::YELLOW, translate("skip"),
                      {(stageWidth() - BUTTON_WIDTH) / 2, stageHeight(), BUTTON_WIDTH, BUTTON_HEIGHT},
                      [this] { skip(); });
}

void OpenBoosterView::addCards() {
    for (const auto& unit : modelAs<OpenBoosterModel>().units) {
        const auto card = make<BoosterCard>(_assetManager, unit);
        // The card's pivot is on its lower edge, so half its height is added to centre it: on a
        // stage 768 high it stands at 624 and reaches up to 144.
        card->setPosition(stageWidth() / 2, (stageHeight() + BoosterCard::HEIGHT) / 2);
        card->setAlpha(0);
        // Each new card goes beneath the earlier ones, so the first in _cards is also the topmost
        // on the stage.
        _cardsLayer->addChildAt(card, 0);
        _cards.push_back(card);
        card->addEventListener("touch", this, &OpenBoosterView::onTopCardTouch);
    }
}

void OpenBoosterView::open() {
    KXGESoundManager::playEffect("abrir_sobre");
    _pack->open();
    lattice::juggler().delayCall(this, FLASH_DELAY, [this] { flash(); });
    lattice::juggler().delayCall(this, CARD_DELAY, [this] { bringOutTopCard(); });

    // The burst sits 220 above the middle of the stage, at the height of the pack's flap.
    const auto burst =
        addImage("shine_explotion", stageWidth() / 2, stageHeight() / 2 - BoosterPack::BODY_HEIGHT / 2);
    burst->centerPivot();
    burst->setTouchable(false);
    burst->setScale(0);
    tween::to(burst, BURST_SECONDS, {{lattice::SCALE, BURST_SCALE}, {lattice::ALPHA, 0}},
              {.delay = BURST_DELAY, .ease = "cubicIn", .onComplete = [burst] { burst->dispose(); }});
}

void OpenBoosterView::flash() {
    const auto particles = make<ParticleFX>(
        _assetManager, ParticleFXData{{{.name = "open_pack", .duration = PARTICLE_SECONDS}}});
    particles->setPosition(stageWidth() / 2, stageHeight() / 2 - BoosterPack::BODY_HEIGHT / 2);
    addChild(particles);
    const auto white = make<lattice::Quad>(stageWidth(), stageHeight(), 0xFFFFFF);
    white->setAlpha(0);
    addChild(white);
    // The particles start while the screen is fully white, so their sudden appearance is hidden.
    // White has gone again about 0.95 seconds after the opening.
    tween::to(white, FLASH_SECONDS, {{lattice::ALPHA, 1}},
              {.ease = "linear", .onComplete = [white, particles] {
                   particles->start();
                   tween::to(white, FLASH_FADE, {{lattice::ALPHA, 0}},
                             {.ease = "linear", .onComplete = [white] { white->dispose(); }});
               }});
}

/// Out of the pack, and down again in front of it.
void OpenBoosterView::bringOutTopCard() {
    // Relies on the model having at least one unit.
    const BoosterCardPtr card = _cards.front();
    const double restingY = card->y();
    card->setAlpha(1);
    card->setScale(ARRIVE_SCALE);
    // The card takes the tilt of the pack, so it seems to slide out of it.
    card->setRotation(BoosterPack::TILT);
    const auto flight = make<tween::Timeline>();
    flight->setOwner(this);
    // With the pivot on the lower edge, a y of 0 puts the whole card above the stage, where the
    // layers can be swapped unseen.
    flight->add(tween::to(card, CARD_FLIGHT, {{lattice::Y, 0}}, {.ease = "quadIn"}));
    flight->call(guard(this, [this, card] {
        // Adding the layer again moves it in front of the pack. The button follows, or the cards
        // would cover it.
        addChild(_cardsLayer);
        addChild(_skip);
        card->setScale(1);
        card->setRotation(0);
        tween::to(_pack, CARD_FLIGHT, {{lattice::ALPHA, 0}}, {.ease = "linear"});
    }));
    flight->add(tween::to(card, CARD_FLIGHT, {{lattice::Y, restingY}}, {.ease = "quadOut"}));
    flight->wait(FAN_DELAY);
    flight->onComplete = guard(this, [this] { fanOut(); });
}

void OpenBoosterView::fanOut() {
    // A single card has nothing to fan out, so input opens at once.
    if (_cards.size() == 1) return onCardsReady();
    // The step is fixed here by the first count: four cards stand 3 degrees apart, at 0, -3, -6
    // and -9. It stays the same as cards leave.
    _fanStep = FAN / double(_cards.size());
    for (std::size_t i = 1; i < _cards.size(); ++i) {
        tween::to(_cards[i], FAN_SECONDS, {{lattice::ALPHA, 1}}, {.ease = "linear"});
        tween::to(_cards[i], FAN_SECONDS, {{lattice::ROTATION, -double(i) * _fanStep}});
    }
    lattice::juggler().delayCall(this, FAN_SECONDS, [this] { onCardsReady(); });
}

void OpenBoosterView::onCardsReady() {
    _areCardsReady = true;
    tween::to(_skip, BUTTON_SECONDS, {{lattice::Y, stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM}});
}

void OpenBoosterView::onTopCardTouch(lattice::TouchEvent& touch) {
    // Cards beneath the top one have the same listener, so touches on them are dropped here.
    if (!_areCardsReady || _cards.empty() || touch.currentTarget != _cards.front().get()) return;
    if (touch.phase == lattice::TouchPhase::BEGAN) _lastStep = RESTING_FINGER;
    // Keeps just the latest movement, so the throw follows the finger's final speed and direction.
    // A last step of -6, 2 sends the card 120 to the left and 40 down. Without a touch that began
    // on this card there is no step, and nothing is thrown.
    if (touch.phase == lattice::TouchPhase::MOVED && _lastStep) _lastStep = touch.movement();
    if (touch.phase == lattice::TouchPhase::ENDED && _lastStep) throwTopCard(*std::exchange(_lastStep, {}));
}

void OpenBoosterView::throwTopCard(Point direction) {
    KXGESoundManager::playEffect("moverCarta");
    const BoosterCardPtr card = _cards.front();
    // Removed before the animation, so the next card is on top at once and can be thrown while
    // this one still flies.
    _cards.erase(_cards.begin());
    card->setTouchable(false);
    tween::to(card, THROW_SECONDS,
              {{lattice::X, card->x() + THROW_DISTANCE * direction.x},
               {lattice::Y, card->y() + THROW_DISTANCE * direction.y},
               {lattice::ROTATION, randomReal(-THROW_TURN, THROW_TURN)},
               {lattice::ALPHA, 0}});
    // Everyone moves up one place: with steps of 3 degrees, the card at -3 becomes upright and the
    // one at -6 goes to -3.
    for (std::size_t i = 0; i < _cards.size(); ++i)
        tween::to(_cards[i], CLOSE_FAN_SECONDS, {{lattice::ROTATION, -double(i) * _fanStep}});
    // While skipping, the flag is false and throwRest reports the end instead; without this test
    // the end would be reported twice.
    if (_cards.empty() && _areCardsReady) onAllShown();
}

void OpenBoosterView::skip() {
    // Clearing the flag makes a second tap harmless and also stops throws by hand while the rest
    // fly off.
    if (!std::exchange(_areCardsReady, false)) return;
    _skip->setTouchable(false);
    throwRest();
}

void OpenBoosterView::throwRest() {
    if (_cards.empty()) return onAllShown();
    throwTopCard({randomReal(-SKIP_SPEED, SKIP_SPEED), randomReal(-SKIP_SPEED, SKIP_SPEED)});
    // Calls itself until the cards run out. With five, throws come at 0, 0.15, 0.3, 0.45 and 0.6
    // seconds, and the end follows at 0.75.
    lattice::juggler().delayCall(this, SKIP_PAUSE, [this] { throwRest(); });
}

void OpenBoosterView::onAllShown() {
    // After the last card was thrown by hand the button can still be tapped; with the flag
    // cleared, skip does not start a second ending.
    _areCardsReady = false;
    tween::to(_skip, BUTTON_SECONDS, {{lattice::Y, stageHeight()}});
    // The wait equals the length of a throw, so the last card has faded before the exit event.
    lattice::juggler().delayCall(this, EXIT_DELAY, [this] { dispatchEvent(EXIT_EVENT); });
}
