/*
 * Builds a popup's frame from pictures in the program, without the asset manager. init makes the
 * atlas, the frame and an empty row of buttons; subclasses then call addButton and, after it,
 * drawContent, which fits the message into what is left.
 */
#include "game/main/StartUpPopup.h"

#include "game/assets/VXAssetsManager.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/lattice/TextField.h"

namespace {

constexpr double WIDTH = 560, HEIGHT = 346;
constexpr double MARGIN = 20, TITLE_TOP = 30, BUTTONS_BOTTOM = 50;

lattice::TextFormat centred(const char* font, double size, lattice::Color color) {
    lattice::TextFormat format{font, size, color};
    format.align = "center";
    return format;
}

}

void StartUpPopup::init() {
    LayoutGroup::init();
    setSize(WIDTH, HEIGHT);
    setLayout(controls::AnchorLayout());
    // An atlas of its own, disposed of in onDispose.
    _atlas = make<lattice::TextureAtlas>(lattice::Texture::fromPicture(VXAssetsManager::PopupError),
                                         runtime::parseXml(VXAssetsManager::PopupErrorAtlas));
    const auto background = make<lattice::Scale3Image>(_atlas->getTexture(VXAssetsManager::POPUP_IMAGE_BG),
                                                       91, 2, lattice::Scale3Image::Direction::VERTICAL);
    addChild(background, {.left = 0, .right = 0, .top = 0, .bottom = 0});
    addChild(make<lattice::Image>(_atlas->getTexture(VXAssetsManager::POPUP_IMAGE_UP)),
             {.left = -20, .top = -40});
    addChild(make<lattice::Image>(_atlas->getTexture(VXAssetsManager::POPUP_IMAGE_DOWN)),
             {.left = -20, .top = HEIGHT - 45});
    _buttons = make<controls::LayoutGroup>(controls::HorizontalLayout{.gap = 25});
    addChild(_buttons, {.bottom = BUTTONS_BOTTOM, .horizontalCenter = 0});
}

// Call it after the last addButton: the message's room depends on the height of the buttons.
void StartUpPopup::drawContent(const std::string& title, const std::string& message) {
    const auto titleField =
        make<lattice::TextField>(WIDTH - 2 * MARGIN, 0, title, centred("DosisSemibold", 44, 0x001E3A));
    // The height of 0 grows with the title, and the message's place follows from it.
    titleField->setAutoSize("vertical");
    addChild(titleField, {.left = MARGIN, .top = TITLE_TOP});

    const double top = TITLE_TOP + titleField->height() + 30;
    // With a title 56 high, top is 116; buttons 70 high then leave 346 - 116 - 70 - 50 - 8 = 102.
    const double room = HEIGHT - top - _buttons->height() - BUTTONS_BOTTOM - 8;
    const auto field = make<lattice::TextField>(WIDTH - 2 * MARGIN, room, message);
    lattice::TextFormat format = centred("ExoMedium", 26, 0xFFFFFF);
    field->setFormat(format);
    // Tries sizes from 26 down to 14 and stops at the first that fits. At 14 it stops in any case,
    // even if the text is still too high.
    for (; format.size > 14 && field->textBounds().height > room; field->setFormat(format))
        format.size -= 1; // the texts come from a server, in any length
    addChild(field, {.left = MARGIN, .top = top});
}

// The atlas needs two pictures for a skin: its name alone, and with the suffix for the pressed
// state.
void StartUpPopup::addButton(const std::string& text, const std::string& skin, Callback<> onTriggered) {
    const auto button = make<controls::Button>();
    button->setSkin(make<lattice::Image>(_atlas->getTexture(skin)));
    button->setSkin(make<lattice::Image>(_atlas->getTexture(skin + VXAssetsManager::BUTTON_ON_SUFFIX)),
                    controls::states::DOWN);
    button->setLabelFormat(centred("DosisSemibold", 32, 0xFFFFFF));
    button->setLabelOffset(0, -3);
    button->setLabel(text);
    button->addEventListener("triggered", this, [onTriggered] { onTriggered(); });
    _buttons->addChild(button);
}

void StartUpPopup::onDispose() {
    LayoutGroup::onDispose();
    // Last, since the children disposed of before it draw from this atlas.
    _atlas->dispose();
}
