#pragma once

#include "platform/core/Core.h"

/// Paths, extensions and the text forms of geometry.
namespace StringUtils {

/// What follows the last "/" or, in a path without one, the last "\".
std::string getFileNameFromPath(std::string_view path);
/// What follows the last "." anywhere in the text. With the size check, more than 4 letters are none.
std::string stringExtension(std::string_view text, bool checkExtensionSize = false);
std::string stringByDeletingPathExtension(std::string_view text);
/// Changes the extension only when it is the old one.
std::string replaceExtension(std::string_view text, std::string_view oldExtension,
                             std::string_view newExtension);
std::string changeExtension(std::string_view text, std::string_view newExtension);

/// "select-hero" gives "selectHero"; a "-" before a digit stays.
std::string camelCase(std::string_view text);

// "{1,2}", "{{1,2},{3,4}}" and back
std::string StringFromPoint(Point point);
std::string StringFromRectangle(const Rectangle& rectangle);
std::string StringFromArray(const std::vector<double>& numbers);
std::vector<std::string> arrayFromString(std::string_view text);

}
