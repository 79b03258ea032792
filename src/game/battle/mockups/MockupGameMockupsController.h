/*
 * Ties a bare view to its screen through the template argument; the controller adds no flow of its
 * own, only settings.
 */
#pragma once

#include "game/base/Screen.h"

/// Nothing but a way to the rewards.
class MockupGameMockupsView : public BaseScreenView {
protected:
    Paths getApplicationAssetsPaths() const override { return {"assets/game_mockups/game_mockups.png"}; }
    void drawInitialUI() override;
};

class MockupGameMockupsController : public Screen<MockupGameMockupsView> {
public:
    MockupGameMockupsController();
};
