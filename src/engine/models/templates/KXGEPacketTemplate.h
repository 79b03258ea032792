#pragma once

#include "platform/core/Core.h"

/// How likely a unit is in a packet. The back end draws; the player sees the odds.
struct KXGEProbabilityPackTemplate : Object {
    std::string key; // a hero or ship template id
    double probability = 0;
    double min = 0, max = 0, type = 0;
};
using KXGEProbabilityPackTemplatePtr = std::shared_ptr<KXGEProbabilityPackTemplate>;

/// What opening a packet item yields.
struct KXGEPacketTemplate : Object {
    std::string id;
    std::string item; // the packet item that it describes
    int numHeroes = 0;
    std::vector<KXGEProbabilityPackTemplatePtr> probabilities;
};
using KXGEPacketTemplatePtr = std::shared_ptr<KXGEPacketTemplate>;
