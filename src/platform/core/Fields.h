#pragma once

#include "platform/core/Numbers.h"

#include <concepts>

namespace core {

/// How a field of each type takes a value and gives it back. The general one is for Value itself.
template <class T>
struct FieldType {
    static const T& read(const Value& value) { return value; }
    static bool fits(const Value& value) { return !value.isAbsent(); }
    static const Value& write(const T& field) { return field; }
};

template <std::integral T>
struct FieldType<T> {
    static T read(const Value& value) { return toInteger(value); }
    static bool fits(const Value& value) {
        return value.isNumber() && value.number() == toInteger(value.number());
    }
    static Value write(T field) { return field; }
};

template <>
struct FieldType<double> {
    static double read(const Value& value) { return toNumber(value); }
    static bool fits(const Value& value) { return value.isNumber(); }
    static Value write(double field) { return field; }
};

template <>
struct FieldType<bool> {
    static bool read(const Value& value) { return isTrue(value); }
    static bool fits(const Value& value) { return value.isBoolean(); }
    static Value write(bool field) { return field; }
};

/// Texts have no null of their own: null is read as the empty text, and written for it.
template <>
struct FieldType<std::string> {
    static std::string read(const Value& value) { return value.isNone() ? std::string() : toText(value); }
    static bool fits(const Value& value) { return value.isText(); }
    static Value write(const std::string& field) { return field.empty() ? Value(nullptr) : Value(field); }
};

template <std::derived_from<Object> T>
struct FieldType<std::shared_ptr<T>> {
    static std::shared_ptr<T> read(const Value& value) { return value.object<T>(); }
    static bool fits(const Value& value) { return value.object<T>() != nullptr; }
    static Value write(const std::shared_ptr<T>& field) { return field ? Value(field) : Value(nullptr); }
};

template <class T>
struct FieldType<std::vector<T>> {
    static std::vector<T> read(const Value& value) {
        std::vector<T> field;
        value.forEach(
            [&](const std::string&, const Value& item) { field.push_back(FieldType<T>::read(item)); });
        return field;
    }
    static bool fits(const Value& value) { return value.isList(); }
    static Value write(const std::vector<T>& field) {
        auto list = std::make_shared<List>();
        for (const T& item : field)
            list->push_back(FieldType<T>::write(item));
        return list;
    }
};

template <class T>
struct FieldType<Dictionary<T>> {
    static Dictionary<T> read(const Value& value) {
        Dictionary<T> field;
        value.forEach(
            [&](const std::string& key, const Value& entry) { field.set(key, FieldType<T>::read(entry)); });
        return field;
    }
    static bool fits(const Value& value) { return value.isTable(); }
    static Value write(const Dictionary<T>& field) {
        auto table = std::make_shared<Table>();
        for (const auto& [key, entry] : field)
            table->set(key, FieldType<T>::write(entry));
        return table;
    }
};

/// A value as a T and back, also for lists and tables of units in the screens' parameters.
template <class T>
T fromValue(const Value& value) {
    return FieldType<T>::read(value);
}
template <class T>
Value toValue(const T& field) {
    return FieldType<T>::write(field);
}

/// The fields of a class by name, for data files, stored records and parameter tables:
///
///     const Fields<Pack> FIELDS{
///         {"cost", &Pack::cost},
///         {"order", &Pack::order, leadingInteger},       // reads values in its own way
///         {"level", &Pack::level, &Pack::setLevel},      // a property: its setter applies its rules
///     };
template <class T>
class Fields {
public:
    struct Field {
        template <class Class, class Type>
        requires(!std::is_function_v<Type>) Field(const char* fieldName, Type Class::*member)
            : Field(fieldName, member, FieldType<Type>::read) {}
        template <class Class, class Type, class Reader>
        requires(!std::is_function_v<Type>) Field(const char* fieldName, Type Class::*member, Reader reader)
            : name(fieldName), fits(FieldType<Type>::fits),
              set([member, reader](T& object, const Value& value) { object.*member = reader(value); }),
              get([member](const T& object) -> Value { return FieldType<Type>::write(object.*member); }) {}
        template <class Class, class Type, class Argument>
        Field(const char* fieldName, Type (Class::*getter)() const, void (Class::*setter)(Argument))
            : Field(fieldName, setter) {
            get = [getter](const T& object) -> Value { return toValue((object.*getter)()); };
        }
        /// A method may be called by name too. There is nothing to read from it.
        template <class Class, class Argument>
        Field(const char* fieldName, void (Class::*method)(Argument))
            : name(fieldName), fits(FieldType<std::decay_t<Argument>>::fits),
              set([method](T& object, const Value& value) {
                  (object.*method)(fromValue<std::decay_t<Argument>>(value));
              }),
              get([](const T&) { return Value(); }) {}
        /// A base class's field.
        template <class Other>
        requires requires(const Other& other) { other.fits; }
        explicit Field(const Other& other)
            : name(other.name), fits(other.fits), set(other.set), get(other.get) {}

        std::string name;
        std::function<bool(const Value&)> fits;
        std::function<void(T&, const Value&)> set;
        std::function<Value(const T&)> get;
    };

    Fields(std::initializer_list<Field> fields) : _fields(fields) {}
    /// Those of a base class come first. Tables are global objects, and the base's may be made after this
    /// one: it is read at the first use.
    template <class Base>
    Fields(const Fields<Base>& base, std::initializer_list<Field> fields)
        : _fields(fields), _inherit([&base](std::vector<Field>& all) {
              std::vector<Field> inherited;
              for (const auto& field : base.all())
                  inherited.push_back(Field(field));
              all.insert(all.begin(), inherited.begin(), inherited.end());
          }) {}

    /// Sets the fields that the source names, in the order of this table. Other names are skipped.
    void assign(T& object, const Value& source) const {
        for (const Field& field : all())
            if (const Value& value = source[field.name]; !value.isAbsent()) field.set(object, value);
    }
    /// As assign, but a value that hasn't the field's own type leaves the field alone.
    void fill(T& object, const Value& source) const {
        for (const Field& field : all())
            if (const Value& value = source[field.name]; field.fits(value)) field.set(object, value);
    }
    void write(const T& object, Table& target) const {
        for (const Field& field : all())
            target.set(field.name, field.get(object));
    }

    const std::vector<Field>& all() const {
        if (_inherit) std::exchange(_inherit, nullptr)(_fields);
        return _fields;
    }

private:
    mutable std::vector<Field> _fields;
    mutable std::function<void(std::vector<Field>&)> _inherit;
};

}
