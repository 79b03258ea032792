/*
 * Turns matches into attacks and keeps the battle's health, behaviours and computer level.
 * resolveAttack() picks the two units, settles the damage, adds energy and files the attack in
 * _move, from which getGroupedAttacksInTurn() builds what is to be shown. State has two lifetimes:
 * evaluateEndTurn() empties _move, evaluateChangeTurn() empties _turn, so token totals and the
 * confused units' target outlast a single move.
 */
#include "game/battle/GameModel.h"

#include "engine/globals/KXGEEventType.h"
#include "engine/match/KXGEEngineAI.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/lookups.h"
#include "platform/core/Chance.h"

using Behavior = KXGEHeroBehavior;

void GameModel::configureBoard() {
    mode.apply();
    initEngineAI();
}

void GameModel::updateDificultyAI() {
    const auto& computer = KXGlobalModel::instance().engineAI();
    computer->difficultyLevel = KXEngineAILevels::NORMAL;
    const auto chapter = templates().getCampaignChapterById(record->idCampaignSelected, record->idActSelected,
                                                            record->idChapterSelected);
    // A campaign chapter sets the level itself. In versus it is the entry with the greatest key
    // not above numRivals: with keys 1 and 3, two rivals get the entry of 1. The table therefore
    // needs a key no greater than the smallest number of rivals.
    if (chapter)
        computer->difficultyLevel = chapter->difficulty;
    else if (record->gameMode == GlobalConstants::GAME_MODE_VS)
        computer->difficultyLevel =
            std::prev(GlobalConstants::AI_VERSUS_BY_RIVALS.upper_bound(numRivals))->second;

    if (computer->difficultyLevel == KXEngineAILevels::TRIVIAL)
        computer->criticFactor = KXGEEngineAI::EASY_CRITIC_FACTOR;
    else if (computer->difficultyLevel == KXEngineAILevels::NORMAL)
        computer->criticFactor = KXGEEngineAI::TRIVIAL_CRITIC_FACTOR;
    else
        initEngineAI();
}

void GameModel::resolveMatches(const KXPlay& play, const Gems& gems) {
    // Tests whether a total was ever worked out, not whether it is 0. A total that has been spent
    // stays 0 for the rest of the turn instead of being counted anew by later matches.
    if (!_turn.attackTotal)
        _turn.attackTotal = calculateTotalModifierByGems<KXGEAttackModifier>(turn(), gems);
    // Sides are numbered 0 and 1, so 1 - turn() is the one under attack.
    if (!_turn.defenseTotal)
        _turn.defenseTotal = calculateTotalModifierByGems<KXGEDefenseModifier>(1 - turn(), gems);
    KXGEGameModel::resolveMatches(play, gems);
}

void GameModel::resolveAttack(const KXMatch& match) {
    const auto attacker = heroAttackingForGemType(match.type);
    // Without an attacker or a defender the match brings no energy either, as that is added
    // further down.
    if (!attacker) return;
    const auto attack = make<AttackVO>();
    const auto defender = chooseDefender(attacker, *attack);
    if (!defender) return;
    describeAttack(*attack, match, *attacker, *defender);
    // Read before the damage is settled, since spending sets the totals to 0. It keeps an attack
    // on show that tokens have blocked completely.
    const bool hasTokens = _turn.attackTotal != 0 || _turn.defenseTotal != 0;
    resolveParamsAttack(match, *attack, attacker, defender);
    if (match.generatePA) game()->addEnergy(turn() == KXPlayer::USER, match.type, attack->numGems);
    addAttackInTurn(attack, attacker, defender, hasTokens);
    dispatchEvent(KXGEEventType::MATCH_RESOLVED, false, attack);

    // A fallen defender doesn't strike back.
    if (!defender->isAlive())
        dispatchEvent(KXGEEventType::HERO_KILLED, false, attack);
    else if (defender->behaviorsCollection.hasActiveBehavior(Behavior::COUNTER_ATTACK))
        resolveCounterAttack(match, defender, attacker, attack->damage);
    // Comes after the counter-attack, which may have cost the attacker health too.
    checkForCasualties();
}

void GameModel::addAttackInTurn(const AttackVOPtr& attack, const KXGEHeroVOPtr& attacker,
                                const KXGEHeroVOPtr& defender, bool isSeenAnyway) {
    // Health as it stands after the blow, so the damage must have been settled before this call.
    attack->attackingHeroNewHPs = attacker->currentHP();
    attack->deffendingHeroNewHPs = defender->currentHP();
    // Attacks left out here never get a heroEffectApplied; those in _move.attacks have one, and
    // the grouping relies on it.
    if (attack->hpVariation == 0 && attack->shieldVariation == 0 && !isSeenAnyway) return;
    attack->heroEffectApplied =
        make<KXEGHeroEffectApplied>(defender, attack->hpVariation, attack->shieldVariation);
    attack->heroEffectApplied->damageLevelType = attack->metaType == AttackVO::META_TYPE_DAMAGE_HARD;
    _move.attacks.push_back(attack);
}

/// Confusion wins over provocation.
KXGEHeroVOPtr GameModel::chooseDefender(const KXGEHeroVOPtr& attacker, AttackVO& attack) {
    if (attacker->behaviorsCollection.hasActiveBehavior(Behavior::CONFUSION)) {
        attack.behaviorTypeActives.push_back(Behavior::CONFUSION);
        return resolveDeffendingHeroWithConfusion(attacker);
    }
    // The first provoking unit in the side's order takes the attack, however many provoke.
    const Heroes provoking = getHeroesWithProvoke(turn());
    if (provoking.empty()) return deffendingHero(1 - turn());
    attack.behaviorTypeActives.push_back(Behavior::PROVOKE);
    return provoking.front();
}

/// Anybody but oneself, friends and fallen ones too, for the whole turn.
KXGEHeroVOPtr GameModel::resolveDeffendingHeroWithConfusion(const KXGEHeroVOPtr& attacker) {
    if (_turn.confusionTarget) return _turn.confusionTarget;
    const Heroes others =
        filtered(getAllHeros(), [&](const KXGEHeroVOPtr& hero) { return hero->id != attacker->id; });
    // This fallback isn't kept for the turn; it also spares front() below an empty list.
    if (others.empty()) return deffendingHero(1 - turn());
    return _turn.confusionTarget = randomPart(others, 1).front();
}

/// Harm to the other side counts below 0, as with life tokens.
void GameModel::applyTurnAttackDefenseToDamage(AttackVO& attack) {
    // Damage 50 with an attack total of -20 becomes 70, and the bonus is used up by this one
    // attack. A defense total of 100 then brings the 70 down to 0 and keeps 30 for the next
    // attack.
    if (_turn.attackTotal < 0) {
        attack.damage = toInteger(attack.damage - *_turn.attackTotal);
        _turn.attackTotal = 0;
    }
    if (_turn.defenseTotal > 0) {
        // Kept because the damage is overwritten before the defense is reduced by it.
        const int met = attack.damage;
        attack.damage = toInteger(std::max(met - *_turn.defenseTotal, 0.0));
        _turn.defenseTotal = std::max(*_turn.defenseTotal - met, 0.0);
    }
}

/// Once for each unit and turn.
void GameModel::resolveCounterAttack(const KXMatch& match, const KXGEHeroVOPtr& counterAttacker,
                                     const KXGEHeroVOPtr& target, int damageReceived) {
    // A counter-attack that changed neither health nor shield isn't filed, so it doesn't count as
    // done here.
    const bool hasCountered = std::ranges::any_of(_move.attacks, [&](const AttackVOPtr& attack) {
        return attack->attackingHeroId == counterAttacker->id &&
               contains(attack->behaviorTypeActives, Behavior::COUNTER_ATTACK);
    });
    if (hasCountered) return;
    const auto attack = make<AttackVO>();
    attack->attackingHeroId = counterAttacker->id;
    attack->deffendingHeroId = target->id;
    attack->type = match.type;
    attack->behaviorTypeActives = {Behavior::COUNTER_ATTACK};
    // The caller has made sure that the behaviour is active. As a double it avoids integer
    // division: 30 percent of 50 damage gives 15.
    const double percent =
        counterAttacker->behaviorsCollection.getBehaviorByType(Behavior::COUNTER_ATTACK)->value;
    attack->damage = toInteger(percent / 100 * damageReceived);
    resolveParamsAttack(match, *attack, counterAttacker, target);
    addAttackInTurn(attack, counterAttacker, target, false);
}

std::vector<AttackVOPtr> GameModel::getGroupedAttacksInTurn() const {
    std::vector<AttackVOPtr> groups;
    for (const AttackVOPtr& attack : _move.attacks) {
        // Searches from the newest group back, so that an attack joins the latest one it fits.
        const auto known = std::find_if(groups.rbegin(), groups.rend(), [&](const AttackVOPtr& group) {
            return isSameGroup(*group, *attack);
        });
        // Nobody falls before what he has done meanwhile is seen.
        const bool isTooEarly = attack->deffendingHeroNewHPs <= 0 &&
                                std::any_of(groups.rbegin(), known, [&](const AttackVOPtr& later) {
                                    // With groups A on X, then X on A, a further blow by A that
                                    // fells X isn't added to the first group but opens a third,
                                    // after X's own attack.
                                    return later->attackingHeroId == attack->deffendingHeroId;
                                });
        if (known != groups.rend() && !isTooEarly) {
            (*known)->add(*attack);
            continue;
        }
        // Groups are copies, with a heroEffectApplied of their own, so adding to one leaves the
        // attacks in _move as they were.
        const auto group = groups.emplace_back(make<AttackVO>(*attack));
        group->heroEffectApplied = make<KXEGHeroEffectApplied>(*attack->heroEffectApplied);
    }
    return groups;
}

void GameModel::evaluateEndTurn(const Gems& gems) {
    KXGEGameModel::evaluateEndTurn(gems);
    _move = {};
    checkForCasualties();
}

void GameModel::evaluateChangeTurn(const Gems& gems) {
    KXGEGameModel::evaluateChangeTurn(gems);
    _turn = {};
    for (const auto& hero : game()->getHeroesByTurn(turn()))
        for (const auto& behavior : hero->behaviorsCollection.getActiveBehaviors()) {
            const Value told = Value::newList({hero, behavior});
            if (behavior->type == Behavior::POISONED && hero->isAlive()) {
                // The value is added, so poison that harms is below 0: 100 health with -10 leaves
                // 90.
                hero->setCurrentHP(hero->currentHP() + toInteger(behavior->value));
                dispatchEvent(KXGEGameModelEvent::HERO_BEHAVIOR_LAUNCHED, false, told);
            }
            // Counted down after the poison has acted, so its last turn still hurts. Behaviours of
            // fallen units run down as well.
            --behavior->turns;
            if (!behavior->isActive()) dispatchEvent(KXGEGameModelEvent::HERO_BEHAVIOR_FINISHED, false, told);
        }
    // Once for the whole side, after poison may have felled several.
    checkForCasualties();
}

GameModel::Heroes GameModel::getAllHeros() const {
    Heroes heroes = game()->userHeroes;
    std::ranges::copy(game()->rivalHeroes, std::back_inserter(heroes));
    return heroes;
}

GameModel::Heroes GameModel::getHeroesWithProvoke(int player) const {
    // The parameter is the attacking side; the units come from the other one.
    return filtered(game()->getHeroesByTurn(1 - player), [](const KXGEHeroVOPtr& hero) {
        return hero->isAlive() && hero->behaviorsCollection.hasActiveBehavior(Behavior::PROVOKE);
    });
}

int GameModel::currentHPByTeam(bool user) const {
    int points = 0;
    for (const auto& hero : user ? game()->userHeroes : game()->rivalHeroes)
        points += hero->currentHP();
    return points;
}

void GameModel::setHPByTeam(int hp, bool user) {
    // Each unit gets the full value, it isn't shared out. No event is sent and no casualties are
    // checked, so the caller must end the battle itself, as onForceFinished() does.
    for (const auto& hero : user ? game()->userHeroes : game()->rivalHeroes)
        hero->setCurrentHP(hp);
}
