#pragma once

#include "game/base/Screen.h"
#include "game/screens/units/RosterView.h"

/// The base of the crew screen and the stardock: recruits units, evolves them with the cards that wait, buys
/// slots and sells cards. A detail screen hands its decision back to it.
class RosterController : public BaseScreenControler {
public:
    void preinitialize(Callback<> success, Callback<> error) override;
    void initialize(const lattice::SpritePtr& container, Callback<> success, Callback<> error) override;
    void updateModel() override;

protected:
    void initializeViewEvents() override;
    void initModelWithExtraParams() override;
    void initModelWithSavegame(KXGESaveGameVO& saveGame) override;
    void onDispose() override;

    virtual const KXGERoster& roster() const = 0;
    virtual void fill(RosterModel& model) const = 0;
    virtual std::string picturePath(const std::string& templateId) const = 0;
    /// The detail screen has decided on a card, which leaves now without a tap.
    virtual void onCardDecided() {}
    /// A card is gone: the unit came or has evolved. It may be told twice.
    virtual void onPendingAdded() {}

private:
    RosterView& rosterView() const { return static_cast<RosterView&>(*view()); }
    void onDetailResult();
    void onAddPending(Event& request);
    void onPendingSelected(const std::string& cardId);
    void addPending(const std::string& cardId);
    void onMoreSlots();
    void showPopupBuySlot();
    void buySlot(const OfferPtr& offer);
    void onSellAll();

    std::string _pendingOfAdding; // the card that waits for a slot
};
