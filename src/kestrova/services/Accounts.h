/*
 * Signs up new players. registerUser() sends the three fields to the back end and splits the
 * outcome into success and refusal; if the answer already opens a session, BaseService puts it in
 * force and tells the client.
 */
#pragma once

#include "kestrova/services/BaseService.h"

/// Accounts with an e-mail address and a password.
class Accounts : public BaseService {
public:
    Accounts(ServiceRequestPtr serviceRequest, std::weak_ptr<EventDispatcher> client)
        : BaseService(std::move(serviceRequest), "accounts", std::move(client)) {}

    void registerUser(const std::string& username, const std::string& email, const std::string& password,
                      Callback<> onSuccess, Callback<Response> onError = {}) {
        ask("register", Value::newTable({{"username", username}, {"email", email}, {"password", password}}),
            onSuccess, onError);
    }
};
