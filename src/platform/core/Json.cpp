/*
 * Reads JSON text into Values and writes Values as JSON. For reading, the library reports each
 * token to a Builder, which keeps a stack of the open containers and puts every value into the
 * innermost one, or into the result when none is open. Writing walks the Value recursively and
 * appends to a single string.
 */
#include "platform/core/Json.h"

#include "platform/core/Error.h"
#include "platform/core/Numbers.h"

#include <nlohmann/json.hpp>

#include <algorithm>

namespace core {

namespace {

// Deeper documents are refused: they come from a broken or hostile sender and would exhaust the stack.
constexpr std::size_t DEEPEST = 500;

/// Builds the values while the library reads, without a second tree.
class Builder : public nlohmann::json_sax<nlohmann::json> {
public:
    explicit Builder(std::string_view text) : _text(text) {}

    bool null() override { return add(nullptr); }
    bool boolean(bool value) override { return add(value); }
    bool number_integer(number_integer_t value) override { return add(value); }
    bool number_unsigned(number_unsigned_t value) override { return add(value); }
    bool number_float(number_float_t value, const string_t&) override { return add(value); }
    bool string(string_t& value) override { return add(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(std::size_t) override { return open(std::make_shared<Table>()); }
    bool start_array(std::size_t) override { return open(std::make_shared<List>()); }
    bool end_object() override { return close(); }
    bool end_array() override { return close(); }
    bool key(string_t& value) override {
        // The key waits in its level until the value that belongs to it arrives in add.
        _open.back().key = std::move(value);
        return true;
    }
    // The library's own message quotes the text, which may hold a token.
    bool parse_error(std::size_t position, const std::string&, const nlohmann::json::exception&) override {
        const auto before = _text.substr(0, position ? position - 1 : 0);
        const auto line = std::count(before.begin(), before.end(), '\n') + 1;
        const auto column = before.size() - (before.rfind('\n') + 1) + 1; // npos + 1 is 0
        throw Error("JSON: mistake in line " + std::to_string(line) + ", column " + std::to_string(column));
    }

    Value result;

private:
    // One of the two pointers is set; add takes the list when there is no table.
    struct Level {
        TablePtr table;
        ListPtr list;
        std::string key;
    };

    bool add(Value value) {
        if (_open.empty())
            result = std::move(value);
        else if (Level& level = _open.back(); level.table)
            level.table->set(level.key, std::move(value));
        else
            level.list->push_back(std::move(value));
        return true;
    }
    template <class Container>
    bool open(const std::shared_ptr<Container>& container) {
        // 500 containers may be open at once; opening one more throws.
        if (_open.size() == DEEPEST) throw Error("JSON: too many levels");
        const Value value = container;
        add(value);
        // The container is already in its parent, still empty, and is filled through the pointer
        // kept here. Closing it therefore only has to drop the level.
        _open.push_back({value.table(), value.list(), {}});
        return true;
    }
    bool close() {
        _open.pop_back();
        return true;
    }

    // Used for telling the place of a mistake; the text must outlive the builder.
    std::string_view _text;
    std::vector<Level> _open;
};

void writeText(std::string_view text, std::string& out) {
    const bool isPlain = std::all_of(text.begin(), text.end(), [](char letter) {
        return letter >= ' ' && letter != '"' && letter != '\\'; // bytes of other scripts are negative
    });
    if (isPlain) {
        out += '"';
        out += text;
        out += '"';
    } else {
        // The library escapes what needs it and replaces invalid UTF-8, where its default would be
        // to throw.
        out += nlohmann::json(text).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
    }
}

void write(const Value& value, std::string& out) {
    if (const auto entries = value.table()) {
        char separator = '{';
        for (const auto& [key, entry] : *entries) {
            // Left out in tables only. In a list such an item is written as null, so that the
            // items behind it keep their positions.
            if (entry.isAbsent() || entry.isFunction()) continue;
            out += separator;
            separator = ',';
            writeText(key, out);
            out += ':';
            write(entry, out);
        }
        // The separator is still the brace if no entry was written, so a table of nothing but
        // absent entries gives "{}".
        out += separator == '{' ? "{}" : "}";
    } else if (const auto items = value.list()) {
        out += '[';
        for (const Value& item : *items) {
            if (&item != &items->front()) out += ',';
            write(item, out);
        }
        out += ']';
    } else if (value.isText()) {
        writeText(value.text(), out);
    } else if (value.isBoolean() || (value.isNumber() && std::isfinite(value.number()))) {
        // The exponent form of toText, such as 1e+21, is valid JSON as well.
        out += toText(value);
    } else {
        out += "null";
    }
}

}

Value parseJson(std::string_view text) {
    Builder builder(text);
    nlohmann::json::sax_parse(text, &builder);
    return std::move(builder.result);
}

std::string writeJson(const Value& value) {
    std::string out;
    write(value, out);
    return out;
}

}
