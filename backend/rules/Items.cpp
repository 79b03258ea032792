#include "backend/rules/Items.h"

#include "backend/rules/Units.h"

#include <algorithm>

namespace backend {

void consumeItem(World&, SaveGame& game, const Params& params) {
    game.takeItems(params.text("itemId"), params.whole("amount", 1));
}

void refillItem(World& world, SaveGame& game, const Params& params) {
    const std::string item = params.text("itemId");
    const Refill& refill = known(world.catalogue.refills, item);
    const std::int64_t missing = refill.limit - game.itemCount(item);
    const std::int64_t amount = params.whole("amount", 1);
    if (missing <= 0) return;
    if (!params.has("since")) return game.addItems(item, std::min(amount, missing));

    // Each grows at a moment of its own. Those up to the latest one have come, whoever asked for them.
    const std::int64_t since = params.moment("since");
    Json& grownUntil = game.part("grownUntil");
    const std::int64_t earlier =
        std::clamp<std::int64_t>((whole(grownUntil, item) - since) / refill.time, 0, amount);
    if (earlier == amount) return;
    game.addItems(item, std::min(amount - earlier, missing));
    // A device whose clock is ahead must not stop the others'.
    grownUntil[item] = std::min(since + amount * refill.time, world.now() * 1000);
}

void consumePacket(World& world, SaveGame& game, const Params& params) {
    const std::string id = params.text("packetId");
    const Json packet = game.take("packets", id); // none if an earlier request has opened it
    if (!packet.is_null()) bringUnits(world, game, params, id, "cards", packet.at("heroes"));
}

}
