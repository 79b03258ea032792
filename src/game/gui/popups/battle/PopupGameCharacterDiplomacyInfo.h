#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "game/gui/popups/PopupGame.h"

/// A hero in diplomacy: the name and what it achieves with each colour. Event: "close" whenever it is asked
/// to go.
class PopupGameCharacterDiplomacyInfo : public PopupGame {
public:
    PopupGameCharacterDiplomacyInfo(AssetManagerPtr assetManager, KXGEHeroVOPtr hero);

    void drawInitialUI() override;
    void requestClose() override {
        PopupGame::requestClose();
        dispatchEvent("close");
    }

private:
    KXGEHeroVOPtr _hero;
};
