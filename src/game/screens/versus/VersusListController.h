#pragma once

#include "game/base/Screen.h"
#include "game/screens/versus/VersusListView.h"

/// The versus events that run, are to come, or have ended within the last day.
class VersusListController : public Screen<VersusListView, VersusListModel> {
public:
    void initialize(const lattice::SpritePtr& container, Callback<> success, Callback<> error) override;

protected:
    void initModelWithTemplateModel() override;

private:
    void askForPositions();
    /// Takes {event's id: {"totalUsers", "userRank"}}.
    void showPositions(const Value& eventsInfo);
};
