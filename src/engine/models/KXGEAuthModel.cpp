/*
 * Logs a player in or out by joining three steps: getting a session token, asking for its user,
 * and loading that user's save game. The token in force lives in the AuthFacade and is swapped on
 * the way, so a failed log-in has to put the earlier one back. A session is kept for the next
 * start only after its game has loaded. Changing the account and logging out save the current game
 * first and stop if that fails.
 */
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

}

AuthFacade& KXGEAuthModel::authFacade() {
    if (!_authFacade) _authFacade = make<AuthFacade>(getModel<Kestrova>());
    return *_authFacade;
}

void KXGEAuthModel::checkLogin(Done userLogged, Done userNotLogged, Failed onError) {
    authFacade().resumeSession();
    // Without a kept session the back end isn't asked at all.
    if (!authFacade().hasSession()) return userNotLogged();
    loadUser(userLogged, [=, self = shared(this)](const std::string& code, const std::string& message) {
        // Any other failure, such as a lost connection, proves nothing against the session: it
        // stays in force and the caller gets the error, not the log-in screen's callback.
        if (!isSessionRefused(code)) return onError(code, message);
        // The refusal may be a mistake that is mended by the next start, which tries the same session again.
        self->authFacade().setToken({});
        userNotLogged();
    });
}

void KXGEAuthModel::loadUser(const Done& onSuccess, const Failed& onError) {
    authFacade().getUser(
        [=, self = shared(this)](const UserDataPtr& user) { self->loadGame(user, onSuccess, onError); },
        [onError](const std::string& code) { onError(code, {}); });
}

void KXGEAuthModel::loadGame(const UserDataPtr& user, const Done& onSuccess, const Failed& onError) {
    const auto succeed = [=, self = shared(this)] {
        // Not earlier: a session kept before its game has loaded would be picked up by the next
        // start even though this log-in failed.
        self->authFacade().keepSession();
        const auto savegame = getModel<KXGESavegameModel>()->currentSaveGame;
        if (const auto stats = findModel<KXGEStatsManager>()) stats->registerUserAuthenticated(savegame);
        onSuccess();
    };
    getModel<KXGESavegameModel>()->initFromUserData(user, succeed, [onError] { onError({}, {}); });
}

void KXGEAuthModel::chooseAccountAndlogin(const AuthOptions& provider, const std::string& chosenAccount,
                                          Done onSuccess, Failed onError) {
    // The token stays in force during the request, so the identity can be linked to the current
    // account. It is also the one to go back to.
    logIn(provider, chosenAccount, authFacade().token(), onSuccess, onError);
}

void KXGEAuthModel::changeAccount(const AuthOptions& provider, Done onSuccess, Failed onError) {
    const auto change = [=, self = shared(this)] {
        // Read after the save, right before it is dropped, so that logIn() can restore it if the
        // other game doesn't load.
        const std::string before = self->authFacade().token();
        self->authFacade().setToken({}); // within a session the identity would be linked to its account
        self->logIn(provider, {}, before, onSuccess, onError);
    };
    saveAll(change, [onError] { onError({}, {}); });
}

void KXGEAuthModel::logIn(const AuthOptions& provider, const std::string& chosenAccount,
                          const std::string& sessionBefore, const Done& onSuccess, const Failed& onError) {
    const auto fail = [=, self = shared(this)](const std::string& code, const std::string& message) {
        self->authFacade().setToken(sessionBefore);
        onError(code, message);
    };
    const auto load = [=, self = shared(this)] {
        const auto user = getModel<KXGESavegameModel>()->currentUser;
        // Tells linking from switching. If token A was in force and still is, the identity was
        // added to the account being played, and a failed load does no harm: the provider is noted
        // on the user and the log-in counts as done. If the token is now B, the failure puts A
        // back and is reported. Without a user there is no game to keep, so a failure stays one.
        const bool isLinked = user && self->authFacade().token() == sessionBefore;
        const auto keepGame = [=] { // it is in force already
            user->addAuthProvider(provider.params["provider"].text());
            onSuccess();
        };
        self->loadUser(onSuccess, isLinked ? Failed(keepGame) : Failed(fail));
    };
    const auto refuse = [fail](const Response& refusal) { fail(refusal.errorCode, refusal.errorMessage); };
    const auto askAgain = [=, self = shared(this)](const Response& refusal) {
        // Only the answer may have got lost. Whoever has an identity can be asked for twice, a guest can't.
        if (provider.params.isNone() || ErrorCode::isRefusal(refusal.errorCode)) return refuse(refusal);
        // A second failure goes to refuse, so the request is repeated once at most.
        self->authFacade().chooseAccountAndlogin(provider, chosenAccount, load, refuse);
    };
    authFacade().chooseAccountAndlogin(provider, chosenAccount, load, askAgain);
}

void KXGEAuthModel::registerUser(const SimpleRegisterProvider& user, Done onSuccess, Failed onError) {
    authFacade().registerUser(user, onSuccess, [onError](const Response& refusal) {
        onError(refusal.errorCode, refusal.errorMessage);
    });
}

void KXGEAuthModel::saveAll(const Done& onSuccess, const Callback<>& onError) {
    const auto savegames = getModel<KXGESavegameModel>();
    // Without a user there is nothing to save, and callers go on at once.
    if (!savegames->currentUser) return onSuccess();
    const auto goOn = [=, self = shared(this)](bool isReplaced) {
        // This device's notes have yet to go up, with the client data that another one has saved.
        isReplaced ? self->saveAll(onSuccess, onError) : onSuccess();
    };
    // Success is reported only after a save that replaced nothing; each replaced one leads to
    // another round.
    savegames->updateSavegame(goOn, onError);
}

void KXGEAuthModel::logout(Done onSuccess, Callback<> onError) {
    const auto leave = [=, self = shared(this)] {
        const auto savegames = getModel<KXGESavegameModel>();
        // Taken out of the model first but held here, as its providers decide whether the Facebook
        // session is closed too. With nobody logged in, only the callback runs.
        const auto user = std::exchange(savegames->currentUser, nullptr);
        const auto facebook = findModel<KXGEFacebookManager>();
        if (facebook && user && user->hasAuthProvider(AuthProviders::FACEBOOK)) facebook->logout();
        if (user) {
            self->authFacade().logout();
            savegames->clear();
        }
        onSuccess();
    };
    saveAll(leave, onError);
}
