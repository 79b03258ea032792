/*
 * Declares how the crew screen differs from the shared roster view: its own list, cells, card
 * data, preview and detail screen, while the base class keeps the flow.
 */
#pragma once

#include "game/screens/units/RosterView.h"

/// The heroes in one row, behind a cell that buys a further slot.
class CrewView : public RosterView {
public:
    CrewView();

protected:
    Paths getApplicationAssetsPaths() const override;
    ListWithRenderersPtr createList() override;
    // The base class's records with the buy cell in front.
    List slots() const override;
    std::shared_ptr<UnitItemRenderer> createCell(int type) const override;
    IHeroViewDataPtr viewData(const KXGEHeroVOPtr& unit) const override;
    IHeroViewDataPtr viewData(const KXGEPendingHeroVOPtr& card) const override;
    KXGEHeroVOPtr preview(const KXGEPendingHeroVO& card) const override;
    ScreenBundleMVCPtr detailBundle(const KXGEHeroVOPtr& unit, int page, const Value& cardId) const override;
    // Recruiting is held back until the tutorial is over.
    bool canRecruit() const override { return isTutorialOver(); }
};
