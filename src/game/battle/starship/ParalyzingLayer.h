#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "engine/text/KXGETextField.h"
#include "game/battle/starship/SpaceScene.h"

/// Ice over a ship's half while it can't act, and for how many turns. When it starts, ice also breaks over
/// the board.
class ParalyzingLayer : public lattice::Sprite {
public:
    ParalyzingLayer(KXGEHeroVOPtr unit, bool isRival, SpaceScenePtr scene)
        : _unit(std::move(unit)), _isRival(isRival), _scene(std::move(scene)) {}

    void start();
    void finish();
    void updateUI();
    /// The ship stands so much lower than on a stage 1136 high.
    void setShipOffset(double offset) { _labelGroup->setY(offset); }

protected:
    void init() override;
    void onDispose() override;

private:
    void drawLabel();
    void playEntry();
    void breakIce(const lattice::ImagePtr& flash);

    KXGEHeroVOPtr _unit;
    bool _isRival;
    SpaceScenePtr _scene;
    lattice::DisplayObjectPtr _lockImage;
    lattice::SpritePtr _labelGroup = make<lattice::Sprite>();
    std::shared_ptr<lattice::Scale3Image> _labelBackground;
    KXGETextFieldPtr _label;
    std::shared_ptr<lattice::AssetManager> _boardPieces; // large, so only there for the entry
};
