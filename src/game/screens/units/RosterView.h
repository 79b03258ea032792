#pragma once

#include "game/base/BaseScreenView.h"
#include "game/gui/lists/ListWithRenderers.h"
#include "game/screens/units/RosterModel.h"
#include "game/screens/units/UnitItemRenderer.h"

class RecruitArrow;
class CirclePendingComponent;

/// The player's units in a row of slots; below them those that wait to be recruited.
class RosterView : public BaseScreenView {
public:
    // Requests
    static constexpr auto EVENT_ADD_PENDING = "event_add_peding_hero"; // with the card's id
    static constexpr auto EVENT_SHOW_POPUP_BUY_SLOT = "event_charge_popup_buy";

    void updateUI() override;
    void enterAnimation(Callback<> complete) override;

    /// Offers a look at the powers of a unit that has evolved.
    void showPopupUpgrade(const KXGEHeroVO& unit);
    /// Units stand in order, so a new one isn't always where it came in.
    void showUnit(const std::string& id);
    /// When a card leaves for the units.
    void playAddSound() const;

    // What has been changed already is shown step by step; updateUI() follows.
    void playAddToTemplateAnimation(const std::string& cardId, Callback<> complete);
    void playEvolveAnimation(const std::string& cardId, Callback<> complete);
    void playAddSlotAnimation(Callback<> complete);

protected:
    struct Look {
        int heroType; // of GlobalConstants
        const char *title, *emptyText;
        const char* panelTile;
        std::vector<Point> panelOutline;
        double cardGap;
        const char *addSound, *evolveSound;
        double evolveSoundDelay = 0; // seconds
        bool areHintsLast = false;   // the hint and the packets' badge come when all else stands
    };
    explicit RosterView(Look look) : _look(std::move(look)) {}

    std::string getMainTitle() const override;
    void drawInitialUI() override;

    /// The row of slots, in the upper band.
    virtual ListWithRenderersPtr createList() = 0;
    /// The records for that row.
    virtual List slots() const;
    virtual std::shared_ptr<UnitItemRenderer> createCell(int type) const = 0;
    virtual IHeroViewDataPtr viewData(const KXGEHeroVOPtr& unit) const = 0;
    virtual IHeroViewDataPtr viewData(const KXGEPendingHeroVOPtr& card) const = 0;
    /// As the player would have it.
    virtual KXGEHeroVOPtr preview(const KXGEPendingHeroVO& card) const = 0;
    virtual ScreenBundleMVCPtr detailBundle(const KXGEHeroVOPtr& unit, int page,
                                            const Value& cardId) const = 0;

    // The guided first session leaves only some of the taps.
    virtual bool canOpenDetail() const { return true; }
    virtual bool canRecruit() const { return true; }
    static bool isTutorialOver();

    void onSlotTapped(Event& tap);
    const RosterModel& roster() const { return modelAs<RosterModel>(); }

    ListWithRenderersPtr _list, _pendingList;

private:
    void drawPendingPanel();
    void drawRecruitButton();
    List pendingRecords() const;
    void onCardTapped(Event& tap);
    void onRecruitTapped(Event& event);

    using CellEffect = std::function<void(UnitItemRenderer& cell)>;
    std::shared_ptr<UnitItemRenderer> takeCard(const std::string& cardId) const;
    /// Brings a slot into view and plays there; completes at once without such a slot.
    void playInSlot(const std::function<bool(const Value&)>& isMeant, CellEffect effect, Callback<> complete);

    Look _look;
    controls::LayoutGroupPtr _pendingPanel;
    lattice::DisplayObjectPtr _pendingListBG, _pendingListTitle;
    std::shared_ptr<RecruitArrow> _recruitArrow;
    std::shared_ptr<VXScaleButton> _recruitBtn;
    std::shared_ptr<CirclePendingComponent> _circlePendingPackets;
};
