#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "engine/text/KXGETextField.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/lattice/Sprite.h"

/// Ice over a ship's half while it can't act, and for how many turns. When it starts, ice also breaks over
/// the board.
class ParalyzingLayer : public lattice::Sprite {
public:
    ParalyzingLayer(KXGEHeroVOPtr unit, bool isRival, std::shared_ptr<lattice::AssetManager> assetManager)
        : _unit(std::move(unit)), _isRival(isRival), _assetManager(std::move(assetManager)) {}

    void start();
    void finish();
    void updateUI();

protected:
    void init() override;
    void onDispose() override;

private:
    void drawLabel();
    void playEntry();
    void breakIce(const lattice::ImagePtr& flash);

    KXGEHeroVOPtr _unit;
    bool _isRival;
    std::shared_ptr<lattice::AssetManager> _assetManager;
    lattice::ImagePtr _lockImage;
    std::shared_ptr<lattice::Scale3Image> _labelBackground;
    KXGETextFieldPtr _label;
    std::shared_ptr<lattice::AssetManager> _boardPieces; // large, so only there for the entry
};
