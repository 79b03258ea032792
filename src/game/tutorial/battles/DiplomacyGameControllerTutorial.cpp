/*
 * Leads through a first battle of words: a tour of the screen that ends with the first swap, then
 * one lesson on each of the player's next four turns. The view sends the places of the tour with
 * its ready event, and the swap is added here. The later lessons need a script that still runs and
 * no other tutorial on the screen.
 */
#include "game/tutorial/battles/DiplomacyGameControllerTutorial.h"

#include "game/catalogue/GlobalConstants.h"

namespace {

using Keys = TutorialKeys;

// In cells counted from 0, as column, row, width and height: columns 2 to 5 of row 3.
constexpr Rectangle FIRST_SWAP{2, 3, 4, 1};

/// From the second turn on.
constexpr BoardLesson TURN_LESSONS[] = {
    {Keys::TUTORIAL_GAME_DIPLOMACY_03_02, {4, 3, 2, 3}, ABOVE},
    {Keys::TUTORIAL_GAME_DIPLOMACY_03_03, {3, 1, 4, 2}, BELOW},
    {Keys::TUTORIAL_GAME_DIPLOMACY_03_04, {0, 0, 4, 1}, BELOW},
    {Keys::TUTORIAL_GAME_DIPLOMACY_03_05, {1, 0, 4, 1}, BELOW},
};

}

void DiplomacyGameControllerTutorial::initializeViewEvents() {
    DiplomacyGameController::initializeViewEvents();
    view()->addEventListener(Tutorial::EVENT_READY_FOR_TUTORIAL, this,
                             &DiplomacyGameControllerTutorial::explainScreen);
}

void DiplomacyGameControllerTutorial::explainScreen(Event& event) {
    const auto places = event.data.object<TutorialBounds>();
    // Added to the view's own list, so the swap comes after the places that the view has put
    // there.
    places->steps.push_back({boundOf(FIRST_SWAP, ABOVE)});
    begin(getModel<TutorialManager>()->showNextTutorial(TutorialManager::CALLED_BY_GAME_DIPLOMACY, *view(),
                                                        places));
}

void DiplomacyGameControllerTutorial::onGemsMatched(Event& event) {
    const auto* script = dynamic_cast<ScriptedGameEngine*>(kxEngine().get());
    // Set before the base handles the match, because the model reads it when it scores. A plain
    // engine fails the cast and gives false.
    model()->isScripted = script && script->isScripted();
    BattleWithLessons::onGemsMatched(event);
}

void DiplomacyGameControllerTutorial::onTurnChanged() {
    BattleWithLessons::onTurnChanged();
    const auto turn = std::size_t(model()->record->turnUserCounter);
    // Turn 0 belongs to explainScreen. Turns 1 to 4 take entries 0 to 3, and from turn 5 on there
    // is nothing left to show.
    if (turn == 0 || turn > std::size(TURN_LESSONS) || !findScript() ||
        getModel<TutorialManager>()->isRunning())
        return;
    const BoardLesson& lesson = TURN_LESSONS[turn - 1];
    const bool isAboutGem = std::string_view(lesson.key) == Keys::TUTORIAL_GAME_DIPLOMACY_03_04;
    // This lesson also lights the rival's yellow gem, whose place is asked for only now because it
    // stands in the 3D scene.
    if (isAboutGem)
        showLesson(lesson, {{view()->placeOfGem(GlobalConstants::GEM_ID_YELLOW)}});
    else
        showLesson(lesson);
}
