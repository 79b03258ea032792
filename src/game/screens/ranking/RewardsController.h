/*
 * Declares the controllers of the two reward pages over a shared base. The base fetches the
 * navigator's EventNavigatorModel, both at the start and in updateModel, and leaves it to fill to
 * pick out the parts that a page's own model needs.
 */
#pragma once

#include "game/base/Screen.h"
#include "game/base/navigator/NavigatorItemController.h"
#include "game/screens/ranking/EventNavigatorModel.h"
#include "game/screens/ranking/RewardsView.h"

/// The base of the pages with an event's rewards.
class RewardsController : public NavigatorItemController {
public:
    void updateModel() override;

protected:
    void initModelWithExtraParams() override;
    virtual void fill(const EventNavigatorModel& standing) = 0;
};

class RewardsPointsController : public Screen<RewardsPointsView, RewardsPointsModel, RewardsController> {
protected:
    void fill(const EventNavigatorModel& standing) override;
};

class RewardsPositionController
    : public Screen<RewardsPositionView, RewardsPositionModel, RewardsController> {
protected:
    void fill(const EventNavigatorModel& standing) override;
};
