#pragma once

#include "kestrova/services/BaseService.h"

/// Who plays, and how they log in. An answer that opens a session holds its "accessToken".
class Users : public BaseService {
public:
    Users(ServiceRequestPtr serviceRequest, std::weak_ptr<EventDispatcher> client)
        : BaseService(std::move(serviceRequest), "users", std::move(client)) {}

    /// The signed-in user: what UserData reads.
    void me(Callback<Value> onSuccess, Callback<Response> onError = {}) { ask("me", {}, onSuccess, onError); }
    /// From now on the device gets the back end's notifications.
    void registerDeviceToken(const std::string& platform, const std::string& model, const std::string& token,
                             Callback<> onSuccess, Callback<> onError);
    /// The provider's own parameters, its access token among them, travel apart from the others.
    void login(const Value& params, const Value& providerParams, Callback<Value> onSuccess,
               Callback<Response> onError = {}) {
        ask("login", params, onSuccess, onError, providerParams);
    }
    void simpleLogin(const std::string& email, const std::string& password, Callback<Value> onSuccess,
                     Callback<Response> onError = {}) {
        login(Value::newTable({{"password", password}, {"email", email}}), {}, onSuccess, onError);
    }
    void registerUser(const Value& params, Callback<> onSuccess, Callback<Response> onError = {}) {
        ask("register", params, onSuccess, onError);
    }
    void simpleRegister(const std::string& username, const std::string& email, const std::string& password,
                        Callback<> onSuccess, Callback<Response> onError = {}) {
        registerUser(Value::newTable({{"username", username}, {"email", email}, {"password", password}}),
                     onSuccess, onError);
    }
    void logout() { _serviceRequest->authToken.clear(); }
    void registerAnonymousUser(Callback<> onSuccess, Callback<Response> onError = {}) {
        ask("newAnonymousUser", {}, onSuccess, onError);
    }
    /// The answer's "displayName" is the one that is stored now.
    void setDisplayName(const std::string& displayName, Callback<Value> onSuccess,
                        Callback<Response> onError = {}) {
        ask("setDisplayName", Value::newTable({{"displayName", displayName}}), onSuccess, onError);
    }
};
