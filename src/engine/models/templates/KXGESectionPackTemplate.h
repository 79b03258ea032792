#pragma once

#include "engine/models/templates/KXGEPackTemplate.h"

/// A section of the store. Its type says what its packs are for: "packs", "slots", "heal" and so on.
struct KXGESectionPackTemplate : Object {
    std::string id;
    std::string name;
    int order = 0;
    std::string type;
    std::string description;
    std::vector<KXGEPackTemplatePtr> packs;
};
using KXGESectionPackTemplatePtr = std::shared_ptr<KXGESectionPackTemplate>;
