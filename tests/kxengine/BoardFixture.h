/*
 * Lets engine tests work on boards whose gems are all known, with the time in the hands of the
 * test. makeBoard() puts the engine on a stage, deals the rows and only then adds the listeners,
 * so events and plays hold nothing of the first deal. After a swap or a power, advance() or
 * settle() moves the layer on, and picture() gives the grid back in the form in which it was
 * dealt.
 */
#pragma once

#include "kxengine/GemGrid.h"
#include "kxengine/KXEventTypes.h"
#include "kxengine/KXPlay.h"
#include "platform/lattice/Layer.h"
#include "platform/lattice/Stage2D.h"
#include "platform/runtime/Application.h"

#include <gtest/gtest.h>

/// A board that is dealt from a picture: one text for each row, one letter for each gem. New gems carry
/// numbers, so that they match nothing, unless the test hands out others.
template <class Engine>
class DealtBoard : public Engine {
public:
    using Engine::Engine;
    using Engine::lookForMatchesInGrid;
    using Engine::lookForRedundantMatches;
    using Engine::onGridGenerated;

    // Used up from the front; numbers follow once it is empty.
    std::vector<std::string> nextGems;
    std::vector<Cell> drawnFor;
    int made = 0;

    void deal(const std::vector<std::string>& rows) {
        // The first row sets the width, so there has to be one, and the others must be as long.
        KXGlobalModel::instance().gridNumGems = {int(rows[0].size()), int(rows.size())};
        this->resetGrid();
        GemGrid(int(rows[0].size()), int(rows.size())).forEach([&](Cell cell) {
            this->getNewGemforPos(cell, std::string(1, rows[std::size_t(cell.y)][std::size_t(cell.x)]));
        });
    }
    // Shows only the first letter of a label, so a new gem "1001" appears as "1", and an empty
    // cell as a dot.
    std::vector<std::string> picture() const {
        std::vector<std::string> rows(std::size_t(this->grid().rows()));
        this->grid().forEach([&](Cell cell) {
            rows[std::size_t(cell.y)] +=
                this->grid().isEmpty(cell) ? "." : this->grid().at(cell).substr(0, 1);
        });
        return rows;
    }
    void swap(Cell a, Cell b) { this->interChangeGems(this->getGemAtPos(a), this->getGemAtPos(b)); }

protected:
    std::string getNewGemType(Cell cell) override {
        drawnFor.push_back(cell);
        // Gives "1001", "1002" and so on, no label twice on the same board.
        if (nextGems.empty()) return std::to_string(++made + 1000);
        const std::string label = nextGems.front();
        nextGems.erase(nextGems.begin());
        return label;
    }
};

template <class Engine>
class BoardFixture : public testing::Test {
protected:
    BoardFixture() {
        // The settings outlive a test, so what the last one changed has to go before a board is
        // made.
        KXGlobalModel::instance().reset();
        layer->start();
    }

    template <class... Arguments>
    void makeBoard(const std::vector<std::string>& rows, Arguments&&... arguments) {
        board = make<DealtBoard<Engine>>(std::forward<Arguments>(arguments)...);
        layer->stage()->addChild(board);
        board->deal(rows);
        for (const char* type :
             {KXEventTypes::GEMS_MATCHED, KXEventTypes::TURN_FINISHED, KXEventTypes::TURN_CHANGED,
              KXEventTypes::GEMS_INTERCHANGED, KXEventTypes::GEMS_INTERCHANGED_WRONG,
              KXEventTypes::COUNTER_FINISHED, KXEventTypes::RECHECK_FOR_MATCHES_COMPLETE,
              KXEventTypes::GEM_SPECIAL_PRODUCED})
            board->addEventListener(type, board.get(), [this](Event& event) {
                events.push_back(event.type);
                if (const auto play = event.data.object<KXPlay>()) plays.push_back(play);
            });
    }
    void advance(double seconds) {
        // The last step is only what remains: 0.12 seconds pass as 0.05, 0.05 and 0.02.
        for (; seconds > 0; seconds -= 0.05)
            layer->advance(std::min(seconds, 0.05));
    }
    /// Until the board tells of the end.
    void settle() {
        // Looks only at the last event, so there has to be one, and an end left from an earlier
        // move would stop it at once. It gives up after 400 steps, or 20 seconds.
        for (int i = 0; i < 400 && events.back() != KXEventTypes::TURN_FINISHED &&
                        events.back() != KXEventTypes::RECHECK_FOR_MATCHES_COMPLETE;
             ++i)
            advance(0.05);
    }

    std::shared_ptr<runtime::Application> application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    lattice::LayerPtr layer = make<lattice::Layer>();
    std::shared_ptr<DealtBoard<Engine>> board;
    std::vector<std::string> events;
    std::vector<std::shared_ptr<KXPlay>> plays;
};

using Rows = std::vector<std::string>;
