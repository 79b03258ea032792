/*
 * Decides whose move it is, turns touches into swaps and suggests a move to an idle player. Taps,
 * swipes and the computer's pick all lead to interChangeGems. _isEnabled gates the player's input,
 * and _fluxEnabled tells whether a tap picks a gem for a swap or merely marks it. gridIsValid must
 * run before _availableMoves is read, because it fills that list; when it finds no move, the grid
 * is reordered first. A single timer, _hint, drives the suggestions.
 */
#include "kxengine/KXEngine.h"

#include "kxengine/KXEngineAI.h"
#include "kxengine/KXEventTypes.h"
#include "platform/core/Chance.h"

void KXEngine::setEnabled(bool enabled) {
    // Once the board is finished, requests to enable it have no effect, even late ones from an
    // animation that ends afterwards.
    _isEnabled = enabled && !_isFinished;
    if (_isEnabled)
        watchForUnmatching();
    else
        stopWatchingForUnmatching();
}

void KXEngine::setFluxEnabled(bool enabled) {
    _fluxEnabled = enabled;
    if (enabled)
        watchForUnmatching();
    else
        stopWatchingForUnmatching();
}

void KXEngine::setFinished(bool finished) {
    _isFinished = finished;
    // Clearing the flag doesn't enable the board again; that takes a call of setEnabled.
    if (finished) setEnabled(false);
}

void KXEngine::endOfTurn() {
    dispatchEvent(KXEventTypes::TURN_FINISHED, true);
    // Without automatic turns the event is all that happens, and its listeners must start the next
    // move.
    if (!KXGlobalModel::instance().autoSwitchTurns) return;
    if (turn() == KXTurn::AI_TURN) return enablePlayerMove();
    // The setting is in milliseconds and the juggler counts seconds: 500 becomes 0.5.
    lattice::juggler().delayCall(this, KXGlobalModel::instance().gridAIMoveWaittingTime / 1000.0,
                                 [this] { enableAIMove(); });
}

// Only flips the turn and reports it; enableMove starts the move itself.
void KXEngine::changeTurn() {
    setTurn(turn() == KXTurn::PLAYER_TURN ? KXTurn::AI_TURN : KXTurn::PLAYER_TURN);
    dispatchEvent(KXEventTypes::TURN_CHANGED, true);
}

void KXEngine::skipTurn() {
    dispatchEvent(KXEventTypes::TURN_CHANGED, true);
}

void KXEngine::enableMove() {
    if (turn() == KXTurn::AI_TURN)
        pickAIMove();
    else
        enablePlayerMove();
}

void KXEngine::enablePlayerMove() {
    setTurn(KXTurn::PLAYER_TURN);
    if (gridIsValid())
        takePlayersMove();
    else
        reorderGrid(guard(this, [this] { takePlayersMove(); }));
}

void KXEngine::takePlayersMove() {
    setEnabled(true);
    // setEnabled refuses on a finished board, and then no move is announced.
    if (_isEnabled) dispatchEvent(KXEventTypes::MOVE_ENABLED, true);
}

void KXEngine::enableAIMove() {
    setEnabled(false);
    setTurn(KXTurn::AI_TURN);
    pickAIMove();
}

void KXEngine::changeTurnToAI() {
    setEnabled(false);
    setTurn(KXTurn::AI_TURN);
}

void KXEngine::pickAIMove() {
    if (gridIsValid())
        moveByAI();
    else
        reorderGrid(guard(this, [this] { moveByAI(); }));
}

void KXEngine::moveByAI() {
    if (_availableMoves.empty()) return endOfTurn(); // a board too small for any move
    // Copied, because the pick refers into _availableMoves, which the next gridIsValid clears.
    const KXMove move = KXGlobalModel::instance().engineAI()->pickMoveForGrid(_availableMoves);
    interChangeGems(getGemAtPos(move.position), getGemAtPos(move.target()));
}

/// Its whole place counts: while it is pressed it may be drawn smaller than that.
bool KXEngine::isOnPlace(const lattice::TouchEvent& event, const KXGem& gem) const {
    const Point finger = event.position(_gridSprite.get()), middle = placeOf(gem.pos());
    // The larger of the two distances counts, which makes the area a square with sides of _gemSize
    // around the middle.
    return std::max(std::abs(finger.x - middle.x), std::abs(finger.y - middle.y)) <= _gemSize / 2.0;
}

void KXEngine::onGemTouched(lattice::TouchEvent& event) {
    if (event.phase == lattice::TouchPhase::MOVED) return;
    const auto gem = shared(static_cast<KXGem*>(event.currentTarget));
    // Done before the test of _isEnabled, so a gem released while the board is locked doesn't stay
    // listed as pressed.
    const bool wasDown = std::erase(_downGems, gem) > 0;
    if (!_isEnabled) return;
    if (event.phase == lattice::TouchPhase::BEGAN) _downGems.push_back(gem);
    if (event.phase != lattice::TouchPhase::ENDED) return;

    // With a gem already picked, a release is enough for a tap. Otherwise the press must have
    // begun on this gem and end on its place.
    if (_selectedGem || (wasDown && isOnPlace(event, *gem)))
        onGemTapped(gem);
    else if (wasDown && _fluxEnabled) // what is picked for a power stays picked
        gem->setSelected(false);
}

void KXEngine::onGemTapped(const KXGemPtr& gem) {
    if (!_fluxEnabled) {
        // GEM_SELECTED is sent for unmarking too, so listeners have to ask the gem for its state.
        gem->setSelected(!gem->selected());
        return dispatchEvent(KXEventTypes::GEM_SELECTED, true, gem);
    }
    if (_selectedGem && _selectedGem->pos().isNextTo(gem->pos())) {
        gem->setSelected(true);
        // Empties _selectedGem before the swap starts. A gem that isn't next to the picked one
        // becomes the new pick instead.
        return interChangeGems(std::exchange(_selectedGem, nullptr), gem);
    }
    deselectFirstGem();
    selectFirstGem(gem);
}

void KXEngine::selectFirstGem(const KXGemPtr& gem) {
    _selectedGem = gem;
    gem->setSelected(true);
    dispatchEvent(KXEventTypes::GEM_SELECTED, true, gem);
}

void KXEngine::deselectFirstGem() {
    // A gem that is touched pulses no more, so it can't lead on to the next hint.
    if (!_highlightingGems.empty()) watchForUnmatching();
    // Cleared before the event, so listeners find no picked gem; without one no event is sent.
    const KXGemPtr gem = std::exchange(_selectedGem, nullptr);
    if (!gem) return;
    gem->setSelected(false);
    dispatchEvent(KXEventTypes::GEM_DESELECTED, true);
}

void KXEngine::onSwipe(lattice::Swipe& swipe) {
    if (!_isEnabled || !_fluxEnabled) return;
    const Point start = fromStage(swipe.start());
    // Several gems may be pressed at once; the one nearest to the start of the swipe is meant.
    const auto touched = std::ranges::min_element(_downGems, {}, [start](const KXGemPtr& gem) {
        return std::hypot(gem->x() - start.x, gem->y() - start.y);
    });
    if (touched == _downGems.end()) return;
    const KXGemPtr gem = *touched;
    // No longer counted as pressed, so the release that ends the swipe isn't taken for a tap.
    _downGems.erase(touched);
    const Point offset = swipe.offset();
    // Any sideways offset decides for the row: (-40, 0) steps one cell left, (0, 30) one cell
    // down.
    const Cell step = offset.x != 0 ? Cell{offset.x > 0 ? 1 : -1, 0} : Cell{0, offset.y > 0 ? 1 : -1};
    const KXGemPtr neighbour = getGemAtPos(gem->pos() + step);
    if (neighbour) interChangeGems(gem, neighbour);
    deselectFirstGem();
}

void KXEngine::watchForUnmatching() {
    // Drops the earlier timer first, so that two hints can't run side by side.
    stopWatchingForUnmatching();
    _hint = lattice::juggler().delayCall(this, KXGlobalModel::instance().timeToSuggestMatch,
                                         [this] { showUnmatchedAnim(); });
}

void KXEngine::stopWatchingForUnmatching() {
    lattice::juggler().remove(std::exchange(_hint, nullptr));
    stopHighlights();
}

void KXEngine::showUnmatchedAnim() {
    stopWatchingForUnmatching();
    // A power may have changed the board since the last scan.
    if (!gridIsValid()) return watchForUnmatching();
    const auto drawn = randomInteger(0, static_cast<int>(_availableMoves.size()) - 1);
    const KXMove& move = _availableMoves[static_cast<std::size_t>(drawn)];
    highlightGemAtPosition(move.position);
    // Only the second gem carries the callback, so the wait for the next hint starts once per
    // pair.
    highlightGemAtPosition(move.target(), guard(this, [this] { watchForUnmatching(); }));
}

void KXEngine::highlightGemAtPosition(Cell cell, Callback<> onComplete) {
    const KXGemPtr gem = getGemAtPos(cell);
    if (!gem) return;
    gem->highlight(std::move(onComplete));
    _highlightingGems.push_back(gem);
}

void KXEngine::stopHighlights() {
    for (const KXGemPtr& gem : std::exchange(_highlightingGems, {}))
        gem->stopHighlight();
}
