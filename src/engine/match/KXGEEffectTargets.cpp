/*
 * Works out the targets of an effect in two steps that read the same parameters. requiredParam
 * says whether the acting side has to choose and how many; find later returns that choice or, when
 * the request holds none, draws from the living heroes or the gems on the board. Both steps share
 * number, and the hero targets also share player, so that the question and the draw agree on
 * amount and side.
 */
#include "engine/match/KXGEEffectTargets.h"

#include "engine/models/KXGETemplatesModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "platform/core/Chance.h"

namespace {

std::vector<KXGEHeroVOPtr> livingHeroes(const KXGEEffectRequest& request, int player) {
    return filtered(request.game->getHeroesByTurn(player), &KXGEHeroVO::isAlive);
}

}

// A missing "value" is NaN, which isn't above 0, so BY_VALUE then means the other side.
int KXGEHeroTargets::player(const KXGEEffectRequest& request) const {
    return request.getTargetPlayer(side == Side::OWN ||
                                   (side == Side::BY_VALUE && request.getParamFloat("value") > 0));
}

// With a number of 3 in the data, besides 1 and least 1, two are to be found; with 1 in the data
// it is still one, not none.
int KXGEHeroTargets::number(const KXGEEffectRequest& request) const {
    return std::max(least, request.getParamInt(numTarget) - besides);
}

KXGEEffectRequiredParamPtr KXGEHeroTargets::requiredParam(const KXGEEffectRequest& request) const {
    // A missing flag counts as true, so targets are drawn unless the data say "false" or
    // isAlwaysChosen is set.
    if (!isAlwaysChosen && request.getParamBoolean(randomTarget)) return nullptr;
    const int wanted = number(request);
    // Who hits everybody has no choice.
    if (wanted <= 0 || wanted >= int(livingHeroes(request, player(request)).size())) return nullptr;
    const auto required = make<KXGEEffectRequiredHeroes>();
    required->typeEffect = request.effectKey;
    required->num = wanted;
    required->player = player(request);
    return required;
}

std::vector<KXGEHeroVOPtr> KXGEHeroTargets::find(const KXGEEffectRequest& request) const {
    const auto selected = request.getSelectedHero(player(request));
    if (!request.requiredParams.heroes.empty()) return request.requiredParams.heroes;
    const int wanted = number(request);
    auto heroes = livingHeroes(request, player(request));
    if (!selectedFirst || wanted <= 0 || !contains(heroes, selected)) return randomPart(heroes, wanted);

    // The selected hero is taken out before the draw so that it can't come up twice, then put in
    // front: with 3 wanted, two come from the others.
    std::erase(heroes, selected);
    auto drawn = randomPart(heroes, wanted - 1);
    drawn.insert(drawn.begin(), selected);
    return drawn;
}

bool KXGEGemTargets::isEveryGem(std::string_view type) {
    return type.empty() || type == "any" || type == "null" || type == "all";
}

// "red, blue," gives "red" and "blue": spaces are trimmed and empty pieces dropped.
std::vector<std::string> KXGEGemTargets::labels(const std::string& types) {
    if (isEveryGem(types)) return getModel<KXGETemplatesModel>()->getGemsId();
    std::vector<std::string> labels;
    for (const std::string& label : split(types, ","))
        if (const std::string gem(trimmed(label)); !gem.empty()) labels.push_back(gem);
    return labels;
}

Cells KXGEGemTargets::cellsOfType(const KXGEEngine& engine, std::string_view type) {
    Cells cells;
    engine.grid().forEach([&](Cell cell) {
        const auto gem = engine.gemAt(cell);
        // The gem's label is looked for within the whole text, so a list with commas needs no
        // splitting here.
        if (gem && (isEveryGem(type) || type.find(gem->type()) != std::string_view::npos))
            cells.push_back(cell);
    });
    return cells;
}

Cells KXGEGemTargets::untakenCells(const KXGEEffectRequest& request, std::string_view type) {
    return filtered(cellsOfType(*request.engine, type),
                    [&](Cell cell) { return !contains(request.takenBefore, cell); });
}

int KXGEGemTargets::number(const KXGEEffectRequest& request) const {
    return std::max(least, request.getParamInt(numTargets));
}

// With 3 wanted and two fitting gems on the board the question is for 2; with no fitting gem there
// is no question.
KXGEEffectRequiredParamPtr KXGEGemTargets::requiredParam(const KXGEEffectRequest& request) const {
    if (request.getParamBoolean(randomTarget)) return nullptr;
    const std::string type = request.getParam(targetType);
    // Nobody can choose more gems than there are.
    const int wanted =
        std::min(std::max(leastChosen, number(request)), int(cellsOfType(*request.engine, type).size()));
    if (wanted <= 0) return nullptr;
    const auto required = make<KXGEEffectRequiredGems>();
    required->typeEffect = request.effectKey;
    required->num = wanted;
    if (!isEveryGem(type)) required->targetType = type;
    return required;
}

Cells KXGEGemTargets::find(const KXGEEffectRequest& request) const {
    // Chosen cells are returned as they are. The filters below, for taken, ignored and
    // token-carrying gems, apply to draws alone.
    if (!request.requiredParams.cells.empty()) return request.requiredParams.cells;
    const std::string type = request.getParam(request.params[drawnType].isNone() ? targetType : drawnType);
    const Cells cells = filtered(untakenCells(request, type), [&](Cell cell) {
        // Never null here, as cellsOfType leaves out cells without a gem.
        const auto gem = request.engine->gemAt(cell);
        return !contains(ignoredGems, gem->type()) && !(withoutToken && gem->hasModifier());
    });
    return randomPart(cells, number(request));
}
