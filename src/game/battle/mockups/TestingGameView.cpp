/*
 * Adds a row of three buttons to the battle's view and the character game's assets to its paths.
 * The buttons don't touch the board themselves: each dispatches its event, and a listener does the
 * rest.
 */
#include "game/battle/mockups/TestingGameView.h"

#include "game/catalogue/VXAssetsManager.h"

KXGEScreenView::Paths TestingGameView::getApplicationAssetsPaths() const {
    Paths paths = GameView::getApplicationAssetsPaths();
    std::ranges::copy(VXAssetsManager::getAssetsPathsForCharacterGame(), std::back_inserter(paths));
    return paths;
}

void TestingGameView::initializeView() {
    constexpr double X = 20, Y = 20, STEP = 80;
    GameView::initializeView();
    double x = X;
    for (const auto& [picture, event] :
         {std::pair("special", ADD_SPECIAL_GEM), std::pair("btn_info", REORDER_GEMS),
          std::pair("btn_red_x", ADD_COUNTER)}) {
        const auto button = make<lattice::Button>(texture(picture));
        button->setPosition(x, Y);
        // The event's name is copied into the lambda, because a tap comes long after the loop's
        // list is gone.
        button->addEventListener("triggered", this, [this, event = event] { dispatchEvent(event); });
        addChild(button);
        x += STEP;
    }
}
