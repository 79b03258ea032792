#pragma once

#include "game/battle/GameView.h"
#include "game/battle/RestingScene.h"
#include "game/battle/character/HeroPlayerView.h"
#include "game/battle/character/ICharacterGameView.h"
#include "platform/prism/SceneLoader.h"

class PopupGameCharacterInfo;

/// Both teams as cards above the board, in a 3D scene that rests below whatever has to stand above them.
class CharacterGameView : public GameView, public ICharacterGameView {
public:
    void loadAssets(Callback<> success, Callback<> error) override;
    void updateUI() override;
    // The cards are the entry, and doors the exit.
    void enterAnimation(Callback<> complete) override { complete(); }
    void exitAnimation(Callback<> complete) override { complete(); }
    void playIntro(Callback<> onComplete) override;

    void enableInteraction() override;
    void disableInteraction() override;

    // Heroes
    void showHeroAttack(const AttackVOPtr& attack, Callback<> onComplete) override;
    void showHeroPlayerViewAttack(const std::string& attackingHeroId, const std::string& deffendingHeroId,
                                  int attackDamage, HeroPlayerView::Attack attackType, Callback<> onComplete);
    void showDamageEffect(const KXGEHeroVOPtr& hero, int hpVariation, Callback<> onComplete) override;
    void showCureEffect(const KXGEHeroVOPtr& hero, int hpVariation, Callback<> onComplete) override;
    void showHeroParalizedEffect(const KXGEHeroVOPtr& hero, Callback<> onComplete) override;
    void updateHeroHPs(const KXGEHeroVOPtr& hero, int) override { getPlayerView(hero)->updateUI(); }
    void showHeroParalized(const KXGEHeroVOPtr& hero) override;
    void showHeroUnParalized(const KXGEHeroVOPtr& hero) override;
    void showBehaviorStarted(const KXGEHeroVOPtr& hero, const KXGEHeroBehaviorPtr& behavior,
                             Callback<> onComplete) override;
    void showBehaviorLaunched(const KXGEHeroVOPtr& hero, const KXGEHeroBehaviorPtr& behavior) override;
    void showBehaviorFinished(const KXGEHeroVOPtr& hero, const KXGEHeroBehaviorPtr& behavior) override;
    void updateEnergyAfterApplyPower(const std::string& heroId, const std::string& powerId,
                                     bool isHero) override;
    void updateEnergyBars() override;
    void updatePlayerHeroesSelected() override;

    // Powers
    void showPowerAnimation(const KXGEPowerVOPtr& power, bool isHero, Callback<> onComplete) override;
    void selectHeroes(int num, int player, Callback<std::vector<KXGEHeroVOPtr>> onComplete,
                      Callback<> onCancel) override;

    void showFinish(bool userWin, Callback<> onComplete) override;

    /// A power asks the player for heroes.
    bool isChoosingHeroes() const { return _heroQuestion.has_value(); }
    const Dictionary<HeroPlayerViewPtr>& playersViews() const { return _playersViews; }
    HeroPlayerViewPtr getPlayerView(const KXGEHeroVOPtr& hero) const { return _playersViews[hero->id]; }
    /// Somebody else of the rivals than the present target. Those who provoke shield the others.
    bool canBeAttacked(const KXGEHeroVOPtr& hero) const;

protected:
    void onDispose() override;
    Paths getApplicationAssetsPaths() const override;
    std::vector<TimelineDao> getTimelinesAssetsKey() const override;
    void initializeView() override;
    void initializeEnergyPanels() override;
    void addAbove(const lattice::DisplayObjectPtr& object) override;

    CharacterGameModel& characterModel() const { return modelAs<CharacterGameModel>(); }
    virtual void onIntroEnded();
    virtual void onHeroTouchedEvent(Event& event);
    virtual void attackHero(const KXGEHeroVOPtr& hero);
    virtual void showHeroInfoPopup(const KXGEHeroVOPtr& hero);
    virtual void onPopupHeroInfoRemoved();

    std::shared_ptr<PopupGameCharacterInfo> _popupCharacterInfo; // null when there is none

private:
    struct HeroQuestion {
        int num, player;
        Callback<std::vector<KXGEHeroVOPtr>> onComplete;
        std::shared_ptr<PopupGame> prompt;
        std::vector<KXGEHeroVOPtr> picked;
    };
    void pickHero(const HeroPlayerViewPtr& card);
    void answerHeroQuestion();

    void loadCardTextures(Callback<> onLoaded);
    void loadScene(Callback<> onLoaded, Callback<> onError);
    void releaseScene();
    /// The room above the board, compared with that of the tall stage for which the cards were drawn.
    double sceneRatio() const;
    void addRow(int type, double top, double size);
    void removeCounterGemsOfHeroes(const std::string& heroId);
    void showLastFallen(Callback<> onComplete);
    /// Shows the loss and, when it was the last of the hero, its end.
    void showLoss(const HeroPlayerViewPtr& card, int damage, bool isLast, Callback<> onComplete);

    lattice::SpritePtr _mainContainer = make<lattice::Sprite>(); // the cards' touch areas
    Dictionary<HeroPlayerViewPtr> _playersViews;                 // by the heroes' ids
    std::shared_ptr<prism::TextureLibrary> _library3D;
    prism::SceneLoaderPtr _loader, _loaderAnimations;
    prism::NodePtr _carta; // the card of which the others are copies
    std::shared_ptr<RestingScene> _scene;
    std::optional<HeroQuestion> _heroQuestion; // while it stands, a touched card is an answer
};
