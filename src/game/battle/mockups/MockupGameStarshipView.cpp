/*
 * Puts a panel for each side on top of the plain battle view, then passes refreshes on to both and
 * an attack only to the one concerned.
 */
#include "game/battle/mockups/MockupGameStarshipView.h"

#include "game/battle/mockups/MockupPlayerViewStarship.h"

void MockupGameStarshipView::drawInitialUI() {
    MockupGameView::drawInitialUI();
    for (const int side : {KXPlayer::USER, KXPlayer::RIVAL}) {
        _players.push_back(make<MockupPlayerViewStarship>(game(), side, _assetManager, boardTop()));
        addChild(_players.back());
    }
}

void MockupGameStarshipView::updateUI() {
    for (const auto& player : _players)
        player->updateUI();
}

void MockupGameStarshipView::showAttack(const KXEGHeroEffectApplied& effect) {
    // The unit itself is compared, not its id, so the effect must carry the game's own hero.
    for (const auto& player : _players)
        if (player->ship() == effect.hero) player->showAttack(effect);
}
