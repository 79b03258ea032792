#pragma once

#include "platform/core/Core.h"

/// A unit of the computer's side. The unit itself is made when a screen needs it.
struct KXGERivalTemplate : Object {
    std::string heroTemplateId;
    Value extraParams;
    int pxs = 0; // its total experience
    Dictionary<int> powersTemplatesIdAndLevel;
};
using KXGERivalTemplatePtr = std::shared_ptr<KXGERivalTemplate>;
