#pragma once

#include "engine/match/KXGEGameModel.h"
#include "game/battle/AttackVO.h"
#include "game/battle/BattleMode.h"
#include "game/rules/GameRecord.h"

#include <set>

/// The rules that all battles share: each match is one attack, tokens on the board change its damage, units
/// may be confused, provoked or strike back, and passive powers wait for their moment. What an attack does to
/// whom it meets is up to the kind of battle.
class GameModel : public KXGEGameModel {
public:
    explicit GameModel(int gameType) : mode(BattleMode::byGameType(gameType)) {}

    const BattleMode& mode;
    const GameRecordPtr record = make<GameRecord>();
    std::string generation;
    std::string rivalName; // of an event's player
    int numRivals = 0;     // beaten in the event before
    bool showButtonLeave = true;

    /// The computer player is as good as the chapter asks, or as the event's next rival is.
    virtual void updateDificultyAI();
    void incrementSecondsCounter() { ++record->secondsPlayed; }

    // Attacks
    void resolveMatches(const KXPlay& play, const Gems& gems) override;
    /// What is to be seen of the turn: one for all the attacks that belong together, with what they did.
    std::vector<AttackVOPtr> getGroupedAttacksInTurn() const;
    void resetGroupedAttacks() { _move.attacks.clear(); }

    // Turns
    void evaluateEndTurn(const Gems& gems) override;
    void evaluateChangeTurn(const Gems& gems) override;

    // Powers
    void applyPowerEffect(const std::string& heroId, const KXGEPowerVOPtr& power, int playerType,
                          const Engine& engine) override;
    /// Those that act by themselves now.
    std::vector<HeroPowerDAOPtr> evaluatePassivePowersOfHeroes(const Heroes& heroes) const;
    std::vector<KXGEPowerVOPtr> getChargedPowers(const KXGEHeroVOPtr& hero) const;
    bool hasChargedPowers(const KXGEHeroVOPtr& hero) const { return !getChargedPowers(hero).empty(); }
    /// Of both sides; one that two units share stands there twice.
    std::vector<std::string> getAllPowersTemplatesID() const;

    // Units
    Heroes getAllHeros() const;
    static Heroes getHeroesAlive(const Heroes& heroes) { return filtered(heroes, &KXGEHeroVO::isAlive); }
    Heroes getHeroesWithProvoke(int player) const;
    int currentHPByTeam(bool user) const;
    void setHPByTeam(int hp, bool user);

protected:
    void configureBoard() override;
    void resolveAttack(const KXMatch& match) override;
    /// What the attack does. By itself only the tokens change its damage.
    virtual void resolveParamsAttack(const KXMatch&, AttackVO& attack, const KXGEHeroVOPtr&,
                                     const KXGEHeroVOPtr&) {
        applyTurnAttackDefenseToDamage(attack);
    }
    void applyTurnAttackDefenseToDamage(AttackVO& attack);
    virtual bool isSameGroup(const AttackVO&, const AttackVO&) const { return false; }
    void resolveEffectsComplete() override;
    void applyEffectToHero(KXEGHeroEffectApplied& effect) override;

private:
    KXGEHeroVOPtr chooseDefender(const KXGEHeroVOPtr& attacker, AttackVO& attack);
    KXGEHeroVOPtr resolveDeffendingHeroWithConfusion(const KXGEHeroVOPtr& attacker);
    void resolveCounterAttack(const KXMatch& match, const KXGEHeroVOPtr& counterAttacker,
                              const KXGEHeroVOPtr& target, int damageReceived);
    void addAttackInTurn(const AttackVOPtr& attack, const KXGEHeroVOPtr& attacker,
                         const KXGEHeroVOPtr& defender, bool isSeenAnyway);
    bool evaluatePowerCondition(const KXGEHeroVOPtr& hero, const KXGEPowerVO& power) const;

    /// Ends with each move. A turn may have several.
    struct {
        std::vector<AttackVOPtr> attacks;            // yet to be seen
        std::set<std::string> passivePowersLaunched; // by unit and power
    } _move;
    /// Ends with the turn.
    struct {
        KXGEHeroVOPtr confusionTarget;
        // Of the tokens, from the first match on. Attacks use them up.
        std::optional<double> attackTotal, defenseTotal;
    } _turn;
};
using GameModelPtr = std::shared_ptr<GameModel>;
