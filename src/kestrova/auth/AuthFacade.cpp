#include "kestrova/auth/AuthFacade.h"

#include "kestrova/ErrorCode.h"
#include "kestrova/event/KestrovaEvent.h"

namespace {

constexpr auto ACCESS_TOKEN = "access_token";

}

void AuthFacade::init() {
    resumeSession();
    _client->addEventListener(KestrovaEvent::AUTHENTICATED, this, &AuthFacade::onAuthenticated);
}

std::string AuthFacade::accessToken() const {
    return _session->get(ACCESS_TOKEN).text();
}

void AuthFacade::login(const AuthOptions& provider, Callback<Value> onSuccess, Callback<Response> onError) {
    if (provider.params.isNone())
        _client->user()->registerAnonymousUser([onSuccess] { onSuccess({}); }, onError);
    else
        _client->user()->login(provider.params, provider.authParams, onSuccess, onError);
}

void AuthFacade::chooseAccountAndlogin(const AuthOptions& provider, const std::string& chosenAccount,
                                       Callback<Value> onSuccess, Callback<Response> onError) {
    const Value params = deepCopy(provider.params);
    if (params.isTable() && !chosenAccount.empty()) params.table()->set("chosenAccount", chosenAccount);
    login({params, provider.authParams}, onSuccess, onError);
}

void AuthFacade::linkAccount(const AuthOptions& provider, Callback<Value> onSuccess,
                             Callback<Response> onError) {
    if (!hasSession()) throw Error("UserNotAuthenticated");
    login(provider, onSuccess, onError);
}

void AuthFacade::registerUser(const SimpleRegisterProvider& user, Callback<> onSuccess,
                              Callback<Response> onError) {
    _client->accounts()->registerUser(user.username, user.email, user.password, onSuccess, onError);
}

void AuthFacade::getUser(Callback<UserDataPtr> onSuccess, Callback<std::string> onError) {
    if (!hasSession()) return onError(ErrorCode::UNAUTHORIZED_USER);
    _client->user()->me([onSuccess](const Value& answer) { onSuccess(make<UserData>(answer)); },
                        [onError](const Response& refusal) { onError(refusal.errorCode); });
}

void AuthFacade::logout() {
    setToken({});
    _session->clear();
    _session->flush();
}

void AuthFacade::authenticate(const std::string& accessToken) {
    _session->set(ACCESS_TOKEN, accessToken);
    _session->flush();
}
