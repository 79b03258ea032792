/*
 * Stacks an empty ring and four quarter pictures at one place and size, and gives each quarter two
 * endless fades, one in and one out. No timer or state is kept; the start delays alone make the
 * light run round.
 */
#include "game/gui/widgets/LoadingView.h"

#include "animations/shortcuts.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "platform/lattice/Image.h"

namespace {

constexpr double FADE_SECONDS = 0.5, REST_SECONDS = 2;

}

void LoadingView::init() {
    Sprite::init();
    addPicture("circle_loading1_empty");
    for (int i = 0; i < 4; ++i) {
        const auto quarter = addPicture("loading_full_" + std::to_string(i + 1));
        quarter->setAlpha(0);
        // The third quarter (i = 2) fades in from 1.0 to 1.5 seconds and out from 1.5 to 2.0.
        const double start = FADE_SECONDS * i;
        fadeAnimation(quarter, FADE_SECONDS, 1,
                      {.delay = start, .repeatCount = 0, .repeatDelay = REST_SECONDS});
        // Both fades repeat every 0.5 + 2 = 2.5 seconds and so stay in step. The fourth quarter is
        // gone at 2.5, just when the first starts again; other durations need a matching rest.
        fadeAnimation(quarter, FADE_SECONDS, 0,
                      {.delay = start + FADE_SECONDS, .repeatCount = 0, .repeatDelay = REST_SECONDS});
    }
}

lattice::DisplayObjectPtr LoadingView::addPicture(const std::string& texture) {
    const auto picture = make<lattice::Image>(getModel<KXGECustomAssetManager>()->getTexture(texture));
    picture->setSize(_width, _height);
    addChild(picture);
    return picture;
}
