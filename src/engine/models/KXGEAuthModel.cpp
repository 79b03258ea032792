#include "engine/models/KXGEAuthModel.h"

#include "engine/models/KXGEFacebookManager.h"
#include "engine/models/save/KXGESavegameModel.h"
#include "engine/models/stats/KXGEStatsManager.h"
#include "engine/registry/KXGEModelContainer.h"
#include "kestrova/ErrorCode.h"

namespace {

/// The stored session will never be accepted again.
bool isSessionRefused(const std::string& code) {
    return code == ErrorCode::INVALID_ACCESS_TOKEN || code == ErrorCode::UNAUTHORIZED_USER ||
           code == ErrorCode::HTTP_UNAUTHORIZED;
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
    const auto onLoaded = [userLogged] {
        const auto savegame = getModel<KXGESavegameModel>()->currentSaveGame;
        if (const auto stats = findModel<KXGEStatsManager>()) stats->registerUserAuthenticated(savegame);
        userLogged();
    };
    const auto fail = [onError] { onError({}, {}); };
    authFacade().getUser(
        [=](const UserDataPtr& user) {
            getModel<KXGESavegameModel>()->initFromUserData(user, onLoaded, fail);
        },
        [=, self = shared(this)](const std::string& code) {
            if (!isSessionRefused(code)) return onError(code, {});
            self->authFacade().logout();
            userNotLogged();
        });
}

void KXGEAuthModel::chooseAccountAndlogin(const AuthOptions& provider, const std::string& chosenAccount,
                                          Done onSuccess, Failed onError) {
    const auto onAnswer = [=, self = shared(this)](const Value& answer) {
        const auto keepSession = [=] {
            const std::string& token = answer["accessToken"].text();
            if (!token.empty()) self->authFacade().authenticate(token);
            onSuccess();
        };
        const Failed fail = [=](const std::string& code, const std::string& message) {
            self->authFacade().resumeSession();
            onError(code, message);
        };
        self->checkLogin(
            keepSession, [fail] { fail({}, {}); }, fail);
    };
    authFacade().chooseAccountAndlogin(provider, chosenAccount, onAnswer, reportTo(onError));
}

void KXGEAuthModel::registerUser(const SimpleRegisterProvider& user, Done onSuccess, Failed onError) {
    authFacade().registerUser(user, onSuccess, reportTo(onError));
}

void KXGEAuthModel::logout() {
    const auto savegames = getModel<KXGESavegameModel>();
    const auto user = std::exchange(savegames->currentUser, nullptr);
    const auto facebook = findModel<KXGEFacebookManager>();
    if (facebook && user && user->hasAuthProvider(AuthProviders::FACEBOOK)) facebook->logout();
    authFacade().logout();
    savegames->clear();
}
