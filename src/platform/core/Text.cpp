#include "platform/core/Text.h"

#include "platform/core/Numbers.h"

namespace core {

std::string_view trimmed(std::string_view text) {
    constexpr std::string_view BLANKS = " \t\r\n\f\v";
    const std::size_t first = text.find_first_not_of(BLANKS);
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(BLANKS) - first + 1);
}

std::vector<std::string> split(std::string_view text, std::string_view separator) {
    std::vector<std::string> parts;
    std::size_t start = 0;
    for (std::size_t end; (end = text.find(separator, start)) != std::string_view::npos;
         start = end + separator.size())
        parts.emplace_back(text.substr(start, end - start));
    parts.emplace_back(text.substr(start));
    return parts;
}

std::string join(const std::vector<std::string>& parts, std::string_view separator) {
    std::string text;
    for (const std::string& part : parts) {
        if (&part != &parts.front()) text += separator;
        text += part;
    }
    return text;
}

std::string replaced(std::string_view text, std::string_view what, std::string_view with) {
    return what.empty() ? std::string(text) : join(split(text, what), with);
}

std::string formatList(std::string_view text, const List& values) {
    std::string result;
    auto next = values.begin();
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char mark = text[i] == '%' && i + 1 < text.size() ? text[i + 1] : '\0';
        if (mark != 's' && mark != 'd' && mark != '%') {
            result += text[i];
            continue;
        }
        ++i;
        if (mark == '%')
            result += '%';
        else if (next != values.end()) {
            result += mark == 's' ? toText(*next) : toText(std::trunc(toNumber(*next)));
            ++next;
        }
    }
    return result;
}

}
