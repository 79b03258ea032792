/*
 * Fills a new account's save game from the template in the settings. An ordinary game is created
 * first; then a copy of the template gets its units, real times and this week's rankings, and its
 * parts replace those of the created game before the one store at the end. The template itself
 * stays unchanged for the next account.
 */
#include "backend/ShowGame.h"

#include "backend/SaveGame.h"
#include "backend/rules/Versus.h"

namespace backend {
namespace {

// The client counts milliseconds, the other parts of a save game hold dates.
void setTimes(Json& value, Time now, bool isClientData) {
    // Once below "clientData" the flag stays set for all deeper levels.
    if (value.is_structured())
        for (auto& [name, part] : value.items())
            setTimes(part, now, isClientData || name == "clientData");
    if (!value.is_string() || !value.get_ref<const std::string&>().starts_with('@')) return;
    // "@-1.5" at second 1000000 gives 994600, which is stored as 994600000 in client data and as
    // an ISO date elsewhere.
    const Time time = now + static_cast<Time>(std::stod(value.get<std::string>().substr(1)) * 3600);
    value = isClientData ? Json(time * 1000) : Json(isoTime(time));
}

Json fullyGrown(const Unit& unit) {
    const std::int64_t level = unit.tier.maxLevel;
    Json powers = Json::array();
    for (const Power& power : unit.powers)
        powers.push_back({{"templateId", power.id}, {"level", power.levels}});
    Json owned = {{"id", unit.id},
                  {"templateId", unit.id},
                  {"numEvolutions", unit.tier.stages.size()},
                  {"totalXP", unit.tier.experienceFor(level)},
                  {"currentHP", unit.health.at(level)},
                  {"powers", powers}};
    if (unit.isShip)
        owned.update(
            {{"currentShield", unit.shield.at(level)}, {"items", Json::array()}, {"crew", Json::array()}});
    return owned;
}

void ownEverything(const Catalogue& catalogue, Json& shown) {
    constexpr int WINS = 3, ITEMS = 10;
    Json& units = shown["clientData"];
    units["heroes"] = units["ships"] = Json::array();
    for (const auto& [id, unit] : catalogue.units)
        units[unit.isShip ? "ships" : "heroes"].push_back(fullyGrown(unit));
    for (const std::string& item : catalogue.items)
        if (!shown["items"].contains(item) && !catalogue.packets.contains(item)) shown["items"][item] = ITEMS;
    // Paths have the form campaign/act/chapter, and the JSON pointer creates the levels that are
    // not there yet.
    for (const auto& [path, chapter] : catalogue.chapters)
        shown["campaign"][Json::json_pointer("/" + path + "/numCompleted")] = WINS;
}

}

void createShowGame(World& world, std::int64_t account) {
    // With a seed it is always the same: pictures of the settings show it.
    const std::uint64_t chance = std::mt19937_64(world.random)(); // a copy's, so that packs stay as they are
    const std::string id = sha256(std::to_string(chance) + std::to_string(account)).substr(0, 24);
    SaveGame game = SaveGame::create(world, account, id);
    Json shown = world.settings.showGame;
    // The marker counts by being there, whatever its value, and is erased at once so that it isn't
    // stored as a part of the game.
    if (shown.erase("ownsEverything") > 0) ownEverything(world.catalogue, shown);
    setTimes(shown, world.now(), false);
    const EventWeek week = EventWeek::at(world.now());
    // The rankings get other names here, so they are collected in a new object instead of changing
    // the one being walked through.
    Json played = Json::object();
    for (const auto& [ranking, progress] : member(shown, "events").items()) {
        const std::string thisWeeks = week.ranking(ranking);
        recordPoints(world, game, thisWeeks, whole(progress, "rankingPoints"));
        played[thisWeeks] = progress;
    }
    shown["events"] = played;
    for (Json& reward : shown["rewards"])
        if (Json& info = reward["info"]; info.contains("rankingKey"))
            info["rankingKey"] = week.ranking(info["rankingKey"]);
    for (const auto& [name, part] : shown.items())
        if (name == "clientData")
            game.setClientData(part);
        else
            game.part(name.c_str()) = part;
    game.store();
}

}
