#pragma once

#include "platform/lattice/DisplacementFilter.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/RenderTexture.h"

/// A picture like one on a bad screen: it tears for a moment every few seconds.
class DistorsionImage : public lattice::Image {
public:
    explicit DistorsionImage(const lattice::TexturePtr& texture) : Image(texture) {}

    bool hasStaticInterferences = false; // it also trembles in between

protected:
    void init() override;
    void onDispose() override;

private:
    void drawMap();
    void rest();
    void tear();
    void update();

    std::shared_ptr<lattice::RenderTexture> _map;
    std::shared_ptr<lattice::DisplacementFilter> _displacement;
    bool _isTorn = false;
};
