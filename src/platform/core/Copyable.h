#pragma once

#include "platform/core/Object.h"

namespace core {

/// An object that is no more than its fields. A copy has the same ones and a life of its own.
class Copyable : public Object {
protected:
    Copyable() = default;
    Copyable(const Copyable&) : Object() {}
};

}
