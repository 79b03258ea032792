#pragma once

#include "platform/prism/Scene.h"

/// One of the six places for gems in the scene: a socket, and a gem that comes and goes.
class Gem3D : public Object {
public:
    /// In which what moves in the scene passes into its next animation.
    static constexpr int BLEND_FRAMES = 12;

    /// The meshes of the place. Its materials are called after the label for which it was drawn.
    struct Place {
        const char *label, *socket, *gem;
    };
    Gem3D(const std::shared_ptr<prism::Scene>& scene, const Place& place);

    /// Nobody's gem.
    void leaveEmpty();
    /// Gem and socket in the colours of another label, the socket green for a good one.
    void dress(const prism::MaterialPtr& gem, const prism::MaterialPtr& socket, bool isGood);

    /// Does nothing for what is already so; while it comes or goes it still counts as before.
    void setShown(bool isShown);
    const prism::NodePtr& gem() const { return _gem; }

protected:
    void init() override;

private:
    std::shared_ptr<prism::Scene> _scene;
    Place _place;
    prism::NodePtr _socket, _gem;
    bool _isShowed = true, _willBeShowed = true;
};
using Gem3DPtr = std::shared_ptr<Gem3D>;
