/*
 * Draws the player's standing and a link button around the navigator's pages. updateUI copies
 * name, points and position from the model into the standing before it redraws it.
 */
#include "game/screens/ranking/EventNavigatorView.h"

#include "animations/shortcuts.h"
#include "platform/lattice/Juggler.h"

void EventNavigatorView::drawInitialUI() {
    constexpr int FONT_SIZE = 22;
    constexpr double STANDING_Y = 161;
    constexpr Rectangle BUTTON{20, 100, 600, 86}; // its y is counted from the lower edge
    NavigatorView::drawInitialUI();
    _standing = make<TopUserRankingComponent>(FONT_SIZE);
    _standing->setPosition((stageWidth() - _standing->width()) / 2, STANDING_Y);
    _standing->setTouchable(false);
    addChild(_standing);

    // This link serves for the text and the icon. The button calls link() again when it is
    // triggered, so the screen it opens gets the model's values of that moment.
    const Link shown = link();
    addButton(ScaleButton::BLUE, translate(shown.text),
              {BUTTON.x, stageHeight() - BUTTON.y, BUTTON.width, BUTTON.height},
              [this] { showScreen(link().screen); },
              {.iconTx = texture(shown.icon),
               .glowTexture = texture(VXAssetsManager::TEXTURE_NAME_BUTTON_BLUE_GLOW)});
}

void EventNavigatorView::updateUI() {
    NavigatorView::updateUI();
    _standing->playerName = standing().playerName;
    _standing->playerPoints = standing().playerPoints;
    _standing->playerPosition = standing().playerPosition;
    _standing->updateUI();
}

void EventNavigatorView::fadeStanding(double alpha) {
    constexpr double SECONDS = 0.2;
    // A short page turn can start one fade while the other still runs, and the two would fight
    // over the alpha.
    lattice::juggler().removeTweens(_standing.get());
    fadeAnimation(_standing, SECONDS, alpha);
}
