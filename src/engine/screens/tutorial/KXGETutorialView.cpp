/*
 * Leads the player through numbered steps over a darkened stage. wait() must come first, as it
 * makes the cover that start() fades in; nextAction() then goes from step to step until
 * showNextStep() runs past the last and ends the tutorial. _currentStep counts from 1, and a set
 * _text means that a step is being shown. Each darken() replaces the cover and the tap areas, so
 * holes and tap handlers have to be made anew after it.
 */
#include "engine/screens/tutorial/KXGETutorialView.h"

#include "animations/shortcuts.h"
#include "engine/globals/KXGEEventType.h"
#include "engine/models/stats/KXGEStatsManager.h"
#include "engine/registry/KXGEModelContainer.h"
#include "localization/Locale.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Tap.h"
#include "platform/runtime/Clock.h"
#include "utils/LatticeUtils.h"

namespace {

constexpr double DARKEN_SECONDS = 0.3, TEXT_SECONDS = 0.5, TEXT_DELAY = 0.25;
constexpr double CORNER = 32; // of a bright place

lattice::DisplayObjectPtr quad(const Rectangle& place, double alpha) {
    const auto object = make<lattice::Quad>(place.width, place.height, 0x000000, alpha);
    object->setPosition(place.x, place.y);
    return object;
}

}

// The keys are numbered from 1: the prefix "intro" with num 3 adds the texts of intro1, intro2 and
// intro3, all in the same area.
void KXGETutorialView::addTextsByPrefix(const std::string& prefix, int num, const Rectangle& area) {
    for (int i = 1; i <= num; ++i)
        addStep({translate(prefix + std::to_string(i)), area});
}

void KXGETutorialView::wait(std::shared_ptr<KXGECustomAssetManager> assetManager) {
    _assetManager = std::move(assetManager);
    darken(false);
    _disabler->setAlpha(0);
}

void KXGETutorialView::start() {
    _hasStarted = true;
    onStart();
    fadeAnimation(_disabler, DARKEN_SECONDS, 1, {.onComplete = guard(this, [this] {
                                                     dispatchEvent(KXGEEventType::TUTORIAL_ACTIVE);
                                                     listenToTaps();
                                                     // A step may be showing by now if nextAction() was
                                                     // called during the fade; another call would skip
                                                     // it.
                                                     if (!_text) showNextStep();
                                                 })});
}

void KXGETutorialView::nextAction() {
    if (disposed() || hasEnded()) return;
    if (_text) tellEnd();
    // The step not yet shown counts as done. With three steps and _currentStep at 0, a call before
    // start() makes it 1, and start() then opens with step 2. If there is just one step, the
    // tutorial ends at once.
    if (!_text) ++_currentStep; // the player was faster than the text
    if (_hasStarted || _currentStep >= int(_steps.size())) showNextStep();
}

void KXGETutorialView::showNextStep() {
    if (++_currentStep > static_cast<int>(_steps.size())) return end();
    if (const auto stats = findModel<KXGEStatsManager>()) stats->startTutorial(tutorialKey, _currentStep);
    _stepStart = runtime::Clock::exactTicks();
    showText(_steps[_currentStep - 1]);
    const auto action = _actions.find(_currentStep);
    baseStep(action == _actions.end());
    // The action runs last, so a mask that it creates replaces the cover made before.
    if (action != _actions.end()) action->second();
}

void KXGETutorialView::end() {
    if (_text) std::exchange(_text, nullptr)->dispose();
    darken(false);
    _disabler->setAlpha(0);
    dispatchEvent(KXGEEventType::TUTORIAL_FINISHED, true);
}

void KXGETutorialView::setLit(bool isLit) {
    constexpr double SECONDS = 0.2;
    // Asking for the present state changes nothing and leaves a running fade alone.
    if (std::exchange(_isLit, isLit) == isLit) return;
    // A fade the other way may still be running and would compete for the same alpha.
    lattice::juggler().removeTweens(this);
    fadeAnimation(shared(this), SECONDS, isLit);
}

void KXGETutorialView::onDispose() {
    Sprite::onDispose();
    // onGone is emptied before it is called, so it cannot run a second time.
    std::exchange(onGone, {})();
}

void KXGETutorialView::tellEnd() const {
    const double seconds = std::round((runtime::Clock::exactTicks() - _stepStart) / 1000);
    if (const auto stats = findModel<KXGEStatsManager>())
        stats->endTutorial(tutorialKey, _currentStep, seconds);
}

void KXGETutorialView::showText(const KXGETutorialStep& step) {
    if (_text) _text->dispose();
    _text = createTextContainer(step);
    // The text lies above the cover and must not take the taps meant for it.
    _text->setTouchable(false);
    _text->setAlpha(0);
    addChild(_text);
    fadeAnimation(_text, TEXT_SECONDS, 1, {.delay = TEXT_DELAY});
}

void KXGETutorialView::darken(bool clickable) {
    if (_disabler) _disabler->dispose();
    if (_tapAreas) _tapAreas->dispose();
    _disabler = make<lattice::InvertedMask>();
    const Point stage = LatticeUtils::stageSize().value_or(Point());
    _disabler->addChild(quad({0, 0, stage.x, stage.y}, DISABLER_ALPHA));
    if (clickable) listenToTaps();
    // The cover goes to the bottom, below a text that is already there, while the tap areas are
    // added on top.
    addChildAt(_disabler, 0);
    _tapAreas = make<lattice::Sprite>();
    addChild(_tapAreas);
}

void KXGETutorialView::listenToTaps() {
    // The handler belongs to the present cover and has to be made again for each new one.
    make<lattice::Tap>(_disabler, [this] { nextAction(); });
}

void KXGETutorialView::createDisablerMask(const Rectangle& place, bool disableInnerBounds, bool roundCorners,
                                          bool clickable) {
    darken(clickable);
    _disabler->addHole(place, roundCorners ? CORNER : 0);
    // An invisible area over the hole catches the taps there. They lead on only if clickable is
    // set; otherwise they do nothing.
    if (!disableInnerBounds) return;
    addTapArea(place, [this, clickable] {
        if (clickable) nextAction();
    });
}

void KXGETutorialView::createDisablerMultiMask(const std::vector<KXGETutorialBound>& bounds, bool clickable) {
    darken(clickable);
    for (const KXGETutorialBound& bound : bounds) {
        _disabler->addHole(bound.place, bound.radious);
        addTapArea(bound.place, [this, bound] {
            const auto told = bound; // the next step replaces these places
            // The step moves on before the event is raised, so listeners find the next step in
            // place. With endsStep false the press raises its event and the step stays.
            if (told.endsStep) nextAction();
            if (told.dispatcher) told.dispatcher->dispatchEvent(told.eventId, true, told.bundle);
        });
        if (bound.hasIndicator()) addIndicator(bound);
    }
}

void KXGETutorialView::addTapArea(const Rectangle& place, Callback<> onTap) {
    const auto area = quad(place, 0);
    make<lattice::Tap>(area, guard(this, [onTap] { onTap(); }));
    _tapAreas->addChild(area);
}
