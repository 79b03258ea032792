#pragma once

#include "localization/Locale.h"

/// "Cost: 12", with the colon that the player's language puts there.
inline std::string labelled(std::string_view key, const std::string& value) {
    return format(translate("label_and_value"), translate(key), value);
}
