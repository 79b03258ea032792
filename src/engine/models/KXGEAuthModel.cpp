#include "engine/models/KXGEAuthModel.h"

#include "engine/models/KXGEFacebookManager.h"
#include "engine/models/save/KXGESavegameModel.h"
#include "engine/models/stats/KXGEStatsManager.h"
#include "engine/registry/KXGEModelContainer.h"
#include "kestrova/ErrorCode.h"

namespace {

/// By the back end itself. Whoever stands in between may answer anything.
bool isSessionRefused(const std::string& code) {
    return code == ErrorCode::INVALID_ACCESS_TOKEN || code == ErrorCode::UNAUTHORIZED_USER;
}

Callback<Response> reportTo(const KXGEAuthModel::Failed& onError) {
    return [onError](const Response& refusal) { onError(refusal.errorCode, refusal.errorMessage); };
}

}

AuthFacade& KXGEAuthModel::authFacade() {
    if (!_authFacade) _authFacade = make<AuthFacade>(getModel<Kestrova>());
    return *_authFacade;
}

void KXGEAuthModel::checkLogin(Done userLogged, Done userNotLogged, Failed onError) {
    if (!authFacade().hasSession()) return userNotLogged();
    authFacade().resumeSession();
    loadUser(userLogged, [=, self = shared(this)](const std::string& code, const std::string& message) {
        if (!isSessionRefused(code)) return onError(code, message);
        // The refusal may be a mistake that is mended by the next start, which tries the same session again.
        self->authFacade().setToken({});
        userNotLogged();
    });
}

void KXGEAuthModel::loadUser(const Done& onSuccess, const Failed& onError) {
    const auto onLoaded = [onSuccess] {
        const auto savegame = getModel<KXGESavegameModel>()->currentSaveGame;
        if (const auto stats = findModel<KXGEStatsManager>()) stats->registerUserAuthenticated(savegame);
        onSuccess();
    };
    const auto fail = [onError] { onError({}, {}); };
    authFacade().getUser(
        [=](const UserDataPtr& user) {
            getModel<KXGESavegameModel>()->initFromUserData(user, onLoaded, fail);
        },
        [onError](const std::string& code) { onError(code, {}); });
}

void KXGEAuthModel::chooseAccountAndlogin(const AuthOptions& provider, const std::string& chosenAccount,
                                          Done onSuccess, Failed onError) {
    const auto onAnswer = [=, self = shared(this), before = authFacade().token()] {
        const auto keepSession = [=] {
            self->authFacade().authenticate(self->authFacade().token());
            onSuccess();
        };
        self->loadUser(keepSession, [=](const std::string& code, const std::string& message) {
            self->authFacade().setToken(before);
            onError(code, message);
        });
    };
    authFacade().chooseAccountAndlogin(provider, chosenAccount, onAnswer, reportTo(onError));
}

void KXGEAuthModel::registerUser(const SimpleRegisterProvider& user, Done onSuccess, Failed onError) {
    authFacade().registerUser(user, onSuccess, reportTo(onError));
}

void KXGEAuthModel::logout(Done onSuccess, Callback<> onError) {
    const auto savegames = getModel<KXGESavegameModel>();
    if (!savegames->currentUser) return onSuccess();
    const auto leave = [=, self = shared(this)](bool isReplaced) {
        // This device's notes have yet to go up, with the client data that another one has saved.
        if (isReplaced) return self->logout(onSuccess, onError);
        const auto user = std::exchange(savegames->currentUser, nullptr);
        const auto facebook = findModel<KXGEFacebookManager>();
        if (facebook && user && user->hasAuthProvider(AuthProviders::FACEBOOK)) facebook->logout();
        self->authFacade().logout();
        savegames->clear();
        onSuccess();
    };
    savegames->updateSavegame(leave, onError);
}
