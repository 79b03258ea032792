#pragma once

#include "engine/match/KXGEGem.h"
#include "engine/models/vos/KXGEHeroVO.h"
#include "game/gui/popups/PopupGame.h"

/// What both heroes achieve in diplomacy with the selected gem.
class PopupGameGemInfoDiplomacy : public PopupGame {
public:
    static constexpr double WIDTH_POPUP = 560;

    /// No hero: the player's can do nothing with the gem now.
    PopupGameGemInfoDiplomacy(AssetManagerPtr assetManager, KXGEHeroVOPtr hero, KXGEHeroVOPtr rival,
                              KXGEGemPtr gem);

    void drawInitialUI() override;

private:
    void drawSpecialGem();
    void addSide(const controls::LayoutGroupPtr& row, const KXGEHeroVOPtr& unit, bool isPlayer) const;

    KXGEHeroVOPtr _hero, _rival;
    KXGEGemPtr _gem;
};
