#pragma once

#include "engine/models/templates/KXGEEventTemplate.h"
#include "engine/models/templates/KXGEPoweredHeroTemplate.h"

/// An event against the teams of other players.
struct KXGEEventPVPTemplate : KXGEEventTemplate {
    std::vector<std::string> requiredHerores; // template ids
    std::vector<std::string> excludedHerores;
    std::vector<KXGEPoweredHeroTemplatePtr> poweredHeroes;
};
using KXGEEventPVPTemplatePtr = std::shared_ptr<KXGEEventPVPTemplate>;
