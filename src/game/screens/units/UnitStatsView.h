/*
 * Holds the stats box, which a subclass supplies through createBox(), and passes updates and the
 * level-up animation on to it.
 */
#pragma once

#include "game/base/navigator/NavigatorItemView.h"
#include "game/screens/units/BoxStats.h"

/// The first page of a detail screen.
class UnitStatsView : public NavigatorItemView {
public:
    void updateUI() override { _boxDetailStats->updateUI(); }
    void playLevelUpAnimation(Callback<> complete) override {
        _boxDetailStats->playLevelUpAnimation(std::move(complete));
    }
    // Null until drawInitialUI() has run.
    const std::shared_ptr<BoxStats>& boxDetailStats() const { return _boxDetailStats; }

protected:
    void drawInitialUI() override {
        _boxDetailStats = createBox(std::static_pointer_cast<UnitPageModel>(model));
        addChild(_boxDetailStats);
    }
    // Must not return null: the box is used without a check.
    virtual std::shared_ptr<BoxStats> createBox(UnitPageModelPtr unit) const = 0;

    std::shared_ptr<BoxStats> _boxDetailStats;
};
