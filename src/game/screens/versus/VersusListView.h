#pragma once

#include "game/base/BaseScreenView.h"
#include "game/gui/buttons/CrewStardockSplitButtons.h"
#include "game/screens/versus/VersusElementView.h"
#include "platform/controls/ScrollContainer.h"

/// A row of event cards, one to a page. The one in the middle stands out.
class VersusListView : public BaseScreenView {
public:
    void updateUI() override;
    void enterAnimation(Callback<> complete) override;

protected:
    std::string getMainTitle() const override { return translate("events_title"); }
    Paths getApplicationAssetsPaths() const override { return ScreenAssets::buttonSplitAssetsPaths(); }
    void drawInitialUI() override;

private:
    void addCard(const VersusElementModelPtr& event);
    void emphasizePage(double seconds);

    std::shared_ptr<controls::ScrollContainer> _carousel;
    std::vector<std::shared_ptr<VersusElementView>> _cards;
    int _page = -1; // that stands out
    std::shared_ptr<CrewStardockSplitButtons> _splitButtons;
};
