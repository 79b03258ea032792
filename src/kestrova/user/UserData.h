/*
 * Splits the back end's answer about the user into its parts and answers simple questions about
 * them. The parts stay raw values, apart from the last login, which is parsed into a number once.
 */
#pragma once

#include "platform/core/Core.h"
#include "platform/runtime/Dates.h"

/// The signed-in user, as the back end knows them.
struct UserData : Object {
    UserData() = default;
    explicit UserData(const Value& answer)
        : userRawData(answer["user"]), savegames(answer["savegames"]), gifts(answer["gifts"]),
          issues(answer["issues"]), lastLogin(runtime::parseDate(toText(answer["lastLogin"]))) {}

    Value userRawData;
    Value savegames; // whole documents or their ids
    Value gifts;
    Value issues;
    double lastLogin = 0;

    std::string displayName() const { return fromValue<std::string>(userRawData["displayName"]); }
    bool hasAuthProvider(std::string_view provider) const {
        return contains(fromValue<std::vector<std::string>>(userRawData["providers"]), provider);
    }
    // Const, yet it adds to the list that userRawData refers to. Nothing happens when there is no
    // such list or when the provider is in it already, so repeated calls leave one entry.
    void addAuthProvider(const std::string& provider) const {
        if (const auto providers = userRawData["providers"].list(); providers && !hasAuthProvider(provider))
            providers->push_back(provider);
    }
};
using UserDataPtr = std::shared_ptr<UserData>;
