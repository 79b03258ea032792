#pragma once

#include "engine/gui/KXGEHeaderFooter.h"
#include "platform/controls/Label.h"
#include "platform/controls/LayoutGroup.h"

/// A plain header for games that have none of their own yet: energy drinks, both currencies and the way to
/// the shop.
/// The game has no use for this so far; it uses Header.
class KXGEHeader : public KXGEHeaderFooter {
public:
    using KXGEHeaderFooter::KXGEHeaderFooter;

    bool hasBG() const { return _background->visible(); }
    void setHasBG(bool hasBG) { _background->setVisible(hasBG); }

protected:
    void init() override;
    void draw() override;
    /// The save game's numbers as they are now.
    void updateCoins();

    // A request to the back end is on its way, or has come back
    virtual void onLoading() {}
    virtual void onLoadingComplete() {}

private:
    controls::LabelPtr addCounter(const controls::LayoutGroupPtr& row, const char* icon);
    void addShopButton(const controls::LayoutGroupPtr& row);

    lattice::DisplayObjectPtr _background;
    controls::LabelPtr _energyDrinks, _premiumCoins, _basicCoins;
};
