#pragma once

#include "platform/lattice/DisplacementFilter.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/RenderTexture.h"

/// A picture like one on a bad screen: it tears for a moment every few seconds.
class DistorsionImage : public lattice::Image {
public:
    explicit DistorsionImage(const lattice::TexturePtr& texture) : Image(texture) {}

    bool hasStaticInterferences = false; // it also trembles in between

    /// Noise that is larger than what it distorts, so that it can be moved over it.
    static std::shared_ptr<lattice::RenderTexture> createMap(double width, double height);

protected:
    void init() override;
    void onDispose() override;

private:
    void rest();
    void tear();
    void update();

    std::shared_ptr<lattice::RenderTexture> _map;
    std::shared_ptr<lattice::DisplacementFilter> _displacement;
    bool _isTorn = false;
};
