#pragma once

#include "engine/text/KXGETextField.h"
#include "game/base/BaseScreenView.h"
#include "game/gui/buttons/ButtonMagick.h"
#include "game/gui/buttons/CrewStardockSplitButtons.h"
#include "game/rules/templates/EventPVPTemplate.h"

/// Two large doors, to the stories and to the versus events, and the way to crew and stardock below them.
class MainMenuView : public BaseScreenView {
public:
    void initializeUIComponents(Callback<> complete) override;
    void enterAnimation(Callback<> complete) override;
    void updateUI() override { _splitButtons->updateUI(); }

    /// Tempts the player with the first of the new events. Calls when that is over before they have answered.
    void showPVPPopup(const std::vector<EventPVPTemplatePtr>& news, Callback<> onOver);

protected:
    Paths getApplicationAssetsPaths() const override;
    int topFrontier() const override { return 90; }
    void drawInitialUI() override;

    controls::LayoutGroupPtr _storyBtnContainer, _versusBtnContainer;
    std::shared_ptr<CrewStardockSplitButtons> _splitButtons;

private:
    struct Door;
    static const Door STORY, VERSUS;

    controls::LayoutGroupPtr addMainMenuButton(const Door& door, Callback<> onTriggered);
    void addShine(const std::shared_ptr<ButtonMagick>& button, const Door& door);
    void showStorylines();
    void showVersus();

    std::vector<KXGETextFieldPtr> _names; // on the doors
};
