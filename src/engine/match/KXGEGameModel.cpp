/*
 * Turns matches into damage and energy, and settles what happens at the end of a turn. For each
 * match it finds the strongest attacker of the side in turn and the defender of the other, changes
 * the health and reports the attack by event. Sides are the indexes 0 and 1, so the opponent is 1
 * - turn(). The labels of the board must be set before a game is initialised, as the damage tables
 * are built from them.
 */
#include "engine/match/KXGEGameModel.h"

#include "engine/globals/KXGEEventType.h"
#include "engine/models/KXGEGlobalModel.h"
#include "engine/models/KXGETemplatesModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "kxengine/KXEngineAI.h"

void KXGEGameModel::init() {
    ScreenModelMVC::init();
    configureBoard();
}

void KXGEGameModel::configureBoard() {
    auto& board = KXGlobalModel::instance();
    board.gemsLabels = getModel<KXGETemplatesModel>()->getGemsId();
    board.setGridNumGemTypes(int(board.gemsLabels.size()));
    initEngineAI();
}

void KXGEGameModel::initGame(KXGEGameVOPtr game) {
    _game = std::move(game);
    // Forgets the defenders of an earlier match; deffendingHero picks new ones when they are first
    // needed.
    _deffendingHeroes = {};
    for (const std::string& gem : KXGlobalModel::instance().gemsLabels) {
        _game->userGemsDamage.set(gem, getMaxDamageForType(gem, _game->userHeroes));
        _game->rivalGemsDamage.set(gem, getMaxDamageForType(gem, _game->rivalHeroes));
    }
}

void KXGEGameModel::initEngineAI() {
    KXGlobalModel::instance().engineAI()->criticFactor = getModel<KXGEGlobalModel>()->damageFactors;
}

void KXGEGameModel::adjustEngineAI() {
    auto& board = KXGlobalModel::instance();
    // One value for each label, in the order of gemsLabels. Units that can't act add nothing, so a
    // type that only they could use is worth 0.
    board.engineAI()->valueForType = mapped(board.gemsLabels, [this](const std::string& gem) {
        return double(getMaxDamageForType(gem, _game->rivalHeroes));
    });
}

KXGEHeroVOPtr KXGEGameModel::heroAttackingForGemTypeAndGroup(std::string_view gem,
                                                             const Heroes& heroes) const {
    KXGEHeroVOPtr strongest;
    int most = 0;
    for (const auto& hero : heroes) {
        const int damage = hero->canAct() ? toInteger(hero->damageForType(gem)) : 0;
        // Only a higher damage replaces the leader: of 30, 50 and 50 the second hero wins.
        // Starting at 0 leaves out heroes without damage and those who can't act.
        if (damage <= most) continue;
        most = damage;
        strongest = hero;
    }
    return strongest;
}

KXGEHeroVOPtr KXGEGameModel::heroAttackingForGemType(std::string_view gem) const {
    const Heroes& heroes = _game->getHeroesByTurn(turn());
    const auto strongest = heroAttackingForGemTypeAndGroup(gem, heroes);
    // Null is left only for a side without heroes. Otherwise the first hero stands in, even one
    // who can't act, so that the match still becomes an attack.
    return strongest || heroes.empty() ? strongest : heroes.front();
}

int KXGEGameModel::getMaxDamageForType(std::string_view gem, const Heroes& heroes) const {
    const auto strongest = heroAttackingForGemTypeAndGroup(gem, heroes);
    return strongest ? toInteger(strongest->damageForType(gem)) : 0;
}

int KXGEGameModel::damageFactorForMatch(const KXMatch& match) const {
    const double factor = getModel<KXGEGlobalModel>()->damageFactors[std::to_string(match.numGemsMatched())];
    return factor == 0 ? 1 : toInteger(factor);
}

KXGEHeroVOPtr KXGEGameModel::deffendingHero(int player) {
    // A reference, so that the choice made below is kept for the next call. When all have fallen,
    // the last hero is returned rather than null.
    auto& defender = _deffendingHeroes[std::size_t(player)];
    const Heroes& heroes = _game->getHeroesByTurn(player);
    if ((defender && defender->isAlive()) || heroes.empty()) return defender;
    const auto next = std::ranges::find_if(heroes, &KXGEHeroVO::isAlive);
    return defender = next == heroes.end() ? heroes.back() : *next;
}

// Casualties are counted after all matches of the step. If a defender falls to the first match,
// deffendingHero already gives the next living one for the second.
void KXGEGameModel::resolveMatches(const KXPlay& play, const Gems&) {
    for (const KXMatchPtr& match : play.allMatches())
        resolveAttack(*match);
    checkForCasualties();
}

void KXGEGameModel::resolveAttack(const KXMatch& match) {
    const auto attacker = heroAttackingForGemType(match.type);
    const auto defender = deffendingHero(1 - turn());
    if (!attacker || !defender) return;
    const auto attack = make<KXGEAttackVO>();
    describeAttack(*attack, match, *attacker, *defender);
    defender->setCurrentHP(defender->currentHP() - attack->damage);
    attack->attackingHeroNewHPs = attacker->currentHP();
    attack->deffendingHeroNewHPs = defender->currentHP();
    if (match.generatePA) _game->addEnergy(turn() == KXPlayer::USER, match.type, attack->numGems);
    // Sent last, so that listeners find health and energy already up to date.
    dispatchEvent(KXGEEventType::MATCH_RESOLVED, false, attack);
}

void KXGEGameModel::describeAttack(KXGEAttackVO& attack, const KXMatch& match, const KXGEHeroVO& attacker,
                                   const KXGEHeroVO& defender) const {
    attack.attackingHeroId = attacker.id;
    attack.deffendingHeroId = defender.id;
    attack.type = match.type;
    attack.numGems = match.numGemsMatched();
    attack.damageMultiplier = damageFactorForMatch(match);
    // Converted once, after multiplying: 10 per gem, four gems and a factor of 2 give 80.
    attack.damage = toInteger(attacker.damageForType(match.type) * attack.numGems * attack.damageMultiplier);
}

void KXGEGameModel::checkForCasualties() {
    for (const int player : {KXPlayer::RIVAL, KXPlayer::USER}) {
        const Heroes& heroes = _game->getHeroesByTurn(player);
        for (const auto& hero : heroes)
            if (!hero->isAlive()) dispatchEvent(KXGEEventType::HERO_KILLED, false, hero);
        if (heroes.empty() || std::ranges::any_of(heroes, &KXGEHeroVO::isAlive)) continue;
        dispatchEvent(KXGEEventType::NO_ACTIVE_HEROES);
        // The end is told for one side only, with the rival checked first. A side without any
        // heroes doesn't count as beaten.
        return;
    }
}

bool KXGEGameModel::isAllHeroesOfTurnParalized() const {
    // This is also true for a side without heroes, since none_of holds for an empty list.
    return std::ranges::none_of(_game->getHeroesByTurn(turn()), &KXGEHeroVO::canAct);
}

void KXGEGameModel::evaluateEndTurn(const Gems& gems) {
    // Opens the launches of the next turn: nextRivalPower compares energy only within one turn.
    _rivalEnergyAtLaunch = {};
    for (const auto& hero : _game->getHeroesByTurn(turn())) {
        if (!hero->isParalized()) continue;
        --hero->turnsParalized;
        dispatchEvent(hero->isParalized() ? KXGEGameModelEvent::HERO_PARALYZED
                                          : KXGEGameModelEvent::HERO_UNPARALYZED,
                      false, hero);
    }
    // Harm is for the other side, help for the own one.
    const int amount = toInteger(calculateTotalModifierByGems<KXGELifeModifier>(turn(), gems));
    // The side's tokens are added up first: -30 and 10 make -20, which costs the other side's
    // defender 20.
    if (amount == 0) return;
    applyLifeModifier(amount < 0 ? 1 - turn() : turn(), amount);
    checkForCasualties();
}

void KXGEGameModel::applyLifeModifier(int player, int amount) {
    const auto hero = deffendingHero(player);
    hero->setCurrentHP(hero->currentHP() + amount);
}
