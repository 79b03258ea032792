/*
 * Adds special gems, line gems and counters to the base engine's matching. A swap ends in
 * interchangeFinished, which sends a special gem its own way; the matches it finds gather in
 * _detectedMatches. onGemsMatched then derives the rows and columns that fire, reports the whole
 * play and destroys it, and matches of four or more may leave a stronger gem behind. The steps
 * communicate through _detectedMatches, _rowsToDestroy and _columnsToDestroy, so their order
 * matters, and _grid holds labels that have to be kept in step with the gems.
 */
#include "engine/match/KXGEEngine.h"

#include "kxengine/KXEventTypes.h"
#include "kxengine/KXPlay.h"
#include "platform/core/Chance.h"

#include <ranges>

namespace {

constexpr Cell NEIGHBOURS[] = {{0, -1}, {0, 1}, {-1, 0}, {1, 0}};
constexpr double LINE_DESTRUCTION_TIME = 0.5;

/// What a match of that many gems leaves behind.
int metaTypeAfter(const KXMatch& match) {
    // Four gems at (2, 1) to (2, 4) share their x and leave a vertical line gem, four in a row a
    // horizontal one, and five or more a special gem. Matches made by a special gem leave nothing,
    // whatever their size.
    if (match.type == KXGlobalConstants::GEMS_SPECIAL_LABEL) return KXGEGem::META_TYPE_GEM;
    if (match.metaType != KXMatch::TYPE_NORMAL || match.numGemsMatched() < 4) return KXGEGem::META_TYPE_GEM;
    if (match.numGemsMatched() > 4) return KXGEGem::META_TYPE_SPECIAL;
    const bool isVertical = match.positions()[0].x == match.positions()[1].x;
    return isVertical ? KXGEGem::META_TYPE_SPECIAL_VER : KXGEGem::META_TYPE_SPECIAL_HOR;
}

}

KXGEGemPtr KXGEEngine::getGemById(const std::string& id) const {
    for (const KXGemPtr& gem : _gems)
        if (auto found = std::static_pointer_cast<KXGEGem>(gem); found->id() == id) return found;
    return nullptr;
}

KXGemPtr KXGEEngine::createGem(Cell cell, const std::string& label) {
    // The casts to KXGEGem throughout this class count on gems being created here.
    return make<KXGEGem>(cell, label, _assetManager);
}

bool KXGEEngine::lookForMatchesForPositionInGrid(Cell cell, const GemGrid& grid, const KXScan& scan) {
    // Both searches run even when the first succeeds, so that a recording scan gets the special
    // matches too.
    const bool matches = KXEngine::lookForMatchesForPositionInGrid(cell, grid, scan);
    const bool isSpecial = !scan.ignoreSpecialGems && lookForSpecialMatches(cell, scan);
    return matches || isSpecial;
}

bool KXGEEngine::lookForSpecialMatches(Cell cell, const KXScan& scan) {
    // The board itself tells, not the grid on which a swap is tried.
    const auto isSpecial = [&](Cell place) {
        return _grid.at(place) == KXGlobalConstants::GEMS_SPECIAL_LABEL;
    };
    if (!isSpecial(cell)) return false;
    bool found = false;
    for (const Cell step : NEIGHBOURS) {
        const Cell neighbour = cell + step;
        // Two special gems side by side are no match, nor is a special gem next to an empty cell.
        if (!_grid.has(neighbour) || _grid.isEmpty(neighbour) || isSpecial(neighbour)) continue;
        found = true;
        // Without recording, only the yes or no is wanted, so no match is built.
        if (!scan.record) continue;
        const auto match = make<KXMatch>(KXGlobalConstants::GEMS_SPECIAL_LABEL);
        match->metaType = KXMatch::TYPE_SPECIAL;
        match->direction =
            step.x == 0 ? KXMatchDirection::VERTICAL_MATCH : KXMatchDirection::HORIZONTAL_MATCH;
        match->positionGemTouch = cell;
        // The special gem goes first and its neighbour second: addAvailableMoves reads the
        // direction of the swap from this order.
        match->addPosition(cell);
        match->addPosition(neighbour);
        addMatchToDetectedMatches(match, scan);
    }
    return found;
}

bool KXGEEngine::lookForMatchesInGrid(const KXScan& scan) {
    // A special gem fires only when it is swapped, so it is no match of a whole board.
    KXScan plain = scan;
    plain.ignoreSpecialGems = true;
    const bool found = KXEngine::lookForMatchesInGrid(plain);
    if (!scan.swapped) return found;
    // Marks the swapped cell within each match, where leaveGemBehind prefers to put the new gem.
    // After a fall nothing was swapped and the mark stays unset.
    for (const KXMatchPtr& match : _detectedMatches)
        for (const Cell cell : match->positions())
            if (cell == scan.swapped->first || cell == scan.swapped->second) match->positionTouched = cell;
    return found;
}

void KXGEEngine::addAvailableMoves(Cell cell, Cell delta) {
    bool hasSpecial = false;
    for (const KXMatchPtr& match : _detectedMatches) {
        if (match->metaType != KXMatch::TYPE_SPECIAL) {
            match->metaType = metaTypeForMove(*match);
            continue;
        }
        hasSpecial = true;
        // Special matches are read from the board and not from the swap being tried, so the same
        // pair can turn up again while other swaps are tested.
        if (isKnownSpecialMove(*match)) continue;
        // The move goes from the special gem to its neighbour: from (2, 3) to (2, 2) the step is
        // (0, -1).
        _availableMoves.push_back(
            {match->positionGemTouch, match->positions()[1] - match->positionGemTouch, {match}});
    }
    if (!hasSpecial) KXEngine::addAvailableMoves(cell, delta);
}

/// For the computer player, who likes line gems.
int KXGEEngine::metaTypeForMove(const KXMatch& match) const {
    bool horizontal = false, vertical = false;
    for (const Cell cell : match.positions()) {
        // A cell may have no gem; it then adds nothing to the rating.
        const KXGEGemPtr gem = gemAt(cell);
        if (!gem) continue;
        horizontal |= gem->metaType() == KXGEGem::META_TYPE_SPECIAL_HOR;
        vertical |= gem->metaType() == KXGEGem::META_TYPE_SPECIAL_VER;
    }
    if (horizontal && vertical) return KXMatch::TYPE_SPECIAL_HOR_AND_VER;
    if (horizontal) return KXMatch::TYPE_SPECIAL_HOR;
    return vertical ? KXMatch::TYPE_SPECIAL_VER : KXMatch::TYPE_NORMAL;
}

bool KXGEEngine::isKnownSpecialMove(const KXMatch& match) const {
    return std::ranges::any_of(_availableMoves, [&](const KXMove& move) {
        return std::ranges::any_of(move.matches, [&](const KXMatchPtr& other) {
            return other->metaType == KXMatch::TYPE_SPECIAL && other->positions() == match.positions();
        });
    });
}

void KXGEEngine::interchangeFinished(const KXGemPtr& gem1, const KXGemPtr& gem2) {
    const auto first = std::static_pointer_cast<KXGEGem>(gem1),
               second = std::static_pointer_cast<KXGEGem>(gem2);
    // If both gems are special, the first is taken as the special one. The original order is
    // passed along too, for restoring or confirming the swap.
    if (first->metaType() == KXGEGem::META_TYPE_SPECIAL)
        interchangeSpecialFinished(first, second, gem1, gem2);
    else if (second->metaType() == KXGEGem::META_TYPE_SPECIAL)
        interchangeSpecialFinished(second, first, gem1, gem2);
    else
        KXEngine::interchangeFinished(gem1, gem2);
}

void KXGEEngine::interchangeSpecialFinished(const KXGEGemPtr& special, const KXGEGemPtr& other,
                                            const KXGemPtr& gem1, const KXGemPtr& gem2) {
    // Nothing to clear when both have the same label, so the swap is taken back before the grid is
    // touched.
    if (special->type() == other->type()) return restorePosition(gem1, gem2);
    // Only the grid is swapped here; the gems still report their old positions. The scan therefore
    // sees the board after the swap, while pos() still tells where each gem came from.
    _grid.swap(special->pos(), other->pos());
    lookForMatchesInGrid({.swapped = {{gem1->pos(), gem2->pos()}}});

    const auto match = make<KXMatch>(other->type());
    // Being of this type also keeps metaTypeAfter from leaving a line or special gem, however many
    // gems of the label are cleared.
    match->metaType = KXMatch::TYPE_SPECIAL;
    match->positionGemTouch = special->pos();
    match->addPosition(other->pos()); // where the special gem lands
    // This includes the swapped gem itself, as the grid already shows its label in the new place.
    _grid.forEach([&](Cell cell) {
        if (_grid.at(cell) == other->type()) match->addPosition(cell);
    });
    _detectedMatches.push_back(match);
    confirmInterchange(gem1, gem2);
}

void KXGEEngine::onGemsMatched() {
    // Redundant matches go first, since the lines are derived from those that remain.
    lookForRedundantMatches();
    findLinesToDestroy();

    const auto play = make<KXPlay>(_detectedMatches, _rowsToDestroy, _columnsToDestroy);
    const auto addUnmatched = [&](Cell cell) {
        // Matched gems are already part of the play; only the others on a firing line are added.
        if (const KXGemPtr gem = getGemAtPos(cell); gem && !play->isMatched(cell)) play->addGemToDestroy(gem);
    };
    for (const int row : _rowsToDestroy)
        for (int x = 0; x < _grid.columns(); ++x)
            addUnmatched({x, row});
    for (const int column : _columnsToDestroy)
        for (int y = 0; y < _grid.rows(); ++y)
            addUnmatched({column, y});

    // Has to come before the destruction: the play is put together from gems that are still on the
    // board, and listeners get it in that state.
    dispatchEvent(KXEventTypes::GEMS_MATCHED, true, play);
    destroyMatchedGems();
}

/// The lines of the matched line gems, and of all line gems on these lines in turn.
void KXGEEngine::findLinesToDestroy() {
    _rowsToDestroy.clear();
    _columnsToDestroy.clear();
    const auto addLinesOn = [&](auto isOnLine) {
        std::vector<KXGEGemPtr> firing;
        _grid.forEach([&](Cell cell) {
            // A line gem whose counter is still active doesn't fire, even when it is matched or
            // lies on a firing line.
            if (const KXGEGemPtr gem = gemAt(cell);
                gem && gem->isLine() && !gem->hasCounterActive() && isOnLine(*gem))
                firing.push_back(gem);
        });
        for (const KXGEGemPtr& gem : firing | std::views::reverse)
            addLineOf(gem);
    };
    addLinesOn([&](const KXGEGem& gem) {
        return std::ranges::any_of(_detectedMatches,
                                   [&](const KXMatchPtr& match) { return match->holds(gem.pos()); });
    });
    // Repeats until a pass adds no line. If row 2 fires and holds a vertical gem in column 5,
    // column 5 is added; a horizontal gem there in row 6 adds row 6, and the next pass finds
    // nothing more. It ends because addLineOf never adds a line twice.
    for (std::size_t lines = 0; lines != _rowsToDestroy.size() + _columnsToDestroy.size();) {
        lines = _rowsToDestroy.size() + _columnsToDestroy.size();
        addLinesOn([&](const KXGEGem& gem) {
            return core::contains(_rowsToDestroy, gem.pos().y) ||
                   core::contains(_columnsToDestroy, gem.pos().x);
        });
    }
}

void KXGEEngine::addLineOf(const KXGEGemPtr& gem) {
    // Whatever isn't horizontal counts as vertical, so this may be called for line gems only.
    const bool isRow = gem->metaType() == KXGEGem::META_TYPE_SPECIAL_HOR;
    auto& lines = isRow ? _rowsToDestroy : _columnsToDestroy;
    const int line = isRow ? gem->pos().y : gem->pos().x;
    if (!core::contains(lines, line)) lines.push_back(line);
}

void KXGEEngine::destroyMatchedGems() {
    // Read before the lists are emptied below, as the waiting time at the end depends on it.
    const bool hasLines = !_rowsToDestroy.empty() || !_columnsToDestroy.empty();
    for (const int row : std::exchange(_rowsToDestroy, {}))
        destroyRow(row);
    for (const int column : std::exchange(_columnsToDestroy, {}))
        destroyCollumn(column);
    // A copy, so that both loops go over the same matches whatever happens to the list in between.
    const KXMatches matches = _detectedMatches;
    for (const KXMatchPtr& match : matches)
        destroyMatch(match);
    // Matches may share gems: what one leaves behind isn't for the next one to destroy.
    for (const KXMatchPtr& match : matches)
        leaveGemBehind(*match);
    waitForGemsDestruction(hasLines ? LINE_DESTRUCTION_TIME : 0);
}

void KXGEEngine::leaveGemBehind(const KXMatch& match) {
    const int metaType = metaTypeAfter(match);
    // Only cells that are empty after the destruction can take the new gem; if there are none, the
    // match leaves nothing.
    const Cells free = filtered(match.positions(), [this](Cell cell) { return _grid.isEmpty(cell); });
    if (metaType == KXGEGem::META_TYPE_GEM || free.empty()) return;
    const auto drawn = static_cast<std::size_t>(randomInteger(0, static_cast<int>(free.size()) - 1));
    const bool isTouchedFree = match.positionTouched && core::contains(free, *match.positionTouched);
    // A match of four made by a swap puts its line gem where the swapped gem landed; without a
    // free swapped cell, chance picks one of the free ones.
    const Cell cell = isTouchedFree ? *match.positionTouched : free[drawn];
    changeGemMetaType(std::static_pointer_cast<KXGEGem>(getNewGemforPos(cell, match.type)), metaType);
}

void KXGEEngine::changeGemMetaType(const KXGEGemPtr& gem, int newMetaType) {
    if (!gem) return;
    gem->setMetaType(newMetaType);
    // Has to come before the grid is set, so that the grid gets the label the gem has once its new
    // meta type is applied.
    gem->applyMetatype();
    _grid.set(gem->pos(), gem->type());
    gem->setType(gem->type());
    if (gem->isLine()) {
        // Starts a counter with the current turn; findLinesToDestroy passes over the gem as long
        // as that counter is active.
        gem->addCounterModifier(turn());
        _gridSprite->addChild(gem); // its light reaches over the neighbours, new ones too
    }
    if (newMetaType != KXGEGem::META_TYPE_GEM)
        dispatchEvent(KXEventTypes::GEM_SPECIAL_PRODUCED, true, newMetaType);
}

void KXGEEngine::changeGemTypeAtPos(Cell cell, const std::string& newType) {
    if (const KXGEGemPtr gem = gemAt(cell)) {
        // Made plain first, so that a line or special gem doesn't keep its power under the new
        // label.
        gem->setMetaType(KXGEGem::META_TYPE_GEM);
        gem->applyMetatype();
    }
    KXEngine::changeGemTypeAtPos(cell, newType);
}

void KXGEEngine::changeGemModifierAtPos(Cell cell, KXGEBaseModifierPtr modifier) {
    if (const KXGEGemPtr gem = gemAt(cell)) gem->setModifier(std::move(modifier));
}

void KXGEEngine::enableGemsById(const std::vector<std::string>& ids) {
    // Ids that no longer belong to a gem are passed over.
    for (const std::string& id : ids)
        if (const KXGEGemPtr gem = getGemById(id)) gem->setEnabled(true);
}

void KXGEEngine::interChangeGemsAtPos(Cell first, Cell second) {
    const KXGemPtr gem1 = getGemAtPos(first), gem2 = getGemAtPos(second);
    // Nothing is swapped unless both cells hold a gem.
    if (gem1 && gem2) interChangeGems(gem1, gem2);
}

std::vector<KXGEGemPtr> KXGEEngine::updateModifiersGemsOnTurn() {
    std::vector<KXGEGemPtr> finished;
    // Goes over a copy, so a change to the engine's list of gems can't upset the loop.
    for (const KXGemPtr& gem : std::vector(_gems))
        if (auto counting = std::static_pointer_cast<KXGEGem>(gem); counting->updateModifierCounter(turn()))
            finished.push_back(counting);
    // Listeners get one event with the finished gems together, and none when no counter has run
    // out.
    if (!finished.empty())
        dispatchEvent(KXEventTypes::COUNTER_FINISHED, true,
                      std::make_shared<List>(finished.begin(), finished.end()));
    return finished;
}
