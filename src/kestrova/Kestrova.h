#pragma once

#include "kestrova/services/Savegame.h"

/// The client of the back end.
class Kestrova : public EventDispatcher {
public:
    static constexpr const char* KEY = "Kestrova";

    virtual SavegamePtr savegame() = 0;
};
