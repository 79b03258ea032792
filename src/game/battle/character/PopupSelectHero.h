#pragma once

#include "game/gui/popups/PopupGame.h"

/// Tells how many heroes a power wants while the player picks them. It can't be closed.
class PopupSelectHero : public PopupGame {
public:
    static constexpr double WIDTH_POPUP = 560, HEIGHT_POPUP = 180;

    PopupSelectHero(AssetManagerPtr assetManager, int num, int player);

    void drawInitialUI() override;

protected:
    void onContentPopupTouch() override {}

private:
    int _num, _player;
};
