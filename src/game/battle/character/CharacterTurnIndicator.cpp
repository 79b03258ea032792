/*
 * Centres the two turn titles and fades them as turns change. The rival's turn also fades a cover,
 * whose end triggers the callback, while showUserTurn calls back at once, before its title has
 * faded in.
 */
#include "game/battle/character/CharacterTurnIndicator.h"

#include "animations/shortcuts.h"

namespace {

constexpr double SECONDS = 0.4;
constexpr double TITLE_Y = 69, STAGE_WIDTH = 640;

}

void CharacterTurnIndicator::init() {
    TurnIndicator::init();
    // Centred by its own width: a title 200 wide stands at x = (640 - 200) / 2 = 220.
    for (const auto& title : {_userTitle, _rivalTitle})
        title->setPosition((STAGE_WIDTH - title->width()) / 2, TITLE_Y);
}

/// Also for an extra move, which the title tells by coming in anew.
void CharacterTurnIndicator::showUserTurn(Callback<> onComplete) {
    _userTitle->setAlpha(0);
    fadeAnimation(_userTitle, SECONDS, 1);
    onComplete();
}

void CharacterTurnIndicator::showRivalTurn(Callback<> onComplete) {
    fadeAnimation(_rivalTitle, SECONDS, 1);
    fadeAnimation(_cover, SECONDS, 1, {.onComplete = std::move(onComplete)});
}

void CharacterTurnIndicator::hideUserTurn(Callback<> onComplete) {
    fadeAnimation(_userTitle, SECONDS, 0, {.onComplete = std::move(onComplete)});
}

void CharacterTurnIndicator::hideRivalTurn(Callback<> onComplete) {
    fadeAnimation(_rivalTitle, SECONDS, 0);
    fadeAnimation(_cover, SECONDS, 0, {.onComplete = std::move(onComplete)});
}
