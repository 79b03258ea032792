#pragma once

#include "game/gui/popups/PopupBaseUserInterface.h"

/// The choice between the two stories, which a player makes once, on any device. There is no way past it.
class PopupSelectCampaign : public PopupBaseUserInterface {
public:
    PopupSelectCampaign();

    void drawInitialUI() override;

protected:
    void init() override;
    void onDispose() override;

private:
    void addCampaigns();
    void choose(const std::string& generation);

    std::shared_ptr<KXGECustomAssetManager> _pictures = make<KXGECustomAssetManager>();
    controls::LayoutGroupPtr _column;
};
