#pragma once

#include "platform/core/Dictionary.h"
#include "platform/core/Object.h"

#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

namespace core {

class Table;
class Value;
using List = std::vector<Value>;
using ListPtr = std::shared_ptr<List>;
using TablePtr = std::shared_ptr<Table>;
using Function = std::function<Value(const List& arguments)>;

/// What is only known at run time: parsed documents, event data, stores, the screens' parameters.
/// Lists, tables, functions and objects are shared by reference. Absent is not null.
class Value {
public:
    Value() = default;
    // Written once, in Value.cpp: what copies and frees a variant is long, and nearly every file does both.
    Value(const Value& other);
    Value(Value&& other) noexcept;
    Value& operator=(const Value& other);
    Value& operator=(Value&& other) noexcept;
    ~Value();
    Value(std::nullptr_t) : _content(nullptr) {}
    Value(bool boolean) : _content(boolean) {}
    template <class Number>
    requires(std::is_arithmetic_v<Number> && !std::is_same_v<Number, bool>) Value(Number number)
        : _content(static_cast<double>(number)) {}
    Value(const char* text) : _content(std::string(text)) {}
    Value(std::string_view text) : _content(std::string(text)) {}
    Value(std::string text) : _content(std::move(text)) {}
    Value(ListPtr list) : _content(std::move(list)) {}
    Value(TablePtr table) : _content(std::move(table)) {}
    Value(Function function) : _content(std::make_shared<Function>(std::move(function))) {}
    template <std::derived_from<Object> T>
    Value(std::shared_ptr<T> object) : _content(ObjectPtr(std::move(object))) {}

    static Value newList(std::initializer_list<Value> items = {});
    static Value newTable(std::initializer_list<std::pair<std::string, Value>> entries = {});

    bool isAbsent() const { return holds<std::monostate>(); }
    bool isNull() const { return holds<std::nullptr_t>(); }
    bool isNone() const { return isAbsent() || isNull(); }
    bool isBoolean() const { return holds<bool>(); }
    bool isNumber() const { return holds<double>(); }
    bool isText() const { return holds<std::string>(); }
    bool isList() const { return holds<ListPtr>(); }
    bool isTable() const { return holds<TablePtr>(); }
    bool isFunction() const { return holds<FunctionPtr>(); }
    bool isObject() const { return holds<ObjectPtr>(); }

    /// The content when it is of that kind, else the fallback. No conversion: Numbers.h has the readers.
    bool boolean(bool fallback = false) const { return isBoolean() ? std::get<bool>(_content) : fallback; }
    double number(double fallback = 0) const { return isNumber() ? std::get<double>(_content) : fallback; }
    const std::string& text() const;
    ListPtr list() const { return isList() ? std::get<ListPtr>(_content) : nullptr; }
    TablePtr table() const { return isTable() ? std::get<TablePtr>(_content) : nullptr; }
    template <class T = Object>
    std::shared_ptr<T> object() const {
        return isObject() ? std::dynamic_pointer_cast<T>(std::get<ObjectPtr>(_content)) : nullptr;
    }
    Value call(const List& arguments = {}) const;

    /// An entry of a table or list; absent when there is none, so that look-ups can be chained.
    const Value& operator[](std::string_view key) const;
    const Value& operator[](const char* key) const { return (*this)[std::string_view(key)]; }
    const Value& at(std::size_t index) const;
    /// The number of entries of a list or table, else 0.
    std::size_t size() const;
    /// Visits lists and tables alike; a list's keys are "0", "1" and so on.
    void forEach(const std::function<void(const std::string& key, const Value& value)>& visit) const;

    /// Lists, tables, functions and objects are equal when they are the same one.
    bool operator==(const Value& other) const = default;

    static const Value ABSENT;

private:
    using FunctionPtr = std::shared_ptr<Function>;
    template <class T>
    bool holds() const {
        return std::holds_alternative<T>(_content);
    }

    std::variant<std::monostate, std::nullptr_t, bool, double, std::string, ListPtr, TablePtr, FunctionPtr,
                 ObjectPtr>
        _content;
};

/// Equal in content, however deep.
bool sameContent(const Value& a, const Value& b);
/// A copy that shares no list and no table with its source.
Value deepCopy(const Value& value);

/// What tables of values, parsed objects among them, are made of.
class Table : public Dictionary<Value> {
public:
    using Dictionary::Dictionary;
};

}
