#include "backend/Api.h"

#include "backend/Crypto.h"
#include "backend/rules/Battles.h"
#include "backend/rules/Documents.h"
#include "backend/rules/Items.h"
#include "backend/rules/Purchases.h"
#include "backend/rules/Units.h"
#include "backend/rules/Versus.h"

#include <set>
#include <thread>

namespace backend {
namespace {

using OpenRule = std::string (*)(World&, const Call&);
using AccountRule = std::string (*)(World&, std::int64_t account, const Params&);
using GameRule = std::string (*)(World&, SaveGame&, const Params&);

const std::map<std::string, OpenRule> WITHOUT_SESSION = {
    {"users/newAnonymousUser", newAnonymousUser},
    {"users/login", login},
    {"users/register", registerUser},
    {"accounts/register", registerUser},
};

const std::map<std::string, AccountRule> WITH_SESSION = {
    {"users/me", me},
    {"users/setDisplayName", setDisplayName},
    {"savegames/createSavegame", createSavegame},
};

const std::map<std::string, GameRule> WITH_SAVEGAME = {
    {"savegames/get", getSavegame},
    {"savegames/save", saveSavegame},
    {"savegames/consumeRewards", consumeRewards},
    {"game/resolveGame", resolveGame},
    {"game/consumeItem", consumeItem},
    {"game/refillItem", refillItem},
    {"game/consumePacket", consumePacket},
    {"game/levelUpHero", levelUpHero},
    {"game/upgradeHero", upgradeHero},
    {"game/sellHero", sellHero},
    {"game/sellHeroes", sellHeroes},
    {"game/getPVPEventRival", getPVPEventRival},
    {"game/getEventsInfo", getEventsInfo},
    {"game/getEventInfo", getEventInfo},
    {"purchases/purchase", purchase},
    {"purchases/purchaseInApp", purchaseInApp},
    {"rankings/rankingWithTarget", rankingWithTarget},
};

// The client library knows them, the game never asks.
const std::set<std::string> UNUSED = {"archievements", "gifts", "issues", "leaderboards"};

std::optional<Call> readCall(const std::string& data, const std::string& socialToken) {
    const std::optional<std::string> decoded = fromBase64(data);
    if (!decoded) return std::nullopt;
    try {
        Json request = parse(*decoded);
        return Call{text(request, "controller"), text(request, "action"), text(request, "accessToken"),
                    socialToken, request.contains("params") ? std::move(request["params"]) : Json()};
    } catch (const std::exception&) {
        return std::nullopt;
    }
}

}

std::optional<std::string> Api::answer(const std::string& data, const std::string& hash,
                                       const std::string& socialToken) {
    const std::optional<Call> call = readCall(data, socialToken);
    if (!call ||
        !same(hash, signature(_world.settings.signingKey, call->controller + call->action + call->token)))
        return std::nullopt;
    try {
        if (const std::optional<Trial> trial = _world.settings.trial(call->controller, call->action)) {
            std::this_thread::sleep_for(std::chrono::milliseconds(trial->delay));
            if (!trial->code.empty()) throw Refusal(trial->code, "a trial");
        }
        return withMember("{}", "success", perform(*call));
    } catch (const Refusal& refusal) {
        return Json{{"error", {{"code", refusal.code}, {"desc", refusal.what()}}}}.dump();
    }
}

std::string Api::perform(const Call& call) {
    const std::string name = call.controller + "/" + call.action;
    if (const auto rule = WITHOUT_SESSION.find(name); rule != WITHOUT_SESSION.end())
        return rule->second(_world, call);

    return _world.database.transaction([&]() -> std::string {
        const std::int64_t account = accountOf(_world, call.token);
        const Params params(call.params);
        if (const auto rule = WITH_SESSION.find(name); rule != WITH_SESSION.end())
            return rule->second(_world, account, params);
        if (const auto rule = WITH_SAVEGAME.find(name); rule != WITH_SAVEGAME.end()) {
            SaveGame game = SaveGame::open(_world, params.text("savegameId"), account);
            // Sent again, since the first answer got lost: it gets what has come of the first one.
            const std::string trade = text(call.params, "tradeId");
            if (!trade.empty() && !game.noteTrade(trade)) return game.document();
            settleEndedEvents(_world, game);
            std::string result = rule->second(_world, game, params);
            game.store();
            return result;
        }
        if (UNUSED.contains(call.controller) || name == "savegames/list") return NOTHING;
        throw Refusal(code::UNKNOWN_ELEMENT, "unknown action");
    });
}

}
