#pragma once

#include "game/gui/cards/data/IItemViewData.h"
#include "game/gui/widgets/IComponentView.h"
#include "platform/controls/Label.h"
#include "platform/controls/LayoutGroup.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Image.h"

/// The card of a weapon, or of a place for one. Event: "deleteItemEvent" when a fitted weapon is to go.
class ItemView : public controls::LayoutGroup, public IComponentView {
public:
    static constexpr int TYPE_ITEM_COMPARTMENT = 1, TYPE_ITEM_COMPARTMENT_AVAILABLE = 2,
                         TYPE_ITEM_COMPARTMENT_LOCK = 3, TYPE_ITEM_PENDING_COMPARTMENT = 4,
                         TYPE_ITEM_PENDING_COMPARTMENT_LOCKED = 5;
    static constexpr auto DELETE_ITEM_EVENT = "deleteItemEvent";

    using AssetManagerPtr = std::shared_ptr<lattice::AssetManager>;
    ItemView(int type, AssetManagerPtr assetManager)
        : LayoutGroup(controls::AnchorLayout()), _assetManager(std::move(assetManager)), _type(type) {}

    IItemViewDataPtr data; // seen after the next updateUI()

    void drawInitialUI() override;
    void updateUI() override;
    int type() const { return _type; }
    /// updateUI() fills the new look.
    void changeType(int newType);
    /// Shows another count than the data's, until the next updateUI().
    void changeNumElements(int count);
    /// Null on places without a weapon.
    const lattice::ImagePtr& imageItem() const { return _parts.picture; }

protected:
    void init() override;

private:
    bool hasItem() const;
    void drawItem();
    void drawDamage();
    void drawDeleteButton();

    AssetManagerPtr _assetManager;
    int _type;
    controls::LayoutGroupPtr _cardContainer;
    struct {
        lattice::ImagePtr picture, gem;
        controls::LabelPtr damage, count, name;
    } _parts; // null where the type has none
};
using ItemViewPtr = std::shared_ptr<ItemView>;
