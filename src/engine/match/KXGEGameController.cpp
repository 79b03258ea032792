/*
 * Drives a match as a chain of steps that hand over to each other by events and callbacks. The
 * view's engine reports matches and turns, the model works out their results and answers with
 * events, and these lead back to the board. Effects of powers and counters run strictly one after
 * the other, each starting the next when the board has settled. Two members hold the continuation
 * of the counter and of the board change that are under way, and each is emptied before it is
 * called. The end of a match is a flag on the engine, which the steps ask for before they go on.
 */
#include "engine/match/KXGEGameController.h"

#include "engine/globals/KXGEEventType.h"
#include "engine/match/IKXGEGameView.h"
#include "engine/match/KXGEGameModel.h"
#include "engine/models/KXGEGameManager.h"
#include "engine/registry/KXGEModelContainer.h"
#include "kxengine/KXEventTypes.h"

namespace {

constexpr double LOST_TURN_SECONDS = 0.5;
constexpr double LOST_MOVE_SECONDS = 1; // what has cost it is still to be seen

// The result is false because tokens leave the gems where they are: no recheck will come, and the
// caller has to end its wait itself.
bool createTokens(KXGEEngine& engine, const KXGEEffectResponse& effect, int playerType) {
    for (const auto& gem : effect.gemsAffected)
        if (const auto token = gem.createToken(playerType)) engine.changeGemModifierAtPos(gem.pos, token);
    return false;
}

bool enableGems(KXGEEngine& engine, const KXGEEffectResponse& effect, int) {
    engine.enableGemsById(effect.enableGems());
    return false;
}

// An empty list must give false. Nothing on the board would change then, and a wait for the
// recheck would have no end.
bool changeGems(KXGEEngine& engine, const KXGEEffectResponse& effect, int) {
    const auto changed = effect.changedGems();
    engine.changeGemsTypes(changed);
    return !changed.empty();
}

bool destroyGems(KXGEEngine& engine, const KXGEEffectResponse& effect, int) {
    const Cells cells = effect.destroyGems();
    engine.destroyGemsAtPositions(cells);
    return !cells.empty();
}

// Without exactly two gems there is no pair to swap, and the effect passes without touching the
// board.
bool interchangeGems(KXGEEngine& engine, const KXGEEffectResponse& effect, int) {
    if (effect.gemsAffected.size() != 2) return false;
    engine.swapGems(effect.gemsAffected[0].pos, effect.gemsAffected[1].pos);
    return true;
}

/// True when the board has to come to rest again.
using BoardChange = bool (*)(KXGEEngine& engine, const KXGEEffectResponse& effect, int playerType);

const Dictionary<BoardChange> BOARD_CHANGES = {
    {KXGEEffectModel::EFFECT_CREATE_GEMS, createTokens},
    {KXGEEffectModel::EFFECT_GEMS_ENABLE, enableGems},
    {KXGEEffectModel::EFFECT_GEMS_CHANGE_TYPE, changeGems},
    {KXGEEffectModel::EFFECT_GEMS_DESTRUCTION, destroyGems},
    {KXGEEffectModel::EFFECT_DESTROY_ROW_OR_COLUMN, destroyGems},
    {KXGEEffectModel::EFFECT_GEMS_INTERCHANGE, interchangeGems},
};

}

// The model has to be stored first, since initializeModelEvents registers on it. That method is
// virtual, so a derived controller can add its own listeners at this point.
void KXGEGameController::setGameModel(KXGEGameModelPtr model) {
    using Self = KXGEGameController;
    _gameModel = std::move(model);
    initializeModelEvents();
    view()->addEventListener(KXEventTypes::GEMS_MATCHED, this, &Self::onGemsMatched);
    view()->addEventListener(KXEventTypes::TURN_FINISHED, this, &Self::onTurnFinished);
    view()->addEventListener(KXEventTypes::TURN_CHANGED, this, &Self::onTurnChanged);
}

void KXGEGameController::initializeModelEvents() {
    using Self = KXGEGameController;
    _gameModel->addEventListener(KXGEEventType::MATCH_RESOLVED, this, &Self::onMatchResolved);
    _gameModel->addEventListener(KXGEEventType::NO_ACTIVE_HEROES, this, &Self::onNoActiveHeros);
    _gameModel->addEventListener(KXGEGameModelEvent::REQUIRE_EFFECT_PARAMS, this,
                                 &Self::onRequireEffectParams);
    _gameModel->addEventListener(KXGEGameModelEvent::POWER_APPLIED, this, &Self::onPowerApplied);
    _gameModel->addEventListener(KXGEGameModelEvent::COUNTER_APPLIED, this, &Self::onCounterApplied);
}

IKXGEGameView& KXGEGameController::gameView() const {
    return dynamic_cast<IKXGEGameView&>(*view());
}

const std::shared_ptr<KXGEEngine>& KXGEGameController::kxEngine() const {
    return gameView().kxEngine();
}

int KXGEGameController::turn() {
    return KXGEGameModel::turn();
}

void KXGEGameController::onTurnChanged() {
    if (const auto rules = findModel<KXGEGameManager>()) rules->updateMatch(_gameModel->game());
    if (_gameModel->isAllHeroesOfTurnParalized())
        return callLater(LOST_TURN_SECONDS, [this] { kxEngine()->endOfTurn(); });
    // Counters come before beginTurn, and the move after both. Each step gets the next one as its
    // callback, so a step that doesn't call it stops the turn there.
    launchCounters(kxEngine()->updateModifiersGemsOnTurn(),
                   guard(this, [this] { beginTurn(guard(this, [this] { startMove(); })); }));
}

void KXGEGameController::beginTurn(Callback<> onComplete) {
    _gameModel->evaluateChangeTurn(kxEngine()->gems());
    // The rules may have just taken the last hero, which sets the finished flag by way of
    // onNoActiveHeros. In that case onComplete is dropped and the match is closed here.
    kxEngine()->isFinished() ? onGameFinished() : onComplete();
}

void KXGEGameController::moveIfAble() {
    // Asked again although onTurnChanged has done so, because counters, the start of the turn and
    // powers have run since and may have left nobody able to act.
    if (_gameModel->isAllHeroesOfTurnParalized())
        return callLater(LOST_MOVE_SECONDS, [this] { kxEngine()->endOfTurn(); });
    if (turn() == KXPlayer::RIVAL) _gameModel->adjustEngineAI();
    kxEngine()->enableMove();
}

void KXGEGameController::onGemsMatched(Event& event) {
    _gameModel->resolveMatches(*event.data.object<KXPlay>(), kxEngine()->gems());
    // Energy is added while the matches are resolved, so it can be shown only afterwards.
    showEnergy();
}

void KXGEGameController::showEnergy() {
    gameView().updateTeamsEnergy(_gameModel->game()->userEnergy, _gameModel->game()->rivalEnergy);
}

void KXGEGameController::onTurnFinished() {
    kxEngine()->isFinished() ? onGameFinished() : endTurn();
}

void KXGEGameController::endTurn() {
    _gameModel->evaluateEndTurn(kxEngine()->gems());
    if (kxEngine()->isFinished()) return onGameFinished();
    // This only asks whether the rival has a power to launch. The launch itself follows in
    // onRivalPowerLaunched, after the rival's turn has begun.
    if (turn() == KXPlayer::USER && _gameModel->evaluateRivalPowers()) {
        // What they do belongs to the rival's turn, so nothing of the player's may be left over.
        kxEngine()->changeTurnToAI();
        return beginTurn(guard(this, [this] { onRivalPowerLaunched(); }));
    }
    changeTurn();
}

// True means that a power is on its way, and the caller must not move yet. Its end comes back
// through onPowerApplied and onPowerShown to onRivalPowerLaunched, which tries the next one. The
// round ends with a move once nextRivalPower gives null.
bool KXGEGameController::launchRivalPower() {
    const auto launched = _gameModel->nextRivalPower();
    if (!launched) return false;
    _gameModel->applyPowerEffect(launched->heroId, launched->power, KXPlayer::RIVAL, kxEngine());
    return true;
}

void KXGEGameController::onRivalPowerLaunched() {
    if (!launchRivalPower()) moveIfAble();
}

void KXGEGameController::changeTurn() {
    callLater(getChangeTurnDelay(), [this] { kxEngine()->changeTurn(); });
}

void KXGEGameController::callLater(double seconds, std::function<void()> call) {
    lattice::juggler().delayCall(this, seconds, std::move(call));
}

void KXGEGameController::onGameFinished() {
    renewLife();
    if (const auto rules = findModel<KXGEGameManager>()) rules->finishMatch(_gameModel->game());
}

void KXGEGameController::onMatchResolved(Event& event) {
    gameView().resolveAttack(*event.data.object<KXGEAttackVO>());
}

void KXGEGameController::onNoActiveHeros() {
    // Only the flag is set, as this arrives in the middle of a model call. The step that made the
    // call sees the flag when it goes on and closes the match.
    kxEngine()->setFinished(true);
}

void KXGEGameController::onRequireEffectParams(Event& event) {
    const auto required = event.data.object<KXGEEffectRequiredParam>();
    _gameModel->resolveInteractiveRequest(_gameModel->calculateRivalRequiredEffectParam(*required));
}

void KXGEGameController::onPowerApplied(Event& event) {
    const auto power = event.data.object<KXGEPowerEffectResponse>();
    // The board stays disabled while the effects run. The callback holds the power by shared
    // pointer, so that it outlives the event.
    kxEngine()->setEnabled(false);
    applyEffectsInKXEngine(power, guard(this, [this, power] { onPowerShown(*power); }));
}

void KXGEGameController::onPowerShown(const KXGEPowerEffectResponse& power) {
    // The finished flag comes first, since the power itself may have felled the last hero. After
    // that the rival may launch again, while the player goes on to a move.
    if (kxEngine()->isFinished())
        onGameFinished();
    else if (power.playerType == KXPlayer::RIVAL)
        onRivalPowerLaunched();
    else
        moveIfAble();
}

void KXGEGameController::launchCounters(std::vector<KXGEGemPtr> gems, Callback<> onComplete) {
    // A finished match skips the remaining counters but still calls onComplete, because beginTurn
    // is where the end is noticed.
    if (gems.empty() || kxEngine()->isFinished()) return onComplete();
    const KXGEGemPtr gem = gems.front();
    gems.erase(gems.begin());
    const auto counter = std::dynamic_pointer_cast<KXGECounterModifier>(gem->modifier());
    gem->setModifier(nullptr);
    // Set before the counter is applied, since COUNTER_APPLIED may arrive before that call
    // returns. The list is captured without its first gem, so each round is one shorter until it
    // is empty.
    _onCounterLaunched = guard(this, [this, gems, onComplete] { launchCounters(gems, onComplete); });
    if (!counter) return std::exchange(_onCounterLaunched, {})(); // one before it has cleaned the board
    _gameModel->applyCounterModifier(*counter, kxEngine());
}

void KXGEGameController::onCounterApplied(Event& event) {
    showCounterFinishedEffect(event.data.object<KXGEEffectListResponse>(),
                              std::exchange(_onCounterLaunched, {}));
}

void KXGEGameController::applyEffectsInKXEngine(const KXGEEffectListResponsePtr& response,
                                                Callback<> onComplete) {
    showEnergy();
    applyEffectsFrom(response, 0, std::move(onComplete));
}

void KXGEGameController::applyEffectsFrom(const KXGEEffectListResponsePtr& response, std::size_t index,
                                          Callback<> onComplete) {
    // With three effects the indexes 0, 1 and 2 are applied, and the call with 3 hands over to
    // onComplete. An empty list does so at once.
    if (index == response->listEffectResponse.size()) return onComplete();
    const auto effect = response->listEffectResponse[index];
    // Done for each effect just before its turn, not once for all, because the effects before it
    // may have changed the board.
    effect->followGems(*kxEngine());
    const Callback<> next = guard(this, [=, this] { applyEffectsFrom(response, index + 1, onComplete); });
    preApplyEffectInKXEngine(effect, response->playerType, guard(this, [=, this] {
                                 applyEffectInKXEngine(effect, response->playerType, next);
                             }));
}

void KXGEGameController::applyEffectInKXEngine(const KXGEEffectResponsePtr& effect, int playerType,
                                               Callback<> onComplete) {
    // A new grid takes the callback itself, so no listener for the recheck is set up on this path.
    if (effect->rearrange) return kxEngine()->regenerateGrid(std::move(onComplete));
    const BoardChange change = BOARD_CHANGES[effect->effectKey];
    waitForRecheckForMatches(std::move(onComplete));
    // An effect without an entry in the table, or one that changed nothing, ends the wait by hand
    // through the same method that the event would call. The listener is thus removed on both
    // paths.
    if (!change || !change(*kxEngine(), *effect, playerType)) onRecheckForMatchesComplete();
}

void KXGEGameController::waitForRecheckForMatches(Callback<> onComplete) {
    _onRecheckComplete = std::move(onComplete);
    kxEngine()->addEventListener(KXEventTypes::RECHECK_FOR_MATCHES_COMPLETE, this,
                                 &KXGEGameController::onRecheckForMatchesComplete);
}

void KXGEGameController::onRecheckForMatchesComplete() {
    kxEngine()->removeEventListener(KXEventTypes::RECHECK_FOR_MATCHES_COMPLETE, this,
                                    &KXGEGameController::onRecheckForMatchesComplete);
    // The callback may start the next effect, which registers the listener and fills the member
    // again. Both must therefore be cleared before it runs, or the new wait would be wiped out.
    std::exchange(_onRecheckComplete, {})();
}
