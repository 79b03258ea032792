/*
 * Runs the weekly versus events: hands out rivals, counts victories, ranks the players and rewards
 * them. A player's progress stands in the save game under "events", keyed by the round's ranking,
 * and his points are copied to the standings table, from which rankingOf builds the list with the
 * players of the settings mixed in. getPVPEventRival has to come before resolveVersus, which
 * counts a result only against a rival handed out in that round. Once a round is over,
 * settleEndedEvents pays the position and later drops the progress.
 */
#include "backend/rules/Versus.h"

#include "backend/rules/DailyReward.h"
#include "backend/rules/Rivals.h"

#include <algorithm>
#include <cmath>

namespace backend {
namespace {

constexpr auto RIVAL_ID = "rivalSavegameId";
constexpr auto REPLACED =
    "replacedRivals"; // their points: a victory over one of them may not have arrived yet

// One line of a ranking. isOwn marks the asking player's line, which ownPlace looks for.
struct Row {
    std::string user;
    std::int64_t points = 0;
    bool isOwn = false;
};

// In the round that the request names, else in this week's.
EventRound findEvent(const World& world, const Params& params) {
    const std::string id = params.text("eventKey");
    const auto& events = world.catalogue.events;
    const auto event =
        std::find_if(events.begin(), events.end(), [&](const Event& one) { return one.id == id; });
    if (event == events.end()) throw Refusal(code::UNKNOWN_ELEMENT, "unknown event: " + id);
    const EventWeek week =
        params.has("rankingKey") ? EventWeek::of(params.text("rankingKey")) : EventWeek::at(world.now());
    return event->in(week);
}

EventRound findRunningEvent(const World& world, const Params& params) {
    const EventRound round = findEvent(world, params);
    // The begin belongs to the round and the end doesn't: at the very second of the end the event
    // is over.
    if (world.now() >= round.end) throw Refusal(code::EVENT_HAS_ENDED, "the event is over");
    if (world.now() < round.begin) throw Refusal(code::UNKNOWN_ELEMENT, "the event hasn't begun");
    return round;
}

std::string playerName(World& world, const SaveGame& game) {
    Rows rows = world.database.query(
        "SELECT name FROM accounts JOIN savegames ON accounts.id = account WHERE savegames.id = ?",
        game.id());
    rows.next();
    return rows.text(0);
}

// The other players win battles as long as an event runs, in each week a little better or worse.
std::int64_t pointsOf(const Json& player, const EventRound& round, Time now) {
    constexpr double DAY = 24 * 60 * 60;
    constexpr std::int64_t STEP = 5; // every battle brings a multiple of it
    // The remainder is 0 to 60, so luck lies between 0.70 and 1.30. It hangs on the round and the
    // player alone and stays the same all through the round; otherwise points could fall from one
    // request to the next.
    const double luck = 0.7 + std::hash<std::string>()(round.ranking + text(player, "id")) % 61 / 100.0;
    // Clamping gives no days before the round begins and stops the count at its end, so a finished
    // ranking no longer moves on this side.
    const double days = static_cast<double>(std::clamp(now, round.begin, round.end) - round.begin) / DAY;
    // Cut down to a whole number of steps: 2 days at luck 1.0 and 33 points a day make 66, which
    // becomes 13 steps or 65 points.
    return static_cast<std::int64_t>(days * luck * whole(player, "pointsADay") / STEP) * STEP;
}

// Everybody in the event, the best first. Among equals those who came first stay ahead.
std::vector<Row> rankingOf(World& world, const SaveGame& game, const EventRound& round) {
    std::vector<Row> rows;
    for (const Json& player : world.settings.players)
        rows.push_back({text(player, "name"), pointsOf(player, round, world.now())});
    Rows standings = world.database.query("SELECT name, points, savegames.id FROM standings "
                                          "JOIN savegames ON savegames.id = savegame "
                                          "JOIN accounts ON accounts.id = account "
                                          "WHERE ranking = ? ORDER BY number",
                                          round.ranking);
    bool takesPart = false;
    while (standings.next()) {
        const bool isOwn = standings.text(2) == game.id();
        rows.push_back({standings.text(0), standings.whole(1), isOwn});
        takesPart |= isOwn;
    }
    // A player without a standing is shown with no points. Thus the list holds a row of his own in
    // either case, which ownPlace relies on.
    if (!takesPart) rows.push_back({playerName(world, game), 0, true});
    // The sort must be stable, as the comparison looks at points alone and leaves ties in the
    // order in which the rows were added.
    std::stable_sort(rows.begin(), rows.end(),
                     [](const Row& one, const Row& other) { return one.points > other.points; });
    return rows;
}

// Counts from 0. It needs a list from rankingOf: without an own row it would give the size of the
// list, which is no valid place.
std::size_t ownPlace(const std::vector<Row>& rows) {
    const auto own = std::find_if(rows.begin(), rows.end(), [](const Row& row) { return row.isOwn; });
    return static_cast<std::size_t>(own - rows.begin());
}

// The place counts from 0 and must lie within the list; the rank shown counts from 1.
Json describe(const std::vector<Row>& rows, std::size_t place) {
    const Row& row = rows[place];
    Json described = {{"user", row.user}, {"points", row.points}, {"rank", place + 1}};
    if (row.isOwn) described["isCurrentUser"] = true;
    return described;
}

// Covers the places from first up to, but without, end. An end beyond the list is cut to its size,
// and an empty range gives an empty array.
Json describe(const std::vector<Row>& rows, std::size_t first, std::size_t end) {
    Json described = Json::array();
    for (std::size_t place = first; place < std::min(end, rows.size()); ++place)
        described.push_back(describe(rows, place));
    return described;
}

// Promises the reward of the player's position; a second call does nothing.
void payPosition(World& world, SaveGame& game, const EventRound& round) {
    // Asking and marking are one statement: a row comes back only if the standing was still open.
    // A player without a standing gets nothing either.
    Rows settled = world.database.query(
        "UPDATE standings SET settled = 1 WHERE ranking = ? AND savegame = ? AND settled = 0 RETURNING 1",
        round.ranking, game.id());
    if (!settled.next()) return;
    const std::vector<Row> rows = rankingOf(world, game, round);
    const std::size_t own = ownPlace(rows);
    const auto& positions = round.event.positions;
    // The place counts from 0, so a last of 3 covers places 0 to 2, the ranks 1 to 3. The first
    // range that fits wins, hence they have to stand in rising order.
    const auto range = std::find_if(positions.begin(), positions.end(), [&](const PositionRange& one) {
        return static_cast<std::int64_t>(own) < one.last;
    });
    // Behind the last range there is no reward, yet the standing stays settled.
    if (range == positions.end()) return;
    game.promise("eventended",
                 {{"stageKey", round.event.id},
                  {"rankingKey", round.ranking},
                  {"eventInfo", round.event.names},
                  {"eventRank", describe(rows, own)}},
                 range->elements);
}

}

// Takes the new total, not the gain. An existing row keeps its other columns, among them the order
// number and the settled mark.
void recordPoints(World& world, const SaveGame& game, const std::string& ranking, std::int64_t points) {
    world.database.run("INSERT INTO standings (ranking, savegame, points) VALUES (?, ?, ?) "
                       "ON CONFLICT (ranking, savegame) DO UPDATE SET points = excluded.points",
                       ranking, game.id(), points);
}

void getPVPEventRival(World& world, SaveGame& game, const Params& params) {
    const EventRound round = findRunningEvent(world, params);
    Json& progress = game.part("events")[round.ranking];
    if (progress.is_null()) {
        progress = {{"refreshRival", 0},         {"numRivals", 0},
                    {"rankingPoints", 0},        {"rival", nullptr},
                    {"rewards", Json::object()}, {"chapters", Json::array()}};
        // The player enters the ranking with his first rival, before any battle.
        recordPoints(world, game, round.ranking, 0);
    }
    const std::string replaced = text(progress["rival"], RIVAL_ID);
    // A rival still waiting costs coins to replace. After a victory the place is empty, and the
    // next one is free.
    if (!progress["rival"].is_null()) {
        game.pay({"coins", world.catalogue.rivalPrice});
        progress[REPLACED][replaced] = progress["rival"]["pointsToWin"];
    }

    Json rival = chooseRival(world, game, round.event, replaced);
    // The new rival may be one that was replaced earlier. He counts as the current one now, so his
    // old entry goes and can't be won as well.
    if (progress.contains(REPLACED)) progress[REPLACED].erase(text(rival, RIVAL_ID));
    // Grows with the victories: 10, 15, 20 and so on, and from the eighth victory on it stays at
    // 50.
    rival["pointsToWin"] = std::min<std::int64_t>(10 + 5 * whole(progress, "numRivals"), 50);
    progress["rival"] = std::move(rival);
}

void resolveVersus(World& world, SaveGame& game, const Params& params) {
    const EventRound round = findRunningEvent(world, params);
    const bool isWinner = params.whole("isWinner", 0, 1) == 1 && !params.flag("giveUp");
    Json& events = game.part("events");
    const Json& met = member(events, round.ranking);
    const Json& rival = member(met, "rival");
    // A result may arrive when the next rival is there already, also again. Only one with a trade's id comes
    // once.
    const std::string fought = params.has(RIVAL_ID) ? params.text(RIVAL_ID) : text(rival, RIVAL_ID);
    // Without a rival and without an id in the request both texts would be equal, so the null
    // check is needed.
    const bool isCurrent = !rival.is_null() && fought == text(rival, RIVAL_ID);
    const bool wasReplaced = params.has("tradeId") && member(met, REPLACED).contains(fought);
    if (!isCurrent && !wasReplaced) return;
    // Read before the rival or his entry is removed below.
    const std::int64_t pointsToWin =
        isCurrent ? whole(rival, "pointsToWin") : whole(member(met, REPLACED), fought);

    // The checks above found the rival under this key, so this doesn't create a new entry.
    Json& progress = events[round.ranking];
    // Set for a defeat too: settleEndedEvents then rewards the position even without points.
    progress["hasFought"] = true;
    if (!isWinner) return;

    const std::int64_t points = whole(progress, "rankingPoints") + pointsToWin;
    progress["rankingPoints"] = points;
    progress["numRivals"] = whole(progress, "numRivals") + 1;
    // Beating the current rival makes room for the next. A late victory over a replaced one
    // removes just his entry and leaves the current rival waiting.
    if (isCurrent)
        progress["rival"] = nullptr;
    else
        progress[REPLACED].erase(fought);
    recordPoints(world, game, round.ranking, points);

    // A tier is reached when the points exceed its endPoints: one that ends at 25 isn't paid at 25
    // but at 45. The mark in "rewards" keeps later victories from promising it again, and one
    // victory can pass several tiers.
    for (const PointsTier& tier : round.event.tiers) {
        if (static_cast<double>(points) <= tier.endPoints || progress["rewards"].contains(tier.mark))
            continue;
        progress["rewards"][tier.mark] = true;
        game.promise("eventspvp", {{"stageKey", round.event.id}, {"rankingKey", round.ranking}},
                     tier.elements);
    }
    promiseDailyReward(world, game, params);
}

std::string getEventsInfo(World& world, SaveGame& game, const Params&) {
    Json info = Json::object();
    for (const Event& event : world.catalogue.events) {
        const std::vector<Row> rows = rankingOf(world, game, event.in(EventWeek::at(world.now())));
        // The total includes the players of the settings and the asking player, even if he hasn't
        // taken part.
        info[event.id] = {{"totalUsers", rows.size()}, {"userRank", ownPlace(rows) + 1}};
    }
    return info.dump();
}

std::string getEventInfo(World& world, SaveGame& game, const Params& params) {
    return Json{{"userRank", ownPlace(rankingOf(world, game, findEvent(world, params))) + 1}}.dump();
}

std::string rankingWithTarget(World& world, SaveGame& game, const Params& params) {
    constexpr std::int64_t MOST_ROWS = 1000;
    const std::vector<Row> rows = rankingOf(world, game, findEvent(world, params));
    const std::size_t own = ownPlace(rows);
    const auto around = static_cast<std::size_t>(params.whole("numElemsRanking", 0, MOST_ROWS));
    const auto above = static_cast<std::size_t>(params.whole("numElemsTarget", 0, MOST_ROWS));
    // The window holds the player about its middle and is pushed back at both ends of the list.
    // With 20 of 200 rows, place 50 gives 41 to 60, place 3 gives 0 to 19 and place 199 gives 180
    // to 199.
    const std::size_t last = std::min(std::max(own + around / 2 + 1, around), rows.size());
    // The smaller of the two is taken off, since an unsigned difference would wrap below 0.
    const std::size_t first = last - std::min(around, last);

    Json result = {
        {"actualRanking", {{"userRanking", describe(rows, own)}, {"ranking", describe(rows, first, last)}}},
        {"rankingTarget", describe(rows, own - std::min(above, own), own)}};
    if (params.has("numElemsTop"))
        result["topRanking"] =
            describe(rows, 0, static_cast<std::size_t>(params.whole("numElemsTop", 0, MOST_ROWS)));
    return result.dump();
}

void settleEndedEvents(World& world, SaveGame& game) {
    const EventWeek thisWeek = EventWeek::at(world.now());
    // A copy, because entries are erased from the game's own events while this one is walked
    // through.
    const Json played = game.part("events");
    for (const Event& event : world.catalogue.events)
        for (const auto& [ranking, progress] : played.items()) {
            const EventRound round = event.in(EventWeek::of(ranking));
            // A key doesn't tell its event directly: the event is the one whose round in that week
            // has the same ranking. Other events pass over it, as do rounds still running.
            if (round.ranking != ranking || world.now() < round.end) continue;
            // Having asked for a rival isn't enough: it takes a battle or points.
            if (progress.contains("hasFought") || whole(progress, "rankingPoints") > 0)
                payPosition(world, game, round);
            // A round that ended this week keeps its entry until the week is over. Until then
            // payPosition is called again and finds the standing settled.
            if (EventWeek::of(ranking) < thisWeek) game.part("events").erase(ranking);
        }
}

}
