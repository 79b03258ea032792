/*
 * Teaches the first battle of ships by the number of turns that the player has finished, with
 * extra texts for a new special gem and for the rival's first turn. The end of the intro and each
 * beginning move lead to startTurnLesson, which picks the lesson. Once the script or the lessons
 * have run out, the same path explains a full power meter instead. That hint stays until a power
 * is launched.
 */
#include "game/tutorial/battles/StarshipGameControllerTutorial.h"

namespace {

using Keys = TutorialKeys;

/// By the number of turns that the player has finished.
constexpr BoardLesson TURN_LESSONS[] = {
    {Keys::TUTORIAL_01_01_FIRST_MATCH_3, {2, 3, 4, 1}, ABOVE},
    {Keys::TUTORIAL_01_03_FIRST_MATCH_4, {3, 1, 4, 2}, LEFT},
    {Keys::TUTORIAL_01_04_FIRST_JOIN_SPECIAL_4, {4, 0, 2, 3}, LEFT},
    {Keys::TUTORIAL_01_05_FIRST_MATCH_5, {4, 0, 2, 5}, LEFT},
};
// Column 4, rows 3 and 4. It is shown when the gem appears, not by the turn.
constexpr BoardLesson SPECIAL_GEM{Keys::TUTORIAL_01_06_FIRST_JOIN_SPECIAL_5, {4, 3, 1, 2}, RIGHT};

}

void StarshipGameControllerTutorial::initializeViewEvents() {
    // Before the battle hears of it: the power may ask for gems, which the hint covers.
    baseView()->addEventListener(EVENT_POWER_TRIGGERED, this,
                                 &StarshipGameControllerTutorial::onPowerLaunched);
    StarshipGameController::initializeViewEvents();
    baseView()->addEventListener(StarshipGameViewTutorial::EVENT_ON_COMPLETE_INTRO_ANIMATIONS, this,
                                 &StarshipGameControllerTutorial::startTurnLesson);
    baseView()->addEventListener(PowerMeterProgressBar::EVENT_ACTIVE_POWER, this, [this](Event& event) {
        // The latest full meter replaces the one before. It is held weakly, so explainFullPower
        // has to check that it still exists.
        if (const auto meter = event.data.object<PowerMeterProgressBar>()) _fullMeter = meter;
    });
}

void StarshipGameControllerTutorial::beginMove() {
    StarshipGameController::beginMove();
    // The base goes first, so the lesson lies over a move that has already begun.
    if (turn() == KXPlayer::USER && !model()->isAllHeroesOfTurnParalized()) startTurnLesson();
}

void StarshipGameControllerTutorial::onTurnFinished() {
    // Counted before the base call, so that all it starts sees the new number.
    if (turn() == KXPlayer::USER) ++_turnsFinished;
    StarshipGameController::onTurnFinished();
}

void StarshipGameControllerTutorial::startTurnLesson() {
    const auto tutorials = getModel<TutorialManager>();
    // The intro's end and the first move can both ask for the same lesson; the one that comes
    // second finds it running and leaves.
    if (tutorials->isRunning() || kxEngine()->isFinished()) return;
    // Turns 0 to 3 have a lesson. From 4 on, or as soon as the script is over, only the power is
    // left to explain.
    if (!findScript() || _turnsFinished >= int(std::size(TURN_LESSONS))) return explainFullPower();
    const BoardLesson& lesson = TURN_LESSONS[_turnsFinished];
    // The first lesson is started as a step of the guided session and handed to begin; the later
    // ones are shown directly.
    if (_turnsFinished > 0) return showLesson(lesson);
    begin(tutorials->showNextTutorial(TutorialManager::CALLED_BY_STARSHIP_GAME_CONTROLLER, *baseView(),
                                      tutorialBounds({{boundOf(lesson.cells, lesson.hand)}})));
}

void StarshipGameControllerTutorial::explainFullPower() {
    const auto meter = _fullMeter.lock();
    // The meter may have gone, lost its highlight or left the stage since its event, and the hint
    // needs a place to point at.
    if (!meter || !meter->highlighted() || !meter->isOnStage()) return;
    _powerHint = getModel<TutorialManager>()->showAsyncTutorial(
        TutorialManager::CALLED_BY_STARSHIP_POWER_FILL, *baseView(),
        tutorialBounds({{brightPlace(*meter, LEFT)}}));
}

void StarshipGameControllerTutorial::resolveAttacks(Callback<> onComplete) {
    StarshipGameController::resolveAttacks(guard(this, [this, onComplete] {
        const bool isRivalNext = turn() == KXPlayer::USER && _turnsFinished == 1 && findScript();
        // The battle goes on only through onComplete, so each path must pass it on: at once here,
        // or by way of the tutorial below.
        if (!isRivalNext) return onComplete();
        // The rival waits until the player has read it.
        baseView()->showTutorial(Keys::TUTORIAL_01_02_FIRST_RIVAL_TURN,
                                 makeTutorial(Keys::TUTORIAL_01_02_FIRST_RIVAL_TURN), onComplete);
    }));
}

void StarshipGameControllerTutorial::onSpecialProduced(Event& event) {
    StarshipGameController::onSpecialProduced(event);
    const bool isSpecial = toInteger(event.data) == KXGEGem::META_TYPE_SPECIAL;
    const auto* script = dynamic_cast<ScriptedGameEngine*>(kxEngine().get());
    // Only a special gem from the player's own turn counts, and only while the script runs,
    // because the lesson's cells are fixed.
    if (isSpecial && turn() == KXPlayer::USER && script && script->isScripted()) showLesson(SPECIAL_GEM);
}

void StarshipGameControllerTutorial::onPowerLaunched() {
    // Cleared first, so a second power finds no hint to move on.
    if (const auto hint = std::exchange(_powerHint, nullptr)) hint->nextAction();
}
