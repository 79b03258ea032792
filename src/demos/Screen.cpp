/*
 * Opens a 2D layer on the application's stage and drives it by events: stepFrame advances the
 * tweens and renderFrame the layer, each by the event's seconds.
 */
#include "demos/Screen.h"

#include "platform/runtime/Application.h"
#include "platform/tween/Tweening.h"

namespace demos {

lattice::LayerPtr openLayer() {
    auto& application = runtime::Application::current();
    const auto layer = make<lattice::Layer>(application.stage());
    application.stage()->setFrameRate(60);
    application.stage()->addEventListener("stepFrame", layer.get(), [](Event& event) {
        tween::step(static_cast<runtime::FrameEvent&>(event).seconds);
    });
    // Takes a raw pointer and so doesn't own the layer; the "exiting" handler below does.
    application.stage()->addEventListener("renderFrame", layer.get(), [layer = layer.get()](Event& event) {
        layer->nextFrame(static_cast<runtime::FrameEvent&>(event).seconds);
    });
    // The program holds it until it ends.
    application.addEventListener("exiting", &application, [layer] { layer->dispose(); });
    layer->start();
    return layer;
}

}
