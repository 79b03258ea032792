/*
 * Answers which group a tutorial step belongs to, which steps a group has and which group comes
 * before it. The first two questions search TUTORIAL_GROUPS, the third the ordered list in the
 * header. Unknown keys give an empty result, so the lookups can be chained without a check between
 * them.
 */
#include "game/catalogue/TutorialKeys.h"

#include <algorithm>
#include <vector>

namespace {

using Keys = TutorialKeys;

struct TutorialGroup {
    std::string_view key;
    std::vector<const char*> steps;
};

// Membership has to be listed, as key prefixes don't show it: "tutorial_starship_power_fill"
// belongs to "tutorial_01". The table is filled at start-up, so initialisers of globals in other
// sources must not rely on it.
const std::vector<TutorialGroup> TUTORIAL_GROUPS = {
    {Keys::GROUP_01_FIRST_MISSION,
     {Keys::TUTORIAL_01_01_FIRST_MATCH_3, Keys::TUTORIAL_01_02_FIRST_RIVAL_TURN,
      Keys::TUTORIAL_01_03_FIRST_MATCH_4, Keys::TUTORIAL_01_04_FIRST_JOIN_SPECIAL_4,
      Keys::TUTORIAL_01_05_FIRST_MATCH_5, Keys::TUTORIAL_01_06_FIRST_JOIN_SPECIAL_5,
      Keys::TUTORIAL_STARSHIP_POWER_FILL}},
    {Keys::GROUP_02_FIRST_REWARDS, {Keys::TUTORIAL_02_01_FIRST_REWARDS}},
    {Keys::GROUP_03_STARDOCK, {Keys::TUTORIAL_03_01_STARDOCK}},
    {Keys::GROUP_04_DETAIL_SHIP,
     {Keys::TUTORIAL_04_01_DETAIL_SHIP_FEATURES, Keys::TUTORIAL_04_02_DETAIL_SHIP_STATS}},
    {Keys::GROUP_FIRST_CHARACTER_GAME, {Keys::TUTORIAL_CHARACTER_GAME_INIT}},
    {Keys::GROUP_05_MAIN_MENU, {Keys::TUTORIAL_05_01_MAIN_MENU}},
    {Keys::GROUP_06_STORYLINES, {Keys::TUTORIAL_06_01_STORYLINES}},
    {Keys::GROUP_07_ACT, {Keys::TUTORIAL_07_01_ACT}},
    {Keys::GROUP_08_MISSION, {Keys::TUTORIAL_08_01_MISSION}},
    {Keys::GROUP_REPAIR_STARSHIP, {Keys::TUTORIAL_REPAIR_STARSHIP}},
    {Keys::GROUP_HEAL_CHARACTER, {Keys::TUTORIAL_HEAL_CHARACTER}},
    {Keys::GROUP_10_FIGHT_DIPLOMACY, {Keys::TUTORIAL_10_01_FIGHT_DIPLOMACY}},
    {Keys::GROUP_GAME_03_DIPLOMACY,
     {Keys::TUTORIAL_GAME_DIPLOMACY_03_01, Keys::TUTORIAL_GAME_DIPLOMACY_03_02,
      Keys::TUTORIAL_GAME_DIPLOMACY_03_03, Keys::TUTORIAL_GAME_DIPLOMACY_03_04,
      Keys::TUTORIAL_GAME_DIPLOMACY_03_05}},
};

}

std::string_view TutorialKeys::groupKey(std::string_view key) {
    const auto group = std::ranges::find_if(
        TUTORIAL_GROUPS, [key](const auto& each) { return std::ranges::count(each.steps, key) > 0; });
    return group == TUTORIAL_GROUPS.end() ? std::string_view() : group->key;
}

// The span looks into the table and stays valid while the program runs; callers don't own it.
std::span<const char* const> TutorialKeys::keysOfGruop(std::string_view groupKey) {
    const auto group = std::ranges::find(TUTORIAL_GROUPS, groupKey, &TutorialGroup::key);
    if (group == TUTORIAL_GROUPS.end()) return {};
    return group->steps;
}

std::string_view TutorialKeys::previousGroup(std::string_view groupKey) {
    const auto* const first = std::begin(DIRTY_ARRAY_OF_GROUP_KEYS);
    // Finds the first match. GROUP_04_DETAIL_SHIP is listed twice, so its predecessor is
    // GROUP_03_STARDOCK and not GROUP_FIRST_CHARACTER_GAME.
    const auto* const group = std::ranges::find(DIRTY_ARRAY_OF_GROUP_KEYS, groupKey);
    if (group == first || group == std::end(DIRTY_ARRAY_OF_GROUP_KEYS)) return {};
    return *std::prev(group);
}
