#pragma once

#include "engine/screens/ScreenModelMVC.h"
#include "game/base/BaseScreenView.h"
#include "game/screens/stores/BoosterCard.h"
#include "game/screens/stores/BoosterPack.h"

class OpenBoosterModel : public ScreenModelMVC {
public:
    std::string packID;        // the pack's look
    std::string sectionPackID; // where the pack store goes on
    std::vector<KXGEHeroTemplatePtr> units;
};

/// The pack bursts open, its cards fan out, and the player throws them away one by one. Event: "exitEvent" at
/// the end.
class OpenBoosterView : public BaseScreenView {
public:
    static constexpr auto EXIT_EVENT = "exitEvent";

protected:
    Paths getApplicationAssetsPaths() const override;
    void drawInitialUI() override;

private:
    void addCards();
    void open();
    void flash();
    void bringOutTopCard();
    void fanOut();
    void onCardsReady();

    void onTopCardTouch(lattice::TouchEvent& touch);
    void throwTopCard(Point direction);
    void skip();
    void throwRest();
    void onAllShown();

    std::shared_ptr<BoosterPack> _pack;
    lattice::SpritePtr _cardsLayer = make<lattice::Sprite>();
    std::vector<BoosterCardPtr> _cards; // still in play, the top one first
    double _fanStep = 0;                // radians between two cards
    bool _areCardsReady = false;
    std::optional<Point> _lastStep; // of the finger on the top card
    std::shared_ptr<VXScaleButton> _skip;
};
