/*
 * Runs the talks turn by turn. The start-up picks the two heroes and the subject and fills the
 * model, initialize judges the board for the first time, and onTurnFinished then counts down,
 * judges the board again and either ends the battle or goes on. The end takes its price in health
 * before the base class finishes.
 */
#include "game/battle/diplomacy/DiplomacyGameController.h"

#include "game/catalogue/AssetPaths.h"
#include "game/rules/BattleEntry.h"

void DiplomacyGameController::runSynchronousProcess(Callback<> success, Callback<> error) {
    const auto hero = clientData().getSelectedHeroForDiplomacy(model()->generation);
    const auto rivals = globalModel().selectedBattle().rivals;
    const auto subject = BattleEntry::talks();
    // Nothing has been changed yet when a hero, a rival or the subject is missing.
    if (!hero || rivals.empty() || !subject) return error();
    const auto& rival = rivals.front();
    const auto game = make<KXGEGameVO>();
    game->userHeroes = {hero};
    game->rivalHeroes = {rival};
    model()->initGame(game);
    // Needs initGame before it, as it reads the first hero of both sides from the game.
    model()->startNegotiation(*subject);
    for (const auto& unit : {hero, rival})
        std::ranges::copy(AssetPaths::heroGameAssetsPath(unit->templateID()),
                          std::back_inserter(model()->storageAssetsPaths));
    GameController::runSynchronousProcess(std::move(success), std::move(error));
}

/// The board is full by now.
void DiplomacyGameController::initialize(const lattice::SpritePtr& container, Callback<> success,
                                         Callback<> error) {
    evaluateRedundantGems();
    GameController::initialize(container, std::move(success), std::move(error));
}

void DiplomacyGameController::evaluateRedundantGems() {
    model()->evaluateRedundantGems(static_cast<GameEngine&>(*kxEngine()).countGems());
}

void DiplomacyGameController::onTurnFinished() {
    // A battle that is already decided must not lose another turn.
    if (model()->record->hasWon.has_value()) return;
    --model()->numTurns;
    ++model()->record->turnUserCounter;
    // Judged before updateUI, so that the view shows which gems count in the coming turn.
    evaluateRedundantGems();
    letPlayerAct(false);
    baseView()->updateUI();
    // The turn was taken off above, so the last one ends here with numTurns at 0. What follows
    // runs only while the talks go on.
    if (model()->numTurns <= 0 || model()->hasReachedThreshold() || kxEngine()->isFinished())
        return onGameFinished();
    model()->evaluateEndTurn(kxEngine()->gems());
    skipTurn();
}

void DiplomacyGameController::onGemSelected(Event& event) {
    if (!kxEngine()->fluxEnabled()) return;
    const auto gem = event.data.object<KXGEGem>();
    dynamic_cast<IDiplomacyGameView&>(*baseView())
        .showPopupGemInfoDiplomacy(
            gem, model()->heroAttackingForGemTypeAndGroup(gem->type(), model()->game()->userHeroes),
            model()->deffendingHero(KXPlayer::RIVAL));
}

/// Only passive powers act here, and nothing of them is shown.
void DiplomacyGameController::onPowerApplied(Event& event) {
    onPowerShown(*event.data.object<KXGEPowerEffectResponse>());
}

void DiplomacyGameController::onGameFinished() {
    const GameRecord& record = *model()->record;
    // A forced end counts as lost even with a score above 0, so the health goes to 0. Once hasWon
    // is set, nothing is paid here.
    if (!record.hasWon.has_value()) model()->payWithHealth(!record.forced && userWin());
    GameController::onGameFinished();
}
