#pragma once

#include "game/battle/character/BarsPlayerView.h"
#include "game/battle/character/CharacterAnimationHelper.h"
#include "game/battle/character/LockedMsg.h"

/// A hero of the battle: an animated card in the 3D scene, with an invisible area in the 2D layer that takes
/// the taps.
/// Events, both bubbling with the card as data: HERO_TOUCHED_EVENT, and POWER_FILLED_EVENT while the player's
/// hero can launch a power.
class HeroPlayerView : public lattice::Sprite, public IComponentView {
public:
    static constexpr auto HERO_TOUCHED_EVENT = "HERO_SELECTED_EVENT";
    static constexpr auto POWER_FILLED_EVENT = "onPowerFilled";
    static constexpr double WIDTH = 185, HEIGHT = 282;

    enum class Attack { SIMPLE, WITH_FLIP, LASER };

    /// What the view gives a card.
    struct Setup {
        int type; // a KXPlayer
        KXGEHeroVOPtr hero;
        std::shared_ptr<CharacterGameModel> model;
        std::shared_ptr<const CharacterAnimationHelper> animations;
        std::shared_ptr<prism::TextureLibrary> library3D;
        prism::NodePtr character3D; // its own copy of the scene's card
        int indexOrder;             // in its row, from 1
        double introTime;           // seconds before it appears
    };
    explicit HeroPlayerView(Setup setup) : _setup(std::move(setup)) {}

    Callback<> onHeroDeath; // its last animation begins

    /// Once the card has its place.
    void drawInitialUI() override;
    void fadeIn(Callback<> onComplete);
    void updateUI() override;
    void updateEnergyBars(const Dictionary<int>& pending = {}) { _bars->updateEnergyBars(pending); }
    void updateBehaviors();
    bool selected() const { return _selected; }
    void setSelected(bool selected);
    /// Somebody else is to be chosen.
    void setDimmed(bool dimmed);

    const KXGEHeroVOPtr& hero() const { return _setup.hero; }
    int type() const { return _setup.type; }
    const prism::NodePtr& characterMesh3D() const { return _figure; }
    /// The points that the card shows; the model may be ahead.
    int lifeValueComponent() const { return _bars->lifeValueComponent; }

    void play(std::string_view label, Callback<> onComplete = {});

    // Attacks. The callback comes when the one who was hit has taken it.
    void playAttack(HeroPlayerView& defender, Attack attack, Callback<> onComplete);
    void showImpact(Callback<> onComplete);
    /// Below 0 for points gained.
    void showDamage(int damage, Callback<> onComplete);
    void showCureEffect(Callback<> onComplete);

    void showParalyzedEffect(Callback<> onComplete = {});
    void showHeroUnParalyzed(Callback<> onComplete = {});
    void showBehaviorStarted(const KXGEHeroBehavior& behavior, Callback<> onComplete);
    void showBehaviorLaunched(const KXGEHeroBehavior& behavior, Callback<> onComplete);
    /// The behaviour has shaped an attack.
    void behaviorTrigger(const std::string& behaviorType);
    /// Once; afterwards it only calls back.
    void playDeathAnimation(Callback<> onComplete = {});

    /// Something stands above the scene, but what is written over the card would be above that.
    void setResting(bool isResting) { _lockedMsg->setVisible(!isResting); }

protected:
    void init() override;
    void onDispose() override;

private:
    void ownMaterials();
    void liftBeam();
    void addAnimationsLabels();
    void initializeLooks();
    void updateAttackGems();
    void onTouch(Event& event);
    void shine(double light);
    std::vector<prism::NodePtr> targetsOf(const CharacterAnimation& animation) const;
    std::string labelOfMove(const HeroPlayerView& defender) const;
    prism::NodePtr find(std::string_view name) const { return _setup.character3D->find(name); }
    void playParticle(std::string_view name);
    void wait(double seconds, std::function<void()> call) {
        lattice::juggler().delayCall(this, seconds, std::move(call));
    }

    void takeHit();
    void flashImpact();
    void playSimple(HeroPlayerView& defender, Callback<> onComplete);
    void playWithFlip(HeroPlayerView& defender, Callback<> onComplete);
    void playLaser(HeroPlayerView& defender, Callback<> onComplete);
    const char* circleImpactFrom(const HeroPlayerView& attacker) const;
    void showNumber(int damage);

    Setup _setup;
    std::shared_ptr<BarsPlayerView> _bars;
    std::shared_ptr<LockedMsg> _lockedMsg = make<LockedMsg>();
    prism::NodePtr _figure, _card, _beam;
    prism::MaterialPtr _figureMaterial, _cardMaterial;
    Dictionary<prism::NodePtr> _activeBehaviors; // their icons
    lattice::TexturePtr _numberTexture;
    bool _selected = false, _hasEntered = false, _isDying = false;
    double _light = 1; // without a finger on it
};
using HeroPlayerViewPtr = std::shared_ptr<HeroPlayerView>;
