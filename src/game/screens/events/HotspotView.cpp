/*
 * Lets a picture act as a screen: invisible quads catch touches, and an event can be picked at
 * random.
 */
#include "game/screens/events/HotspotView.h"

#include "game/catalogue/Constants.h"
#include "game/catalogue/ScreensIds.h"
#include "platform/core/Chance.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/TouchEvent.h"

void HotspotView::addHotspot(const Rectangle& place, Callback<> onTouch) {
    // Stretches places in height but not in width. On a stage 1.2 times the default height, y 868
    // and height 70 become 1041.6 and 84.
    const double scale = stageHeight() / Constants::STAGE_HEIGHT_DEFAULT;
    const auto area = make<lattice::Quad>(place.width, place.height * scale, 0xFFFFFF, 0);
    area->setPosition(place.x, place.y * scale);
    area->addEventListener("touch", this, [onTouch](Event& event) {
        // Reacts when the touch ends, so one tap leads on once.
        if (static_cast<lattice::TouchEvent&>(event).phase == lattice::TouchPhase::ENDED) onTouch();
    });
    addChild(area);
}

void HotspotView::showAnyEvent(int types) {
    const int type = randomInteger(EVENT_TYPE_CREW, types);
    if (type == EVENT_TYPE_ACT)
        showScreen(ScreensIds::ACT);
    else
        showScreen(ScreensIds::EVENT, {{EVENT_TYPE, type}});
}
