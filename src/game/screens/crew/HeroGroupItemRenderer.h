#pragma once

#include "game/screens/units/UnitItemRenderer.h"

/// A cell of the crew screen. Heroes come and go in a beam.
class HeroGroupItemRenderer : public UnitItemRenderer {
public:
    using UnitItemRenderer::UnitItemRenderer;

    void playInEffect(const Value& arriving, Callback<> complete) override;
    void playOutEffect(Callback<> complete) override;
};
