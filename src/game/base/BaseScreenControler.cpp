#include "game/base/BaseScreenControler.h"

void BaseScreenControler::preinitialize(Callback<> success, Callback<> error) {
    ScreenControllerMVC::preinitialize(
        [this, self = shared(this), success] {
            success();
            if (const auto savegames = findModel<SavegameModel>(); savegames && !disposed())
                savegames->addEventListener(KXGESavegameEvent::SAVEGAME_UPDATED, this,
                                            &BaseScreenControler::onSavegameUpdated);
        },
        error);
}

void BaseScreenControler::initialize(const lattice::SpritePtr& container, Callback<> success,
                                     Callback<> error) {
    ScreenControllerMVC::initialize(container, std::move(success), std::move(error));
}

void BaseScreenControler::finalize(Callback<> success, Callback<> error) {
    if (const auto savegames = findModel<SavegameModel>())
        savegames->removeEventListener(KXGESavegameEvent::SAVEGAME_UPDATED, this,
                                       &BaseScreenControler::onSavegameUpdated);
    ScreenControllerMVC::finalize(std::move(success), std::move(error));
}

void BaseScreenControler::updateController() {
    updateModel();
    view()->updateUI();
}

void BaseScreenControler::checkInternetConnection(Callback<> callback) {
    if (gameManager().hasInternetConnection()) return callback();
    baseView()->showConectionErrorPopup(guard(this, [this, callback] { checkInternetConnection(callback); }));
}

void BaseScreenControler::ask(Action action) {
    checkInternetConnection(guard(this, [this, action = std::move(action)] {
        baseView()->lockScreenViewWithRequest();
        action.rule(guard(this, [this, action] { succeed(action); }),
                    guard(this, [this, action](const std::string& error) { fail(action, error); }));
    }));
}

void BaseScreenControler::succeed(const Action& action) {
    if (!action.isLockedWhileAnimated) baseView()->unlockScreenViewWithRequest();
    if (action.onSuccess) action.onSuccess();
    const auto refresh = guard(this, [this, action] {
        if (action.isLockedWhileAnimated) baseView()->unlockScreenViewWithRequest();
        updateController();
        if (action.onRefreshed) action.onRefreshed();
        if (action.onEnd) action.onEnd();
    });
    action.animation ? action.animation(refresh) : Callback<>(refresh)();
}

void BaseScreenControler::fail(const Action& action, const std::string& error) {
    baseView()->unlockScreenViewWithRequest();
    if (action.refusals.has(error))
        action.refusals[error]();
    else
        baseView()->showError();
    if (action.onEnd) action.onEnd();
}
