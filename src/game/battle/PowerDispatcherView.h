#pragma once

#include "engine/models/vos/KXGEPowerVO.h"
#include "platform/lattice/Button.h"

/// A button that stands for a power.
class PowerDispatcherView : public lattice::Button {
public:
    explicit PowerDispatcherView(lattice::TexturePtr texture) : Button(std::move(texture)) {}

    KXGEPowerVOPtr powerVO;
};
