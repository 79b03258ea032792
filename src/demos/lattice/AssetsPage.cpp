/*
 * Loads the pictures under one asset folder through a queue and then lays them out as a grid of
 * thumbnails. The page starts with only a background and a thin bar; the queue's callback widens
 * the bar with each reported ratio and builds the grid once the ratio reaches 1.
 */
#include "demos/lattice/Pages.h"
#include "demos/lattice/Samples.h"

#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"

namespace demos {

using namespace lattice;

/// The game's common pictures, as a queue loads them.
void showAssets(Sprite& page) {
    constexpr double CELL = 64;
    constexpr int COLUMNS = 10, ROWS = 16;
    page.addChild(make<Quad>(640, 1136, 0x0A1028));
    const auto bar = make<Quad>(1, 6, 0x30C9FF);
    page.addChild(bar);

    const auto assets = make<AssetManager>();
    assets->verbose = true;
    assets->enqueue(runtime::File("app:/assets/gui"));
    assets->loadQueue([assets, bar, grid = &page](double ratio) {
        bar->setWidth(1 + 639 * ratio);
        if (ratio < 1) return;
        int place = 0;
        for (const TexturePtr& texture : assets->getTextures()) {
            if (place == COLUMNS * ROWS) break;
            const auto image = make<Image>(texture);
            // Fits the longer side into 58 and never enlarges: a 116 × 80 picture gets scale 0.5,
            // a 40 × 40 one keeps 1.
            image->setScale(std::min(1.0, (CELL - 6) / std::max(texture->width(), texture->height())));
            // Integer division picks the row: place 23 goes to column 3, row 2, at 195, 140.
            image->setPosition(place % COLUMNS * CELL + 3, place / COLUMNS * CELL + 12);
            grid->addChild(image);
            ++place;
        }
        const auto numbers = make<TextField>(640, 70, "+1234567890", TextFormat{"exoBoldNumbers", 50});
        numbers->setPosition(20, 1060);
        grid->addChild(numbers);
    });
}

}
