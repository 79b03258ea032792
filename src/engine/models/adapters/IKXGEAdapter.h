#pragma once

#include "platform/core/Core.h"

/// Reads one whole data file into the object that holds its content.
template <class Entity>
class IKXGEAdapter {
public:
    virtual ~IKXGEAdapter() = default;
    virtual void initModel(Entity& entity, const Value& data) const = 0;
};
