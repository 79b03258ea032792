/*
 * Finds an opponent for a versus event and builds the opposing team. Made-up players and a random
 * choice of stored games are shuffled together, and the first one with a usable team is taken.
 * Rosters only say which units, weapons and crew to use: levels, powers and health are worked out
 * from the catalogue around the player's own level.
 */
#include "backend/rules/Rivals.h"

#include "backend/Refusal.h"

#include <algorithm>

namespace backend {
namespace {

constexpr std::size_t LARGEST_TEAM = 3;
constexpr std::int64_t ACCOUNTS_ASKED = 10;

struct Candidate {
    std::string name;
    std::string savegame;
    const Json* madeUp = nullptr; // a player of the settings
};

// The player's highest level on the event's side, or on any side.
std::int64_t playerLevel(const SaveGame& game, const Event& event) {
    // Kept in a variable of its own, because levels may refer into it.
    const Json clientData = game.clientData();
    const Json& levels = member(clientData, event.isForShips ? "shipLevel" : "characterLevel");
    std::int64_t highest = whole(levels, event.generation);
    // No level for the event's generation: the highest of the other generations stands in, and 1
    // if there is none.
    if (highest == 0)
        for (const auto& [generation, level] : levels.items())
            highest = std::max(highest, whole(levels, generation));
    return std::max<std::int64_t>(highest, 1);
}

// Spends the points evenly, as far as the powers have levels.
Json spendPoints(const std::vector<Power>& powers, std::int64_t points) {
    std::vector<std::int64_t> levels(powers.size());
    constexpr std::int64_t HIGHEST = 10;
    // One level for each power in turn, then the next round. Powers with 3 and 1 levels and 3
    // points: the first round gives 1 and 1, the second 2 and 1. Points that find no free level
    // are dropped.
    for (std::int64_t level = 1; level <= HIGHEST; ++level)
        for (std::size_t i = 0; i < powers.size() && points > 0; ++i)
            if (powers[i].levels >= level) levels[i] = level, --points;

    Json stored = Json::array();
    for (std::size_t i = 0; i < powers.size(); ++i)
        stored.push_back({{"templateId", powers[i].id}, {"level", levels[i]}});
    return stored;
}

// Nothing but the ids comes from the other player's client: everything else is made here.
Json makeUnit(const Unit& unit, std::int64_t wantedLevel) {
    const Tier& tier = unit.tier;
    // A wanted level of 12 becomes 10 for a tier that ends there, so the lookups below stay within
    // the tier.
    const std::int64_t level = std::clamp(wantedLevel, tier.initialLevel, tier.maxLevel);
    // Stages count from 1, so the list of stages is read at one less.
    const std::size_t stage = tier.stageOf(level);
    Json made = {{"id", unit.id},
                 {"templateId", unit.id},
                 {"numEvolutions", stage},
                 {"totalXP", tier.experienceFor(level)},
                 {"currentHP", unit.health.at(level)},
                 {"powers", spendPoints(unit.powers, tier.stages.at(stage - 1).powerPoints)}};
    if (unit.isShip) made["currentShield"] = unit.shield.at(level);
    return made;
}

// Made-up players list plain ids.
std::string idOf(const Json& stored) {
    return stored.is_string() ? stored.get<std::string>() : text(stored, "templateId");
}

// Null for an unknown id and for a unit of the other kind, so a ship listed among heroes is left
// out. The pointer leads into the catalogue, not into the roster.
const Unit* findUnit(const World& world, const Json& stored, bool isShip) {
    const auto found = world.catalogue.units.find(idOf(stored));
    return found != world.catalogue.units.end() && found->second.isShip == isShip ? &found->second : nullptr;
}

Json makeShip(const World& world, const Unit& unit, const Json& stored, std::int64_t level) {
    Json ship = makeUnit(unit, level);
    ship["items"] = Json::array();
    // Unknown weapons are skipped without using up a place; those beyond the ship's limit are left
    // out.
    for (const Json& item : member(stored, "items"))
        if (const std::string id = idOf(item);
            world.catalogue.items.contains(id) && ship["items"].size() < unit.mostWeapons)
            ship["items"].push_back({{"templateId", id}, {"numElems", 1}});
    ship["crew"] = Json::array();
    // Inside this condition member is the unit found, not the function that reads the list.
    for (const Json& hero : member(stored, "crew"))
        if (const Unit* member = findUnit(world, hero, false); member && ship["crew"].size() < LARGEST_TEAM)
            ship["crew"].push_back(makeUnit(*member, level));
    return ship;
}

// One level of tolerance, as in the draw for each unit: at level 10 a unit fits if it begins at 11
// or lower and ends at 9 or higher.
bool canReach(const Unit& unit, std::int64_t level) {
    return unit.tier.initialLevel <= level + 1 && unit.tier.maxLevel >= level - 1;
}

// Up to three heroes, or one ship; the most experienced first.
Json makeTeam(World& world, const Json& roster, const Event& event, std::int64_t level, bool anyLevel) {
    // The pointers lead into the roster, which has to outlive this call. Sorting them moves no
    // JSON.
    std::vector<const Json*> stored;
    for (const Json& unit : member(roster, event.isForShips ? "ships" : "heroes"))
        if (const Unit* known = findUnit(world, unit, event.isForShips);
            known && (anyLevel || canReach(*known, level)))
            stored.push_back(&unit);
    // Units with equal experience keep their order in the roster.
    std::stable_sort(stored.begin(), stored.end(), [](const Json* one, const Json* other) {
        return whole(*one, "totalXP") > whole(*other, "totalXP");
    });
    stored.resize(std::min<std::size_t>(stored.size(), event.isForShips ? 1 : LARGEST_TEAM));

    Json team = Json::array();
    for (const Json* unit : stored) {
        // Never null here, since the loop above kept only units that were found.
        const Unit& known = *findUnit(world, *unit, event.isForShips);
        // Drawn for each unit, so at level 10 a team may mix levels 9 to 11, as far as the tiers
        // allow.
        const std::int64_t about = level + world.draw(-1, 1);
        team.push_back(event.isForShips ? makeShip(world, known, *unit, about) : makeUnit(known, about));
    }
    return team;
}

std::vector<Candidate> candidates(World& world, const SaveGame& game) {
    std::vector<Candidate> found;
    for (const Json& player : world.settings.players)
        found.push_back({text(player, "name"), text(player, "id"), &player});
    // The player's own game is left out. Only names and ids are read here; the much larger client
    // data follows in rosterOf, when a candidate's turn comes.
    Rows rows = world.database.query("SELECT name, savegames.id FROM savegames "
                                     "JOIN accounts ON accounts.id = account WHERE number IN "
                                     "(SELECT number FROM savegames WHERE id <> ? ORDER BY random() LIMIT ?)",
                                     game.id(), ACCOUNTS_ASKED);
    while (rows.next())
        found.push_back({rows.text(0), rows.text(1)});
    // Without this the made-up players would always be asked before the real ones.
    std::shuffle(found.begin(), found.end(), world.random);
    return found;
}

// "heroes" and "ships", as in the client data.
Json rosterOf(World& world, const Candidate& candidate) {
    if (candidate.madeUp) return *candidate.madeUp;
    Rows rows = world.database.query("SELECT clientData FROM savegames WHERE id = ?", candidate.savegame);
    // A game that has gone since gives null, which makes an empty team, and the search moves on.
    return rows.next() ? parse(rows.text(0)) : Json();
}

}

Json chooseRival(World& world, const SaveGame& game, const Event& event, const std::string& exceptSavegame) {
    const std::int64_t level = playerLevel(game, event);
    const std::vector<Candidate> players = candidates(world, game);
    // The first round takes only units near the player's level. If nobody has one, the second
    // takes any unit, whose level is then moved to the nearest that its tier allows.
    for (const bool anyLevel : {false, true})
        for (const Candidate& candidate : players) {
            if (candidate.savegame == exceptSavegame) continue;
            // The roster is a temporary that lives until this statement ends, long enough for the
            // pointers in makeTeam; the team holds copies.
            const Json team = makeTeam(world, rosterOf(world, candidate), event, level, anyLevel);
            if (team.empty()) continue;
            return {{"rivalUser", candidate.name}, {"rivalSavegameId", candidate.savegame}, {"rivals", team}};
        }
    // Also reached when the excluded game was the only one with a usable team.
    throw Refusal(code::UNKNOWN_ELEMENT, "there is no rival for this event");
}

}
