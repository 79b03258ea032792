#pragma once

#include "game/battle/mockups/MockupGameController.h"

/// One ship a side. Shields take the damage first, and grow again at the end of every turn.
class MockupGameStarshipController : public MockupGameController {
protected:
    KXGEScreenViewPtr createView() override;
    ScreenModelMVCPtr instanceOfScreenModelMVC() override;
    KXGEGameVOPtr loadFakeMatchData() const override;
    void initModelWithTemplateModel() override;
    void onTurnFinished() override;
};
