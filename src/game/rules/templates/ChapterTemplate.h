#pragma once

#include "engine/models/templates/KXGEChapterTemplate.h"
#include "game/catalogue/GlobalConstants.h"

struct ChapterTemplate : KXGEChapterTemplate {
    static constexpr int TYPE_CREW = GlobalConstants::GAME_TYPE_CHARACTERS;
    static constexpr int TYPE_STARSHIP = GlobalConstants::GAME_TYPE_STARSHIP;
    static constexpr int TYPE_DIPLOMACY = GlobalConstants::GAME_TYPE_DIPLOMACY;

    int type = TYPE_CREW;
    int victoryType = 0;

    // Its node on the act's map: row 0 at the top, columns 0 to 2, and the chapters it is linked to.
    int row = 0;
    int colum = 0;
    std::string connection_up;
    std::string connection_right;
    std::string connection_bottom;
    std::string connection_left;

    // Diplomacy only; not a number elsewhere. Both ends of the score bar are above 0.
    double turns = std::numeric_limits<double>::quiet_NaN();
    double max_positive_score = std::numeric_limits<double>::quiet_NaN();
    double max_negative_score = std::numeric_limits<double>::quiet_NaN();
    double positive_threshold = std::numeric_limits<double>::quiet_NaN();
    double negative_threshold = std::numeric_limits<double>::quiet_NaN();
};
using ChapterTemplatePtr = std::shared_ptr<ChapterTemplate>;
