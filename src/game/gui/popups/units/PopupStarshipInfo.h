#pragma once

#include "game/gui/popups/units/PopupCharacterInfo.h"
#include "game/rules/vos/ShipVO.h"

/// A starship's sheet, with its crew and weapons. Their pictures have to be loaded first:
///
///     const auto popup = make<PopupStarshipInfo>(assets, ship, PopupInfo::TYPE_LOADING);
///     popups.addPopUp(popup, true, [popup] {
///         popup->chargeExtraAssetsPaths([popup] { popup->changeTypePopup(PopupInfo::TYPE_INFO_SHIP); });
///     });
class PopupStarshipInfo : public PopupCharacterInfo {
public:
    PopupStarshipInfo(AssetManagerPtr assetManager, ShipVOPtr ship, Type type = TYPE_INFO_SHIP)
        : PopupCharacterInfo(std::move(assetManager), std::move(ship), type) {}

    void drawInitialUI() override;
    void chargeExtraAssetsPaths(Callback<> onResourcesLoaded);
    /// Otherwise there is nothing to load.
    static bool hasCrewOrItems(const ShipVO& ship) { return !ship.crew.empty() || !ship.items.empty(); }

protected:
    double blockHeight() const override;
    void onDispose() override;

private:
    const ShipVO& ship() const { return static_cast<const ShipVO&>(*_hero); }
    controls::LayoutGroupPtr createCrew() const;
    controls::LayoutGroupPtr createItems() const;

    std::shared_ptr<KXGECustomAssetManager> _extraAssetManager = make<KXGECustomAssetManager>();
};
