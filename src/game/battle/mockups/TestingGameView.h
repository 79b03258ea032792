/*
 * Declares the battle view for trying out gems, with the names of the events that its buttons
 * dispatch, more assets than the battle's own and an empty list of timelines.
 */
#pragma once

#include "game/battle/GameView.h"

/// A board without units, and buttons that change it.
class TestingGameView : public GameView {
public:
    static constexpr auto ADD_SPECIAL_GEM = "add_special_gem";
    static constexpr auto REORDER_GEMS = "reorder_gems";
    static constexpr auto ADD_COUNTER = "add_counter";

protected:
    Paths getApplicationAssetsPaths() const override;
    std::vector<TimelineDao> getTimelinesAssetsKey() const override { return {}; }
    void initializeView() override;
};
