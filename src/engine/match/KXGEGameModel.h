#pragma once

#include "engine/match/HeroPowerDAO.h"
#include "engine/match/KXGEAttackVO.h"
#include "engine/match/KXGEEffectModel.h"
#include "engine/match/KXGEGameModelEvent.h"
#include "engine/screens/ScreenModelMVC.h"
#include "kxengine/KXPlay.h"

#include <deque>

/// The rules of a match: gems that match become attacks and energy, energy becomes powers, and powers become
/// effects. The board only passes the turns. Tells what happens with the events of KXGEGameModelEvent.
class KXGEGameModel : public ScreenModelMVC {
public:
    using Heroes = std::vector<KXGEHeroVOPtr>;
    using Gems = std::vector<KXGemPtr>;
    using Engine = std::shared_ptr<KXGEEngine>;

    void initGame(KXGEGameVOPtr game);
    /// Lets the computer player prefer the gems with which its units hit hardest. Their health changes, so
    /// it is told before each of its moves.
    virtual void adjustEngineAI();

    const KXGEGameVOPtr& game() const { return _game; }
    /// Whose turn it is.
    static int turn() { return KXGlobalModel::instance().currentTurn; }

    // Attacks
    /// One step of a cascade.
    virtual void resolveMatches(const KXPlay& play, const Gems& gems);
    /// The strongest of those who can act; null when nobody would do any damage.
    virtual KXGEHeroVOPtr heroAttackingForGemTypeAndGroup(std::string_view gem, const Heroes& heroes) const;
    /// Of the side in turn; without anybody better it is the first one.
    KXGEHeroVOPtr heroAttackingForGemType(std::string_view gem) const;
    int getMaxDamageForType(std::string_view gem, const Heroes& heroes) const;
    int damageFactorForMatch(const KXMatch& match) const;

    /// Whom the other side hits, until this one falls.
    KXGEHeroVOPtr deffendingHero(int player);
    void setDeffendingHero(int player, KXGEHeroVOPtr hero) {
        _deffendingHeroes[std::size_t(player)] = std::move(hero);
    }

    // Turns
    /// Nobody of the side in turn can do anything.
    bool isAllHeroesOfTurnParalized() const;
    /// The side in turn has made its move.
    virtual void evaluateEndTurn(const Gems& gems);
    /// The other side's turn has begun.
    virtual void evaluateChangeTurn(const Gems&) {}

    // Powers. Their end is POWER_APPLIED or COUNTER_APPLIED, often before the call returns.
    /// The power that the rival launches now, or null.
    virtual HeroPowerDAOPtr evaluateRivalPowers() const;
    /// The same, once for each launch. Null also when the energy for it hasn't fallen since the last one of
    /// this turn: powers that earn back what they cost would be launched for ever.
    HeroPowerDAOPtr nextRivalPower();
    virtual void applyPowerEffect(const std::string& heroId, const KXGEPowerVOPtr& power, int playerType,
                                  const Engine& engine);
    /// The effects of a counter that has run out.
    void applyCounterModifier(const KXGECounterModifier& counter, const Engine& engine);
    /// The answer to REQUIRE_EFFECT_PARAMS.
    void resolveInteractiveRequest(KXGEEffectTargets chosen);
    /// Nothing was chosen. A power that somebody has launched never was, and the answer is false; anything
    /// else goes on without that effect.
    bool cancelInteractiveRequest();
    /// Whose power or counter is being resolved.
    const KXGEEffectListResponsePtr& currentEffectListResponse() const { return _currentEffectListResponse; }
    int actingPlayer() const { return _currentEffectListResponse->playerType; }
    /// What the computer player answers.
    KXGEEffectTargets calculateRivalRequiredEffectParam(const KXGEEffectRequiredParam& required) const;

protected:
    void init() override;
    /// The gems of the board, and who moves them for the rival.
    virtual void configureBoard();
    void initEngineAI();

    virtual void resolveAttack(const KXMatch& match);
    /// Who hits whom, with what, and how hard.
    void describeAttack(KXGEAttackVO& attack, const KXMatch& match, const KXGEHeroVO& attacker,
                        const KXGEHeroVO& defender) const;
    /// Tells of the fallen, and of a side that has nobody left.
    void checkForCasualties();
    /// Life tokens act on whoever stands in front.
    virtual void applyLifeModifier(int player, int amount);
    template <class Modifier>
    static double calculateTotalModifierByGems(int playerType, const Gems& gems) {
        double total = 0;
        for (const KXGemPtr& gem : gems) {
            const auto token = std::dynamic_pointer_cast<Modifier>(static_cast<KXGEGem&>(*gem).modifier());
            if (token && token->playerType == playerType) total += token->value;
        }
        return total;
    }

    /// Everything that the current power or counter does, before it is told.
    virtual void resolveEffectsComplete();
    virtual void applyEffectToHero(KXEGHeroEffectApplied& effect);

private:
    void startEffects(KXGEEffectListResponsePtr response, const KXGEEffectRequest& common,
                      const Table& effectsParams);
    void resolveEffectsInQueue();
    void applyCurrentEffect();
    void applyEffectsInModel();

    KXGEGameVOPtr _game;
    std::array<KXGEHeroVOPtr, 2> _deffendingHeroes; // by side
    KXGEEffectListResponsePtr _currentEffectListResponse;
    Dictionary<int> _rivalEnergyAtLaunch;                 // in this turn, by gem
    std::deque<KXGEEffectRequest> _effectRequestsInQueue; // the first one may wait for its targets
};
using KXGEGameModelPtr = std::shared_ptr<KXGEGameModel>;
