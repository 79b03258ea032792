/*
 * Holds the longer parts of the run-time value: copying, look-ups, visits, comparison and deep
 * copies. Look-ups on the wrong kind of value answer with a shared absent value or an empty text
 * instead of failing, which lets callers chain them. Plain copies share lists and tables; only
 * deepCopy() parts them.
 */
#include "platform/core/Value.h"

#include <algorithm>

namespace core {

namespace {

// text() returns a reference, so it needs an empty text that outlives the call.
const std::string NO_TEXT;

}

const Value Value::ABSENT;

Value::Value(const Value&) = default;
Value::Value(Value&&) noexcept = default;
Value& Value::operator=(const Value& other) {
    // Copies first and replaces afterwards, so a value can be assigned from an item of its own
    // list.
    return *this = Value(other);
}
Value& Value::operator=(Value&& other) noexcept {
    Value taken(std::move(other)); // what is replaced goes last: it may hold the other one
    std::swap(_content, taken._content);
    return *this;
}
Value::~Value() = default;

Value Value::newList(std::initializer_list<Value> items) {
    return std::make_shared<List>(items);
}

Value Value::newTable(std::initializer_list<std::pair<std::string, Value>> entries) {
    return std::make_shared<Table>(entries);
}

const std::string& Value::text() const {
    return isText() ? std::get<std::string>(_content) : NO_TEXT;
}

Value Value::call(const List& arguments) const {
    if (!isFunction()) return {};
    const FunctionPtr function = std::get<FunctionPtr>(_content); // it may replace this value
    // An empty function answers absent; calling it would throw.
    return *function ? (*function)(arguments) : Value();
}

const Value& Value::operator[](std::string_view key) const {
    const auto* found = std::get_if<TablePtr>(&_content);
    return found && *found ? (*found)->get(key) : ABSENT;
}

// The reference leads into the list itself and may dangle once the list grows or shrinks.
const Value& Value::at(std::size_t index) const {
    const auto* found = std::get_if<ListPtr>(&_content);
    return found && *found && index < (*found)->size() ? (**found)[index] : ABSENT;
}

std::size_t Value::size() const {
    if (const auto items = list()) return items->size();
    if (const auto entries = table()) return entries->size();
    return 0;
}

void Value::forEach(const std::function<void(const std::string&, const Value&)>& visit) const {
    // The local pointer keeps the list alive even if a visit replaces this value.
    if (const auto items = list())
        for (std::size_t i = 0; i < items->size(); ++i)
            visit(std::to_string(i), (*items)[i]);
    if (const auto entries = table())
        for (const auto& [key, value] : *entries)
            visit(key, value);
}

// Lists must agree in order, tables in keys and entries whatever their order. Nothing is
// converted: 1 and "1" differ.
bool sameContent(const Value& a, const Value& b) {
    if (a.isList() && b.isList())
        return std::equal(a.list()->begin(), a.list()->end(), b.list()->begin(), b.list()->end(),
                          sameContent);
    if (a.isTable() && b.isTable())
        return a.size() == b.size() &&
               std::all_of(a.table()->begin(), a.table()->end(), [&](const Table::Entry& entry) {
                   // has() tells a missing key from one whose entry is absent; the look-up alone
                   // gives absent for both.
                   return b.table()->has(entry.first) && sameContent(entry.second, b[entry.first]);
               });
    return a == b;
}

Value deepCopy(const Value& value) {
    if (const auto items = value.list()) {
        auto copy = std::make_shared<List>();
        copy->reserve(items->size());
        for (const Value& item : *items)
            copy->push_back(deepCopy(item));
        return copy;
    }
    if (const auto entries = value.table()) {
        auto copy = std::make_shared<Table>();
        for (const auto& [key, entry] : *entries)
            copy->set(key, deepCopy(entry));
        return copy;
    }
    // Functions and objects stay shared with the source.
    return value;
}

}
