#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "game/rules/templates/ChapterTemplate.h"

/// The computer's side of a mission at full health, made anew for each battle. Several may be of one
/// template, so their ids end in a number of their own, from the first one on.
std::vector<KXGEHeroVOPtr> makeRivals(const ChapterTemplate& chapter, int firstNumber = 1);
