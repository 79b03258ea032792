#pragma once

#include <stdexcept>
#include <string>

namespace backend {

// The codes by which the game tells refusals apart.
namespace code {
inline constexpr auto NO_SESSION = "205";
inline constexpr auto WRONG_PASSWORD = "300";
inline constexpr auto UNKNOWN_USER = "304";
inline constexpr auto DUPLICATED_USER = "305";
inline constexpr auto IDENTITY_TAKEN = "307";
inline constexpr auto FOREIGN_SAVEGAME = "402";
inline constexpr auto CHANGED_ELSEWHERE = "405";
inline constexpr auto UNKNOWN_ELEMENT = "500";
inline constexpr auto MISSING_PARAMETER = "600";
inline constexpr auto NOT_ENOUGH_COINS = "605.2";
inline constexpr auto NOT_ENOUGH_ITEMS = "605.3";
inline constexpr auto EVENT_HAS_ENDED = "606.12";
}

// Ends a request without any change; the player's client gets the code, and the save game if it lacks it.
class Refusal : public std::runtime_error {
public:
    Refusal(std::string reason, const std::string& description, std::string document = {})
        : std::runtime_error(description), code(std::move(reason)), savegame(std::move(document)) {}

    const std::string code;
    const std::string savegame;
};

// The record with that key; without one the request is refused.
template <class Records>
const auto& known(const Records& records, const std::string& key) {
    const auto found = records.find(key);
    if (found == records.end()) throw Refusal(code::UNKNOWN_ELEMENT, "unknown: " + key);
    return found->second;
}

}
