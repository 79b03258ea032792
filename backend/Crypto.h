#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace backend {

std::string sha256(std::string_view text);
std::string signature(std::string_view key, std::string_view message);
std::string randomId(int bytes = 12);
std::optional<std::string> fromBase64(std::string_view text);

// Takes the same time wherever the two differ, so that a signature can't be guessed digit by digit.
bool same(std::string_view one, std::string_view other);

// Salted and slow on purpose.
std::string hashPassword(const std::string& password);
bool passwordMatches(const std::string& password, const std::string& hash);

}
