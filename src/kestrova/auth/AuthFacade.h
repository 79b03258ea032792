#pragma once

#include "kestrova/Kestrova.h"
#include "kestrova/auth/AuthProviders.h"
#include "kestrova/user/UserData.h"
#include "platform/runtime/Store.h"

/// Logs players in. Whoever does so keeps the session's token on the device once the player has a game, so
/// that the next start goes on with it.
class AuthFacade : public Object {
public:
    explicit AuthFacade(std::shared_ptr<Kestrova> client) : _client(std::move(client)) {}

    /// Gives the log-in's result, which holds the "accessToken". A guest's log-in gives none.
    void login(const AuthOptions& provider, Callback<Value> onSuccess, Callback<Response> onError = {});
    /// For an identity that has another game: names the provider whose game goes on.
    void chooseAccountAndlogin(const AuthOptions& provider, const std::string& chosenAccount,
                               Callback<Value> onSuccess, Callback<Response> onError = {});
    /// Adds another way to log in to the session's account. Throws without a session.
    void linkAccount(const AuthOptions& provider, Callback<Value> onSuccess, Callback<Response> onError = {});
    /// Opens no session.
    void registerUser(const SimpleRegisterProvider& user, Callback<> onSuccess, Callback<Response> onError);

    /// The error is the back end's code; "300" without a session.
    void getUser(Callback<UserDataPtr> onSuccess, Callback<std::string> onError = {});

    bool hasSession() const { return !token().empty(); }
    /// Requests belong to the kept session again, if there is one.
    void resumeSession();
    /// The token that requests carry now, or none.
    const std::string& token() const { return _client->serviceRequest()->authToken; }
    void setToken(const std::string& token) { _client->serviceRequest()->authToken = token; }
    void logout();
    /// Keeps the session for the next start, in the place of another: nothing else leads to a guest's game.
    void keepSession();

protected:
    void init() override;

private:
    static void forget(runtime::Store& session);

    std::shared_ptr<Kestrova> _client;
    std::shared_ptr<runtime::Store> _session;
    /// From before each server had its own. If it names none, it is tried with the one that is asked first.
    std::shared_ptr<runtime::Store> _earlierSession;
};
