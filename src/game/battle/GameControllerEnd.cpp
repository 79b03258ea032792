#include "engine/gui/KXGEPopupManager.h"
#include "game/battle/GameController.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/CacheManager.h"
#include "kestrova/ErrorCode.h"

// The end of a battle: the banner plays while the back end hears of the result. What its answer leads to, the
// next screen or a message, comes once the banner has been read.

void GameController::onForceFinished() {
    if (_isGameFinished) return;
    gameModel()->setHPByTeam(0, true);
    gameModel()->record->forced = true;
    onGameFinished();
}

/// Who has units left. When nobody has, it was the side in turn that felled the last one.
bool GameController::userWin() const {
    const bool hasUser = gameModel()->currentHPByTeam(true) > 0,
               hasRival = gameModel()->currentHPByTeam(false) > 0;
    return hasUser || (!hasRival && turn() == KXPlayer::USER);
}

void GameController::settleResult() {
    GameRecord& record = *gameModel()->record;
    if (record.hasWon) return;
    record.hasWon = !record.forced && userWin();
    const bool isOnRecord = gameManager().isPlayingAGame();
    const bool isVersus = record.gameMode != GlobalConstants::GAME_MODE_CAMPAIGN;
    gameManager().recordResult(*record.hasWon, isVersus ? record.idEventSelected : "");
    // The battles of the guided first session begin without a record, and so cost nobody health.
    if (isOnRecord)
        gameManager().finishMatch(gameModel()->game());
    else
        gameManager().healEverybody();
}

void GameController::onGameFinished() {
    if (std::exchange(_isGameFinished, true)) return;
    kxEngine()->setFinished(true);
    letPlayerAct(false);
    while (const auto popup = KXGEPopupManager::get().currentPopup())
        KXGEPopupManager::get().removePopUp(popup);
    renewLife(); // no step of a turn follows
    settleResult();
    view()->setTouchable(false);
    gameView().showFinish(gameModel()->record->hasWon == true, guard(this, [this] {
                              _isBannerRead = true;
                              goOn();
                          }));
    resolveGame();
}

void GameController::goOn() {
    if (!_isBannerRead) return;
    _lockUntilAnswer = _nextStep ? RequestLock() : baseView()->lockScreenViewWithRequest();
    std::exchange(_nextStep, {})();
}

void GameController::resolveGame() {
    const Callback<> success = guard(this, [this] {
        _nextStep = [this] { onGameFinishedComplete(); };
        goOn();
    });
    const Callback<std::string> error = guard(this, [this](const std::string& code) {
        _nextStep = [this, code] { onResolutionFailed(code); };
        goOn();
    });
    if (!gameManager().hasInternetConnection()) return error({});
    goOn(); // with another try the player waits again

    const GameRecord& record = *gameModel()->record;
    const bool hasWon = record.hasWon == true;
    if (record.gameMode == GlobalConstants::GAME_MODE_CAMPAIGN)
        return gameManager().resolveGameCampaign(record.idCampaignSelected, record.idActSelected,
                                                 record.idChapterSelected, hasWon, success, error);
    CacheManager::instance().clearCacheByPrefix(Constants::VERSUS_CACHE_PREFIX);
    gameManager().resolveGameEventPVP(record.idEventSelected, hasWon, record.forced, 0, 0, success, error);
}

void GameController::onResolutionFailed(const std::string& code) {
    if (code == ErrorCode::EVENT_HAS_ENDED) return gameView().showPopupEventFinished();
    // A refusal ends the battle: only a result that may still count stays on record, and is worth another
    // try.
    if (!gameManager().isUnresolvedMatchStored()) return gameView().showPopupResultRefused();
    baseView()->showConectionErrorPopup(guard(this, [this] { resolveGame(); }));
}

void GameController::onGameFinishedComplete() {
    lattice::juggler().remove(std::exchange(_repeatCall, nullptr));
    const GameRecordPtr record = gameModel()->record;
    const bool hasWon = record->hasWon == true;
    if (!hasWon) statsManager().endGame(record); // the rewards' screen tells of a win
    gameView().gameEnds(hasWon);
}
