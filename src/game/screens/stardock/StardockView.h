#pragma once

#include "game/gui/buttons/VXButton.h"
#include "game/screens/units/RosterView.h"

/// One ship to a page, with arrows between them and a button for a further slot at both ends.
class StardockView : public RosterView {
public:
    StardockView();

    void updateUI() override;

protected:
    Paths getApplicationAssetsPaths() const override;
    void drawInitialUI() override;
    ListWithRenderersPtr createList() override;
    std::shared_ptr<UnitItemRenderer> createCell(int type) const override;
    IHeroViewDataPtr viewData(const KXGEHeroVOPtr& unit) const override;
    IHeroViewDataPtr viewData(const KXGEPendingHeroVOPtr& card) const override;
    KXGEHeroVOPtr preview(const KXGEPendingHeroVO& card) const override;
    ScreenBundleMVCPtr detailBundle(const KXGEHeroVOPtr& unit, int page, const Value& cardId) const override;
    bool canOpenDetail() const override;

private:
    using ButtonPtr = std::shared_ptr<VXButton>;
    /// Leads to another page or, with a step of 0, to a purchase.
    ButtonPtr addPageButton(const char* skin, double middle, int step);
    /// From one page to another, or about to enter.
    bool isMoving() const override;
    void updatePageButtons();

    int _page = 0; // for which the buttons stand
    ButtonPtr _leftArrow, _rightArrow, _leftBuySlot, _rightBuySlot;
};
