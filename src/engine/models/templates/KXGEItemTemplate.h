#pragma once

#include "engine/models/templates/KXGEPacketTemplate.h"

/// Something that players hold in numbers: a slot, a kit, a weapon, a packet.
struct KXGEItemTemplate : Object {
    std::string id;
    std::string name;
    std::string description;
    std::string type;
    Value params; // a table, when the item has parameters
    bool isPacket = false;
    KXGEPacketTemplatePtr packet;
};
using KXGEItemTemplatePtr = std::shared_ptr<KXGEItemTemplate>;
