#include "backend/rules/Items.h"

#include <algorithm>

namespace backend {

std::string consumeItem(World&, SaveGame& game, const Params& params) {
    game.takeItems(params.text("itemId"), params.whole("amount", 1));
    return game.document();
}

std::string refillItem(World& world, SaveGame& game, const Params& params) {
    const std::string item = params.text("itemId");
    const std::int64_t missing = known(world.catalogue.refillLimits, item) - game.itemCount(item);
    const std::int64_t refilled = std::min(params.whole("amount", 1), missing);
    if (refilled > 0) game.addItems(item, refilled);
    return game.document();
}

std::string consumePacket(World&, SaveGame& game, const Params& params) {
    const std::string id = params.text("packetId");
    Json& packets = game.part("packets");
    const auto packet =
        std::find_if(packets.begin(), packets.end(), [&](const Json& one) { return one["_id"] == id; });
    if (packet != packets.end()) packets.erase(packet); // else an earlier request has opened it
    return NOTHING;
}

}
