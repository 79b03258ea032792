#pragma once

#include <string>
#include <string_view>

namespace runtime {

/// 32 lower-case hexadecimal digits.
std::string md5(std::string_view bytes);
/// 64 lower-case hexadecimal digits.
std::string hmacSha256(std::string_view key, std::string_view bytes);
/// The standard alphabet with "=" at the end and no line breaks.
std::string base64(std::string_view bytes);

}
