/*
 * Turns the single changes that an effect has noted into what the board and the match need: cells
 * to destroy, new labels, gems to enable, sums of energy. A response is filled first, then brought
 * up to date with followGems if the board has changed, and only then read by the other methods,
 * which leave it as it is.
 */
#include "engine/match/KXGEEffectResponse.h"

#include "engine/match/KXGEEngine.h"

// The caller gives the side, as the change itself doesn't store whose token it will be.
KXGEBaseModifierPtr KXGEGemEffectApplied::createToken(int playerType) const {
    KXGEBaseModifierPtr token;
    if (modifierType == KXGEGemModifierType::ATTACK) token = make<KXGEAttackModifier>();
    if (modifierType == KXGEGemModifierType::DEFENSE) token = make<KXGEDefenseModifier>();
    if (modifierType == KXGEGemModifierType::LIFE_MODIFIER) token = make<KXGELifeModifier>();
    if (!token) return nullptr;
    token->playerType = playerType;
    token->value = modifierValue;
    return token;
}

// With a reach of 1 and 1, a target at (3, 3) covers x and y from 2 to 4, nine cells. Only the
// target keeps its gem and details; the others are bare places.
void KXGEEffectResponse::destroy(const KXGEGemEffectApplied& target, const KXGEEngine& board) {
    board.grid().forEach([&](Cell cell) {
        if (cell == target.pos)
            gemsAffected.push_back(target);
        else if (std::abs(cell.x - target.pos.x) <= target.reach.x &&
                 std::abs(cell.y - target.pos.y) <= target.reach.y)
            gemsAffected.push_back({.pos = cell, .destroy = true});
    });
}

void KXGEEffectResponse::followGems(const KXGEEngine& board) {
    // Has to be known before the list is emptied. The cells around a blast's centre are dropped
    // below and worked out again from where the centre lies now.
    const bool hasCenters = std::ranges::any_of(gemsAffected, &KXGEGemEffectApplied::isCenter);
    // The list is moved out first, since destroy appends to gemsAffected during the loop.
    for (KXGEGemEffectApplied& change : std::exchange(gemsAffected, {})) {
        if (change.gem) change.pos = change.gem->pos();
        // A gem that has left the board still has a position, but another gem or none lies there.
        if (change.gem && board.gemAt(change.pos) != change.gem) continue;
        if (change.isCenter)
            destroy(change, board);
        else if (!hasCenters)
            gemsAffected.push_back(std::move(change));
    }
}

Cells KXGEEffectResponse::destroyGems() const {
    Cells cells;
    for (const auto& gem : gemsAffected)
        if (gem.destroy && !contains(cells, gem.pos)) cells.push_back(gem.pos); // blasts may overlap
    return cells;
}

Dictionary<Cells> KXGEEffectResponse::changedGems() const {
    Dictionary<Cells> cellsByLabel;
    for (const auto& gem : gemsAffected)
        if (!gem.newType.empty()) cellsByLabel.edit(gem.newType).push_back(gem.pos);
    return cellsByLabel;
}

std::vector<std::string> KXGEEffectResponse::enableGems() const {
    return mapped(filtered(gemsAffected, &KXGEGemEffectApplied::enable), &KXGEGemEffectApplied::id);
}

Cells KXGEEffectListResponse::affectedCells() const {
    Cells cells;
    for (const auto& response : listEffectResponse)
        std::ranges::copy(mapped(response->gemsAffected, &KXGEGemEffectApplied::pos),
                          std::back_inserter(cells));
    return cells;
}

std::vector<KXEGHeroEffectAppliedPtr> KXGEEffectListResponse::heroesAffectedApplied() const {
    std::vector<KXEGHeroEffectAppliedPtr> affected;
    for (const auto& response : listEffectResponse)
        std::ranges::copy(response->heroesAffected, std::back_inserter(affected));
    return affected;
}

// Changes for the same gem add up over the effects: 5 and -2 give 3.
Dictionary<int> KXGEEffectListResponse::energyVariation(int player) const {
    Dictionary<int> variation;
    for (const auto& response : listEffectResponse)
        for (const auto& change : response->energyAffected)
            if (change.playerType == player) variation.edit(change.gemType) += change.num;
    return variation;
}
