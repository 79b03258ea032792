#pragma once

#include "game/base/Screen.h"
#include "game/base/navigator/NavigatorController.h"
#include "game/screens/ranking/EventNavigatorModel.h"

/// The base of the ranking and of the reward tables of a versus event. Each leads to the other, and the back
/// button leaves them all.
class EventNavigatorController : public NavigatorController {
public:
    EventNavigatorController();
    void onBackBtn(const TablePtr& resultForPrevious = nullptr) override;
    void updateModel() override;
    bool hasSubject() const override { return selectedEvent() != nullptr; }

protected:
    void initModelWithExtraParams() override;
    void setPosition(int position);
    EventNavigatorModel& standing() const { return modelAs<EventNavigatorModel>(); }

private:
    EventPVPTemplatePtr selectedEvent() const;
    void readPoints();
};
