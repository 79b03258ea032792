/*
 * Chooses the board for a talk and finds the places that its tutorial lights up. The first talk
 * gets the scripted engine, later ones the plain one. When the enter animation is over, the view
 * offers the counter, the progress bar and the two doors. Doors and gems stand in the 3D scene, so
 * their points are first brought to the stage and then framed by a rectangle around a middle.
 */
#include "game/tutorial/battles/DiplomacyGameViewTutorial.h"

#include "game/base/Prism3DManager.h"
#include "game/base/TutorialManager.h"
#include "game/tutorial/battles/ScriptedGameEngine.h"

namespace {

// A middle of (100, 100) with a size of 62 by 62 gives a rectangle that starts at (69, 69).
KXGETutorialBound brightPlaceAround(Point middle, double width, double height, HandSide hand) {
    return brightPlace({middle.x - width / 2, middle.y - height / 2, width, height}, hand);
}

}

std::shared_ptr<GameEngine> DiplomacyGameViewTutorial::instanceGameEngine() {
    if (!getModel<TutorialManager>()->isFirstTalk()) return DiplomacyGameView::instanceGameEngine();
    return make<ScriptedGameEngine>(gameModel().mode.gameType, BoardScript::DIPLOMACY);
}

void DiplomacyGameViewTutorial::onEnterAnimationCompleteEvent() {
    DiplomacyGameView::onEnterAnimationCompleteEvent();
    readyForTutorial(*this, {{brightPlace(*_counterView, BELOW)},
                             {brightPlace(*_diplomacyProgressBar, ABOVE)},
                             placeOfDoor("door_left", RIGHT),
                             placeOfDoor("door_rigth", LEFT)});
}

TutorialBounds::Step DiplomacyGameViewTutorial::placeOfDoor(const char* door, HandSide hand) {
    // A door with its origin at (400, 300) has its middle at (425, 325), and the bright rectangle
    // starts at (297, 207).
    constexpr double WIDTH = 256, HEIGHT = 236, MIDDLE_X = 25, MIDDLE_Y = 25; // from its origin
    const auto& scene = Prism3DManager::instance().scene();
    const auto pixel = scene->screenPoint(*scene->find(door));
    // A door without a point on the screen leaves an empty step, which keeps the steps after it at
    // their index.
    if (!pixel) return {};
    const Point origin = placeOnStage(*pixel);
    return {brightPlaceAround({origin.x + MIDDLE_X, origin.y + MIDDLE_Y}, WIDTH, HEIGHT, hand)};
}

KXGETutorialBound DiplomacyGameViewTutorial::placeOfGem(const std::string& gem) const {
    // Only the column is shifted: a gem at (100, 50) gets its middle at (103, 50) and a rectangle
    // from (72, 19).
    constexpr double SIZE = 62, MIDDLE_X = 3;
    const Point place = placeOnStage(_scene3DView->getGem3DPosition(gem));
    return brightPlaceAround({place.x + MIDDLE_X, place.y}, SIZE, SIZE, LEFT);
}
