#pragma once

#include "platform/core/Core.h"

struct KXGEGemTemplate : Object {
    std::string id; // the gem's label on the board
    std::string name;
};
using KXGEGemTemplatePtr = std::shared_ptr<KXGEGemTemplate>;
