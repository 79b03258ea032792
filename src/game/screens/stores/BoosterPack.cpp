/*
 * Draws a closed pack around its own centre and turns a cut or a tap into a single "opened" event.
 * init stacks body, flap, number, hint and, on top, invisible touch areas. The touch handlers end
 * in tellOpened, which takes the areas out of use and reports. The flap does not move by itself:
 * the owner answers the event by calling open.
 */
#include "game/screens/stores/BoosterPack.h"

#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/gui/text/textIn.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/MovieClip.h"
#include "platform/lattice/Quad.h"
#include "platform/tween/Tweening.h"

namespace {

// The origin is the middle of the pack, so tilt and scale act about it. The flap spans -265 to
// -175 and the body -175 to 265, meeting at SEAM.
constexpr double LEFT = -BoosterPack::WIDTH / 2;
constexpr double TOP = -(BoosterPack::BODY_HEIGHT + BoosterPack::FLAP_HEIGHT) / 2;
constexpr double SEAM = TOP + BoosterPack::FLAP_HEIGHT;
constexpr double CUT_HEIGHT = 140, CUT_MARGIN = 90;
constexpr double NUMBER_Y = SEAM + 300, NUMBER_HEIGHT = 80;
constexpr double CUT_SECONDS = 2.5, CUT_PAUSE = 0.5, FADE_SECONDS = 0.3;
constexpr double OPEN_ANGLE = -2.2, OPEN_SECONDS = 0.45, PULSE_SECONDS = 0.12, PULSE_SCALE = 1.06;

}

void BoosterPack::init() {
    Sprite::init();
    const auto body = make<lattice::Image>(_assetManager->getTexture(_packID + "_down"));
    body->setPosition(LEFT, SEAM);
    addChild(body);
    _flap = make<lattice::Image>(_assetManager->getTexture(_packID + "_up"));
    // With the pivot on its lower edge and its position on the seam, the flap turns about its
    // lower left corner.
    _flap->setPivotY(FLAP_HEIGHT); // the hinge
    _flap->setPosition(LEFT, SEAM);
    addChild(_flap);
    addNumber();
    addCutHint();
    addTouchAreas();
    setRotation(TILT);
}

void BoosterPack::addNumber() {
    const bool isDeluxe = _packID == GlobalConstants::PACK_3_KEY;
    addChild(textIn({LEFT, NUMBER_Y, WIDTH, NUMBER_HEIGHT},
                    isDeluxe ? "exo_extrabold_56_white" : "exo_extrabold_56_dark_blue", toText(_numCards)));
}

void BoosterPack::addCutHint() {
    _hint = make<lattice::Sprite>();
    // Keeps the moving hint from taking touches meant for the pack.
    _hint->setTouchable(false);
    addChild(_hint);
    const double width = WIDTH + 2 * CUT_MARGIN;

    const auto line = make<lattice::Image>(_assetManager->getTexture("line_scissor"));
    const auto window = make<lattice::Sprite>();
    window->setPosition(LEFT - CUT_MARGIN, SEAM - line->height() / 2);
    // The line slides beneath this fixed window, so its ends stay in place while the dashes move.
    window->setClipRect(Rectangle{0, 0, width, line->height()});
    window->addChild(line);
    constexpr double DASH = 20; // and its gap, in the picture
    // Each run shifts the line by one dash and gap, then starts over where the pattern looks the
    // same, so the jump does not show. The time given makes it one unit per frame.
    tween::to(line, DASH / Constants::FRAME_RATE, {{lattice::X, -DASH}}, {.ease = "linear", .runs = 0});
    _hint->addChild(window);

    const auto scissors = make<lattice::MovieClip>(
        std::vector{_assetManager->getTexture("scissor_open"), _assetManager->getTexture("scissor_close")},
        5);
    scissors->centerPivot();
    scissors->setPosition(LEFT + WIDTH + CUT_MARGIN / 2, SEAM);
    scissors->play();
    lattice::juggler().add(scissors);
    _hint->addChild(scissors);
    // From 225 to -225, right to left, the same way the finger has to go.
    tween::to(scissors, CUT_SECONDS, {{lattice::X, LEFT - CUT_MARGIN / 2}},
              {.ease = "linear", .runs = 0, .runDelay = CUT_PAUSE});
    _hint->setAlpha(0);
    tween::to(_hint, FADE_SECONDS, {{lattice::ALPHA, 1}}, {.delay = FADE_SECONDS, .ease = "linear"});
}

void BoosterPack::addTouchAreas() {
    _touchAreas = make<lattice::Sprite>();
    addChild(_touchAreas);
    const auto addArea = [this](const Rectangle& place) {
        const auto area = make<lattice::Quad>(place.width, place.height, 0x000000, 0);
        area->setPosition(place.x, place.y);
        _touchAreas->addChild(area);
        return area;
    };
    const auto body = addArea({LEFT, SEAM, WIDTH, BODY_HEIGHT});
    body->addEventListener("touch", this, &BoosterPack::onBodyTouch);
    // Reaches 90 past the pack on both sides and 70 above and below the seam. Being added last, it
    // lies over the top 70 of the body, where a tap therefore does not open the pack.
    const auto cut = addArea({LEFT - CUT_MARGIN, SEAM - CUT_HEIGHT / 2, WIDTH + 2 * CUT_MARGIN, CUT_HEIGHT});
    cut->addEventListener("touch", this, &BoosterPack::onCutTouch);
}

void BoosterPack::onBodyTouch(lattice::TouchEvent& touch) {
    if (touch.phase == lattice::TouchPhase::ENDED) tellOpened();
}

void BoosterPack::onCutTouch(lattice::TouchEvent& touch) {
    // Taken in the pack's own coordinates, so its tilt and place on the stage do not matter.
    const Point place = touch.position(this);
    // A cut has to start in the right half and end in the left: from 120 to -30 opens the pack,
    // from 120 to 30 does not.
    if (touch.phase == lattice::TouchPhase::BEGAN) _isCutting = place.x > 0;
    // The left end is not tested, so a swipe may run on past it. Leaving elsewhere cancels the
    // cut, and coming back does not revive it; a new touch must begin.
    const bool hasLeftStrip =
        std::abs(place.y - SEAM) > CUT_HEIGHT / 2 || place.x > LEFT + WIDTH + CUT_MARGIN;
    if (hasLeftStrip) _isCutting = false;
    if (touch.phase == lattice::TouchPhase::ENDED && _isCutting && place.x < 0) tellOpened();
}

void BoosterPack::tellOpened() {
    // The pointer doubles as the flag for "not yet opened". It is cleared before the event goes
    // out, so a second touch, or one during the event, reports nothing.
    if (!_touchAreas) return;
    std::exchange(_touchAreas, nullptr)->setTouchable(false);
    dispatchEvent("opened");
}

void BoosterPack::open() {
    tween::to(_hint, FADE_SECONDS, {{lattice::ALPHA, 0}},
              {.ease = "linear", .onComplete = [hint = _hint] { hint->dispose(); }});
    // Two alternating runs swell the pack and bring it back in 0.24 seconds. The flap starts at
    // the peak, swings until 0.57 and has faded by 0.87.
    tween::to(shared(this), PULSE_SECONDS, {{lattice::SCALE, PULSE_SCALE}}, {.runs = 2, .alternate = true});
    tween::to(_flap, OPEN_SECONDS, {{lattice::ROTATION, OPEN_ANGLE}},
              {.delay = PULSE_SECONDS, .ease = "quadIn"});
    tween::to(_flap, FADE_SECONDS, {{lattice::ALPHA, 0}},
              {.delay = PULSE_SECONDS + OPEN_SECONDS, .ease = "linear"});
}
