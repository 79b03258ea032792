#pragma once

#include "engine/match/KXGEGameVO.h"
#include "game/gui/popups/PopupGame.h"
#include "game/rules/vos/ShipVO.h"

/// A ship in a battle: its card, gems and powers. Any touch closes it.
class PopupGameStarshipInfo : public PopupGame {
public:
    PopupGameStarshipInfo(AssetManagerPtr assetManager, ShipVOPtr ship, KXGEGameVOPtr gameVO);

    void drawInitialUI() override;

private:
    ShipVOPtr _ship;
    KXGEGameVOPtr _gameVO;
};
