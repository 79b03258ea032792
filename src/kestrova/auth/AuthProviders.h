#pragma once

#include "platform/core/Core.h"

/// The providers' names in a user's record.
struct AuthProviders {
    static constexpr auto FACEBOOK = "facebook";
    static constexpr auto ANONYMOUS = "Anonymous";
    static constexpr auto GOOGLE = "Google";
};

/// What a way to log in tells the back end.
struct AuthOptions {
    Value params;
    Value authParams; // they travel apart, beside the signed request
};

/// A guest: has nothing to tell and gets a new account.
struct AnonymousAuthProvider : AuthOptions {};

struct SimpleAuthProvider : AuthOptions {
    SimpleAuthProvider(const std::string& email, const std::string& password)
        : AuthOptions{Value::newTable({{"email", email}, {"password", password}}), {}} {}
};

struct FacebookAuthProvider : AuthOptions {
    explicit FacebookAuthProvider(const std::string& accessToken)
        : AuthOptions{Value::newTable({{"provider", AuthProviders::FACEBOOK}}),
                      Value::newTable({{"access_token", accessToken}})} {}
};

struct GoogleAuthProvider : AuthOptions {
    explicit GoogleAuthProvider(const std::string& accessToken)
        : AuthOptions{Value::newTable({{"provider", AuthProviders::GOOGLE}}),
                      Value::newTable({{"access_token", accessToken}})} {}
};

struct SimpleRegisterProvider {
    std::string username, email, password;
};
