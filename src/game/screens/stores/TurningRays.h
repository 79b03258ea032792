#pragma once

#include "platform/lattice/Image.h"
#include "platform/lattice/RenderTexture.h"
#include "platform/lattice/Sprite.h"

/// Two wheels of rays that turn against each other all over the stage. They are so soft that half the stage's
/// pixels in each direction are enough for them.
class TurningRays : public lattice::Image {
public:
    TurningRays(lattice::TexturePtr wheel, double width, double height);

protected:
    void init() override;
    void onDispose() override;

private:
    void addWheel(double scale, int direction);
    void update();

    lattice::TexturePtr _wheel;
    std::shared_ptr<lattice::RenderTexture> _picture;
    lattice::SpritePtr _wheels = make<lattice::Sprite>();
};
