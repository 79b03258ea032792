/*
 * Works out which cells an effect touches and writes them into the response; the grid itself is
 * not changed here. Two of the functions walk the whole grid and skip the cells in takenBefore,
 * the third starts from a chosen target.
 */
#include "game/battle/effects/BoardEffects.h"

namespace {

template <class Token>
bool isA(const KXGEBaseModifier& token) {
    return dynamic_cast<const Token*>(&token) != nullptr;
}

// Pairs a parameter of the effect with the class of token that it removes. A new kind of removable
// token needs one more line here.
constexpr struct {
    const char* flag;
    bool (*isMeant)(const KXGEBaseModifier& token);
} REMOVABLE_TOKENS[] = {
    {"remove-lifeModifier", isA<KXGELifeModifier>},
    {"remove-attack", isA<KXGEAttackModifier>},
    {"remove-protection", isA<KXGEDefenseModifier>},
    {"remove-counters", isA<KXGECounterModifier>},
};

}

void BoardEffects::destroyRowOrColumn(const Request& request, Cell target, Response& response) {
    const GemGrid& grid = request.engine->grid();
    // The reach is the full length of the grid, so it gets to both edges from any target: with 7
    // columns a row has {7, 0}, and no cell is more than 6 away from an edge.
    const Dictionary<Cell> lines{{"row", {grid.columns(), 0}}, {"column", {0, grid.rows()}}};
    response.generatePA = request.getParamInt("generatePA") != 0;
    const std::string type = request.getParam("type");
    // An unknown type destroys nothing, though generatePA has been set by then.
    if (lines.has(type))
        response.destroy({.pos = target, .destroy = true, .isCenter = true, .reach = lines[type]},
                         *request.engine);
}

void BoardEffects::cleanSpecialGems(const Request& request, Response& response) {
    request.engine->grid().forEach([&](Cell cell) {
        const auto gem = request.engine->gemAt(cell);
        // Tokens of the acting side stay.
        if (!gem || !gem->hasModifier() || gem->modifier()->playerType == request.playerType) return;
        if (contains(request.takenBefore, cell)) return; // the power puts another one there
        for (const auto& [flag, isMeant] : REMOVABLE_TOKENS)
            if (isMeant(*gem->modifier()) && request.getParamBoolean(flag))
                response.gemsAffected.push_back({.pos = cell});
    });
}

void BoardEffects::increaseCounters(const Request& request, Response& response) {
    const int more = request.getParamInt("numRounds");
    request.engine->grid().forEach([&](Cell cell) {
        const auto gem = request.engine->gemAt(cell);
        // The response carries the new total, not the difference: a counter at 3 with numRounds 2
        // gives 5.
        if (gem && gem->hasCounterActive() && !contains(request.takenBefore, cell))
            response.gemsAffected.push_back(
                {.pos = cell, .counterTurns = toInteger(gem->modifier()->value) + more});
    });
}
