#pragma once

#include "platform/core/Object.h"

#include <functional>
#include <string>
#include <typeinfo>

namespace core {

/// The name of an object's own class, as the source has it, without namespaces.
std::string className(const std::type_info& type);
inline std::string className(const Object& object) {
    return className(typeid(object));
}

/// A class as a value: kept in tables, asked for its objects, told apart from others.
class ClassRecord {
public:
    ClassRecord() = default;
    template <std::derived_from<Object> T>
    static ClassRecord of() {
        ClassRecord record;
        record._type = &typeid(T);
        record._isInstance = [](const Object* object) { return dynamic_cast<const T*>(object) != nullptr; };
        if constexpr (std::is_default_constructible_v<T>)
            record._create = []() -> ObjectPtr { return make<T>(); };
        return record;
    }

    explicit operator bool() const { return _type != nullptr; }
    std::string name() const { return _type ? className(*_type) : ""; }
    /// Objects of subclasses count too.
    bool isClassOf(const Object* object) const { return _isInstance && _isInstance(object); }
    bool isClassOf(const ObjectPtr& object) const { return isClassOf(object.get()); }
    /// Null for a class that can't be made without arguments.
    template <class T = Object>
    std::shared_ptr<T> create() const {
        return _create ? std::dynamic_pointer_cast<T>(_create()) : nullptr;
    }
    bool operator==(const ClassRecord& other) const {
        return _type == other._type || (_type && other._type && *_type == *other._type);
    }

private:
    const std::type_info* _type = nullptr;
    bool (*_isInstance)(const Object*) = nullptr;
    ObjectPtr (*_create)() = nullptr;
};

}
