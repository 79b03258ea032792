#pragma once

#include "game/base/navigator/NavigatorView.h"
#include "game/gui/widgets/TopUserRankingComponent.h"
#include "game/screens/ranking/EventNavigatorModel.h"

/// The player's standing over the pages, and a button below them. The standing makes room while pages are
/// turned.
class EventNavigatorView : public NavigatorView {
public:
    void updateUI() override;

protected:
    const EventNavigatorModel& standing() const { return modelAs<EventNavigatorModel>(); }
    void drawInitialUI() override;
    void onScrollStarted() override { fadeStanding(0); }
    void onScrollCompleted() override { fadeStanding(1); }

    struct Link {
        const char *text, *icon;
        ScreenBundleMVCPtr screen;
    };
    /// Where the button leads.
    virtual Link link() const = 0;

private:
    void fadeStanding(double alpha);

    std::shared_ptr<TopUserRankingComponent> _standing;
};
