/*
 * Answers a signed request: decodes it, checks its signature, finds the rule for its
 * "controller/action" name in one of four tables, and wraps the outcome as JSON text. answer()
 * does the outer part and perform() picks the rule. Except for the rules that need no session, the
 * account lookup and the rule run inside one database transaction. Rules that change a save game
 * go through change(), which deals with repeated and conflicting requests first. A Refusal thrown
 * on the way becomes an error answer.
 */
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
using AnsweringRule = std::string (*)(World&, SaveGame&, const Params&);
using Change = void (*)(World&, SaveGame&, const Params&);

// These run outside the transaction that perform() opens, and they get the whole call, because no
// account has been looked up for them.
const std::map<std::string, OpenRule> WITHOUT_SESSION = {
    {"users/newAnonymousUser", newAnonymousUser},
    {"users/login", login},
    {"users/register", registerUser},
    {"accounts/register", registerUser},
};

// These get the account but no open save game, so their requests don't need a "savegameId".
const std::map<std::string, AccountRule> WITH_SESSION = {
    {"users/me", me},
    {"users/setDisplayName", setDisplayName},
    {"savegames/createSavegame", createSavegame},
};

// Each answers in its own way.
const std::map<std::string, AnsweringRule> WITH_OWN_ANSWER = {
    {"savegames/get", getSavegame},
    {"savegames/save", saveSavegame},
    {"game/getEventsInfo", getEventsInfo},
    {"game/getEventInfo", getEventInfo},
    {"rankings/rankingWithTarget", rankingWithTarget},
};

// What a player does. The answer is the save game that has come of it.
const std::map<std::string, Change> CHANGES = {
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
    {"purchases/purchase", purchase},
    {"purchases/purchaseInApp", purchaseInApp},
};

// The client library knows them, the game never asks.
const std::set<std::string> UNUSED = {"archievements", "gifts", "issues", "leaderboards"};

// Whatever can't be decoded or parsed gives nothing, so answer() treats it just like a wrong
// signature.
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

// The order of the checks matters. A repeated trade may carry an old revision, so it has to be
// recognised before the revision is compared, or it could be refused as a change from elsewhere.
std::string change(World& world, SaveGame& game, Change rule, const Params& params) {
    constexpr auto REVISION = "revision", DELIVERY = "delivery";
    const std::string trade = params.optionalText("tradeId");
    // Sent again, since the first answer got lost: it gets what has come of the first one.
    if (game.hasMade(trade)) return game.document();
    // A request without a revision skips this check. The refusal carries the current document,
    // which answer() sends along as "savegame".
    if (params.has(REVISION) && game.hasChangedElsewhere(params.whole(REVISION)))
        throw Refusal(code::CHANGED_ELSEWHERE, "another device has changed the save game", game.document());
    // A rule that throws skips the store() below, and with it the note of this trade.
    if (!trade.empty()) game.noteTrade(trade);
    settleEndedEvents(world, game);
    rule(world, game, params);
    if (!trade.empty() && params.has(DELIVERY)) game.expectDelivery(trade, params.object(DELIVERY));
    game.store();
    return game.document();
}

}

std::optional<std::string> Api::answer(const std::string& data, const std::string& hash,
                                       const std::string& socialToken) {
    const std::optional<Call> call = readCall(data, socialToken);
    // The client has to sign the three parts joined without separators: "users", "login" and an
    // empty token give "userslogin".
    if (!call ||
        !same(hash, signature(_world.settings.signingKey, call->controller + call->action + call->token)))
        return std::nullopt;
    try {
        if (const std::optional<Trial> trial = _world.settings.trial(call->controller, call->action)) {
            // Only this thread waits, and the transaction hasn't begun yet. A trial without a code
            // just delays the request, which then goes on as usual.
            std::this_thread::sleep_for(std::chrono::milliseconds(trial->delay));
            if (!trial->code.empty()) throw Refusal(trial->code, "a trial");
        }
        return withMember("{}", "success", perform(*call));
    } catch (const Refusal& refusal) {
        const std::string answer = Json{{"error", {{"code", refusal.code}, {"desc", refusal.what()}}}}.dump();
        return refusal.savegame.empty() ? answer : withMember(answer, "savegame", refusal.savegame);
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
        // Both kinds need an open save game, so both tables are searched before a "savegameId" is
        // asked for.
        const auto answering = WITH_OWN_ANSWER.find(name);
        const auto action = CHANGES.find(name);
        if (answering != WITH_OWN_ANSWER.end() || action != CHANGES.end()) {
            SaveGame game = SaveGame::open(_world, params.text("savegameId"), account);
            game.setClient(params.optionalText("client"));
            if (action != CHANGES.end()) return change(_world, game, action->second, params);
            // Settling may change the save game even when the request only asks for something, so
            // it is stored first. Nothing is stored here afterwards: a rule that changes more has
            // to store it itself.
            settleEndedEvents(_world, game);
            game.store();
            return answering->second(_world, game, params);
        }
        // These controllers are matched whatever the action is, and get an empty success instead
        // of a refusal.
        if (UNUSED.contains(call.controller) || name == "savegames/list") return NOTHING;
        throw Refusal(code::UNKNOWN_ELEMENT, "unknown action");
    });
}

}
