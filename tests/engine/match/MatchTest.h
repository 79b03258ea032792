/*
 * Sets up a ready match for the tests that derive from it: a layer, a dealt board, two teams, a
 * model, and a record of the model's events. The constructor first resets the shared settings and
 * starts the layer, then deals the board, and gives the effect model to the container before the
 * game is initialized. Tests then play by calling match, power or the model itself, and compare
 * told with what they expect.
 */
#pragma once

#include "engine/globals/KXGEEventType.h"
#include "engine/match/KXGEGameModel.h"
#include "platform/lattice/Layer.h"
#include "platform/lattice/Stage2D.h"
#include "tests/game/RulesTest.h"

/// Dovan and Tessik against Grathok, Pellam and Brannor, on a board that is dealt as the test draws it: rows
/// of letters, each the first of a gem's label.
struct MatchTest : RulesTest {
    struct Board : KXGEEngine {
        // The rows must be equally long, as the first gives the width for all. Cell {3, 2} is the
        // fourth letter of the third row, and a letter missing from the table throws.
        void deal(const std::vector<std::string>& rows) {
            static const std::map<char, std::string> LABELS = {{'r', "red"},    {'b', "blue"},
                                                               {'o', "orange"}, {'p', "purple"},
                                                               {'y', "yellow"}, {'w', "white"}};
            // The size is set before resetGrid, so that the grid is made for the rows that follow.
            KXGlobalModel::instance().gridNumGems = {int(rows[0].size()), int(rows.size())};
            resetGrid();
            GemGrid(int(rows[0].size()), int(rows.size())).forEach([&](Cell cell) {
                getNewGemforPos(cell, LABELS.at(rows[std::size_t(cell.y)][std::size_t(cell.x)]));
            });
        }
    };

    lattice::LayerPtr layer = make<lattice::Layer>();
    std::shared_ptr<Board> board;
    std::shared_ptr<KXGEEffectModel> effects = make<KXGEEffectModel>();
    KXGEGameVOPtr game = make<KXGEGameVO>();
    KXGEGameModelPtr model;
    std::vector<std::string> told; // the model's events, with their units

    MatchTest() {
        KXGlobalModel::instance().reset();
        layer->start();
        board = make<Board>();
        layer->stage()->addChild(board);
        board->deal({"rbop", "borp", "rbyw"});
        KXGEModelContainer::instance().setModel(KXGEEffectModel::KEY, effects);
        // By the number of gems in a match; sizes without an entry, such as 6, are left out on
        // purpose by the tests that use them.
        global->damageFactors = {{"3", 1}, {"4", 2}, {"5", 1.5}};
        model = make<KXGEGameModel>();
        game->userHeroes = {hero("dovan-1"), hero("tessik-1")};
        game->rivalHeroes = {hero("grathok-1"), hero("pellam-1"), hero("brannor-1")};
        model->initGame(game);

        using namespace KXGEGameModelEvent;
        for (const char* type : {KXGEEventType::HERO_KILLED, KXGEEventType::NO_ACTIVE_HEROES, HERO_PARALYZED,
                                 HERO_UNPARALYZED, POWER_APPLIED, COUNTER_APPLIED, REQUIRE_EFFECT_PARAMS})
            model->addEventListener(type, board.get(), [this](Event& event) {
                const auto unit = event.data.object<KXGEHeroVO>();
                // The id is added only when the event carries a unit. POWER_APPLIED carries the
                // response instead, so it is noted by its type alone.
                told.push_back(event.type + (unit ? " " + unit->id : ""));
            });
    }

    /// A match of so many gems.
    void match(const std::string& label, int size) {
        // Only the label and the number of positions matter to the model. The gems on the board
        // needn't match, and a size of 6 may run past its 4 columns.
        const auto gems = make<KXMatch>(label);
        for (int x = 0; x < size; ++x)
            gems->addPosition({x, 0});
        model->resolveMatches(KXPlay({gems}), board->gems());
    }
    // Makes a power that is paid in red and has level 1 only. The keys of the text are the
    // effects, each with its parameters, and an empty table gives a power that does nothing but
    // cost.
    KXGEPowerVOPtr power(const std::string& effectsByKey, int cost = 10) const {
        const auto level = make<KXGEPowerEffectsLevelTemplate>();
        level->cost = cost;
        level->effectsParams = *json(effectsByKey).table();
        const auto powerTemplate = make<KXGEPowerTemplate>();
        powerTemplate->type = "red";
        powerTemplate->powerEffectsByLevel[1] = level;
        return make<KXGEPowerVO>(powerTemplate, 1);
    }
};
