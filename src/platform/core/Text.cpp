/*
 * Cuts, joins, fills and re-cases UTF-8 texts and keeps no state between calls. Searching and
 * cutting work on bytes, while whatever counts or changes characters decodes with toCharacters()
 * and, if it returns text, encodes again with fromCharacters(). parseTextList() fills the numbered
 * marks through replaced(), then repeats workOutTerms() until the text stops changing. Each pass
 * hands a closed bracket to valueOfTerm(), which tries calculate() first and the caller's own
 * terms after it.
 */
#include "platform/core/Text.h"

#include "platform/core/Numbers.h"

#include <algorithm>
#include <cstring>

namespace core {

// The result points into the caller's text and lasts no longer than it. A text of blanks alone
// gives an empty view.
std::string_view trimmed(std::string_view text) {
    constexpr std::string_view BLANKS = " \t\r\n\f\v";
    const std::size_t first = text.find_first_not_of(BLANKS);
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(BLANKS) - first + 1);
}

// Neighbouring separators give empty parts: "a,,b" at "," gives "a", "" and "b". An empty text
// gives one empty part, but no part at all when the separator is empty too.
std::vector<std::string> split(std::string_view text, std::string_view separator) {
    std::vector<std::string> parts;
    if (separator.empty()) {
        for (const char32_t character : toCharacters(text))
            parts.push_back(fromCharacters({&character, 1}));
        return parts;
    }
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
        // Compares addresses rather than asking whether the text is still empty, so an empty first
        // part keeps its separator: "" and "a" give ",a".
        if (&part != &parts.front()) text += separator;
        text += part;
    }
    return text;
}

// What is put in isn't searched again, so "with" may contain "what". An empty "what" puts "with"
// between the single characters.
std::string replaced(std::string_view text, std::string_view what, std::string_view with) {
    return join(split(text, what), with);
}

std::string formatList(std::string_view text, const List& values) {
    std::string result;
    auto next = values.begin();
    for (std::size_t i = 0; i < text.size(); ++i) {
        // A percent sign at the very end, or before another letter, has no meaning here and is
        // copied as it stands.
        const char mark = text[i] == '%' && i + 1 < text.size() ? text[i + 1] : '\0';
        if (mark != 's' && mark != 'd' && mark != '%') {
            result += text[i];
            continue;
        }
        ++i;
        // "%%" uses up no value. A mark for which no value is left vanishes from the result, and
        // surplus values are ignored. "%d" cuts toward zero, so 2.9 is written as 2.
        if (mark == '%')
            result += '%';
        else if (next != values.end()) {
            result += mark == 's' ? toText(*next) : toText(std::trunc(toNumber(*next)));
            ++next;
        }
    }
    return result;
}

namespace {

/// The value of [+,1,2] and its like; NaN when the parts are no arithmetic.
double calculate(const std::vector<std::string>& parts) {
    constexpr std::string_view OPERATORS = "+-*/";
    // Needs an operator and at least two operands; the size is checked first because parts[0] is
    // read next.
    if (parts.size() < 3 || parts[0].size() != 1 || OPERATORS.find(parts[0]) == std::string_view::npos)
        return std::nan("");
    // Works from left to right: [-,10,2,3] gives 10 - 2 - 3 = 5. One operand that is no number
    // makes the whole result NaN, which tells valueOfTerm() to look elsewhere.
    double result = readNumber(parts[1]);
    for (std::size_t i = 2; i < parts.size(); ++i) {
        const double number = readNumber(parts[i]);
        switch (parts[0][0]) {
        case '+':
            result += number;
            break;
        case '-':
            result -= number;
            break;
        case '*':
            result *= number;
            break;
        default:
            result /= number;
        }
    }
    return result;
}

// An empty result means that the term can't be worked out and stays in the text. The order
// matters: arithmetic goes before the caller's terms, and only then does a lone number lose its
// brackets, so [5] becomes 5.
std::string valueOfTerm(std::string_view inside, const Terms& otherTerms) {
    std::string text;
    std::copy_if(inside.begin(), inside.end(), std::back_inserter(text),
                 [](unsigned char letter) { return !std::isspace(letter); });
    const auto parts = split(text, ",");
    if (const double result = calculate(parts); !std::isnan(result)) return toText(result);
    if (const Value other = otherTerms ? otherTerms(parts) : Value(); !other.isAbsent()) return toText(other);
    return parts.size() == 1 && !std::isnan(readNumber(text)) ? text : "";
}

/// One pass over all terms. A term holds no bracket and no full stop, so one that holds another waits for the
/// next pass, and one that holds a fraction stays as it is.
std::string workOutTerms(std::string_view text, const Terms& otherTerms) {
    // The bound of 128 comes first so that the bytes of accented letters end a term instead of
    // reaching the C library's letter tests.
    const auto belongs = [](unsigned char letter) {
        return letter < 128 &&
               (std::isalnum(letter) || std::isspace(letter) || std::strchr("_,+-*/", letter));
    };
    std::string result;
    while (!text.empty()) {
        const std::size_t start = std::min(text.find('['), text.size());
        result += text.substr(0, start);
        text.remove_prefix(start);
        if (text.empty()) break;

        // The size counts the opening bracket but not the closing one. For "[+,1,2]" it is 6, the
        // inside is the 5 bytes after the bracket, and 7 bytes are taken. The comparison with
        // text.size() must come before *end is read.
        const auto end = std::find_if_not(text.begin() + 1, text.end(), belongs);
        const auto size = static_cast<std::size_t>(end - text.begin());
        std::string value;
        if (size > 1 && size < text.size() && *end == ']')
            value = valueOfTerm(text.substr(1, size - 1), otherTerms);
        // Without a value only the bracket is passed over, so the search goes on inside it.
        // "[+,1,[*,2,3]]" thus becomes "[+,1,6]" in the first pass and "7" in the second.
        const std::size_t taken = value.empty() ? 1 : size + 1;
        result += value.empty() ? "[" : value;
        text.remove_prefix(taken);
    }
    return result;
}

}

std::string parseTextList(std::string_view text, const List& values, const Terms& otherTerms) {
    constexpr int MOST_PASSES = 100; // a game's own terms may answer with new ones for ever

    std::string result(text);
    // The values go in before any term is worked out, so they can be operands: "[+,&1,1]" with 4
    // gives 5. A value that itself contains "&2" has that mark filled by the next round.
    for (std::size_t i = 0; i < values.size(); ++i)
        result = replaced(result, "&" + std::to_string(i + 1), toText(values[i]));
    for (int pass = 0; pass < MOST_PASSES; ++pass) {
        std::string next = workOutTerms(result, otherTerms);
        // A pass that changes nothing ends the work, since another would give the same again as
        // long as the caller's terms answer alike.
        if (next == result) break;
        result = std::move(next);
    }
    return result;
}

std::u32string toCharacters(std::string_view text) {
    constexpr char32_t UNREADABLE = 0xFFFD;
    std::u32string characters;
    for (std::size_t i = 0; i < text.size();) {
        const auto first = static_cast<unsigned char>(text[i++]);
        // The number of bytes that must follow the first one, or -1 for a byte that can't begin a
        // character. As found starts at 0, it never equals -1, and such a byte becomes UNREADABLE.
        const int following = first < 0x80   ? 0
                              : first < 0xC2 ? -1
                              : first < 0xE0 ? 1
                              : first < 0xF0 ? 2
                              : first < 0xF5 ? 3
                                             : -1;
        // The mask keeps the payload of the first byte: 5, 4 or 3 bits for 1, 2 or 3 following
        // bytes. The euro sign, E2 82 AC, starts with 2, grows to 82 and ends as 20AC (all
        // hexadecimal).
        char32_t character = following <= 0 ? first : first & (0x3F >> following);
        int found = 0;
        // Stops before a byte that doesn't continue the character, so a sequence cut short costs
        // one UNREADABLE and the next character is still read.
        for (; found < following && i < text.size() && (text[i] & 0xC0) == 0x80; ++found)
            character = character << 6 | (text[i++] & 0x3F);
        characters += found == following ? character : UNREADABLE;
    }
    return characters;
}

// The reverse of toCharacters() for well-formed text. Broken bytes don't come back: they return as
// the encoded replacement character.
std::string fromCharacters(std::u32string_view characters) {
    std::string text;
    const auto add = [&](char32_t bits) { text += static_cast<char>(bits); };
    for (const char32_t c : characters) {
        if (c < 0x80) {
            add(c);
        } else if (c < 0x800) {
            add(0xC0 | c >> 6);
            add(0x80 | (c & 0x3F));
        } else if (c < 0x10000) {
            add(0xE0 | c >> 12);
            add(0x80 | (c >> 6 & 0x3F));
            add(0x80 | (c & 0x3F));
        } else {
            add(0xF0 | c >> 18);
            add(0x80 | (c >> 12 & 0x3F));
            add(0x80 | (c >> 6 & 0x3F));
            add(0x80 | (c & 0x3F));
        }
    }
    return text;
}

std::size_t length(std::string_view text) {
    return toCharacters(text).size();
}

// Cuts between characters, never inside the bytes of one. A count beyond the end gives the whole
// text.
std::string firstCharacters(std::string_view text, std::size_t count) {
    return fromCharacters(toCharacters(text).substr(0, count));
}

std::string upperCase(std::string_view text) {
    // Collected in a new string because the text may grow: "ß" becomes two letters.
    std::u32string result;
    for (const char32_t c : toCharacters(text)) {
        // Capital and small letters lie 32 apart in both ranges. The division sign sits among the
        // small letters but has no capital and is left out; "œ" and "ÿ" have theirs at other
        // distances and are handled below.
        if ((c >= U'a' && c <= U'z') || (c >= U'à' && c <= U'þ' && c != U'÷'))
            result += c - 32;
        else if (c == U'ß')
            result += U"SS";
        else
            result += c == U'œ' ? U'Œ' : c == U'ÿ' ? U'Ÿ' : c;
    }
    return fromCharacters(result);
}

std::string lowerCase(std::string_view text) {
    // Changed in place, since each capital has exactly one small letter here. An "SS" that came
    // from "ß" turns into "ss".
    std::u32string result = toCharacters(text);
    for (char32_t& c : result) {
        if ((c >= U'A' && c <= U'Z') || (c >= U'À' && c <= U'Þ' && c != U'×'))
            c += 32;
        else
            c = c == U'Œ' ? U'œ' : c == U'Ÿ' ? U'ÿ' : c;
    }
    return fromCharacters(result);
}

}
