#include "backend/rules/Items.h"

#include "backend/rules/Units.h"

#include <algorithm>

namespace backend {

void consumeItem(World& world, SaveGame& game, const Params& params) {
    const std::string item = params.text("itemId");
    const auto refill = world.catalogue.refills.find(item);
    const bool wasFull =
        refill != world.catalogue.refills.end() && game.itemCount(item) >= refill->second.limit;
    game.takeItems(item, params.whole("amount", 1));
    if (wasFull) game.part("grownUntil")[item] = world.now() * 1000; // they begin to grow
}

void refillItem(World& world, SaveGame& game, const Params& params) {
    const std::string item = params.text("itemId");
    const Refill& refill = known(world.catalogue.refills, item);
    const std::int64_t missing = refill.limit - game.itemCount(item);
    const std::int64_t amount = params.whole("amount", 1);
    if (missing <= 0) return;
    if (!params.has("since")) return game.addItems(item, std::min(amount, missing));

    // Each grows at a moment of its own. Those up to the latest one have come, whoever asked for them. The
    // player's clock may be wrong: it only tells how long ago that was.
    const std::int64_t now = world.now() * 1000;
    const std::int64_t since = params.moment("since") + (params.has("now") ? now - params.moment("now") : 0);
    Json& grownUntil = game.part("grownUntil");
    const std::int64_t come = (whole(grownUntil, item) - since + refill.time / 2) / refill.time;
    // Who doesn't tell the time has set the clock back, if they seem to have come in the future.
    const std::int64_t earlier =
        come > amount && !params.has("now") ? 0 : std::clamp<std::int64_t>(come, 0, amount);
    if (earlier == amount) return;
    game.addItems(item, std::min(amount - earlier, missing));
    grownUntil[item] = std::min(since + amount * refill.time, now);
}

void consumePacket(World& world, SaveGame& game, const Params& params) {
    const std::string id = params.text("packetId");
    const Json packet = game.take("packets", id); // none if an earlier request has opened it
    if (!packet.is_null()) bringUnits(world, game, params, id, "cards", packet.at("heroes"));
}

}
