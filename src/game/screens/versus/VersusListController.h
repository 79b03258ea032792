#pragma once

#include "game/base/Screen.h"
#include "game/screens/versus/VersusListView.h"

/// The versus events that run, are to come, or have ended within the last day.
class VersusListController : public Screen<VersusListView, VersusListModel> {
public:
    void preinitialize(Callback<> success, Callback<> error) override;
    void initialize(const lattice::SpritePtr& container, Callback<> success, Callback<> error) override;
    void finalize(Callback<> success, Callback<> error) override;
    void updateOnActivateCallback(Callback<> success, Callback<> error) override;
    void updateModel() override;

protected:
    void initModelWithExtraParams() override;
    void initModelWithTemplateModel() override;

private:
    /// Without a connection an old list may have nothing left to show.
    void findEvents(const Callback<>& complete);
    /// Shows them as soon as the listed ones are over and the back end has the next.
    void lookForNewEvents();
    void askForPositions();
    void showPositions(const Value& eventsInfo);

    bool _hasFoundNewEvents = false;
};
