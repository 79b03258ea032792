#pragma once

#include "engine/match/KXGEGem.h"
#include "kxengine/KXEngine.h"

/// The board with gems that do more. A match of four leaves a gem that clears its line, one of five or more a
/// special gem that clears the colour with which it is swapped. A cleared line sets off the line gems that
/// it crosses. A new line gem stays locked until its side's next turn.
class KXGEEngine : public KXEngine {
public:
    KXGEGemPtr gemAt(Cell cell) const { return std::static_pointer_cast<KXGEGem>(getGemAtPos(cell)); }
    KXGEGemPtr getGemById(const std::string& id) const;

    void changeGemTypeAtPos(Cell cell, const std::string& newType) override;
    void changeGemMetaTypeAtPos(Cell cell, int newMetaType) { changeGemMetaType(gemAt(cell), newMetaType); }
    void changeGemMetaType(const KXGEGemPtr& gem, int newMetaType);
    void changeGemModifierAtPos(Cell cell, KXGEBaseModifierPtr modifier);
    void enableGemsById(const std::vector<std::string>& ids);
    /// Plays a swap as if the player had made it.
    void interChangeGemsAtPos(Cell first, Cell second);

    /// Tells all tokens whose turn begins and gives the gems whose counters have run out.
    std::vector<KXGEGemPtr> updateModifiersGemsOnTurn();

protected:
    KXGemPtr createGem(Cell cell, const std::string& label) override;

    bool lookForMatchesForPositionInGrid(Cell cell, const GemGrid& grid, const KXScan& scan) override;
    bool lookForMatchesInGrid(const KXScan& scan = {}) override;
    void addAvailableMoves(Cell cell, Cell delta) override;

    void interchangeFinished(const KXGemPtr& gem1, const KXGemPtr& gem2) override;
    virtual void interchangeSpecialFinished(const KXGEGemPtr& special, const KXGEGemPtr& other,
                                            const KXGemPtr& gem1, const KXGemPtr& gem2);

    void onGemsMatched() override;
    void destroyMatchedGems() override;

private:
    bool lookForSpecialMatches(Cell cell, const KXScan& scan);
    int metaTypeForMove(const KXMatch& match) const;
    bool isKnownSpecialMove(const KXMatch& match) const;
    void findLinesToDestroy();
    void addLineOf(const KXGEGemPtr& gem);
    void leaveGemBehind(const KXMatch& match);

    std::vector<int> _rowsToDestroy, _columnsToDestroy;
};
