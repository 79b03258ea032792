/*
 * Finds runs of equal labels, both on the real board and on trial swaps. One test for a single
 * cell serves both: lookForMatchesInGrid applies it to the whole grid, and gridIsValid to each
 * swap of neighbours, to collect the available moves. Both write to _detectedMatches, so a list
 * needed later must be used or copied before the next scan.
 */
#include "kxengine/KXEngine.h"

namespace {

constexpr Cell UP{0, -1}, DOWN{0, 1}, LEFT{-1, 0}, RIGHT{1, 0};

void addRun(KXMatch& match, Cell cell, Cell step, int length) {
    for (int i = 0; i < length; ++i, cell = cell + step)
        match.addPosition(cell);
}

/// The first number that comes a second time.
std::optional<int> firstRepeated(const Cells& cells, int Cell::*coordinate) {
    for (auto cell = cells.begin(); cell != cells.end(); ++cell)
        if (std::find_if(cells.begin(), cell,
                         [&](Cell other) { return other.*coordinate == (*cell).*coordinate; }) != cell)
            return (*cell).*coordinate;
    return {};
}

double middle(const Cells& cells, int Cell::*coordinate) {
    // Needs at least one cell. Columns 2 to 5 give 3.5, a point between two gems.
    const auto [least, most] = std::ranges::minmax_element(cells, {}, coordinate);
    return ((*least).*coordinate + (*most).*coordinate) / 2.0;
}

}

bool KXEngine::lookForMatchesForPositionInGrid(Cell cell, const GemGrid& grid, const KXScan& scan) {
    const int up = grid.runLength(cell, UP), down = grid.runLength(cell, DOWN);
    const int left = grid.runLength(cell, LEFT), right = grid.runLength(cell, RIGHT);
    const int shortest = KXGlobalModel::instance().gridMinMatchSize;
    // Both runs count the cell itself, hence the - 1: one equal gem above and one below give 2 + 2
    // - 1 = 3.
    const bool isVertical = up + down - 1 >= shortest, isHorizontal = left + right - 1 >= shortest;
    if (!isVertical && !isHorizontal) return false;
    // Without recording, the answer is enough and no match is built.
    if (!scan.record) return true;

    const auto match = make<KXMatch>(grid.at(cell));
    match->positionGemTouch = cell;
    if (isVertical) {
        addRun(*match, cell, UP, up);
        addRun(*match, cell, DOWN, down);
    }
    if (isHorizontal) {
        // A match with runs both ways is marked horizontal as well.
        match->direction = KXMatchDirection::HORIZONTAL_MATCH;
        addRun(*match, cell, LEFT, left);
        addRun(*match, cell, RIGHT, right);
    }
    addMatchToDetectedMatches(match, scan);
    return true;
}

bool KXEngine::lookForMatchesInGrid(const KXScan& scan) {
    _detectedMatches.clear();
    bool found = false;
    // The |= doesn't stop at the first find, so the matches of all cells are recorded.
    _grid.forEach([&](Cell cell) { found |= lookForMatchesForPositionInGrid(cell, _grid, scan); });
    return found;
}

void KXEngine::addMatchToDetectedMatches(const KXMatchPtr& match, const KXScan& scan) {
    // The cells of one run each find the same match; it is kept once.
    const auto known = std::ranges::find_if(_detectedMatches,
                                            [&](const KXMatchPtr& other) { return other->isEqual(*match); });
    if (known == _detectedMatches.end()) return _detectedMatches.push_back(match);

    // Of a match's finds the one from a swapped cell counts: there a special gem would appear.
    const auto isSwapped = [&](Cell cell) {
        return cell == scan.swapped->first || cell == scan.swapped->second;
    };
    if (scan.swapped && isSwapped(match->positionGemTouch) && !isSwapped((*known)->positionGemTouch))
        *known = match;
}

void KXEngine::lookForRedundantMatches() {
    // Going backwards, an erase doesn't shift the entries still to be checked. Of two equal
    // matches the later one goes, and the earlier then has no equal left and stays.
    for (std::size_t i = _detectedMatches.size(); i-- > 0;) {
        const KXMatchPtr match = _detectedMatches[i];
        const bool isRedundant = std::ranges::any_of(_detectedMatches, [&](const KXMatchPtr& other) {
            return other != match && (other->contains(*match) || other->isEqual(*match));
        });
        if (isRedundant) _detectedMatches.erase(_detectedMatches.begin() + static_cast<std::ptrdiff_t>(i));
    }
}

bool KXEngine::gridIsValid(bool ignoreSpecialGems) {
    // Trials are made on a copy, and each swap is undone before the next.
    GemGrid grid = _grid;
    _availableMoves.clear();
    grid.forEach([&](Cell cell) {
        for (const Cell step : {UP, DOWN, LEFT, RIGHT}) {
            if (!grid.has(cell + step)) continue;
            _detectedMatches.clear();
            grid.swap(cell, cell + step);
            // Looks only at the cell itself, as its neighbour gets its own trial from the other
            // side. A swap that matches at both ends therefore gives two moves, each with the
            // matches of its own end.
            const bool matches =
                lookForMatchesForPositionInGrid(cell, grid, {.ignoreSpecialGems = ignoreSpecialGems});
            grid.swap(cell, cell + step);
            if (matches) addAvailableMoves(cell, step);
        }
    });
    return !_availableMoves.empty();
}

void KXEngine::addAvailableMoves(Cell cell, Cell delta) {
    _availableMoves.push_back({cell, delta, _detectedMatches});
}

Point KXEngine::getCoordinatesForMatch(const KXMatch& match) const {
    const Cells& cells = match.positions();
    const auto column = firstRepeated(cells, &Cell::x), row = firstRepeated(cells, &Cell::y);
    // In a crossing both a column and a row repeat, and they meet where the arms do: (4,3), (4,4),
    // (4,5), (2,5), (3,5) give (4,5). A straight run repeats just one of them and takes its
    // middle.
    const bool isCrossing = column && row;
    return {x() + (isCrossing ? *column : middle(cells, &Cell::x)) * _gemSize,
            y() + (isCrossing ? *row : middle(cells, &Cell::y)) * _gemSize};
}
