#pragma once

#include "platform/core/Object.h"

#include <string_view>

namespace tween {

/// A number of an object that animations can move: by the tweening library and by the frame clock alike.
/// Two properties of one name are the same one.
struct Property {
    std::string_view name;
    double (*get)(core::Object& target);
    void (*set)(core::Object& target, double value);

    bool operator==(const Property& other) const { return name == other.name; }
};

/// property<Sprite, &Sprite::x, &Sprite::setX>("x")
template <class Class, auto get, auto set>
constexpr Property property(std::string_view name) {
    return {name, [](core::Object& target) -> double { return (static_cast<Class&>(target).*get)(); },
            [](core::Object& target, double value) { (static_cast<Class&>(target).*set)(value); }};
}

}
