#pragma once

#include "engine/models/vos/KXGEPowerVO.h"
#include "game/gui/widgets/IComponentView.h"
#include "platform/controls/Label.h"
#include "platform/controls/LayoutGroup.h"
#include "platform/lattice/Image.h"

/// A power's level in a circle of its gem's colour. Empty without a power.
class CirclePowerComponent : public controls::LayoutGroup, public IComponentView {
public:
    explicit CirclePowerComponent(KXGEPowerVOPtr power = nullptr)
        : LayoutGroup(controls::AnchorLayout()), powerVO(std::move(power)) {}

    KXGEPowerVOPtr powerVO;

    void drawInitialUI() override;
    void updateUI() override;

protected:
    void init() override;

private:
    lattice::ImagePtr _circle = make<lattice::Image>(nullptr);
    controls::LabelPtr _level;
};
