#pragma once

#include "engine/screens/ScreenControllerMVC.h"
#include "game/base/BaseScreenView.h"
#include "game/rules/lookups.h"

/// The base of the game's screens: it hears of every change of the player's data, and asks the back end in
/// one way, with the popups that belong to it.
class BaseScreenControler : public ScreenControllerMVC {
public:
    BaseScreenControler() { hasFooter = false; }

    void preinitialize(Callback<> success, Callback<> error) override;
    void initialize(const lattice::SpritePtr& container, Callback<> success, Callback<> error) override;
    void finalize(Callback<> success, Callback<> error) override;

    /// Shows what the player's data are now.
    virtual void updateController();

    std::shared_ptr<BaseScreenView> baseView() const {
        return std::static_pointer_cast<BaseScreenView>(view());
    }

protected:
    /// Something has changed the player's data, perhaps another part of the game.
    virtual void onSavegameUpdated() {}

    /// Calls at once, or when a connection is found: the player is asked to try again until then.
    void checkInternetConnection(Callback<> callback);

    /// One change of the player's state, as a screen asks for it. Only the rule is needed:
    ///
    ///     ask({.rule = [id](auto done, auto failed) { gameManager().sellHero(id, done, failed); },
    ///          .refusals = {{GameManager::NOT_ENOUGH_RESOURCES_ERROR, [this] { view()->showNoEnoughCoins();
    ///          }}}});
    struct Action {
        std::function<void(Callback<> onSuccess, Callback<std::string> onError)> rule;
        std::function<void()> onSuccess = {}; // statistics and sounds
        std::function<void(Callback<> onComplete)> animation = {};
        bool isLockedWhileAnimated = false;
        std::function<void()> onRefreshed = {};          // after the animation; the screen is up to date
        Dictionary<std::function<void()>> refusals = {}; // by error; any other shows the general popup
        std::function<void()> onEnd = {};                // after success and failure alike
    };
    /// Checks the connection, locks the screen, calls the rule, unlocks on every way out, plays, refreshes.
    void ask(Action action);

private:
    void succeed(const Action& action);
    void fail(const Action& action, const std::string& error);
};
