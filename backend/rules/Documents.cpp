#include "backend/rules/Documents.h"

#include "backend/rules/Versus.h"

#include <algorithm>

namespace backend {
namespace {

// Another device has saved since, or a later save of the same one was faster. Not every client counts them.
bool isOutdated(const Json& clientData, const Json& stored) {
    constexpr auto SAVES = "saves";
    return clientData.contains(SAVES) && stored.contains(SAVES) &&
           whole(clientData, SAVES) <= whole(stored, SAVES);
}

}

std::string findDocument(World& world, std::int64_t account) {
    std::optional<SaveGame> game = SaveGame::ofAccount(world, account);
    if (!game) return {};
    settleEndedEvents(world, *game);
    game->store();
    return game->document();
}

std::string createSavegame(World& world, std::int64_t account, const Params&) {
    const std::string document = findDocument(world, account);
    return document.empty() ? SaveGame::create(world, account).document() : document;
}

std::string getSavegame(World&, SaveGame& game, const Params&) {
    return game.document();
}

std::string saveSavegame(World&, SaveGame& game, const Params& params) {
    const Json& sent = Params(params.object("savegame")).object("clientData");
    if (params.has("openTrades"))
        for (const Json& id : params.list("openTrades"))
            if (id.is_string()) game.closeTrade(id);
    if (isOutdated(sent, game.clientData())) return withMember(game.document(), "isOutdated", "true");
    game.setClientData(sent);
    return game.document();
}

std::string consumeRewards(World&, SaveGame& game, const Params& params) {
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
