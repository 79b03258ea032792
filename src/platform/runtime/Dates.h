#pragma once

#include <string>
#include <string_view>

namespace runtime {

/// Milliseconds since 1970 for "2024-05-01", "2024/05/01 18:00", "2024-05-01T18:00:00.5+02:00" and the like.
/// Local time unless the text names its zone; NaN for anything else.
double parseDate(std::string_view text);

}
