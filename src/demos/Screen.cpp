#include "demos/Screen.h"

#include "platform/runtime/Application.h"

namespace demos {

lattice::LayerPtr openLayer() {
    auto& application = runtime::Application::current();
    const auto layer = make<lattice::Layer>(application.stage());
    application.stage()->setFrameRate(60);
    application.stage()->addEventListener("renderFrame", layer.get(), [layer = layer.get()](Event& event) {
        layer->nextFrame(static_cast<runtime::FrameEvent&>(event).seconds);
    });
    // The program holds it until it ends.
    application.addEventListener("exiting", &application, [layer] { layer->dispose(); });
    layer->start();
    return layer;
}

}
