#include "game/tutorial/battles/DiplomacyGameViewTutorial.h"

#include "game/base/Prism3DManager.h"
#include "game/base/TutorialManager.h"
#include "game/gui/tutorial/Tutorial.h"
#include "game/tutorial/battles/ScriptedGameEngine.h"

namespace {

constexpr double CORNER = 40;
constexpr int FROM_LEFT = 0, FROM_ABOVE = 90, FROM_RIGHT = 180, FROM_BELOW = 270;

KXGETutorialBound around(Point centre, double width, double height, int direction) {
    return {.place = {centre.x - width / 2, centre.y - height / 2, width, height},
            .radious = CORNER,
            .direction = direction};
}

}

std::shared_ptr<GameEngine> DiplomacyGameViewTutorial::instanceGameEngine() {
    if (!getModel<TutorialManager>()->enabled || TutorialManager::firstDiplomacyMissionPlayed())
        return DiplomacyGameView::instanceGameEngine();
    return make<ScriptedGameEngine>(gameModel().mode.gameType, BoardScript::DIPLOMACY);
}

void DiplomacyGameViewTutorial::onEnterAnimationCompleteEvent() {
    DiplomacyGameView::onEnterAnimationCompleteEvent();
    // The gems of one side stand on a door, whose middle lies beside its origin.
    const auto gemsOn = [](const char* door, int direction) {
        constexpr double WIDTH = 256, HEIGHT = 236, MIDDLE_X = 25, MIDDLE_Y = 25;
        const auto& scene = Prism3DManager::instance().scene();
        const auto pixel = scene->screenPoint(*scene->find(door));
        if (!pixel) return TutorialBounds::Step();
        const Point origin = placeOnStage(*pixel);
        return TutorialBounds::Step{
            around({origin.x + MIDDLE_X, origin.y + MIDDLE_Y}, WIDTH, HEIGHT, direction)};
    };
    const auto control = [](lattice::DisplayObject& object, int direction) {
        return TutorialBounds::Step{
            {.place = object.bounds(nullptr), .radious = CORNER, .direction = direction}};
    };
    dispatchEvent(
        Tutorial::EVENT_READY_FOR_TUTORIAL, true,
        tutorialBounds({control(*_counterView, FROM_BELOW), control(*_diplomacyProgressBar, FROM_ABOVE),
                        gemsOn("door_left", FROM_RIGHT), gemsOn("door_rigth", FROM_LEFT)}));
}

KXGETutorialBound DiplomacyGameViewTutorial::placeOfGem(const std::string& gem) const {
    constexpr double SIZE = 62, MIDDLE_X = 3;
    const Point place = placeOnStage(_scene3DView->getGem3DPosition(gem));
    return around({place.x + MIDDLE_X, place.y}, SIZE, SIZE, FROM_LEFT);
}
