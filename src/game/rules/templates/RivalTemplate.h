#pragma once

#include "engine/models/templates/KXGEItemTemplate.h"
#include "engine/models/templates/KXGERivalTemplate.h"

/// A rival ship also has a crew and weapons.
struct RivalTemplate : KXGERivalTemplate {
    std::vector<std::shared_ptr<RivalTemplate>> heroes;
    std::vector<KXGEItemTemplatePtr> items;
};
using RivalTemplatePtr = std::shared_ptr<RivalTemplate>;
