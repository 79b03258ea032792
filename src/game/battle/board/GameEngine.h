#pragma once

#include "engine/match/KXGEEngine.h"

/// The board of every battle: draws its gems from a balanced bag and shows what happens to them.
/// Events besides the board's own: "appears_gems_on_board", "destroy_row_column".
class GameEngine : public KXGEEngine {
public:
    /// 0 characters, 1 starship, 2 diplomacy.
    explicit GameEngine(int gameType) : _gameType(gameType) {}

    int gameType() const { return _gameType; }
    const AssetManagerPtr& assetManager() const { return _assetManager; }
    /// Has to hold the pictures of gems, tokens and effects. The board disposes it.
    void setAssetManager(AssetManagerPtr assetManager) { _assetManager = std::move(assetManager); }

    void loadResources() override { onResourcesLoaded(); }
    /// Fills the first board; calls back when the first move may be made.
    void initialize(Callback<> onComplete = {});

    /// Special gems count as "special".
    Dictionary<int> countGems() const;
    Dictionary<int> countGemsInGrid() const;
    std::vector<KXGEGemPtr> gemsWithModifiers() const;

    void destroyGem(const KXGemPtr& gem) override;
    void destroyRow(int row, const Cells& cellsToConserve = {}) override;
    void destroyCollumn(int column, const Cells& cellsToConserve = {}) override;

protected:
    KXGemPtr createGem(Cell cell, const std::string& label) override;
    std::string getNewGemType(Cell cell) override;
    void animateResettingGrid(Callback<> onGridGenerated) override;
    void animateResettingGem(const KXGemPtr& gem, Callback<> onComplete) override;

private:
    void playLightning(const char* frames, double framesPerSecond, int passes, Point position);

    int _gameType;
};
