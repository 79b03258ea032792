#pragma once

#include "engine/screens/ScreenControllerMVC.h"
#include "game/base/BaseScreenView.h"
#include "game/gui/lists/ListWithRenderers.h"
#include "game/rules/lookups.h"
#include "kestrova/auth/AuthProviders.h"

/// The base of the game's screens. It shows the player's data anew whenever they have changed, asks the back
/// end in one way, and answers what players ask for a unit: a screen offers such a request as soon as its
/// model has the interface that goes with it.
///
///     request                                             the model is an
///     "event_level_up"                                    IStatsModel
///     "event_recover_heal", "event_buy_heal"              IRecoverHealModel
///     "event_touch_level_power", "event_increase_level_power"  IPowerModel
///     those of a ship's compartments                      ICompartmentModel
class BaseScreenControler : public ScreenControllerMVC {
public:
    BaseScreenControler() { hasFooter = false; }

    void preinitialize(Callback<> success, Callback<> error) override;
    void initialize(const lattice::SpritePtr& container, Callback<> success, Callback<> error) override;
    void finalize(Callback<> success, Callback<> error) override;

    /// Shows what the player's data are now, or goes back when the screen has lost its subject.
    virtual void updateController();

    std::shared_ptr<BaseScreenView> baseView() const {
        return std::static_pointer_cast<BaseScreenView>(view());
    }
    /// The view that acts: for a page it is that of the whole screen.
    virtual std::shared_ptr<BaseScreenView> actingView() const { return baseView(); }

protected:
    void initializeViewEvents() override;
    /// The player's data have changed: another part of the game did it, or the answer to what was asked on a
    /// screen before has come. While the screen comes in, moves by itself or acts, it is told only
    /// afterwards. A screen that shows something else than the player's data overrides it with nothing.
    virtual void onSavegameUpdated() { updateController(); }

    /// For messages that come by themselves: calls as soon as the screen rests and no lesson is due. One that
    /// is left calls no more.
    void whenResting(Callback<> callback);
    /// As soon as the screen rests: with the time something has changed for it.
    void showAnew();

    /// Calls at once, or when a connection is found: the player is asked to try again until then.
    void checkInternetConnection(Callback<> callback);

    using Rule = std::function<void(Callback<> onSuccess, Callback<std::string> onError)>;
    /// One change of the player's state, as a screen asks for it. It is carried out as it was offered, or not
    /// at all. Only the rule is needed:
    ///
    ///     ask({.rule = [this](auto done, auto failed) { gameManager().addSpace(roster(), done, failed); },
    ///          .refusals = {{GameManager::NOT_ENOUGH_RESOURCES_ERROR, showStore}}});
    struct Action {
        Rule rule;
        OfferPtr offer = {}; // what the player has agreed to; without it what the screen shows
        std::function<void()> onSuccess = {}; // statistics and sounds
        std::function<void(Callback<> onComplete)> animation = {};
        std::function<void()> onRefreshed = {};          // after the animation; the screen is up to date
        Dictionary<std::function<void()>> refusals = {}; // by error
        std::function<void()> onOtherRefusal = {};       // without it the general error is shown
        std::function<void()> onEnd = {};                // after success and failure alike
    };
    /// Checks the connection and the offer, locks the screen, calls the rule, unlocks on every way out,
    /// plays, refreshes. From the tap until then the acting view takes no touches.
    void ask(const Action& action);
    /// Answers a request of the view that leads to an action. None is answered while another is under way.
    template <class Class, class... Parameter>
    void answerIdle(const char* request, void (Class::*method)(Parameter...)) {
        view()->addEventListener(request, this, [this, method](Event& event) {
            if (actingView()->isActing()) return;
            auto* self = static_cast<Class*>(this);
            if constexpr (sizeof...(Parameter) > 0)
                (self->*method)(event);
            else
                (self->*method)();
        });
    }

    // Units: steps that a screen may add to
    virtual void levelUpProccess();
    virtual void onLevelUpProcessComplete() {} // whether or not there was a level to gain
    virtual void onRecoverHealthSuccess(Callback<> complete) { complete(); }
    virtual void onIncreaseLevelPowerSuccess() {}
    virtual void onIncreaseLevelPowerAnimation(const std::string& /*powerTemplateID*/, Callback<> complete) {
        complete();
    }

    /// A hero or a weapon changes places between a ship and those that wait.
    struct CompartmentMove {
        ListWithRenderersPtr targetList;
        controls::ItemRendererPtr sourceRenderer;
        Value data; // an IHeroViewData or an IItemViewData
    };
    virtual void onAddHerotoShipAnimation(const CompartmentMove&, Callback<> complete) { complete(); }
    virtual void onRemoveHeroFromShipAnimation(const CompartmentMove&, Callback<> complete) { complete(); }
    virtual void onAddItemToShipAnimation(const CompartmentMove&, Callback<> complete) { complete(); }
    virtual void onRemoveItemFromShipAnimation(const CompartmentMove&, Callback<> complete) { complete(); }
    virtual void onAddHeroToShipProcessComplete() {} // whether or not there was a place

    /// For a card that has no place, or for none. Who buys the slot takes the offer along.
    void offerSlot(const KXGERoster& roster, const std::string& cardId, Callback<OfferPtr> onAccepted);
    /// After a question. All cards are heroes, or all are ships.
    void sellAllPendingHeroes(const GameManager::Cards& pendingHeroes, Callback<> onSuccess);

    /// The player holds a card of the unit's template, which pays for its next evolution.
    static bool hasEvolveCard(const KXGEHeroVOPtr& hero);
    /// All that the prices of a unit follow from.
    static OfferPtr offerOf(const KXGEHeroVO& unit);
    /// There are points for the unit's powers, and one that they can raise.
    static bool canRaisePower(const KXGEHeroVO& unit);
    /// The rivals are so much stronger that the player should be asked first.
    static bool isUnbalancedGame(const KXGEChapterTemplatePtr& chapter, const GameManager::Units& heroes,
                                 const GameManager::Units& rivals);

    /// The model, if it has that interface.
    template <class Interface>
    std::shared_ptr<Interface> offered() const {
        return std::dynamic_pointer_cast<Interface>(model());
    }

private:
    bool isUpToDate() const;
    void markUpToDate();
    /// As soon as the screen rests.
    void showNews();
    /// As soon as there is a connection. When the offer no longer holds by then, the screen shows what does.
    void whileItHolds(const OfferPtr& offer, Callback<> carryOut, Callback<> otherwise = {});
    void succeed(const Action& action);
    void fail(const Action& action, const std::string& error);

    static void onShowPackStore();
    void onLoginAsGuest();
    /// Also when the player has left the screen meanwhile: the game in force is another one.
    static void onLoginSuccess();
    /// The back end's code, or none.
    void onLoginError(const std::string& errorCode);
    void onLoginFacebook();
    void login(const AuthOptions& provider, const std::string& chosenAccount = {});
    void authWithFacebook(const std::string& accessToken);
    void chooseGame(const AuthOptions& provider);
    void changeAccount(const AuthOptions& provider);
    /// Without a connection the player stays, and is told.
    void onLogout();
    void onCampaignSelected(Event& event);
    void offerEventRewards();
    void onCollectEventRewards(Event& event);
    void onLevelUp();
    void onLevelUpRefused(const KXGEHeroVOPtr& unit);
    void onRecoverHeal();
    void recoverHealth();
    void onBuyHeal(Event& event);
    void onTouchLevelPower(Event& event);
    void onIncreaseLevelPower(Event& event);

    using CompartmentRule = void (GameManager::*)(const std::string& shipID, const std::string& id,
                                                  Callback<> onSuccess, Callback<std::string> onError);
    using CompartmentAnimation = void (BaseScreenControler::*)(const CompartmentMove&, Callback<>);
    void moveInCompartments(Event& event, CompartmentRule rule, CompartmentAnimation animation,
                            Action action);
    void onAddHeroToShip(Event& event);
    void onRemoveHeroFromShip(Event& event);
    void onAddItemToShip(Event& event);
    void onConfirmRemoveItemFromShip(Event& event);
    void onRemoveItemFromShip(Event& event);
    void onMoreCharacterCompartment();
    void onMoreItemCompartment();
    void onSelectedCharacterCompartment() { baseView()->showPopupSelectedCharacterCompartment(); }
    void onSelectedItemCompartment() { baseView()->showPopupSelectedItemCompartment(); }

    std::weak_ptr<KXGESaveGameVO> _savegameShown; // every save replaces it
};
