#pragma once

#include "game/base/Screen.h"
#include "game/screens/campaign/ActModel.h"
#include "game/screens/campaign/ActView.h"

/// The map of an act. It also tells what the player's last win has opened.
class ActController : public Screen<ActView, ActModel> {
public:
    void preinitialize(Callback<> success, Callback<> error) override;

protected:
    void initModelWithGlobalParams() override;
    void initializeViewEvents() override;

private:
    void onMissionSelected(Event& event);
    void onMissionLocked(Event& event);
};
