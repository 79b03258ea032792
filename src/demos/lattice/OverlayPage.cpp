/*
 * Puts a band and a caption above the stage by way of an overlay, with diagnostics beside it and a
 * tiled ground on the page below.
 */
#include "demos/lattice/Pages.h"
#include "demos/lattice/Samples.h"

#include "platform/lattice/Diagnostics.h"
#include "platform/lattice/Overlay.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/TiledImage.h"
#include "platform/runtime/Application.h"

namespace demos {

using namespace lattice;

void showOverlay(Sprite& page) {
    auto& application = runtime::Application::current();
    const auto overlay = make<Overlay>(application.stage());
    const auto diagnostics = make<Diagnostics>(Layer::current(), application.stage());
    // The captured pointers keep both objects alive after this function returns. On exit they are
    // disposed of in the reverse order of their creation.
    application.addEventListener("exiting", &application, [overlay, diagnostics] {
        diagnostics->dispose();
        overlay->dispose();
    });

    const auto ground = make<TiledImage>(tileTexture());
    ground->setSize(page.width(), page.height());
    page.addChild(ground);

    // Measured by the full screen and added to the overlay's root, unlike the caption, which uses
    // stage coordinates.
    const auto band = make<Quad>(application.stage()->fullScreenWidth(), 80, 0x000000, 0.7);
    band->setY(200);
    overlay->root()->addChild(band);
    overlay->stageContainer()->addChild(
        caption("Above everything, in the stage's coordinates: 100, 400", 100, 400));
}

}
