#pragma once

#include "engine/match/KXGEGem.h"

class ParticleFX;
struct ParticleFXData;

/// The gem of every battle: gives way under the finger, glows when it is picked, and sparkles when it becomes
/// more than a gem.
/// Event: "generated_special_gem".
class Gem : public KXGEGem {
public:
    using KXGEGem::KXGEGem;

    void setSelected(bool selected) override;
    void applyMetatype() override;
    void addCounterModifier(int turn) override;
    void destroy() override;

protected:
    void init() override;
    void updateTextruesZIndexes() override;
    double restingScale() const override { return KXGEGem::restingScale() * (selected() ? 1.1 : 1); }

private:
    void showSelectedTexture(bool selected);
    void showGround(bool visible);
    void addOverlay(const ParticleFXData& recipe);
    void burst(const ParticleFXData& recipe);

    lattice::ImagePtr _ground;
    std::shared_ptr<ParticleFX> _particleFX; // tells what the gem can do
};
