#pragma once

#include "engine/models/vos/KXGEPowerVO.h"

/// A power that is about to be launched.
struct HeroPowerDAO : Object {
    HeroPowerDAO(std::string hero, KXGEPowerVOPtr heroPower, bool ofRival)
        : heroId(std::move(hero)), power(std::move(heroPower)), isRival(ofRival) {}

    std::string heroId;
    KXGEPowerVOPtr power;
    bool isRival;
    int value = 0; // for whoever compares powers
};
using HeroPowerDAOPtr = std::shared_ptr<HeroPowerDAO>;
