#include "backend/rules/Documents.h"

#include "backend/rules/Versus.h"

#include <algorithm>

namespace backend {

Json findDocument(World& world, std::int64_t account) {
    std::optional<SaveGame> game = SaveGame::ofAccount(world, account);
    if (!game) return nullptr;
    settleEndedEvents(world, *game);
    game->store();
    return game->document();
}

Json createSavegame(World& world, std::int64_t account, const Params&) {
    Json document = findDocument(world, account);
    return document.is_null() ? SaveGame::create(world, account).document() : document;
}

Json getSavegame(World&, SaveGame& game, const Params&) {
    return game.document();
}

Json saveSavegame(World&, SaveGame& game, const Params& params) {
    game.setClientData(Params(params.object("savegame")).object("clientData"));
    return game.document();
}

Json consumeRewards(World&, SaveGame& game, const Params& params) {
    Json& pending = game.part("rewards");
    for (const Json& id : params.list("rewards")) {
        const auto reward =
            std::find_if(pending.begin(), pending.end(), [&](const Json& one) { return one["_id"] == id; });
        if (reward == pending.end()) continue; // collected by an earlier request
        for (const auto& [kind, elements] : (*reward)["elems"].items())
            for (const Json& element : elements)
                game.add({kind, text(element, "key"), whole(element, "numElems")});
        pending.erase(reward);
    }
    return game.document();
}

}
