/*
 * Lists the parameters that `--param` accepts, each with an example and an explanation. The same
 * table feeds the help text and the check, so what is accepted and what is explained can't drift
 * apart. The check looks at keys alone; values pass as they are.
 */
#include "development/Parameters.h"

#include "game/catalogue/GlobalConstants.h"

namespace development {

namespace {

// The key is a std::string, so searching by it compares characters.
struct Parameter {
    std::string key;
    const char *example, *help;
};

using namespace GlobalConstants;

// A key that is missing here is refused by checkParameters, even if a screen would read it.
const Parameter PARAMETERS[] = {
    {"unit", "koruma-1", "the hero or ship of the pages of units, and the team of a battle"},
    {"powers", "3", "the level of all powers of the player's units"},
    {"energy", "100", "in a battle: both sides' powers are charged"},
    {"computer", "4", "it plays for the player, at a level from 0 to 4"},
    {"seed", "7", "chance repeats itself"},
    {"language", "ja", "as if the device spoke it"},
    {"event-rewards", "1", "rewards of ended events are offered"},
    {GP_ID_CAMPAIGN_SELECTED, "vey", "a story"},
    {GP_ID_ACT_SELECTED, "vey-1", "an act"},
    {GP_ID_CHAPTER_SELECTED, "vey-1-3", "a mission"},
    {GP_ID_EVENT_SELECTED, "vey-ring-race", "an event, for rankings and rewards"},
    {"versus_id", "vey-ring-race", "an event, for versus"},
    {GP_ID_GAME_MODE, "0", "what a battle counts for: 0 the story, 1 versus, 2 an event"},
    {EXTRA_PARAM_SCENE_RESULT_TYPE, "0", "a scene before the battle; 1 after a lost one, 2 after a won one"},
};

}

std::string parametersHelp() {
    std::string text;
    for (const Parameter& parameter : PARAMETERS) {
        std::string start = "  " + parameter.key + "=" + parameter.example;
        // Pads to column 36: "  unit=koruma-1" has 15 characters and gets 21 spaces. Longer starts
        // keep one space before the help.
        start.resize(std::max<std::size_t>(start.size() + 1, 36), ' ');
        text += start + parameter.help + "\n";
    }
    return text;
}

// Throws at the first key without a row, in the order in which the table is walked; an empty table
// passes.
void checkParameters(const Table& parameters) {
    for (const auto& [key, value] : parameters)
        if (std::ranges::find(PARAMETERS, key, &Parameter::key) == std::end(PARAMETERS))
            throw Error("--param: no screen reads \"" + key + "\"; --help lists what they read");
}

}
