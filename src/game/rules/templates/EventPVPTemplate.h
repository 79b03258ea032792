#pragma once

#include "engine/models/templates/KXGEEventPVPTemplate.h"
#include "game/rules/templates/SectionPackTemplate.h"

struct EventPVPTemplate : KXGEEventPVPTemplate {
    std::string generation; // in lower case
    int gameType = 0;       // 0 heroes, 1 starships
    SectionPackTemplatePtr sectionPack;
};
using EventPVPTemplatePtr = std::shared_ptr<EventPVPTemplate>;
