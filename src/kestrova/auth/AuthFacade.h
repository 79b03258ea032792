#pragma once

#include "kestrova/Kestrova.h"
#include "kestrova/auth/AuthProviders.h"
#include "kestrova/user/UserData.h"
#include "platform/runtime/Store.h"

/// Logs players in and keeps the session's token on the device, so that the next start goes on with it.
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

    bool hasSession() const { return !accessToken().empty(); }
    /// Requests belong to the kept session again.
    void resumeSession() { setToken(accessToken()); }
    /// The token that requests carry now, or none.
    const std::string& token() const { return _client->serviceRequest()->authToken; }
    void setToken(const std::string& token) { _client->serviceRequest()->authToken = token; }
    void logout();
    /// Keeps the token for the next start. One that would take another's place is only kept like this, once
    /// its account is known to work: nothing else leads to a guest's game.
    void authenticate(const std::string& accessToken);

protected:
    void init() override;

private:
    std::string accessToken() const;
    void onAuthenticated(Event& event) {
        if (!hasSession()) authenticate(event.data.text());
    }

    std::shared_ptr<Kestrova> _client;
    std::shared_ptr<runtime::Store> _session = runtime::Store::open("SessionStorage.session");
};
