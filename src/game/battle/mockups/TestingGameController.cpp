/*
 * Runs a battle on a board whose gems can be changed by the view's buttons.
 * runSynchronousProcess() gives the model its two ships before the base carries on, and
 * initializeViewEvents() ties each of the view's events to a change of the board. These changes
 * share one check, which drops them while the board is disabled.
 */
#include "game/battle/mockups/TestingGameController.h"

#include "game/rules/factories/ShipFactory.h"

namespace {

// This cell is also in COUNTER_GEMS, so adding the counter after the special gem gives it another
// meta type.
constexpr Cell SPECIAL_PLACE{2, 2};

struct PlacedGem {
    Cell cell;
    const char* label;
    int metaType;
};
/// Two moves away from setting each other off. The board draws no green gems by itself.
constexpr PlacedGem COUNTER_GEMS[] = {
    {{1, 0}, "green", KXGEGem::META_TYPE_SPECIAL_VER}, {{2, 0}, "red", KXGEGem::META_TYPE_GEM},
    {{3, 0}, "green", KXGEGem::META_TYPE_GEM},         {{4, 0}, "green", KXGEGem::META_TYPE_GEM},
    {{2, 1}, "green", KXGEGem::META_TYPE_SPECIAL_VER}, {{2, 2}, "green", KXGEGem::META_TYPE_SPECIAL_HOR},
};

}

void TestingGameController::initializeViewEvents() {
    Screen::initializeViewEvents();
    const auto change = [this](const char* event, std::function<void(KXGEEngine & board)> run) {
        view()->addEventListener(event, this, [this, run] {
            if (kxEngine()->isEnabled()) run(*kxEngine()); // else gems are on their way
        });
    };
    change(TestingGameView::ADD_SPECIAL_GEM, [](KXGEEngine& board) {
        board.changeGemMetaTypeAtPos(SPECIAL_PLACE, KXGEGem::META_TYPE_SPECIAL);
    });
    change(TestingGameView::REORDER_GEMS, [](KXGEEngine& board) {
        // The board stays disabled until the reordering calls back, so a tap on one of the buttons
        // in between is dropped by the check in change().
        board.setEnabled(false);
        board.reorderGrid([&board] { board.setEnabled(true); });
    });
    change(TestingGameView::ADD_COUNTER, [](KXGEEngine& board) {
        for (const auto& [cell, label, metaType] : COUNTER_GEMS) {
            board.changeGemTypeAtPos(cell, label);
            board.changeGemMetaTypeAtPos(cell, metaType);
        }
    });
}

void TestingGameController::runSynchronousProcess(Callback<> success, Callback<> error) {
    const auto ship = clientData().getShip("solvanteer-1");
    const auto rival = templates().getShipTemplateById("talonwing-1");
    // If either ship is missing, the error callback ends the process before the model gets a game.
    if (!ship || !rival) return error();
    const auto game = make<KXGEGameVO>();
    game->userHeroes = {ship};
    // The player brings a ship from the client's data, while the rival's is made from a template.
    game->rivalHeroes = {getModel<ShipFactory>()->createFromTemplate(rival)};
    model()->initGame(game);
    Screen::runSynchronousProcess(std::move(success), std::move(error));
}

void TestingGameController::onTurnFinished() {
    // Once the game is finished, the turn is neither evaluated nor skipped.
    if (kxEngine()->isFinished()) return onGameFinished();
    model()->evaluateEndTurn(kxEngine()->gems());
    // The model has to evaluate the gems of this turn before the turn is passed on.
    skipTurn();
}
