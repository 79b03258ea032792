/*
 * Declares the screen that offers the acts of both stories. drawInitialUI must have filled the two
 * Story values before updateUI or the animations run, since these use their pointers unchecked.
 */
#pragma once

#include "game/base/BaseScreenView.h"
#include "game/gui/buttons/CrewStardockSplitButtons.h"
#include "game/gui/effects/BGInterferenceImage.h"
#include "game/gui/lists/ListWithRenderers.h"

/// The two stories, each a panel with its acts in a row.
class StorylinesView : public BaseScreenView {
public:
    void initializeUIComponents(Callback<> complete) override;
    void enterAnimation(Callback<> complete) override;
    void updateUI() override;

protected:
    Paths getApplicationAssetsPaths() const override;
    Paths getStorageAssetsPaths() const override;
    void drawInitialUI() override;

    struct Story {
        lattice::SpritePtr title;
        std::shared_ptr<BGInterferenceImage> ground;
        ListWithRenderersPtr acts;
    };
    Story _vey, _zor;
    std::shared_ptr<CrewStardockSplitButtons> _splitButtons;

private:
    // Defined in the source file, so the panels' measures can change without touching the classes
    // that include this header.
    struct Panel;
    static const Panel VEY, ZOR;

    Story addStory(const Panel& panel);
    void showAct(const std::string& campaignId, const std::string& actId);
    void startInterference();
};
