#pragma once

#include <string_view>

/// Why a request failed, as the back end tells it. These are texts: "606.1" and "606.12" have nothing in
/// common.
struct ErrorCode {
    // What the client finds out itself
    static constexpr auto TRANSFER_ERROR = "1";
    static constexpr auto CONNECTION_ERROR = "5";
    static constexpr auto INVALID_JSON = "10";
    static constexpr auto HTTP_UNAUTHORIZED = "704";
    /// True for the back end's own codes: it has changed nothing. After the others nobody knows.
    static bool isRefusal(std::string_view code) {
        return !code.empty() && code != TRANSFER_ERROR && code != CONNECTION_ERROR && code != INVALID_JSON &&
               code != HTTP_UNAUTHORIZED;
    }

    static constexpr auto UNKNOWN_ERROR = "0"; // also what a success carries
    static constexpr auto INVALID_ACCESS_TOKEN = "205";

    // Users and accounts
    static constexpr auto UNAUTHORIZED_USER = "300";
    static constexpr auto NO_USERNAME = "301";
    static constexpr auto NO_EMAIL = "302";
    static constexpr auto NO_PASSWORD = "303";
    static constexpr auto USER_NOT_FOUND = "304";
    static constexpr auto DUPLICATED_USER = "305";
    static constexpr auto INVALID_PROVIDER_ACCESS_TOKEN = "306";
    static constexpr auto DUPLICATED_FACEBOOK_USER = "307";
    static constexpr auto DUPLICATED_FACEBOOK_PROFILE = "308";
    static constexpr auto DUPLICATED_GOOGLE_USER = "309";
    static constexpr auto DUPLICATED_GOOGLE_PROFILE = "310";
    static constexpr auto NO_ACTIVE_USER = "311";

    // Save games
    static constexpr auto NO_SAVEGAME_ID = "400";
    static constexpr auto NO_SAVEGAME = "401";
    static constexpr auto INVALID_SAVEGAME_ID = "402";
    static constexpr auto SAVEGAME_CONFIGURATION_ERROR = "403";
    static constexpr auto INCORRECTS_USERS_IDS = "404";
    static constexpr auto CHANGED_ELSEWHERE = "405"; // since the revision that the request was decided on

    static constexpr auto INVALID_ELEMENT = "500";

    // Parameters
    static constexpr auto NO_PARAMS = "600";
    static constexpr auto NO_LANGUAGE = "601.0";
    static constexpr auto NO_VERSION = "601.1";

    // Gifts
    static constexpr auto NO_USERS_TO = "602.0";
    static constexpr auto NO_GIFT = "602.1";
    static constexpr auto NO_GIFTS = "602.3";
    static constexpr auto NO_FRIENDS = "602.4";
    static constexpr auto NO_TIMEOUT = "602.5";

    // Issues
    static constexpr auto NO_ISSUE = "603.0";
    static constexpr auto NO_PLATFORM = "603.1";
    static constexpr auto NO_TEXT = "603.2";
    static constexpr auto NO_COINS = "603.3";

    // Rankings
    static constexpr auto NO_POINTS = "604.0";
    static constexpr auto NO_RANKING_KEY = "604.1";
    static constexpr auto NoRankingType = "604.2";

    // Items and currency
    static constexpr auto NO_KEY_ITEM = "605.0";
    static constexpr auto NO_ITEM = "605.1";
    static constexpr auto NOT_COINS_ENOUGH = "605.2";
    static constexpr auto NOT_ITEMS_ENOUGH = "605.3";
    static constexpr auto INVALID_COIN = "605.4";

    // Battles and events
    static constexpr auto NO_STAGE_TYPE = "606.0";
    static constexpr auto NO_STAGE_KEY = "606.1";
    static constexpr auto NO_ACT_KEY = "606.2";
    static constexpr auto NO_CHAPTER_KEY = "606.3";
    static constexpr auto NO_IS_WINNER = "606.4";
    static constexpr auto NO_RIVAL_SAVEGAME_ID = "606.5";
    static constexpr auto INVALID_CHAPTER_KEY = "606.6";
    static constexpr auto INVALID_ACTUAL_DIVISION = "606.7";
    static constexpr auto EVENT_HAS_ENDED = "606.12";

    // Heroes
    static constexpr auto NO_HERO_KEY = "607.0";
    static constexpr auto NO_HERO_NEW_LEVEL = "607.1";
    static constexpr auto NO_HERO_LEVEL = "607.2";
    static constexpr auto INVALID_LEVEL = "607.3";
    static constexpr auto NO_MAX_LEVEL_STRETCH = "607.4";
    static constexpr auto INVALID_MAX_LEVEL_STRETCH = "607.5";

    // Amounts, rewards and packets
    static constexpr auto INVALID_ITEM = "608.0";
    static constexpr auto NO_AMOUNT = "608.1";
    static constexpr auto NO_REWARDS = "608.2";
    static constexpr auto NO_PACKET_ID = "608.3";

    // Accounts of other providers, and friends
    static constexpr auto NO_ID = "609.0";
    static constexpr auto NO_TYPE_ACCOUNT = "609.1";
    static constexpr auto INVALID_TYPE_ACCOUNT = "609.2";
    static constexpr auto NO_PROVIDER = "609.3";
    static constexpr auto NO_FRIENDS_IDS = "609.4";
    static constexpr auto INCORRECTS_FRIENDS_IDS = "609.5";
};
