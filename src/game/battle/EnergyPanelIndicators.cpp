/*
 * Slides two arrows in from the stage's edges as a hint, on every fourth user turn and at most
 * five times for one object. The hints stop once the panels are marked as used in this battle, or
 * when the client data already count enough uses for this type of game.
 */
#include "game/battle/EnergyPanelIndicators.h"

#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/lookups.h"
#include "platform/tween/Timeline.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr int TURNS_TO_SHOW_INDICATORS = 4, TIMES_TO_SHOW_INDICATORS = 5;
constexpr double SECONDS = 1; // in, shown, and out again

}

void EnergyPanelIndicators::init() {
    Sprite::init();
    setTouchable(false);
    setVisible(false);
    _left = addArrow("left");
    _right = addArrow("right");
    _left->setX(-_left->width());
    _right->setX(Constants::getStageWidth());
}

lattice::ImagePtr EnergyPanelIndicators::addArrow(const std::string& side) {
    const std::string mode = _gameType == GlobalConstants::GAME_TYPE_STARSHIP ? "starship" : "character";
    const auto arrow = make<lattice::Image>(_assetManager->getTexture("btn_lateral_" + mode + "_" + side));
    arrow->setY((_room - arrow->height()) / 2);
    addChild(arrow);
    return arrow;
}

void EnergyPanelIndicators::addUserTurn() {
    if (++_turns != TURNS_TO_SHOW_INDICATORS || usedPanelsLockIndicators) return;
    // The count starts again even when the limits below forbid a hint. With nothing in the way,
    // the hints come at turns 4, 8, 12, 16 and 20.
    _turns = 0;
    const std::string& type = GlobalConstants::GAMES_TYPES_STRINGS[std::size_t(_gameType)];
    if (_plays == TIMES_TO_SHOW_INDICATORS ||
        clientData().getEnergyPanelNumExecute(type) >= GlobalConstants::ENERGYPANEL_MIN_USES)
        return;
    ++_plays;
    clientData().addEnergyPanelShow(type);
    showIndicators();
}

void EnergyPanelIndicators::showIndicators() {
    setVisible(true);
    const auto slide = make<tween::Timeline>();
    slide->setOwner(this);
    const auto move = [](const lattice::ImagePtr& arrow, double distance) {
        return tween::to(arrow, SECONDS, {{lattice::X, arrow->x() + distance}}, {.ease = "sineOut"});
    };
    // The places outside the stage, read before the arrows start to move. The last step brings
    // them back there, ready for the next hint.
    const double left = _left->x(), right = _right->x();
    slide->add({move(_left, _left->width()), move(_right, -_right->width())});
    slide->wait(SECONDS);
    slide->add({tween::to(_left, SECONDS, {{lattice::X, left}}, {.ease = "sineOut"}),
                tween::to(_right, SECONDS, {{lattice::X, right}}, {.ease = "sineOut"})});
}
