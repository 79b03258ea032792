#pragma once

#include "game/base/Screen.h"
#include "game/screens/versus/VersusView.h"

/// A versus event that runs: where the player stands, and the rival whom the back end has picked.
class VersusController : public Screen<VersusView, VersusModel> {
public:
    VersusController();
    void initialize(const lattice::SpritePtr& container, Callback<> success, Callback<> error) override;
    void updateModel() override;
    bool hasSubject() const override { return selectedEvent() != nullptr; }

    /// Another unit of the same strength in full health: battles wound the ones that they are given.
    static KXGEHeroVOPtr healthyCopy(const KXGEHeroVOPtr& unit);

protected:
    void initializeViewEvents() override;
    void initModelWithExtraParams() override;
    void runSynchronousProcess(Callback<> success, Callback<> error) override;

private:
    EventPVPTemplatePtr selectedEvent() const;
    bool isOver() const;
    void findRival(int attempts, const Callback<>& complete);
    void getRival(Callback<> onSuccess, Callback<std::string> onError);
    void onShown();
    void askForStanding();
    void showStanding(const Value& eventInfo);
    void onSkip();
    void changeRival(const OfferPtr& offer);
    void onEngage();
    void showExpired();

    bool _isRefused = false;         // the back end knows no such round any more
    lattice::AnimationPtr _endWatch; // until the player knows that the event is over
};
