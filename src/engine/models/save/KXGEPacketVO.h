#pragma once

#include "platform/core/Core.h"

/// An unopened pack.
struct KXGEPacketVO : Object {
    std::string id;
    std::string itemTemplateId;
    std::vector<std::string> heroesTemplateId; // the units inside, drawn by the back end
    int numElems = 0;

    static const Fields<KXGEPacketVO> FIELDS;
};
using KXGEPacketVOPtr = std::shared_ptr<KXGEPacketVO>;
