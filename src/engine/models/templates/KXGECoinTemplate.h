/*
 * A plain record of a currency: its id and name.
 */
#pragma once

#include "platform/core/Core.h"

struct KXGECoinTemplate : Object {
    std::string id;
    std::string name;
};
using KXGECoinTemplatePtr = std::shared_ptr<KXGECoinTemplate>;
