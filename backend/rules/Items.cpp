#include "backend/rules/Items.h"

#include <algorithm>

namespace backend {
namespace {

constexpr std::int64_t LATEST = 1'000'000'000'000'000; // milliseconds: the year 33658

}

void consumeItem(World&, SaveGame& game, const Params& params) {
    game.takeItems(params.text("itemId"), params.whole("amount", 1));
}

void refillItem(World& world, SaveGame& game, const Params& params) {
    const std::string item = params.text("itemId");
    const std::int64_t missing = known(world.catalogue.refillLimits, item) - game.itemCount(item);
    const std::int64_t due = std::min(params.whole("amount", 1), missing);
    if (due <= 0) return;
    if (!params.has("since")) return game.addItems(item, due);
    // Those that have grown since one moment are the same, whoever asks for them and how often.
    const std::string growth = item + "@" + std::to_string(params.whole("since", 0, LATEST)) + "#";
    for (std::int64_t number = 1; number <= due; ++number)
        if (game.noteTrade(growth + std::to_string(number))) game.addItems(item, 1);
}

void consumePacket(World&, SaveGame& game, const Params& params) {
    const std::string id = params.text("packetId");
    Json& packets = game.part("packets");
    const auto packet =
        std::find_if(packets.begin(), packets.end(), [&](const Json& one) { return one["_id"] == id; });
    if (packet != packets.end()) packets.erase(packet); // else an earlier request has opened it
}

}
