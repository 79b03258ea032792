/*
 * Converts Values and texts to numbers and truth values, and back to text. Strict reading takes
 * the whole text and gives NaN if anything is left over; the leading variants take what stands at
 * the start and ignore the rest. For reals both rest on readReal, which moves the view behind what
 * it has read. Integers are cut to whole numbers and clamped to 32 bits.
 */
#include "platform/core/Numbers.h"

#include "platform/core/Text.h"

#include <charconv>
#include <limits>

namespace core {

namespace {

constexpr double NOT_A_NUMBER = std::numeric_limits<double>::quiet_NaN();
constexpr double ENDLESS = std::numeric_limits<double>::infinity();

/// Reads a real number at the start of the text and moves the text behind it.
double readReal(std::string_view& text) {
    // Works on a copy, so the caller's text stays where it was if no number is found.
    std::string_view rest = text;
    const bool negative = rest.starts_with('-');
    // from_chars doesn't take a plus sign. A second sign, as in "+-5", fails the digit test below.
    if (negative || rest.starts_with('+')) rest.remove_prefix(1);

    double number = 0;
    if (rest.starts_with("Infinity")) {
        number = ENDLESS;
        rest.remove_prefix(8);
    } else {
        // from_chars would also take "inf" and "nan".
        if (rest.empty() || (!std::isdigit(static_cast<unsigned char>(rest[0])) && rest[0] != '.'))
            return NOT_A_NUMBER;
        const auto read = std::from_chars(rest.data(), rest.data() + rest.size(), number);
        // A lone "." passes the test above and ends here.
        if (read.ec == std::errc::invalid_argument) return NOT_A_NUMBER;
        // from_chars leaves the number unset in this case; strtod turns 1e999 into infinity and a
        // far too small number into zero or nearly so.
        if (read.ec == std::errc::result_out_of_range)
            number = std::strtod(std::string(rest).c_str(), nullptr);
        rest.remove_prefix(static_cast<std::size_t>(read.ptr - rest.data()));
    }
    text = rest;
    return negative ? -number : number;
}

double readHexadecimal(std::string_view digits) {
    std::uint64_t number = 0;
    const auto read = std::from_chars(digits.data(), digits.data() + digits.size(), number, 16);
    // All of the text must be digits and fit into 64 bits: "10" gives 16, while "1g" and the empty
    // rest of "0x" give NaN.
    return read.ec == std::errc() && read.ptr == digits.data() + digits.size() ? static_cast<double>(number)
                                                                               : NOT_A_NUMBER;
}

}

double readNumber(std::string_view text) {
    text = trimmed(text);
    if (text.empty()) return 0;
    if (text.starts_with("0x") || text.starts_with("0X")) return readHexadecimal(text.substr(2));
    const double number = readReal(text);
    // "12px" leaves "px" behind and so is NaN, but " 12 " was trimmed and is 12.
    return text.empty() ? number : NOT_A_NUMBER;
}

double toNumber(const Value& value) {
    if (value.isNumber()) return value.number();
    if (value.isBoolean()) return value.boolean() ? 1 : 0;
    if (value.isNull()) return 0;
    return value.isText() ? readNumber(value.text()) : NOT_A_NUMBER;
}

std::int32_t toInteger(double number) {
    if (!std::isfinite(number)) return 0;
    // Clamped before the cast, which is undefined for a double out of range: 3e9 becomes
    // 2147483647, and -2.7 becomes -2.
    return static_cast<std::int32_t>(std::clamp(number, double(std::numeric_limits<std::int32_t>::min()),
                                                double(std::numeric_limits<std::int32_t>::max())));
}

std::int32_t toInteger(const Value& value) {
    return toInteger(toNumber(value));
}

std::int32_t leadingInteger(const Value& value) {
    const std::string whole = toText(value);
    std::string_view text = trimmed(whole);
    const bool negative = text.starts_with('-');
    if (negative || text.starts_with('+')) text.remove_prefix(1);
    // Summed as a double, so that twenty digits end in the clamp instead of overflowing. "-12.9kg"
    // gives -12, and a text without leading digits 0.
    double number = 0;
    for (const char letter : text) {
        if (letter < '0' || letter > '9') break;
        number = number * 10 + (letter - '0');
    }
    return toInteger(negative ? -number : number);
}

double leadingReal(const Value& value) {
    const std::string whole = toText(value);
    std::string_view text = trimmed(whole);
    // Unlike leadingInteger, gives NaN when no number stands at the start.
    return readReal(text);
}

bool toEffectFlag(const Value& value) {
    // Anything but "false" counts as true, even 0 and null, whereas isTrue takes the text "false"
    // for true and those two for false.
    return trimmed(toText(value)) != "false";
}

bool isTrue(const Value& value) {
    if (value.isNone()) return false;
    if (value.isBoolean()) return value.boolean();
    if (value.isNumber()) return value.number() != 0 && !std::isnan(value.number());
    return !value.isText() || !value.text().empty();
}

std::string toText(double number) {
    if (std::isnan(number)) return "NaN";
    if (std::isinf(number)) return number > 0 ? "Infinity" : "-Infinity";
    // Covers negative zero, which would otherwise get a sign.
    if (number == 0) return "0";

    char buffer[400];
    const double size = std::abs(number);
    // 1e20 is written out with all its zeros, 1e21 as "1e+21".
    if (size < 1e21 && size >= 1e-6) {
        const auto end = std::to_chars(buffer, buffer + sizeof buffer, number, std::chars_format::fixed).ptr;
        return {buffer, end};
    }
    const auto end = std::to_chars(buffer, buffer + sizeof buffer, number, std::chars_format::scientific).ptr;
    std::string text(buffer, end);
    const std::size_t exponent = text.find('e') + 2; // behind the sign, which is always there
    // to_chars writes at least two exponent digits: "1e-07" becomes "1e-7".
    if (text[exponent] == '0') text.erase(exponent, 1);
    return text;
}

std::string toText(const Value& value) {
    if (value.isText()) return value.text();
    if (value.isNumber()) return toText(value.number());
    if (value.isBoolean()) return value.boolean() ? "true" : "false";
    return value.isNull() ? "null" : "";
}

}
