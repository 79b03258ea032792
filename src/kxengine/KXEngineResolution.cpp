/*
 * Carries a swap from the first movement to a settled board. The labels are exchanged in _grid and
 * scanned; without a match the gems go back, otherwise the matches are reported and destroyed, the
 * gems above fall and new ones fill the columns. Each refill is scanned again, and the cycle
 * repeats until no match is found. _endingTurn keeps its value through these rounds and decides
 * how they end.
 */
#include "kxengine/KXEngine.h"

#include "animations/shortcuts.h"
#include "kxengine/KXEventTypes.h"
#include "kxengine/KXPlay.h"

void KXEngine::interChangeGems(const KXGemPtr& gem1, const KXGemPtr& gem2) {
    setEnabled(false);
    sendToCell(gem1, gem2->pos());
    // The gems keep their old pos() while they move, so gem1->pos() is still the cell that gem2
    // must reach. One callback is enough, as both moves take the same time.
    sendToCell(gem2, gem1->pos(), guard(this, [this, gem1, gem2] { interchangeFinished(gem1, gem2); }));
    dispatchGems(KXEventTypes::GEMS_INTERCHANGED, gem1, gem2);
}

void KXEngine::sendToCell(const KXGemPtr& gem, Cell cell, Callback<> onArrived) {
    const auto& settings = KXGlobalModel::instance();
    const Point place = placeOf(cell);
    moveToAnimation(gem, settings.gemsTransitionsTime, int(place.x), int(place.y),
                    {.transition = settings.gemTransitionsType, .onComplete = std::move(onArrived)});
}

void KXEngine::interchangeFinished(const KXGemPtr& gem1, const KXGemPtr& gem2) {
    // Only the labels change places here. The cells of the gems follow in confirmInterchange,
    // which lets restorePosition undo a failed swap from the gems' own data.
    _grid.swap(gem1->pos(), gem2->pos());
    if (lookForMatchesInGrid({.swapped = {{gem1->pos(), gem2->pos()}}}))
        confirmInterchange(gem1, gem2);
    else
        restorePosition(gem1, gem2);
}

void KXEngine::confirmInterchange(const KXGemPtr& gem1, const KXGemPtr& gem2) {
    const Cell first = gem1->pos();
    // Must come before onGemsMatched, which finds the gems to destroy by their cells.
    gem1->setPos(gem2->pos());
    gem2->setPos(first);
    gem1->setSelected(false);
    gem2->setSelected(false);
    _selectedGem.reset();
    _endingTurn = true;
    stopWatchingForUnmatching();
    onGemsMatched();
}

void KXEngine::restorePosition(const KXGemPtr& gem1, const KXGemPtr& gem2) {
    // Neither gem has changed its pos(), so writing their labels back restores the grid.
    _grid.set(gem1->pos(), gem1->type());
    _grid.set(gem2->pos(), gem2->type());
    dispatchGems(KXEventTypes::GEMS_INTERCHANGED_WRONG, gem1, gem2);
    sendToCell(gem1, gem1->pos(), guard(this, [this, gem1, gem2] {
                   gem1->setSelected(false);
                   gem2->setSelected(false);
                   setEnabled(true);
               }));
    sendToCell(gem2, gem2->pos());
}

void KXEngine::onGemsMatched() {
    // Matches held within others go first, so that the play reported doesn't list them. The event
    // precedes the destruction, while the matched gems are still on the board.
    lookForRedundantMatches();
    dispatchEvent(KXEventTypes::GEMS_MATCHED, true, make<KXPlay>(_detectedMatches));
    destroyMatchedGems();
}

void KXEngine::destroyMatchedGems() {
    // Loops over a copy, so a change to _detectedMatches during the destruction can't upset it.
    for (const KXMatchPtr& match : KXMatches(_detectedMatches))
        destroyMatch(match);
    waitForGemsDestruction();
}

void KXEngine::destroyMatch(const KXMatchPtr& match) {
    for (const Cell cell : match->positions())
        destroyGem(getGemAtPos(cell));
}

void KXEngine::destroyGem(const KXGemPtr& gem) {
    if (!gem) return;
    if (_selectedGem == gem) _selectedGem.reset();
    std::erase(_downGems, gem);
    // The listener must be in place before destroy(), because a gem without a picture reports its
    // end at once.
    gem->addEventListener(KXEventTypes::EVENT_DESTROYED, this, &KXEngine::onGemDestroyed);
    std::erase(_gems, gem);
    // Marks the hole that replaceDestroyedGems will count; the gem itself fades on outside _gems.
    _grid.setEmpty(gem->pos());
    _gridSprite->addChild(gem); // its end is seen above the other gems
    gem->destroy();
}

void KXEngine::onGemDestroyed(Event& event) {
    event.target->dispose();
}

void KXEngine::waitForGemsDestruction(double delay) {
    // A timer starts the refill, not the EVENT_DESTROYED of the gems, so gemsRegenerationTime has
    // to suit gemsDestructionTime.
    lattice::juggler().delayCall(this, delay + KXGlobalModel::instance().gemsRegenerationTime, [this] {
        replaceDestroyedGems(guard(this, [this] { recheckForMatches(); }));
    });
}

void KXEngine::replaceDestroyedGems(Callback<> onLanded) {
    AllDone landed(std::move(onLanded));
    for (int x = 0; x < _grid.columns(); ++x) {
        int holes = 0;
        // Goes from the bottom up, so the cell a gem falls to is already free. With holes at y 1
        // and 3 of four rows, the gem at 2 falls one cell to 3 and the one at 0 falls two cells to
        // 2; rows 0 and 1 are left for new gems.
        for (Cell cell{x, _grid.rows() - 1}; cell.y >= 0; --cell.y) {
            if (_grid.isEmpty(cell)) {
                ++holes;
            } else if (holes > 0) {
                const KXGemPtr gem = getGemAtPos(cell);
                gem->setPos({x, cell.y + holes});
                _grid.swap(cell, gem->pos());
                letGemFall(gem, holes, landed.expect());
            }
        }
        getNewGemsForCol(x, holes, landed);
    }
    landed.close();
}

void KXEngine::getNewGemsForCol(int column, int number, AllDone& landed) {
    const auto& settings = KXGlobalModel::instance();
    for (Cell cell{column, 0}; cell.y < number; ++cell.y) {
        const KXGemPtr gem = getNewGemforPos(cell, getNewGemType(cell));
        // Made for its final cell, then lifted by the height of the gap: for 2 holes the new gems
        // start at rows -2 and -1 and fall two cells each.
        gem->setY(gem->y() - number * _gemSize);
        gem->setAlpha(settings.gemsInitAlpha);
        letGemFall(gem, number, landed.expect(), settings.gemsRegenerationTime);
    }
}

void KXEngine::letGemFall(const KXGemPtr& gem, int displacement, Callback<> onFinished, double delay) {
    const auto& settings = KXGlobalModel::instance();
    moveFadeAnimation(
        gem, settings.gemsFallTime, int(gem->x()), int(gem->y()) + displacement * _gemSize, 1,
        {.delay = delay, .transition = settings.gemFallTransitionsType, .onComplete = std::move(onFinished)});
}

void KXEngine::recheckForMatches() {
    if (lookForMatchesInGrid())
        onGemsMatched();
    else
        finishResolution();
}

void KXEngine::finishResolution() {
    if (_endingTurn)
        endOfTurn();
    else
        dispatchEvent(KXEventTypes::RECHECK_FOR_MATCHES_COMPLETE);
}
