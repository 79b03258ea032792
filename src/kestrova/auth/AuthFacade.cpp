/*
 * Logs players in through the client's user service and looks after the session token. The token
 * in use lives in the shared service request, while two stores on the device hold it between
 * starts: one for the current server and an earlier one under the plain name. init() opens both
 * and resumes from them, so the request's server must be set before. Logging in writes nothing to
 * the stores; keepSession() does.
 */
#include "kestrova/auth/AuthFacade.h"

#include "kestrova/ErrorCode.h"

namespace {

constexpr auto SESSION = "SessionStorage.session";
constexpr auto ACCESS_TOKEN = "access_token", SERVER = "server";

}

void AuthFacade::init() {
    _session = runtime::Store::open(_client->serviceRequest()->storeOf(SESSION));
    _earlierSession = runtime::Store::open(SESSION);
    resumeSession();
}

void AuthFacade::login(const AuthOptions& provider, Callback<Value> onSuccess, Callback<Response> onError) {
    if (provider.params.isNone())
        _client->user()->registerAnonymousUser([onSuccess] { onSuccess({}); }, onError);
    else
        _client->user()->login(provider.params, provider.authParams, onSuccess, onError);
}

void AuthFacade::chooseAccountAndlogin(const AuthOptions& provider, const std::string& chosenAccount,
                                       Callback<Value> onSuccess, Callback<Response> onError) {
    // Works on a copy, as the choice would otherwise stay in the caller's params. A guest has no
    // table, so the choice is dropped and login() registers a new account.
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

void AuthFacade::resumeSession() {
    // The earlier store counts only while this server has no token of its own and no server has
    // claimed the earlier one.
    const bool isEarlier = !_session->has(ACCESS_TOKEN) && !_earlierSession->has(SERVER);
    setToken((isEarlier ? _earlierSession : _session)->get(ACCESS_TOKEN).text());
}

void AuthFacade::keepSession() {
    if (_session->get(ACCESS_TOKEN).text() != token())
        forget(*_session); // there may be no room for the new one
    _session->set(ACCESS_TOKEN, token());
    _session->set(SERVER, _client->serviceRequest()->server);
    _session->flush();
    // Claims the earlier session for this server if it is unclaimed and holds the same token. From
    // then on resumeSession() no longer offers it to other servers.
    if (_earlierSession->has(SERVER) || _earlierSession->get(ACCESS_TOKEN).text() != token()) return;
    _earlierSession->set(SERVER, _client->serviceRequest()->server); // it has worked here
    _earlierSession->flush();
}

void AuthFacade::logout() {
    // An earlier session claimed by another server stays: logging out on "b" leaves the one that
    // names "a".
    if (_earlierSession->has(SERVER) &&
        _earlierSession->get(SERVER).text() == _client->serviceRequest()->server)
        forget(*_earlierSession);
    forget(*_session);
    setToken({});
}

void AuthFacade::forget(runtime::Store& session) {
    session.clear();
    session.flush();
}
