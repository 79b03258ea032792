/*
 * Sets the board up: loads the gems' pictures, draws a layout, makes the gems and lets them fly
 * into place. loadResources() leads through onResourcesLoaded() and generateGrid() to
 * onGridGenerated(), where play begins. A new layout is first drawn and judged as labels in _grid;
 * gems are made only for the one that is kept. From then on _grid and the positions of _gems
 * describe the same board and have to change together.
 */
#include "kxengine/KXEngine.h"

#include "animations/shortcuts.h"
#include "kxengine/KXEventTypes.h"
#include "platform/core/Chance.h"

namespace {

constexpr int MAX_TRIES = 300; // before a board that can't be arranged gives way to a new one

}

void KXEngine::init() {
    Sprite::init();
    const auto& settings = KXGlobalModel::instance();
    // The smaller ratio keeps cells square and the board inside its area: 8 by 6 cells in 500 by
    // 400 pixels allow 62.5 and 66.7, so a gem gets 62.
    _gemSize = static_cast<int>(
        std::min(settings.gridSize.x / settings.gridNumGems.x, settings.gridSize.y / settings.gridNumGems.y));
    // Gems lie with their centre on their position.
    setPosition(settings.gridPos.x + _gemSize / 2.0, settings.gridPos.y + _gemSize / 2.0);
    setTurn(KXTurn::PLAYER_TURN);
    resetGrid();
}

void KXEngine::onDispose() {
    if (_assetManager) _assetManager->dispose();
    Sprite::onDispose();
}

void KXEngine::loadResources() {
    const auto& settings = KXGlobalModel::instance();
    _assetManager = KXGlobalModel::instance().globalAssetsManager();
    for (const std::string& name : {settings.atlasGemsName, settings.gemsPartycleSystemName})
        _assetManager->enqueue(settings.atlasGemsPath + name + ".png");
    _assetManager->enqueue(settings.atlasGemsPath + settings.atlasGemsName + ".xml");
    _assetManager->enqueue(settings.atlasGemsPath + settings.gemsPartycleSystemName + ".pex");
    _assetManager->loadQueue(guard(this, [this](double ratio) {
        if (ratio < 1) return;
        // The board may have left the stage while its pictures were loading; then they are
        // released and no game starts.
        if (!isOnStage()) return _assetManager->dispose();
        onResourcesLoaded();
        dispatchEvent("complete");
    }));
}

void KXEngine::onResourcesLoaded() {
    dispatchEvent(KXEventTypes::RESOURCES_LOADED);
    generateGrid(guard(this, [this] { onGridGenerated(); }));
}

void KXEngine::onGridGenerated() {
    _swipe = make<lattice::Swipe>(
        shared(this), guard(this, [this](lattice::Swipe& swipe) { onSwipe(swipe); }), _gemSize - 10);
    // On the computer's turn touch isn't enabled here.
    if (turn() == KXTurn::AI_TURN) return pickAIMove();
    setEnabled(true);
}

// Searches by the gems' own positions, not by _grid, and gives null for a cell without a gem.
KXGemPtr KXEngine::getGemAtPos(Cell cell) const {
    const auto gem = std::ranges::find(_gems, cell, &KXGem::pos);
    return gem == _gems.end() ? nullptr : *gem;
}

void KXEngine::resetGrid() {
    // Both refer to gems of the board that is about to go.
    _downGems.clear();
    _selectedGem.reset();
    if (_gridSprite) _gridSprite->dispose();
    _gridSprite = make<lattice::Sprite>();
    addChild(_gridSprite);
    _gems.clear();
    _detectedMatches.clear();
    const Cell size = KXGlobalModel::instance().gridNumGems;
    _grid = GemGrid(size.x, size.y);
}

// Each try starts from an empty grid. If none of the 300 has a legal move, the last one drawn is
// used.
void KXEngine::generateGrid(Callback<> onComplete) {
    for (int tries = 0; tries < MAX_TRIES; ++tries) {
        resetGrid();
        fillGrid();
        if (gridIsValid()) break;
    }
    // A copy, because getNewGemforPos() writes to _grid during the walk.
    const GemGrid labels = _grid;
    labels.forEach([&](Cell cell) { getNewGemforPos(cell, labels.at(cell)); });
    animateResettingGrid(std::move(onComplete));
}

void KXEngine::fillGrid() {
    // Cells that weren't drawn yet are empty and match nothing, so each label is judged only
    // against those already laid.
    _grid.forEach([&](Cell cell) { _grid.set(cell, getUnmatchedGemType(cell)); });
}

std::string KXEngine::getUnmatchedGemType(Cell cell) {
    const auto isUnmatched = [&](const std::string& label) {
        _grid.set(cell, label); // the next draw counts it, also when it is refused
        return !lookForMatchesForPositionInGrid(cell, _grid, {.record = false});
    };
    // Chance comes first to keep the board varied; the labels are tried in order only when every
    // draw was refused.
    for (int tries = 0; tries < MAX_TRIES; ++tries)
        if (const std::string label = getNewGemType(cell); isUnmatched(label)) return label;

    // Two runs at the most end at a cell, and there are three labels at the least.
    const auto& labels = KXGlobalModel::instance().gemsLabels;
    const auto free = std::ranges::find_if(labels, isUnmatched);
    return free == labels.end() ? labels.front() : *free;
}

std::string KXEngine::getNewGemType(Cell) {
    const auto& settings = KXGlobalModel::instance();
    // Keeps the index inside the list: with 6 types set but 5 labels, number is 5 and the draw
    // runs from 0 to 4. There has to be at least one label.
    const int number = std::min(settings.gridNumGemTypes(), static_cast<int>(settings.gemsLabels.size()));
    return settings.gemsLabels[static_cast<std::size_t>(randomInteger(0, number - 1))];
}

KXGemPtr KXEngine::createGem(Cell cell, const std::string& label) {
    return KXGlobalModel::instance().gemClass(cell, label, _assetManager);
}

// The cell must not have a gem in _gems any more, or getGemAtPos() would go on finding the older
// one.
KXGemPtr KXEngine::getNewGemforPos(Cell cell, const std::string& label) {
    const KXGemPtr gem = createGem(cell, label);
    _grid.set(cell, gem->type());
    _gridSprite->addChildAt(gem, 0);
    _gems.push_back(gem);
    const Point place = placeOf(cell);
    gem->setPosition(place.x, place.y);
    gem->fitInto(_gemSize - KXGlobalModel::instance().gridGemPadding);
    gem->addEventListener("touch", this, &KXEngine::onGemTouched);
    return gem;
}

void KXEngine::regenerateGrid(Callback<> onComplete) {
    generateGrid(std::move(onComplete));
    _endingTurn = false;
}

void KXEngine::reorderGrid(Callback<> onComplete) {
    auto finish = guard(this, [this, onComplete] {
        // Cleared before the caller is told, so that what it starts next isn't taken for the end
        // of a turn.
        _endingTurn = false;
        onComplete();
    });
    for (int tries = 0; tries < MAX_TRIES; ++tries) {
        dealGems();
        if (gridIsValid(true) && !lookForMatchesInGrid({.ignoreSpecialGems = true}))
            return animateResettingGrid(finish);
    }
    // These gems allow no fitting order, or none was found, so new ones replace them.
    generateGrid(finish);
}

// Shuffles the gems and deals them out in board order. Label, cell and pixel position are set
// together, so that the scans that follow judge the new order.
void KXEngine::dealGems() {
    _downGems.clear();
    _selectedGem.reset();
    std::ranges::shuffle(_gems, chance());
    auto next = _gems.begin();
    _grid.forEach([&](Cell cell) {
        if (next == _gems.end()) return;
        const KXGemPtr& gem = *next++;
        _grid.set(cell, gem->type());
        gem->setPos(cell);
        const Point place = placeOf(cell);
        gem->setPosition(place.x, place.y);
    });
}

void KXEngine::animateResettingGrid(Callback<> onGridGenerated) {
    // Each gem's animation gets its own callback from expect(); close() follows when all have been
    // handed out.
    AllDone arrived(std::move(onGridGenerated));
    _grid.forEach([&](Cell cell) {
        if (const KXGemPtr gem = getGemAtPos(cell)) animateResettingGem(gem, arrived.expect());
    });
    arrived.close();
}

void KXEngine::animateResettingGem(const KXGemPtr& gem, Callback<> onComplete) {
    const Point place = placeOf(gem->pos());
    // With gems of 50 pixels, cell (2, 1) lies at (100, 50), so its gem starts somewhere from 0 to
    // 200 across and from -50 to 150 down.
    gem->setPosition(place.x + randomReal(-100, 100), place.y + randomReal(-100, 100));
    gem->setAlpha(0);
    moveFadeAnimation(gem, randomReal(0.1, 0.4), int(place.x), int(place.y), 1,
                      {.transition = "easeOutBack", .onComplete = std::move(onComplete)});
}

void KXEngine::dispatchGems(std::string_view type, const KXGemPtr& gem1, const KXGemPtr& gem2) {
    dispatchEvent(type, true, Value::newList({gem1, gem2}));
}
