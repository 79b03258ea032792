/*
 * Extends the match engine with the game's own gems, a fair draw of new ones and the effects
 * around them. The destroying methods wrap those of the base class: they note what they need, let
 * it change the board, and add particles or lightning as children that remove themselves. Some
 * steps are also announced as events, so that others can react without the engine knowing them.
 */
#include "game/battle/board/GameEngine.h"

#include "animations/shortcuts.h"
#include "game/battle/board/Gem.h"
#include "game/catalogue/EventType.h"
#include "game/gui/effects/GemParticles.h"
#include "game/gui/effects/ParticleFX.h"
#include "kxengine/KXEventTypes.h"
#include "platform/core/Chance.h"
#include "platform/lattice/MovieClip.h"
#include "platform/lattice/Stage2D.h"
#include "utils/Random.h"

namespace {

constexpr double MIDDLE_OF_BOARD = 295;

std::shared_ptr<ParticleFX> createBlast(const AssetManagerPtr& assets, const ParticleFXData& recipe) {
    const auto blast = make<ParticleFX>(assets, recipe);
    // Lets the effect end by itself, since nobody here keeps hold of it.
    blast->timeToKill = 2;
    return blast;
}

/// The last cell of a line that isn't spared, if there is one.
std::optional<Cell> lastDestroyed(Cell end, Cell step, const Cells& conserved) {
    // Walks back from the end of the line until x or y falls below 0. In a row of 7 whose last
    // cell is spared, column 5 is found; if all are spared, nothing is.
    for (Cell cell = end; cell.x >= 0 && cell.y >= 0; cell = cell - step)
        if (!contains(conserved, cell)) return cell;
    return {};
}

}

void GameEngine::initialize(Callback<> onComplete) {
    dispatchEvent(KXEventTypes::RESOURCES_LOADED);
    // The grid may be finished later, so the callback is guarded against the engine being gone.
    // The engine's own step comes before the caller's.
    generateGrid(guard(this, [this, onComplete] {
        onGridGenerated();
        onComplete();
    }));
}

KXGemPtr GameEngine::createGem(Cell cell, const std::string& label) {
    return make<Gem>(cell, label, _assetManager);
}

/// Each label has a ticket for every gem that it lacks to twice its share of the board.
std::string GameEngine::getNewGemType(Cell) {
    const auto& labels = KXGlobalModel::instance().gemsLabels;
    // Needs at least one label. On 7 by 8 cells with 5 labels the share is 11.2, so a label with
    // 10 gems gets the ceiling of 22.4 - 10, which is 13 tickets, and one with 23 gets none.
    // Together the labels are due twice as many gems as there are cells, so some tickets are
    // always left.
    const double share = double(_grid.columns()) * _grid.rows() / double(labels.size());
    const auto counts = countGemsInGrid();

    std::vector<int> bag; // the number of the last ticket of each label
    int tickets = 0;
    for (const std::string& label : labels)
        bag.push_back(tickets += std::max(0, static_cast<int>(std::ceil(2 * share - counts[label]))));
    // Finds the first label whose last ticket lies above the draw. With 13, 13 and 20 in the bag,
    // a draw of 12 gives the first label and 13 the third: the second has no tickets of its own
    // and is passed over.
    const int drawn = Random::randomizeInt(0, tickets - 1);
    return labels[static_cast<std::size_t>(std::ranges::upper_bound(bag, drawn) - bag.begin())];
}

Dictionary<int> GameEngine::countGems() const {
    Dictionary<int> counts;
    for (const KXGemPtr& gem : _gems)
        ++counts.edit(gem->type());
    return counts;
}

Dictionary<int> GameEngine::countGemsInGrid() const {
    Dictionary<int> counts;
    // Goes by the labels in the cells, not by the gem objects as countGems() does, and leaves out
    // empty cells.
    _grid.forEach([&](Cell cell) {
        if (!_grid.isEmpty(cell)) ++counts.edit(_grid.at(cell));
    });
    return counts;
}

std::vector<KXGEGemPtr> GameEngine::gemsWithModifiers() const {
    std::vector<KXGEGemPtr> marked;
    // The cast isn't checked: it relies on createGem() making gems that are KXGEGems. A different
    // kind of gem there would break this.
    for (const KXGemPtr& gem : _gems)
        if (auto token = std::static_pointer_cast<KXGEGem>(gem); token->hasModifier())
            marked.push_back(token);
    return marked;
}

void GameEngine::destroyGem(const KXGemPtr& gem) {
    // The burst takes its place and look from the gem, so it is made before the base class
    // destroys it. A null gem or one without a type gets no burst, but is still passed on.
    if (gem && !gem->type().empty()) {
        const auto burst =
            createBlast(_assetManager, GemParticleFXData(int(gem->x()), int(gem->y()), gem->type()));
        addChild(burst);
        burst->start();
    }
    KXGEEngine::destroyGem(gem);
}

void GameEngine::destroyRow(int row, const Cells& cellsToConserve) {
    const auto last = lastDestroyed({_grid.columns() - 1, row}, {1, 0}, cellsToConserve);
    // Asked before the base class clears the row, as afterwards the gem could no longer be found
    // there.
    const bool isSeen = last && getGemAtPos(*last);
    KXGEEngine::destroyRow(row, cellsToConserve);
    if (isSeen) {
        const double y = double(row) * gemSize(), half = gemSize() / 2.0;
        // Without a stage the width counts as 0. On a stage of 640 with gems of 80, the blast
        // starts at 320 - 40 = 280.
        const double middle = (stage() ? stage()->width() : 0) / 2 - half;
        const auto blast = createBlast(_assetManager, RowExplosionFXData(int(middle), int(y)));
        // Goes in just below the topmost child, which therefore stays in front of the blast.
        addChildAt(blast, numChildren() - 1);
        blast->start();
        playLightning(RowExplosionFXData::STORM_ASSET_SUFFIX, 25, 2, {-half, y - half});
    }
    dispatchEvent(EventType::DESTROY_ROW_COLUM, true);
}

void GameEngine::destroyCollumn(int column, const Cells& cellsToConserve) {
    const auto last = lastDestroyed({column, _grid.rows() - 1}, {0, 1}, cellsToConserve);
    // As with rows, this has to be known before the gems go.
    const bool isSeen = last && getGemAtPos(*last);
    KXGEEngine::destroyCollumn(column, cellsToConserve);
    if (!isSeen) return;
    const double x = double(column) * gemSize(), half = gemSize() / 2.0;
    // For column 3 and gems of 80 the blast lies at 240 and 295 - 40 = 255, while the lightning
    // starts half a gem further left and above the board, at 200 and -40.
    const auto blast = createBlast(_assetManager, ColumnExplosionFXData(int(x), int(MIDDLE_OF_BOARD - half)));
    addChild(blast);
    blast->start();
    playLightning(ColumnExplosionFXData::STORM_ASSET_SUFFIX, 12, 1, {x - half, -half});
    dispatchEvent(EventType::DESTROY_ROW_COLUM, true);
}

void GameEngine::playLightning(const char* frames, double framesPerSecond, int passes, Point position) {
    if (!_assetManager) return;
    const auto lightning = make<lattice::MovieClip>(_assetManager->getTextures(frames), framesPerSecond);
    lightning->setPosition(position.x, position.y);
    lightning->setTouchable(false);
    // The lambda keeps its own count, one less at each "complete": with 2 passes the first leaves
    // 1 and the second disposes of the clip. The bare pointer keeps the clip from owning itself
    // through its listener.
    lightning->addEventListener("complete", this, [clip = lightning.get(), passes]() mutable {
        if (--passes == 0) clip->dispose();
    });
    addChild(lightning);
    // The juggler is what moves the frames on; without it the clip would stand still and never
    // complete.
    lattice::juggler().add(lightning);
}

void GameEngine::animateResettingGrid(Callback<> onGridGenerated) {
    KXGEEngine::animateResettingGrid(std::move(onGridGenerated));
    // Sent once the base class has been told to start, without waiting for onGridGenerated.
    dispatchEvent(EventType::APPEARS_GEMS_ON_BOARD, true);
}

void GameEngine::animateResettingGem(const KXGemPtr& gem, Callback<> onComplete) {
    // The gem's place is its goal, so it is read before the gem is scattered by up to 75 each way.
    // It is cut to whole numbers, which is where the gem ends up.
    const int x = int(gem->x()), y = int(gem->y());
    gem->setPosition(x + randomReal(-75, 75), y + randomReal(-75, 75));
    gem->setAlpha(0);
    // Length and delay are drawn for each gem, so they don't land together; the last is there
    // after 0.65 + 0.15 = 0.8 at most.
    moveFadeAnimation(
        gem, randomReal(0.15, 0.65), x, y, 1,
        {.delay = randomReal(0, 0.15), .transition = "easeOutBack", .onComplete = std::move(onComplete)});
}
