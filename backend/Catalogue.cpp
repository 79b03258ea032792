/*
 * Turns the JSON data files into the typed tables in which the rules look up units, packets,
 * packs, prices, refills, rewards and events. The constructor runs one reader for each subject,
 * and each reader fills its own members. Where records refer to each other by key, the ones
 * referred to are first gathered in local maps: tiers and powers before units, rankings and names
 * before events. Reward lists of all subjects pass through readElements().
 */
#include "backend/Catalogue.h"

#include "backend/Refusal.h"

namespace backend {
namespace {

// Only "premium" is kept. Any other name, an empty one too, counts as "coins".
std::string currency(const std::string& name) {
    return name == "premium" ? name : "coins";
}

Price price(const Json& record, const char* coin, const char* amount) {
    return {currency(text(record, coin)), whole(record, amount)};
}

// With 100 at first and 10 per level, at(3) gives 100 + 2 * 10 = 120.
Growth growth(const Json& record, const char* initial, const char* perLevel) {
    return {whole(record, initial), whole(record, perLevel)};
}

Tier readTier(const Json& record) {
    Tier tier{.initialLevel = whole(record, "init_level"),
              .maxLevel = whole(record, "max_level"),
              .stages = {},
              .sale = price(record, "sale_coin", "sale_price"),
              .experience = {}};
    for (const Json& stage : member(record, "stretches"))
        tier.stages.push_back({whole(stage, "max_level"), whole(stage, "max_power_level"),
                               price(stage, "coin", "upgrade_cost")});

    // Gathered by level first, so the list may come in any order. If a level is listed twice, its
    // last cost counts.
    std::map<std::int64_t, std::int64_t> costs;
    for (const Json& cost : member(record, "costperlevels"))
        costs[whole(cost, "level")] = whole(cost, "cost");
    // Adds the costs up level by level, and a level without a cost starts the sum anew. With
    // levels 1 to 5 and the costs 10 for level 2, 20 for 3 and 40 for 5, the totals are 10 at
    // level 2, 30 at 3 and, after the gap at 4, only 40 at 5.
    std::int64_t sum = 0;
    for (std::int64_t level = tier.initialLevel; level <= tier.maxLevel; ++level)
        if (const auto cost = costs.find(level); cost != costs.end())
            tier.experience[level] = sum += cost->second;
        else
            sum = 0; // the game counts so too, and has to see the same price
    return tier;
}

}

// Levels above the highest get the total of the highest. The initial level, those below it and
// those without a cost of their own get 0.
std::int64_t Tier::experienceFor(std::int64_t level) const {
    if (level <= initialLevel) return 0;
    const auto found = experience.find(std::min(level, maxLevel));
    return found == experience.end() ? 0 : found->second;
}

// With stages that end at levels 10, 20 and 30, level 10 is in stage 1, level 11 in stage 2, and
// level 35 stays in stage 3. Without any stages the answer is still 1, so it mustn't be used as an
// index unchecked.
std::size_t Tier::stageOf(std::int64_t level) const {
    std::size_t stage = 1;
    while (stage < stages.size() && stages[stage - 1].maxLevel < level)
        ++stage;
    return stage;
}

// Each entry gives one element at most, of the first kind in KINDS for which it has a key, and an
// entry with none is left out. {"coin": "premium", "amount": 5} becomes {"coins", "premium", 5}.
Elements readElements(const Json& list) {
    constexpr std::pair<const char*, const char*> KINDS[] = {
        {"coin", "coins"}, {"hero", "heroes"}, {"item", "items"}, {"packet", "packets"}};
    Elements elements;
    for (const Json& entry : list)
        for (const auto& [name, kind] : KINDS)
            if (const std::string key = text(entry, name); !key.empty()) {
                elements.push_back({kind, key, whole(entry, "amount")});
                break;
            }
    return elements;
}

// A missing English file makes english() throw, so there is no Catalogue with a table left empty
// for that reason.
Catalogue::Catalogue(const DataFiles& files) {
    readUnits(files.english("heroes"));
    readGame(files.english("game"));
    readCampaigns(files.english("campaign"));
    readEvents(files);
    readDailyRewards(files.english("dailyRewards"));
}

// Coins are accepted whatever their key. A kind that isn't named here is looked up among the
// items.
bool Catalogue::has(const Element& element) const {
    if (element.kind == "heroes") return units.contains(element.key);
    if (element.kind == "packets") return packets.contains(element.key);
    return element.kind == "coins" || items.contains(element.key);
}

void Catalogue::readUnits(const Json& heroes) {
    std::map<std::string, Tier> tiers;
    for (const auto& [id, record] : member(heroes, "tiers").items())
        tiers[id] = readTier(record);
    // A power has as many levels as its "levels" list has entries.
    std::map<std::string, std::int64_t> powerLevels;
    for (const Json& record : member(heroes, "powers"))
        powerLevels[text(record, "key")] = static_cast<std::int64_t>(member(record, "levels").size());
    for (const Json& record : member(heroes, "heroes")) {
        const std::string id = text(record, "key");
        std::vector<Power> powers;
        // A power that the list above doesn't have is entered with 0 levels, since operator[]
        // creates it.
        for (const std::string power : member(record, "powers"))
            powers.push_back({power, powerLevels[power]});
        units[id] = {.id = id,
                     .isShip = text(record, "type") == "ship",
                     .tier = known(tiers, text(record, "tier")),
                     .health = growth(record, "init_energy", "level_energy"),
                     .shield = growth(record, "init_shield", "level_shield"),
                     .powers = std::move(powers),
                     .mostWeapons = static_cast<std::size_t>(whole(record, "max_slots_items"))};
    }
}

void Catalogue::readGame(const Json& game) {
    for (const auto& entry : member(game, "items").items())
        items.insert(entry.key());
    for (const Json& record : member(game, "packets")) {
        Packet& packet = packets[text(record, "item")];
        packet.units = whole(record, "num_heroes");
        // Both lists grow together, so odds[i] belongs to keys[i].
        for (const Json& row : member(record, "probabilities")) {
            packet.keys.push_back(text(row, "key"));
            packet.odds.push_back(real(row, "probability"));
        }
    }
    for (const auto& [id, record] : member(game, "packs").items()) {
        Pack& pack = packs[id];
        pack.price = price(record, "coin", "cost");
        for (const Json& part : member(record, "items"))
            pack.parts.push_back(
                {flag(part, "is_packet") ? "packets" : "items", text(part, "item"), whole(part, "amount")});
    }
    for (const auto& [platform, list] : member(game, "inapps").items())
        for (const auto& [id, record] : list.items())
            products[platform][id] = price(record, "coin", "amount");
    // Has to come after the loop, since it copies what was read for android. It also replaces a
    // "desktop" list, should the file have one.
    products["desktop"] = products["android"];

    constexpr std::int64_t MINUTE = 60'000; // milliseconds
    const Json& configuration = member(game, "configuration");
    for (const auto& [id, count] : member(member(configuration, "savegame"), "items").items())
        initialItems[id] = count;
    // Minutes become milliseconds, so 5 turns into 300,000. The lower bound of 1 keeps the time
    // from being zero or negative.
    for (const Json& row : member(configuration, "refill_items"))
        refills[text(row, "item")] = {std::max<std::int64_t>(whole(row, "refill_time") * MINUTE, 1),
                                      whole(row, "refill_amount")};
    rivalPrice = whole(member(configuration, "update_rival"), "cost");
}

void Catalogue::readCampaigns(const Json& campaigns) {
    for (const auto& [campaign, record] : campaigns.items())
        for (const auto& [act, content] : member(record, "acts").items())
            for (const auto& [id, chapter] : member(content, "chapters").items()) {
                Chapter& read = chapters[campaign + "/" + act + "/" + id];
                // The number of wins is a JSON key and thus text. If it doesn't start with a
                // number, stoll() throws and the Catalogue isn't built.
                for (const auto& [wins, elements] : member(chapter, "rewards").items())
                    read.rewards[std::stoll(wins)] = readElements(elements);
            }
}

void Catalogue::readEvents(const DataFiles& files) {
    std::map<std::string, std::vector<PositionRange>> rankings;
    for (const Json& record : files.english("rankings"))
        for (const Json& range : member(record, "rewards")) {
            // A range whose end is null has no last position. The largest number stands in for it,
            // so that comparing with "last" needs no special case.
            const bool isOpen = member(range, "end_position").is_null();
            rankings[text(record, "key")].push_back(
                {isOpen ? std::numeric_limits<std::int64_t>::max() : whole(range, "end_position"),
                 readElements(member(range, "elems"))});
        }

    // Gathers one object for each event out of all languages, such as {"de": {"name": ...}, "en":
    // {"name": ...}}.
    std::map<std::string, Json> names;
    for (const auto& [language, content] : files.translations("events"))
        for (const Json& record : member(content, "eventspvp"))
            names[text(record, "key")][language]["name"] = text(record, "name");

    // Held in a variable, so that the document lives as long as the loop over a part of it.
    const Json english = files.english("events");
    for (const Json& record : member(english, "eventspvp")) {
        // The dates stay text here, and Event::in() works them out for a given week. An event
        // whose ranking isn't known gets no positions.
        Event event{.id = text(record, "key"),
                    .ranking = text(record, "ranking"),
                    .generation = text(record, "generation"),
                    .isForShips = text(record, "type") == "ship_battle",
                    .begin = text(record, "init_date"),
                    .end = text(record, "end_date"),
                    .names = names[text(record, "key")],
                    .tiers = {},
                    .positions = rankings[text(record, "ranking")]};
        // The points are kept as a number to compare with and as the text in the file. 100 and
        // 100.0 are the same number but give different marks, so rewriting them in the file
        // changes the mark.
        for (const Json& tier : member(record, "rewards"))
            event.tiers.push_back({real(tier, "end_points"), member(tier, "end_points").dump(),
                                   readElements(member(tier, "elems"))});
        events.push_back(std::move(event));
    }
}

void Catalogue::readDailyRewards(const Json& schedules) {
    for (const auto& [type, days] : member(schedules, "scheduled_rewards").items())
        for (const auto& [day, elements] : days.items())
            dailyRewards[type][std::stoll(day)] = readElements(elements);
}

}
