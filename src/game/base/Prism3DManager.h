#pragma once

#include "platform/lattice/Layer.h"
#include "platform/prism/Scene.h"

/// Draws the 3D scene and the 2D layer into one frame, and halts both.
class Prism3DManager : public Object {
public:
    enum RenderState {
        RENDER_DISABLED, // the 2D layer only; the scene's animations go on
        RENDER_FRONT,    // the scene over the 2D layer
        RENDER_BACK      // the scene behind it; the loading background is hidden
    };
    static Prism3DManager& instance();

    /// The picture behind the whole 2D layer.
    std::weak_ptr<lattice::DisplayObject> background;

    void initialize(const lattice::LayerPtr& layer, const std::shared_ptr<prism::Scene>& scene);
    const std::shared_ptr<prism::Scene>& scene() const { return _scene; }

    RenderState renderState() const { return _renderState; }
    void setRenderState(RenderState state);

    /// Of the screen, and of the scene's animations.
    void setFrameRate(int framesPerSecond) const;
    /// Frames, clocks and tweens stand still until resume().
    void pause();
    void resume();
    /// Empties the scene.
    void resetScene();
    /// The same after a 3D battle, if there was a scene: the 2D layer is drawn alone again.
    void leaveScene();

private:
    void postRenderEvent(Event& event);

    lattice::LayerPtr _layer;
    std::shared_ptr<prism::Scene> _scene;
    RenderState _renderState = RENDER_DISABLED;
};
