#pragma once

#include "engine/models/save/KXGECurrentMatch.h"

class CurrentMatch : public KXGECurrentMatch {
public:
    /// Takes the mission and the units that are selected now.
    void start();
};
