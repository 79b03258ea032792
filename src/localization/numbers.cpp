/*
 * Adapts finished number texts to the language that Locale has chosen, by replacing characters.
 */
#include "localization/numbers.h"

#include "localization/Locale.h"
#include "localization/LocaleID.h"

namespace {

const std::vector<std::string> DECIMAL_COMMA{LocaleID::FRENCH, LocaleID::GERMAN, LocaleID::ITALIAN,
                                             LocaleID::PORTUGUESE, LocaleID::SPANISH};
const std::vector<std::string> SPACE_BEFORE_PERCENT{LocaleID::FRENCH, LocaleID::GERMAN, LocaleID::SPANISH};

bool isAmong(const std::vector<std::string>& languages) {
    return contains(languages, Locale::instance().language());
}

}

std::string localNumber(std::string number) {
    // Every point becomes a comma, so the text must not use points to group thousands.
    if (isAmong(DECIMAL_COMMA)) std::ranges::replace(number, '.', ',');
    return number;
}

std::string localPercent(double number) {
    // 12.5 ends as "12,5%" in Italian; French puts the no-break space before the sign.
    return localNumber(toText(number)) + (isAmong(SPACE_BEFORE_PERCENT) ? "\u00A0%" : "%");
}
