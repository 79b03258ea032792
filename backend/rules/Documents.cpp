#include "backend/rules/Documents.h"

#include "backend/rules/Versus.h"

#include <algorithm>

namespace backend {
namespace {

// Another device has saved since, or a later save of the same one was faster. Older clients only count their
// saves.
bool isOutdated(const SaveGame& game, const Json& sent, const Params& params) {
    constexpr auto REVISION = "revision", SAVES = "saves";
    if (params.has(REVISION) && game.wasSavedElsewhere(params.whole(REVISION), sent)) return true;
    const Json stored = game.clientData();
    return sent.contains(SAVES) && stored.contains(SAVES) && whole(sent, SAVES) <= whole(stored, SAVES);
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
    const bool isKept = isOutdated(game, sent, params);
    if (!isKept) game.setClientData(sent);
    game.store();
    return isKept ? withMember(game.document(), "isOutdated", "true") : game.document();
}

void consumeRewards(World&, SaveGame& game, const Params& params) {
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
}

}
