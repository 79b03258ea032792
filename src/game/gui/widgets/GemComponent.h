#pragma once

#include "engine/models/vos/KXGEGemDamageVO.h"
#include "game/gui/widgets/IComponentView.h"
#include "platform/controls/Label.h"
#include "platform/controls/LayoutGroup.h"
#include "platform/lattice/AssetManager.h"
#include "platform/tween/Timeline.h"

/// A gem with what a unit does with it.
class GemComponent : public controls::LayoutGroup, public IComponentView {
public:
    enum Type { TYPE_DAMAGE, TYPE_DAMAGE_IN_SHIP };
    GemComponent(std::shared_ptr<lattice::AssetManager> assetManager, KXGEGemDamageVO damage,
                 Type type = TYPE_DAMAGE);

    KXGEGemDamageVO gemDamage; // the numbers are seen after the next updateUI(); the gem stays

    void drawInitialUI() override;
    void updateUI() override;

    /// Hides it until playShowAnimation().
    void initShowAnimation();
    void playShowAnimation(Callback<> complete = {});
    void playNewValueAnimation(int newValue, Callback<> complete = {});

protected:
    void init() override;

    std::shared_ptr<lattice::AssetManager> _assetManager;

private:
    lattice::DisplayObjectPtr addGem(const controls::LayoutGroupPtr& box) const;
    void play(Callback<> complete);

    Type _type;
    lattice::DisplayObjectPtr _gem, _whiteGem; // the white one lights up
    controls::LabelPtr _value;
    tween::TimelinePtr _animation;
};
