/*
 * Changes the board from outside a normal swap: gems are destroyed, exchanged, relabelled or
 * disabled on request. Most changes of labels or cells must be followed by a recheck, since they
 * can form new matches. _endingTurn tells that recheck whether to end the turn or just to report
 * that the board has settled.
 */
#include "kxengine/KXEngine.h"

#include "kxengine/KXEventTypes.h"

void KXEngine::destroyGemsAtPositions(const Cells& cells, bool endingTurn) {
    // With no cells nothing is scheduled, so no event follows either.
    if (cells.empty()) return;
    _endingTurn = endingTurn;
    for (const Cell cell : cells)
        destroyGem(getGemAtPos(cell));
    waitForGemsDestruction();
}

void KXEngine::destroyArea(Cell center, int radius) {
    Cells cells;
    _grid.forEach([&](Cell cell) {
        // A square, not a circle: radius 1 covers up to 9 cells, and 4 in a corner, as only cells
        // of the grid are visited.
        if (std::abs(cell.x - center.x) <= radius && std::abs(cell.y - center.y) <= radius)
            cells.push_back(cell);
    });
    destroyGemsAtPositions(cells);
}

// Only removes the gems. The refill is left to the caller, through waitForGemsDestruction, and
// _endingTurn stays as it was.
void KXEngine::destroyRow(int row, const Cells& cellsToConserve) {
    for (Cell cell{0, row}; cell.x < _grid.columns(); ++cell.x)
        if (!core::contains(cellsToConserve, cell)) KXEngine::destroyGem(getGemAtPos(cell));
}

void KXEngine::destroyCollumn(int column, const Cells& cellsToConserve) {
    for (Cell cell{column, 0}; cell.y < _grid.rows(); ++cell.y)
        if (!core::contains(cellsToConserve, cell)) KXEngine::destroyGem(getGemAtPos(cell));
}

void KXEngine::swapGems(Cell first, Cell second) {
    const KXGemPtr gem1 = getGemAtPos(first), gem2 = getGemAtPos(second);
    if (gem1 && gem2) {
        for (const auto& [gem, cell] : {std::pair(gem1, second), std::pair(gem2, first)}) {
            gem->setPos(cell);
            const Point place = placeOf(cell);
            gem->setPosition(place.x, place.y);
        }
        _grid.swap(first, second);
    }
    // The exchange stands even if it matches nothing, and it doesn't use up the turn.
    _endingTurn = false;
    recheckForMatches();
}

void KXEngine::changeGemsTypes(const Dictionary<Cells>& cellsByLabel) {
    if (cellsByLabel.empty()) return;
    for (const auto& [label, cells] : cellsByLabel)
        for (const Cell cell : cells)
            changeGemTypeAtPos(cell, label);
    _endingTurn = false;
    lattice::juggler().delayCall(this, 0.5, [this] { recheckForMatches(); });
}

void KXEngine::changeGemTypeAtPos(Cell cell, const std::string& newType) {
    const KXGemPtr gem = getGemAtPos(cell);
    if (!gem) return;
    // Grid and gem both hold the label: scans read the grid, while the gem draws its own, so they
    // must change together.
    _grid.set(cell, newType);
    gem->setType(newType);
}

void KXEngine::disableGemsExceptType(const std::vector<std::string>& types) {
    for (const KXGemPtr& gem : _gems)
        if (!core::contains(types, gem->type())) gem->setEnabled(false);
}

void KXEngine::enableAllGems() {
    // Goes first, so that a gem picked for a swap is given up with its event before the marks are
    // cleared.
    deselectFirstGem();
    for (const KXGemPtr& gem : _gems) {
        gem->setEnabled(true);
        gem->setSelected(false);
    }
}

void KXEngine::refreshGrid() {
    for (const KXGemPtr& gem : _gems)
        gem->refresh();
}
