/*
 * Names languages by two-letter codes, the length to which Locale cuts the device's language, and
 * lists those that are known. The list only serves a check: Locale traces a language outside it
 * and carries on.
 */
#pragma once

#include <array>

namespace LocaleID {

inline constexpr auto CZECH = "cs";
inline constexpr auto DANISH = "da";
inline constexpr auto DUTCH = "nl";
inline constexpr auto ENGLISH = "en";
inline constexpr auto FINNISH = "fi";
inline constexpr auto FRENCH = "fr";
inline constexpr auto GERMAN = "de";
inline constexpr auto HUNGARIAN = "hu";
inline constexpr auto ITALIAN = "it";
inline constexpr auto JAPANESE = "ja";
inline constexpr auto KOREAN = "ko";
inline constexpr auto NORWEGIAN = "no";
inline constexpr auto OTHER_UNKNOWN = "xu";
inline constexpr auto POLISH = "pl";
inline constexpr auto PORTUGUESE = "pt";
inline constexpr auto RUSSIAN = "ru";
inline constexpr auto SIMPLIFIED_CHINESE = "zh";
inline constexpr auto SPANISH = "es";
inline constexpr auto SWEDISH = "sv";
inline constexpr auto TURKISH = "tr";

/* A code added above has to be entered here too, or Locale reports it as unknown. The array takes
   its length from the entries. */
inline constexpr std::array SUPPORTED_LOCALES{
    CZECH,    DANISH,  DUTCH,     ENGLISH,       FINNISH, FRENCH,     GERMAN,  HUNGARIAN,          ITALIAN,
    JAPANESE, KOREAN,  NORWEGIAN, OTHER_UNKNOWN, POLISH,  PORTUGUESE, RUSSIAN, SIMPLIFIED_CHINESE, SPANISH,
    SWEDISH,  TURKISH,
};

}
