// uses: game
// Whole games, computer against computer, on boards without a display.

#include "engine/match/KXGEEngineAI.h"
#include "game/battle/board/GameEngine.h"
#include "kxengine/KXEventTypes.h"
#include "platform/core/Chance.h"
#include "platform/lattice/Layer.h"
#include "platform/lattice/Stage2D.h"
#include "platform/runtime/Application.h"
#include "utils/Random.h"

#include <benchmark/benchmark.h>

namespace {

// The number of labels doubles as the number of gem types, so adding a label to a mode also
// changes how the board plays.
struct Mode {
    const char* name;
    Cell size;
    std::vector<std::string> labels;
};

const Mode MODES[] = {
    {"character", {8, 6}, {"orange", "purple", "blue", "yellow", "white", "red"}},
    {"starship", {8, 7}, {"orange", "purple", "blue", "yellow", "escudo", "disparo_debil", "disparo_fuerte"}},
};

/// A board on which both sides are the computer.
class Game {
public:
    Game(const Mode& mode, int level) {
        // Both generators get a fixed seed, so that runs with the same mode and level start from
        // the same board and can be compared.
        seedChance(1);
        Random::shared().setSeed(1);
        auto& settings = KXGlobalModel::instance();
        settings.reset();
        settings.gridNumGems = mode.size;
        settings.gridSize = {640, 560};
        settings.gemsLabels = mode.labels;
        settings.setGridNumGemTypes(int(mode.labels.size()));
        settings.setEngineAIClass(ClassRecord::of<KXGEEngineAI>());
        settings.engineAI()->difficultyLevel = level;
        _layer->start();
        board = make<GameEngine>(0);
        _layer->stage()->addChild(board);
        // This listener is what ends the loop in playTurn, so it has to be in place before the
        // first turn.
        board->addEventListener(KXEventTypes::TURN_FINISHED, board.get(), [this] { _isOver = true; });
        board->regenerateGrid();
    }

    // The flag is cleared before the turn changes, or the end of the previous turn would count for
    // this one. The layer then advances in steps of a quarter second, without waiting for real
    // time, until the board reports the end.
    void playTurn() {
        _isOver = false;
        board->changeTurn();
        board->updateModifiersGemsOnTurn();
        board->pickAIMove();
        while (!_isOver)
            _layer->advance(0.25);
    }

    std::shared_ptr<GameEngine> board;

private:
    // Declared before the layer, so that the application exists when the layer is made and
    // outlives it.
    std::shared_ptr<runtime::Application> _application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    lattice::LayerPtr _layer = make<lattice::Layer>();
    bool _isOver = false;
};

void turns(benchmark::State& state) {
    const Mode& mode = MODES[state.range(0)];
    Game game(mode, int(state.range(1)));
    for (auto _ : state)
        game.playTurn();
    state.SetItemsProcessed(state.iterations());
    state.SetLabel(mode.name + std::string(", level ") + std::to_string(state.range(1)));
}
// Two modes by five levels of the computer, ten runs in all.
BENCHMARK(turns)->ArgsProduct({{0, 1}, {0, 1, 2, 3, 4}})->Unit(benchmark::kMicrosecond);

void legalMoves(benchmark::State& state) {
    Game game(MODES[0], 0);
    for (auto _ : state)
        benchmark::DoNotOptimize(game.board->gridIsValid());
}
BENCHMARK(legalMoves)->Unit(benchmark::kMicrosecond);

}

BENCHMARK_MAIN();
