#pragma once

#include "platform/core/Core.h"

/// What a card shows of an item.
class IItemViewData : public Object {
public:
    virtual std::string templateId() const = 0;
    virtual std::string textureName() const = 0;
    virtual std::string textureNameIconDamage() const = 0; // the gem that it strengthens
    virtual int numElements() const = 0;
    virtual std::string numElementsString() const = 0; // "x3"
    virtual std::string name() const = 0;
    virtual std::string damage() const = 0; // of one piece: "+12"
};
using IItemViewDataPtr = std::shared_ptr<IItemViewData>;
