#pragma once

#include "engine/match/KXGEEffectRequiredParam.h"
#include "game/gui/popups/PopupGame.h"

/// Tells which gems a power wants while the player picks them.
class PopupSelectGem : public PopupGame {
public:
    static constexpr double WIDTH_POPUP = 560, HEIGHT_POPUP = 220;

    PopupSelectGem(AssetManagerPtr assetManager, std::shared_ptr<KXGEEffectRequiredGems> requiredGems);

    void drawInitialUI() override;
    /// It doesn't stand on the popup stack.
    void requestClose() override { dispose(); }

protected:
    void onContentPopupTouch() override { requestClose(); }

private:
    std::string message() const;

    std::shared_ptr<KXGEEffectRequiredGems> _requiredGems;
};
