/*
 * Hands out the save game, takes the client's part of it back and pays out waiting rewards.
 * Looking up an account's document first settles ended events and stores the result. A save
 * replaces the client data only, and only when it isn't outdated.
 */
#include "backend/rules/Documents.h"

#include "backend/rules/Units.h"
#include "backend/rules/Versus.h"

namespace backend {
namespace {

// Another device has saved since, or a later save of the same one was faster. Older clients only count their
// saves.
bool isOutdated(const SaveGame& game, const Json& sent, const Params& params) {
    constexpr auto REVISION = "revision", SAVES = "saves";
    if (params.has(REVISION) && game.wasSavedElsewhere(params.whole(REVISION))) return true;
    const Json stored = game.clientData();
    // This also decides when the revision raised no objection. With 12 saves stored, 11 and 12 are
    // outdated and 13 is accepted; without a count on both sides the save is accepted.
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

// Asking again returns the existing game, so a repeated request doesn't begin a second one.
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
    // Has to be found out before the new client data replaces what it is compared with. Trades are
    // closed above even if the data is then turned down.
    const bool isKept = isOutdated(game, sent, params);
    if (!isKept) game.setClientData(sent);
    game.store();
    return isKept ? withMember(game.document(), "isOutdated", "true") : game.document();
}

void consumeRewards(World& world, SaveGame& game, const Params& params) {
    for (const Json& id : params.list("rewards")) {
        // Taking removes the reward, so its elements are added only once.
        const Json reward = game.take("rewards", id);
        if (reward.is_null()) continue; // collected by an earlier request
        Json units = Json::array();
        for (const auto& [kind, elements] : reward["elems"].items())
            for (const Json& element : elements) {
                const Element won{kind, text(element, "key"), whole(element, "numElems")};
                game.add(won);
                if (kind == "heroes")
                    units.insert(units.end(), static_cast<std::size_t>(won.amount), won.key);
            }
        // A hero won twice is in the list twice, and all heroes of one reward are brought in a
        // single call under its id.
        if (!units.empty()) bringUnits(world, game, params, id, "units", std::move(units));
    }
}

}
