/*
 * Runs a battle between heroes on top of the tutorial's controller: it fills the model, times the
 * attacks and shows what powers and counters do. Setup puts the heroes, asset paths and damage
 * figures in place before the base class continues. An applied power is animated first, and its
 * effects then pass through a queue of steps. Each step receives a callback and has to call it
 * when its display is over, or the steps after it don't get their turn.
 */
#include "game/battle/character/CharacterGameController.h"

#include "game/gui/util/ActionQueue.h"

namespace {

constexpr double BETWEEN_ATTACKS = 1.15; // seconds, when all hit the same hero

/// All hit one hero, who survives them.
bool isSameDeffendingHero(const std::vector<AttackVOPtr>& attacks) {
    // The size is tested first, so attacks[0] is never read from an empty list; a single attack
    // needs no timing and goes to the base class.
    return attacks.size() > 1 && attacks[0]->heroEffectApplied->hero->isAlive() &&
           std::ranges::all_of(attacks, [&](const AttackVOPtr& attack) {
               return attack->deffendingHeroId == attacks[0]->deffendingHeroId;
           });
}

}

ICharacterGameView& CharacterGameController::characterView() const {
    // A cast to a reference can't give null: a view that doesn't implement ICharacterGameView
    // raises std::bad_cast.
    return dynamic_cast<ICharacterGameView&>(*TutorialGameController::view());
}

void CharacterGameController::runSynchronousProcess(Callback<> success, Callback<> error) {
    const auto game = make<KXGEGameVO>();
    game->userHeroes = clientData().getSelectedHeroesForBattle(model()->generation);
    game->rivalHeroes = globalModel().selectedBattle().rivals;
    // The heroes have to be in the model before it is asked for their powers on the next line.
    model()->initGame(game);
    const auto powers = model()->getAllPowersTemplatesID();
    for (const std::string& id : std::set(powers.begin(), powers.end())) // heroes share some
        for (const std::string& path : {AssetPaths::powerAssetPath(id), AssetPaths::powerSoundAssetPath(id)})
            model()->storageAssetsPaths.push_back(path);
    updateModel();
    // Comes last, so that the base class finds the heroes and the complete list of asset paths.
    TutorialGameController::runSynchronousProcess(std::move(success), std::move(error));
}

// Runs at setup and after each round of attacks. The results of deffendingHero are dropped, as the
// calls are made for their effect on the model; the damage is recalculated afterwards so that it
// takes that effect into account.
void CharacterGameController::updateModel() {
    // Who has fallen no longer stands in front.
    for (const int player : {KXPlayer::USER, KXPlayer::RIVAL})
        model()->deffendingHero(player);
    model()->recalculateHeroDamageGems();
}

void CharacterGameController::onMatchResolved(Event& event) {
    TutorialGameController::onMatchResolved(event);
    characterView().updateEnergyBars();
}

void CharacterGameController::resolveAttacks(Callback<> onComplete) {
    characterView().updatePlayerHeroesSelected();
    TutorialGameController::resolveAttacks(std::move(onComplete));
}

void CharacterGameController::playAttacks(const std::vector<AttackVOPtr>& attacks, Callback<> onComplete) {
    if (!isSameDeffendingHero(attacks))
        return TutorialGameController::playAttacks(attacks, std::move(onComplete));
    AllDone shown(std::move(onComplete));
    // The delays count down, so the last attack in the list strikes first. With three attacks the
    // first waits 2.3 seconds, the second 1.15 and the third 0.
    double delay = double(attacks.size() - 1) * BETWEEN_ATTACKS;
    for (const AttackVOPtr& attack : attacks) {
        lattice::juggler().delayCall(this, delay,
                                     [this, attack, end = shown.expect()] { resolveAttack(attack, end); });
        delay -= BETWEEN_ATTACKS;
    }
    // Each attack has taken its own callback from expect() by now; close() says that no more will
    // follow, so onComplete waits for the whole series and not just for the first to end.
    shown.close();
}

void CharacterGameController::resolveAttack(const AttackVOPtr& attack, Callback<> onComplete) {
    characterView().showHeroAttack(attack, std::move(onComplete));
}

void CharacterGameController::onResolveAttacksComplete(Callback<> onComplete) {
    // The model is brought up to date before the base class continues, so whatever comes next
    // works with the current front heroes and damage.
    updateModel();
    TutorialGameController::onResolveAttacksComplete(std::move(onComplete));
}

void CharacterGameController::onPowerApplied(Event& event) {
    const auto response = event.data.object<KXGEPowerEffectResponse>();
    const bool isUser = response->playerType == KXPlayer::USER;
    gameView().updateEnergyAfterApplyPower(response->selectedHeroId, response->power->templateID(), isUser);
    gameView().showPowerAnimation(
        response->power, isUser, guard(this, [this, response] {
            showCounterFinishedEffect(response, guard(this, [this, response] { onPowerShown(*response); }));
        }));
}

/// What powers and counters have in common. Nothing of it follows the end of the battle.
void CharacterGameController::showCounterFinishedEffect(const KXGEEffectListResponsePtr& response,
                                                        Callback<> onComplete) {
    const auto queue = make<ActionQueue>();
    // Capturing with = copies the pointer behind the reference parameter, so the response stays
    // alive for steps that run after this function has returned.
    queue->addAction(guard(this, [=, this](Callback<> next) { applyEffectsInHeroes(response, next); }));
    // The effects themselves may have felled the last hero, so this is asked before the board
    // changes. The attacks can do the same, hence the second check at the end of the queue.
    queue->addAction(guard(this, [this](Callback<> next) { checkIfGameFinish(next); }));
    queue->addAction(guard(this, [=, this](Callback<> next) { applyEffectsInKXEngine(response, next); }));
    queue->addAction(guard(this, [=, this](Callback<> next) { resolveAttacks(next); }));
    queue->addAction(guard(this, [this](Callback<> next) { checkIfGameFinish(next); }));
    queue->execute(std::move(onComplete));
}

void CharacterGameController::applyEffectsInHeroes(const KXGEEffectListResponsePtr& response,
                                                   Callback<> onComplete) {
    const auto queue = make<ActionQueue>();
    // Damage is shown to its end before any help starts; paralysis and behaviours follow one at a
    // time.
    for (const bool isDamage : {true, false})
        queue->addAction(
            guard(this, [=, this](Callback<> next) { showHeroChanges(*response, isDamage, next); }));
    for (const auto& effect : response->heroesAffectedApplied()) {
        // Asked while the queue is being built, before any change has been shown. It relies on the
        // model being ahead of the display: a hero felled by these effects gets no paralysis or
        // behaviour shown.
        if (!effect->hero->isAlive()) continue;
        if (effect->turnsParalized > 0)
            queue->addAction(guard(this, [=, this](Callback<> next) {
                characterView().showHeroParalizedEffect(effect->hero, next);
            }));
        if (effect->behavior)
            queue->addAction(guard(this, [=, this](Callback<> next) {
                gameView().showBehaviorStarted(effect->hero, effect->behavior, next);
            }));
    }
    queue->execute(std::move(onComplete));
}

/// All damage at once, or all help.
void CharacterGameController::showHeroChanges(const KXGEEffectListResponse& response, bool isDamage,
                                              Callback<> onComplete) {
    std::vector<std::pair<KXGEHeroVOPtr, int>> totals;
    for (const auto& effect : response.heroesAffectedApplied()) {
        // Damage is below 0: in the round for damage -5 passes and 3 is skipped, in the other
        // round it is the reverse. A variation of 0 appears in neither.
        if (effect->hpVariation == 0 || (effect->hpVariation < 0) != isDamage) continue;
        const auto known = std::ranges::find(totals, effect->hero, &std::pair<KXGEHeroVOPtr, int>::first);
        // Several effects on one hero become a single display: -10 and -5 are shown as -15. The
        // list keeps the heroes in the order in which they first appear.
        if (known == totals.end())
            totals.emplace_back(effect->hero, effect->hpVariation);
        else
            known->second += effect->hpVariation;
    }
    AllDone shown(std::move(onComplete));
    // The points keep their sign, so showDamageEffect receives numbers below 0.
    for (const auto& [hero, points] : totals)
        if (isDamage)
            characterView().showDamageEffect(hero, points, shown.expect());
        else
            characterView().showCureEffect(hero, points, shown.expect());
    // Needed even when no hero changed: no callback was handed out then, and the queue still waits
    // for this step to end.
    shown.close();
}
