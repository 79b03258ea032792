#pragma once

#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Sprite.h"
#include "platform/lattice/TouchEvent.h"

/// A closed pack with scissors that show where to cut. It opens by a swipe to the left along the cut, or by a
/// tap below it. Event: "opened", once.
class BoosterPack : public lattice::Sprite {
public:
    static constexpr double WIDTH = 360, BODY_HEIGHT = 440, FLAP_HEIGHT = 90;
    static constexpr double TILT = 0.05; // radians

    BoosterPack(std::shared_ptr<lattice::AssetManager> assetManager, std::string packID, int numCards)
        : _assetManager(std::move(assetManager)), _packID(std::move(packID)), _numCards(numCards) {}

    /// The flap swings open.
    void open();

protected:
    void init() override;

private:
    void addNumber();
    void addCutHint();
    void addTouchAreas();
    void onCutTouch(lattice::TouchEvent& touch);
    void onBodyTouch(lattice::TouchEvent& touch);
    void tellOpened();

    std::shared_ptr<lattice::AssetManager> _assetManager;
    std::string _packID;
    int _numCards;
    lattice::ImagePtr _flap;
    lattice::SpritePtr _hint, _touchAreas;
    bool _isCutting = false; // the finger has come down in the right place and stayed on the strip
};
