#pragma once

#include "engine/registry/KXGEModelContainerKeys.h"
#include "kestrova/auth/AuthFacade.h"

/// Ties the player to an account. Whoever is logged in has the account's save game loaded. A log-in that
/// fails changes nothing, also for the next start.
class KXGEAuthModel : public Object {
public:
    static constexpr const char* KEY = KXGEModelContainerKeys::AUTH_MODEL;
    using Done = Callback<>;
    using Failed = Callback<std::string, std::string>; // the back end's code and message, where it gave any

    /// Goes on with the session that the device has kept, unless the back end refuses it. It stays kept until
    /// another log-in has succeeded.
    void checkLogin(Done userLogged, Done userNotLogged, Failed onError);
    void login(const AuthOptions& provider, Done onSuccess, Failed onError) {
        chooseAccountAndlogin(provider, {}, onSuccess, onError);
    }
    /// For an identity that has another game: names the provider whose game goes on.
    void chooseAccountAndlogin(const AuthOptions& provider, const std::string& chosenAccount, Done onSuccess,
                               Failed onError);
    /// Leaves the game in force for that of an identity. It is saved first, and goes on unless the other one
    /// has loaded.
    void changeAccount(const AuthOptions& provider, Done onSuccess, Failed onError);
    /// Opens no session.
    void registerUser(const SimpleRegisterProvider& user, Done onSuccess, Failed onError);
    /// Saves first: nobody else has what the back end lacks. Who can't be saved stays logged in.
    void logout(Done onSuccess, Callback<> onError);

private:
    AuthFacade& authFacade();
    void logIn(const AuthOptions& provider, const std::string& chosenAccount,
               const std::string& sessionBefore, const Done& onSuccess, const Failed& onError);
    /// Of the session that requests belong to. The next start goes on with it.
    void loadUser(const Done& onSuccess, const Failed& onError);
    void loadGame(const UserDataPtr& user, const Done& onSuccess, const Failed& onError);
    /// Nobody else has what the back end lacks.
    void saveAll(const Done& onSuccess, const Callback<>& onError);

    std::shared_ptr<AuthFacade> _authFacade;
};
