#pragma once

#include "game/screens/ranking/EventNavigatorController.h"
#include "game/screens/ranking/EventNavigatorView.h"

class RewardsNavigatorView : public EventNavigatorView {
protected:
    Link link() const override;
};

/// What a versus event pays: for points at once, for the position at its end.
class RewardsNavigatorController
    : public Screen<RewardsNavigatorView, EventNavigatorModel, EventNavigatorController> {
protected:
    void initModelWithExtraParams() override;
};
