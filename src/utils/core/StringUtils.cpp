/*
 * Cuts and rebuilds paths and extensions by searching from the end of the text, and turns points,
 * rectangles and lists of numbers into text and back into parts. The functions that remove or
 * change an extension all rest on stringExtension.
 */
#include "utils/core/StringUtils.h"

#include <cctype>

namespace StringUtils {

std::string getFileNameFromPath(std::string_view path) {
    const std::size_t slash = path.rfind('/');
    // Without either separator the search gives npos, and npos + 1 wraps to 0, so the whole text
    // is returned.
    return std::string(path.substr((slash == std::string_view::npos ? path.rfind('\\') : slash) + 1));
}

std::string stringExtension(std::string_view text, bool checkExtensionSize) {
    const std::size_t dot = text.rfind('.');
    if (dot == std::string_view::npos || (checkExtensionSize && text.size() - dot - 1 > 4)) return "";
    return std::string(text.substr(dot + 1));
}

std::string stringByDeletingPathExtension(std::string_view text) {
    const std::string extension = stringExtension(text);
    // The 1 takes the dot away as well: "a/b.png" has 7 characters, and 7 - 3 - 1 leaves "a/b".
    return std::string(extension.empty() ? text : text.substr(0, text.size() - extension.size() - 1));
}

std::string replaceExtension(std::string_view text, std::string_view oldExtension,
                             std::string_view newExtension) {
    return stringExtension(text) == oldExtension ? changeExtension(text, newExtension) : std::string(text);
}

std::string changeExtension(std::string_view text, std::string_view newExtension) {
    return stringByDeletingPathExtension(text).append(".").append(newExtension);
}

std::string camelCase(std::string_view text) {
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // A "-" that ends the text stays too, as there is no letter after it to raise.
        const bool startsWord = text[i] == '-' && i + 1 < text.size() && !std::isdigit(text[i + 1]);
        result += startsWord ? static_cast<char>(std::toupper(text[++i])) : text[i];
    }
    return result;
}

std::string StringFromPoint(Point point) {
    return "{" + toText(point.x) + "," + toText(point.y) + "}";
}

std::string StringFromRectangle(const Rectangle& rectangle) {
    return StringFromArray({rectangle.x, rectangle.y, rectangle.width, rectangle.height});
}

std::string StringFromArray(const std::vector<double>& numbers) {
    // The first four numbers are read as a rectangle and further ones are left out; fewer than
    // four are joined by commas without braces.
    if (numbers.size() >= 4)
        return "{" + StringFromPoint({numbers[0], numbers[1]}) + "," +
               StringFromPoint({numbers[2], numbers[3]}) + "}";
    return join(mapped(numbers, [](double number) { return toText(number); }), ",");
}

std::vector<std::string> arrayFromString(std::string_view text) {
    // The nesting is lost: "{{1,2},{3,4}}" becomes "1,2,3,4" and then four texts.
    return split(replaced(replaced(text, "{", ""), "}", ""), ",");
}

}
