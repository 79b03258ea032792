#pragma once

#include "game/gui/popups/PopupBaseUserInterface.h"
#include "game/gui/tiles/DailyRewardItemComponent.h"

/// Today's reward, the next day's, and where the player stands in the streak. It stays after the collection:
/// who opened it closes it.
class PopupDailyReward : public PopupBaseUserInterface {
public:
    static constexpr int POPUP_WIDTH = 576, POPUP_HEIGHT = 750;

    PopupDailyReward();

    Callback<> onSuccess, onError;

    void drawInitialUI() override;

protected:
    void init() override;
    void onDispose() override;

private:
    using Item = KXGERewardItemTemplatePtr;

    void loadPictures();
    void drawProgress();
    void drawTiles();
    void collect();

    std::string _rewardType; // whose table of days
    int _lastDay = 0;        // that was reached
    int _firstDay = 1;       // of the seven that are shown
    Item _atLast;            // of these
    std::vector<Item> _today, _tomorrow;
    std::shared_ptr<KXGECustomAssetManager> _pictures = make<KXGECustomAssetManager>();
};
