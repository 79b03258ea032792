#pragma once

#include "kxengine/GemGrid.h"
#include "kxengine/KXGem.h"
#include "kxengine/KXMove.h"
#include "platform/core/AllDone.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Swipe.h"
#include "platform/lattice/TouchEvent.h"

/// How the board is searched for matches.
struct KXScan {
    bool record = true;
    std::optional<std::pair<Cell, Cell>> swapped; // the cells of the swap that is being judged
    bool ignoreSpecialGems = false;
};

/// The board: holds a gem for each cell and runs itself. It takes swaps from the player and the computer,
/// destroys what matches, lets gems fall in and goes on until nothing matches any more. It knows nothing of
/// heroes and damage: it tells what happens with the events of KXEventTypes.
///
/// One sequence runs at a time. Its last event, TURN_FINISHED after a move or RECHECK_FOR_MATCHES_COMPLETE
/// after an operation, allows the next one; it may come before the call returns, so listen first.
class KXEngine : public lattice::Sprite {
public:
    /// Loads the gems' pictures and starts the first board.
    virtual void loadResources();

    const GemGrid& grid() const { return _grid; }
    const std::vector<KXGemPtr>& gems() const { return _gems; }
    KXGemPtr getGemAtPos(Cell cell) const;
    /// Pixels from one cell to the next.
    int gemSize() const { return _gemSize; }
    /// Where effects of a match are shown, in the parent's coordinates.
    Point getCoordinatesForMatch(const KXMatch& match) const;

    // Turns
    int turn() const { return KXGlobalModel::instance().currentTurn; }
    void setTurn(int turn) { KXGlobalModel::instance().currentTurn = turn; }
    bool isFinished() const { return _isFinished; }
    void setFinished(bool finished);
    void endOfTurn();
    void changeTurn();
    /// Tells of a change of turn without making one.
    void skipTurn();
    /// The side in turn may move: the player by touch, the computer at once.
    void enableMove();
    /// At once, or when a board without moves has been shuffled: MOVE_ENABLED tells.
    void enablePlayerMove();
    void enableAIMove();
    void changeTurnToAI();
    void pickAIMove();

    // Input
    /// Never again on a board that is finished.
    bool isEnabled() const { return _isEnabled; }
    void setEnabled(bool enabled);
    /// False: taps pick gems for a power, and nothing is swapped.
    bool fluxEnabled() const { return _fluxEnabled; }
    void setFluxEnabled(bool enabled);
    void deselectFirstGem();
    void showUnmatchedAnim();
    void highlightGemAtPosition(Cell cell, Callback<> onComplete = {});
    void stopHighlights();

    // Scans. They leave the board alone and note what they find.
    const KXMoves& availableMoves() const { return _availableMoves; }
    const KXMatches& detectedMatches() const { return _detectedMatches; }
    /// Looks for every legal move; false when there is none.
    virtual bool gridIsValid(bool ignoreSpecialGems = false);

    // What powers do to the board
    /// The same gems in another order, with a legal move and without a match.
    void reorderGrid(Callback<> onComplete = {});
    void regenerateGrid(Callback<> onComplete = {});
    void destroyGemsAtPositions(const Cells& cells, bool endingTurn = false);
    void destroyArea(Cell center, int radius);
    /// Rows and columns leave holes: another operation has to refill them.
    virtual void destroyRow(int row, const Cells& cellsToConserve = {});
    virtual void destroyCollumn(int column, const Cells& cellsToConserve = {});
    virtual void destroyGem(const KXGemPtr& gem);
    /// At once, legal or not.
    void swapGems(Cell first, Cell second);
    void changeGemsTypes(const Dictionary<Cells>& cellsByLabel);
    virtual void changeGemTypeAtPos(Cell cell, const std::string& newType);
    void disableGemsExceptType(const std::vector<std::string>& types);
    void enableAllGems();
    void refreshGrid();

protected:
    void init() override;
    void onDispose() override;

    void onResourcesLoaded();
    virtual void onGridGenerated();
    void resetGrid();
    virtual void generateGrid(Callback<> onComplete = {});
    virtual std::string getNewGemType(Cell cell);
    virtual KXGemPtr createGem(Cell cell, const std::string& label);
    KXGemPtr getNewGemforPos(Cell cell, const std::string& label);
    virtual void animateResettingGrid(Callback<> onGridGenerated);
    virtual void animateResettingGem(const KXGemPtr& gem, Callback<> onComplete);

    virtual bool lookForMatchesForPositionInGrid(Cell cell, const GemGrid& grid, const KXScan& scan);
    virtual bool lookForMatchesInGrid(const KXScan& scan = {});
    void addMatchToDetectedMatches(const KXMatchPtr& match, const KXScan& scan);
    void lookForRedundantMatches();
    virtual void addAvailableMoves(Cell cell, Cell delta);

    void interChangeGems(const KXGemPtr& gem1, const KXGemPtr& gem2);
    /// Judges the swap and ends in confirmInterchange or restorePosition.
    virtual void interchangeFinished(const KXGemPtr& gem1, const KXGemPtr& gem2);
    void confirmInterchange(const KXGemPtr& gem1, const KXGemPtr& gem2);
    void restorePosition(const KXGemPtr& gem1, const KXGemPtr& gem2);

    /// One step of a cascade begins: tells of the matches, then destroys them.
    virtual void onGemsMatched();
    virtual void destroyMatchedGems();
    virtual void destroyMatch(const KXMatchPtr& match);
    void waitForGemsDestruction(double delay = 0);
    /// The step is over: starts the next one or tells of the end.
    virtual void recheckForMatches();
    void finishResolution();

    void dispatchGems(std::string_view type, const KXGemPtr& gem1, const KXGemPtr& gem2);

    GemGrid _grid;
    std::vector<KXGemPtr> _gems;
    KXMatches _detectedMatches;
    KXMoves _availableMoves;
    AssetManagerPtr _assetManager;
    lattice::SpritePtr _gridSprite; // holds the gems
    bool _isEnabled = false;
    bool _endingTurn = false;

private:
    void fillGrid();
    std::string getUnmatchedGemType(Cell cell);
    void dealGems();
    Point placeOf(Cell cell) const { return {double(cell.x) * _gemSize, double(cell.y) * _gemSize}; }
    void sendToCell(const KXGemPtr& gem, Cell cell, Callback<> onArrived = {});

    void replaceDestroyedGems(Callback<> onLanded);
    void getNewGemsForCol(int column, int number, AllDone& landed);
    void letGemFall(const KXGemPtr& gem, int displacement, Callback<> onFinished, double delay = 0);
    void onGemDestroyed(Event& event);

    void takePlayersMove();
    bool isOnPlace(const lattice::TouchEvent& event, const KXGem& gem) const;
    void onGemTouched(lattice::TouchEvent& event);
    void onSwipe(lattice::Swipe& swipe);
    void onGemTapped(const KXGemPtr& gem);
    void selectFirstGem(const KXGemPtr& gem);
    void watchForUnmatching();
    void stopWatchingForUnmatching();
    void moveByAI();

    int _gemSize = 0;
    bool _isFinished = false;
    bool _fluxEnabled = true;
    KXGemPtr _selectedGem;           // the first of a swap by taps
    std::vector<KXGemPtr> _downGems; // one under each finger
    std::vector<KXGemPtr> _highlightingGems;
    std::shared_ptr<lattice::Swipe> _swipe;
    lattice::AnimationPtr _hint;
};
