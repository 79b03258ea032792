#pragma once

#include "engine/models/templates/KXGEHeroTemplate.h"

struct HeroTemplate : KXGEHeroTemplate {
    std::string generation; // "vey" or "zor", in whatever case the data has it
};
using HeroTemplatePtr = std::shared_ptr<HeroTemplate>;
