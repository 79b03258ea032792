/*
 * Adds ready-made contents to a card's container: an icon with a text, a lone lock, or a plate
 * with a lock and a text. The functions keep no state and return nothing, so what they add goes
 * when the card disposes its children. Places are given as anchors, so the container needs an
 * anchor layout.
 */
#include "game/gui/cards/SlotLook.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/util/fit.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"

using Names = VXAssetsManager;

namespace {

lattice::ImagePtr image(const char* name) {
    return make<lattice::Image>(Names::getTextureFromGui(name));
}

}

void SlotLook::addFree(const controls::LayoutGroupPtr& card, const lattice::DisplayObjectPtr& icon) {
    constexpr double TEXT_WIDTH = 140;
    card->addChild(icon, {.top = 30, .horizontalCenter = 0});
    const auto text = KXGETextManager::getLabel("exo_light_23_blue", "center");
    // With a fixed width of 140, a long translation breaks into lines instead of running past the
    // frame.
    text->setWordWrap(true);
    text->setWidth(TEXT_WIDTH);
    text->setText(translate(GlobalConstants::SLOT_AVAILABLE));
    card->addChild(text, {.top = 100, .horizontalCenter = 0});
}

void SlotLook::addClosed(const controls::LayoutGroupPtr& card) {
    card->addChild(image(Names::LOCKED_SMALL), {.horizontalCenter = 0, .verticalCenter = 0});
}

void SlotLook::addLocked(const controls::LayoutGroupPtr& card, const std::string& text) {
    constexpr double LOCK_WIDTH = 40, MARGIN = 8; // of the plate's picture
    const auto plate = make<controls::LayoutGroup>(controls::AnchorLayout());
    const auto ground = image(Names::REC_LOCKED);
    plate->setSize(ground->width(), ground->height());
    plate->addChild(ground);
    const auto label = KXGETextManager::getLabel("exo_medium_18_white", "center");
    label->setText(text);
    // The lock takes 40 on the plate's left and a margin of 8 stays on its right, so the middle of
    // the free part lies (40 - 8) / 2 = 16 right of the plate's. On a plate 148 wide the text gets
    // 100, from 40 to 140, centred on 90 = 74 + 16.
    plate->addChild(label, {.horizontalCenter = (LOCK_WIDTH - MARGIN) / 2, .verticalCenter = 0});
    fitWidth(label, ground->width() - LOCK_WIDTH - MARGIN);
    card->addChild(plate, {.horizontalCenter = 0, .verticalCenter = 0});
}
