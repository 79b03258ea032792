/*
 * Sets up a game between the player's selected ship and the first rival, and puts the effects of
 * powers and attacks in order. An applied power is animated first; then a queue shows its effects
 * on the ships, checks for the end, applies its effects to the board, resolves attacks and checks
 * again. Each action gets a callback that lets the next one start, so it has to be called on every
 * path.
 */
#include "game/battle/starship/StarshipGameController.h"

#include "game/catalogue/AssetPaths.h"
#include "game/gui/util/ActionQueue.h"
#include "game/rules/lookups.h"

IStarshipGameView& StarshipGameController::starshipView() const {
    // The view must exist and implement the interface: a cast to a reference throws std::bad_cast
    // instead of giving null.
    return dynamic_cast<IStarshipGameView&>(*TutorialGameController::view());
}

void StarshipGameController::runSynchronousProcess(Callback<> success, Callback<> error) {
    const auto ship = clientData().getSelectedShip(model()->generation);
    const auto rivals = globalModel().selectedBattle().rivals;
    // An empty list and a rival that isn't a ship both end as null, and error() is called before
    // anything has been changed.
    const auto rival = rivals.empty() ? nullptr : std::dynamic_pointer_cast<ShipVO>(rivals.front());
    if (!ship || !rival) return error();
    // Only the player's ship is filled up here; the rival keeps the shield it came with.
    ship->setCurrentShield(ship->maxShield());
    const auto game = make<KXGEGameVO>();
    game->userHeroes = {ship};
    game->rivalHeroes = {rival};
    model()->initGame(game);
    // Only after initGame(), because battleAssets() asks the model for ships and powers, and
    // before the base class goes on with the process.
    std::ranges::copy(battleAssets(), std::back_inserter(model()->storageAssetsPaths));
    TutorialGameController::runSynchronousProcess(std::move(success), std::move(error));
}

std::vector<std::string> StarshipGameController::battleAssets() const {
    std::vector<std::string> paths;
    for (const auto& unit : model()->getAllHeros())
        std::ranges::copy(AssetPaths::shipGameBattleAssetPath(unit->templateID()), std::back_inserter(paths));
    for (const std::string& id : model()->getAllPowersTemplatesID()) {
        paths.push_back(AssetPaths::powerAssetPath(id));
        paths.push_back(AssetPaths::powerSoundAssetPath(id));
    }
    // Items and crew are taken from the player's ship alone.
    const ShipVOPtr ship = model()->getShip(KXPlayer::USER);
    std::ranges::copy(AssetPaths::itemsCompartmentAssetPath(ship->items), std::back_inserter(paths));
    std::ranges::copy(AssetPaths::heroesFaceFrontAssetPath(ship->crew), std::back_inserter(paths));
    return paths;
}

/// Gems that don't attack may charge its powers.
KXGEHeroVOPtr StarshipGameController::heroFor(const std::string&) const {
    return model()->getShip(KXPlayer::USER);
}

void StarshipGameController::onPowerApplied(Event& event) {
    const auto response = event.data.object<KXGEPowerEffectResponse>();
    const bool isUser = response->playerType == KXPlayer::USER;
    gameView().showPowerAnimation(
        response->power, isUser, guard(this, [this, response] {
            showCounterFinishedEffect(response, guard(this, [this, response] { onPowerShown(*response); }));
        }));
    // Doesn't wait for the animation: the energy is updated as soon as the animation has been
    // started.
    gameView().updateEnergyAfterApplyPower(response->selectedHeroId, response->power->templateID(), isUser);
}

void StarshipGameController::showCounterFinishedEffect(const KXGEEffectListResponsePtr& response,
                                                       Callback<> onComplete) {
    const auto queue = make<ActionQueue>();
    queue->addAction(guard(this, [=, this](Callback<> next) { applyEffectsInStarship(response, next); }));
    // The power itself may have destroyed a ship, so this is checked before the board changes; the
    // second check is for the attacks that follow.
    queue->addAction(guard(this, [this](Callback<> next) { checkIfGameFinish(next); }));
    queue->addAction(guard(this, [=, this](Callback<> next) { applyEffectsInKXEngine(response, next); }));
    queue->addAction(guard(this, [=, this](Callback<> next) { resolveAttacks(next); }));
    queue->addAction(guard(this, [this](Callback<> next) { checkIfGameFinish(next); }));
    queue->execute(std::move(onComplete));
}

void StarshipGameController::applyEffectsInStarship(const KXGEEffectListResponsePtr& response,
                                                    Callback<> onComplete) {
    const bool isPlayer = response->playerType == KXPlayer::USER;
    const auto queue = make<ActionQueue>();
    for (const auto& effect : response->heroesAffectedApplied()) {
        // An effect can add two actions: with a shield of +5 and a hull of -3 the recharge is
        // shown first, the damage after it.
        if (effect->shieldVariation > 0)
            queue->addAction(guard(this, [=, this](Callback<> next) {
                starshipView().updateHeroShieldBar(effect->hero, effect->newShield);
                starshipView().showShieldRegenerationEffect(isPlayer, next);
            }));
        // Not queued: a repaired hull shows in its bar while the queue is still being built,
        // before any action runs.
        if (effect->hpVariation > 0) gameView().updateHeroHPs(effect->hero, effect->newHPs);
        if (effect->hpVariation < 0 || effect->shieldVariation < 0)
            queue->addAction(guard(this, [=, this](Callback<> next) { showDamage(response, effect, next); }));
    }
    queue->execute(std::move(onComplete));
}

void StarshipGameController::showDamage(const KXGEEffectListResponsePtr& response,
                                        const KXEGHeroEffectAppliedPtr& effect, Callback<> onComplete) {
    const auto power = std::dynamic_pointer_cast<KXGEPowerEffectResponse>(response);
    const bool isPlayer = response->playerType == KXPlayer::USER;
    // The bars change only once the hit has been shown. They get the final values, not the
    // variations.
    const auto shown = guard(this, [this, effect, onComplete] {
        starshipView().updateHeroShieldBar(effect->hero, effect->newShield);
        gameView().updateHeroHPs(effect->hero, effect->newHPs);
        onComplete();
    });
    // Only a power without an animation of its own fires a fake attack. One with an animation has
    // been shown already, and a response that isn't a power's casts to null; both show just the
    // impact.
    if (power && !starshipView().hasPowerAnimation(*power->power))
        starshipView().showPowerAnimationFake(isPlayer, effect, shown);
    else
        starshipView().showPowerImpactAnimation(isPlayer, effect, shown);
}
