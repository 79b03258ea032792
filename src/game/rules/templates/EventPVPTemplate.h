/*
 * Adds to the engine's event data a generation, the kind of unit that plays, characters by
 * default, and a section pack that may be null.
 */
#pragma once

#include "engine/models/templates/KXGEEventPVPTemplate.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/templates/SectionPackTemplate.h"

struct EventPVPTemplate : KXGEEventPVPTemplate {
    std::string generation;                               // in lower case
    int gameType = GlobalConstants::GAME_TYPE_CHARACTERS; // or ships
    SectionPackTemplatePtr sectionPack;
};
using EventPVPTemplatePtr = std::shared_ptr<EventPVPTemplate>;
