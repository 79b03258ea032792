#pragma once

#include "engine/models/templates/KXGESectionPackTemplate.h"

struct SectionPackTemplate : KXGESectionPackTemplate {
    std::string generation; // in lower case; none: for every player
};
using SectionPackTemplatePtr = std::shared_ptr<SectionPackTemplate>;
