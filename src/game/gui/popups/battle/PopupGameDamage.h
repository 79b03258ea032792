#pragma once

#include "engine/match/KXGEGem.h"
#include "game/gui/popups/PopupGame.h"
#include "game/rules/vos/ShipVO.h"

/// What a selected gem would do for the player's side. A ship's crew and weapons are told one by one, with
/// the total.
class PopupGameDamage : public PopupGame {
public:
    static constexpr double WIDTH_POPUP = 580;

    /// No unit: nobody could attack with the gem.
    PopupGameDamage(AssetManagerPtr assetManager, KXGEHeroVOPtr hero, KXGEGemPtr gem, int numGemsAcumulated);

    void drawInitialUI() override;

protected:
    void onDispose() override;

private:
    bool isPowerGem() const;
    std::string effectText() const;
    std::string modifierText() const;
    std::vector<ItemVOPtr> items() const;

    controls::LayoutGroupPtr createGemLine();
    controls::LayoutGroupPtr createCrew() const;
    controls::LayoutGroupPtr createItems() const;
    void drawTotal();

    KXGEHeroVOPtr _hero;
    ShipVOPtr _ship; // the hero, when it is one
    KXGEGemPtr _gem;
    int _numGemsAcumulated;
    bool _showsCrew, _showsItems;
    lattice::TexturePtr _snapshot;
};
