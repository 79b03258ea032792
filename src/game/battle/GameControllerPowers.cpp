/*
 * Carries a power from its launch to the changes it makes on the board. A tapped power is checked,
 * locks the player out and goes to the model, while passive ones are played from a list. Targets
 * that are still needed are computed for the rival or asked of the player, then handed back to the
 * model. An effect reorders the grid, alters tokens in place, or reports its gems as matched
 * before they are destroyed. onPowerShown() then goes on with the passive list or leaves the rest
 * to the base class.
 */
#include "engine/gui/KXGEPopupManager.h"
#include "game/battle/GameController.h"
#include "game/battle/board/CounterModifier.h"
#include "game/battle/effects/EffectModel.h"
#include "kxengine/KXEventTypes.h"

// Powers: who launches them, who chooses for them, and what their effects do to the board.

namespace {

void createCounters(KXGEEngine& engine, const KXGEEffectResponse& effect, int playerType) {
    for (const auto& change : effect.gemsAffected) {
        const auto gem = engine.gemAt(change.pos);
        if (!gem) continue;
        const auto counter = make<CounterModifier>();
        counter->playerType = playerType;
        counter->value = change.counterTurns;
        counter->gemID = gem->type();
        counter->powerVO = change.powerVO;
        counter->heroId = change.heroId;
        counter->effectsParams = std::make_shared<Table>(change.effectParams);
        gem->setModifier(counter);
    }
}

void cleanTokens(KXGEEngine& engine, const KXGEEffectResponse& effect, int) {
    for (const auto& change : effect.gemsAffected)
        engine.changeGemModifierAtPos(change.pos, nullptr);
}

void setCounters(KXGEEngine& engine, const KXGEEffectResponse& effect, int) {
    for (const auto& change : effect.gemsAffected) {
        const auto gem = engine.gemAt(change.pos);
        // Null for an empty cell, a plain gem and a gem with another kind of modifier alike, so
        // all three are passed over.
        const auto counter = gem ? std::dynamic_pointer_cast<KXGECounterModifier>(gem->modifier()) : nullptr;
        if (!counter) continue;
        // The new count replaces the old one: a counter at 3 with counterTurns 5 ends at 5, not 8.
        counter->value = change.counterTurns;
        counter->updateModifierDisplayObject();
    }
}

/// The explosions of whole lines; their gems are then gone.
void destroyLines(KXGEEngine& engine, const KXGEEffectResponse& effect) {
    // A line explodes only if the effect takes all of it. On a board 7 wide, seven cells with y =
    // 2 give inRow[2] = 7 and destroy that row, while each column counts 1 and stays. This relies
    // on no cell being listed twice.
    std::map<int, int> inRow, inColumn;
    for (const Cell cell : effect.destroyGems()) {
        ++inRow[cell.y];
        ++inColumn[cell.x];
    }
    for (const auto& [row, gems] : inRow)
        if (gems == engine.grid().columns()) engine.destroyRow(row);
    for (const auto& [column, gems] : inColumn)
        if (gems == engine.grid().rows()) engine.destroyCollumn(column);
}

/// Changes after which the board needn't come to rest.
const Dictionary<void (*)(KXGEEngine&, const KXGEEffectResponse&, int)> TOKEN_CHANGES = {
    {EffectModel::EFFECT_CREATE_COUNTER_GEM, createCounters},
    {EffectModel::EFFECT_CLEAN_SPECIAL_GEMS, cleanTokens},
    {EffectModel::EFFECT_INCREASE_COUNTERS, setCounters},
};

}

/// The power's energy may be gone since its button was lit.
void GameController::onPowerTriggered(Event& event) {
    const auto launched = event.data.object<HeroPowerDAO>();
    const KXGEPowerVOPtr& power = launched->power;
    const int energy = gameModel()->game()->userEnergy[power->type()];
    // Energy equal to the cost is enough: at a cost of 10, 9 is refused and 10 passes.
    if (!_mayPlayerAct || !kxEngine()->isEnabled() || energy < power->energyCost()) return;
    // Both locks come before the popup is removed, because the launch waits for that callback and
    // a second tap meanwhile must fail the test above.
    letPlayerAct(false);
    kxEngine()->setEnabled(false);
    // A hero's sheet, from which it comes, leaves first.
    KXGEPopupManager::get().removeCurrentPopUp(guard(this, [this, launched] { launchPower(*launched); }));
}

void GameController::launchPower(const HeroPowerDAO& launched) {
    statsManager().registerPowerLaunched(launched.heroId, launched.power);
    gameModel()->applyPowerEffect(launched.heroId, launched.power, KXPlayer::USER, kxEngine());
}

void GameController::onPowerShown(const KXGEPowerEffectResponse& power) {
    // The callback is taken out of its field before it runs, since running it may launch the next
    // passive power, which fills the same field again.
    if (power.power->powerTemplate()->powerType == KXGEPowerTemplate::PASSIVE)
        return std::exchange(_onPassivePowerLaunchedCallback, {})();
    BaseScreenControler::onPowerShown(power);
}

void GameController::launchPassivePowers(const GameModel::Heroes& heroes, Callback<> onComplete) {
    onPassivePowerLaunched(gameModel()->evaluatePassivePowersOfHeroes(heroes), std::move(onComplete));
}

/// The last one first, each once the one before it has been seen.
void GameController::onPassivePowerLaunched(std::vector<HeroPowerDAOPtr> waiting, Callback<> onComplete) {
    // Asked before the list is looked at: a power may have felled the last unit, and then the
    // remaining ones and onComplete are dropped.
    if (kxEngine()->isFinished()) return onGameFinished();
    if (waiting.empty()) return onComplete();
    const auto next = waiting.back();
    waiting.pop_back();
    // Set before the power is applied, so that onPowerShown() finds it however soon it comes. The
    // lambda copies the list after pop_back(), so each round has one power fewer and the chain
    // ends.
    _onPassivePowerLaunchedCallback =
        guard(this, [this, waiting, onComplete] { onPassivePowerLaunched(waiting, onComplete); });
    gameModel()->applyPowerEffect(next->heroId, next->power, next->isRival ? KXPlayer::RIVAL : KXPlayer::USER,
                                  kxEngine());
}

void GameController::onRequireEffectParams(Event& event) {
    const auto required = event.data.object<KXGEEffectRequiredParam>();
    const Callback<KXGEEffectTargets> choose = guard(
        this, [this](const KXGEEffectTargets& chosen) { gameModel()->resolveInteractiveRequest(chosen); });
    // The rival's targets are known at once, but the model gets them only after the view has shown
    // them. There is no way to cancel on this path.
    if (gameModel()->actingPlayer() == KXPlayer::RIVAL) {
        const KXGEEffectTargets chosen = gameModel()->calculateRivalRequiredEffectParam(*required);
        return gameView().showRivalRequiredParamsSelected(chosen, [=] { choose(chosen); });
    }
    const auto cancel = guard(this, [this] { onChoiceCancelled(); });
    if (const auto gems = std::dynamic_pointer_cast<KXGEEffectRequiredGems>(required))
        return gameView().selectGemsChangeType(
            gems, [=](const Cells& cells) { choose({.cells = cells}); }, cancel);
    // Whatever isn't a request for gems is taken for one for heroes, unchecked. A third kind would
    // need its own branch above.
    const auto& ofSide = static_cast<const KXGEEffectRequiredHeroes&>(*required);
    gameView().selectHeroes(
        ofSide.num, ofSide.player, [=](const GameModel::Heroes& heroes) { choose({.heroes = heroes}); },
        cancel);
}

void GameController::onChoiceCancelled() {
    // On true nothing more is done here; on false the engine gives the player the move back.
    if (gameModel()->cancelInteractiveRequest()) return;
    kxEngine()->enablePlayerMove();
}

void GameController::preApplyEffectInKXEngine(const KXGEEffectResponsePtr& effect, int playerType,
                                              Callback<> onComplete) {
    gameView().showAnimEffectInKXEngine(effect, playerType, std::move(onComplete));
}

void GameController::applyEffectInKXEngine(const KXGEEffectResponsePtr& effect, int playerType,
                                           Callback<> onComplete) {
    if (effect->rearrange) return kxEngine()->reorderGrid(std::move(onComplete));
    // A key without an entry yields null and falls through to the destroying effects below.
    if (const auto change = TOKEN_CHANGES[effect->effectKey]) {
        change(*kxEngine(), *effect, playerType);
        return onComplete();
    }
    // Must come before anything is destroyed, as it looks the gems up by their cells.
    matchDestroyedGems(*effect);
    if (effect->effectKey == EffectModel::EFFECT_DESTROY_ROW_OR_COLUMN) destroyLines(*kxEngine(), *effect);
    BaseScreenControler::applyEffectInKXEngine(effect, playerType, std::move(onComplete));
}

/// Gems that a power destroys attack like matches, one for each label.
void GameController::matchDestroyedGems(const KXGEEffectResponse& effect) {
    const Cells cells = effect.destroyGems();
    if (cells.empty()) return;
    const auto play = make<KXPlay>(KXMatches(), std::vector<int>(), std::vector<int>(), effect.generatePA);
    for (const Cell cell : cells)
        if (const auto gem = kxEngine()->getGemAtPos(cell)) play->addGemToDestroy(gem);
    kxEngine()->dispatchEvent(KXEventTypes::GEMS_MATCHED, true, play);
}
