/*
 * Fills and animates a popup with a title, a message and one or two buttons. Whether there is an
 * _onYes decides which: with it "Yes" and "No", without it a single "Good". The blue button asks
 * the popup to close, the red one calls _onYes.
 */
#include "demos/screens/MessagePopup.h"

#include "animations/shortcuts.h"
#include "demos/controls/Gui.h"
#include "engine/text/KXGETextManager.h"
#include "platform/lattice/Scale3Image.h"

namespace demos {

namespace {

constexpr double WIDTH = 560, HEIGHT = 330, SECONDS = 0.25;

}

void MessagePopup::initializeContent() {
    setPopUpWidth(WIDTH);
    setPopUpHeight(HEIGHT);
    setBackgroundImage(make<lattice::Scale3Image>(Gui::texture("bg_popup_general"), 91, 2,
                                                  lattice::Scale3Image::Direction::VERTICAL));
    addText("dosis_semibold_44_blue_dark", _title, 24);
    addText("exo_medium_23_white", _message, 122);
    if (_onYes) addButton("red", "Yes", 50, _onYes);
    // The places reckon with buttons 220 wide: "Yes" from 50 to 270, "No" from 290 to 510, so 50
    // stay free on both sides. A lone one starts at 170, in the middle.
    addButton("blue", _onYes ? "No" : "Good", _onYes ? WIDTH - 270 : (WIDTH - 220) / 2,
              [this] { requestClose(); });
}

void MessagePopup::addText(const std::string& format, const std::string& text, double y) {
    const auto field = KXGETextManager::getTextfield(format, "center");
    field->setSize(WIDTH - 80, 60);
    field->setText(text);
    field->setPosition(40, y);
    _contentContainer->addChild(field);
}

void MessagePopup::addButton(const std::string& color, const std::string& text, double x,
                             Callback<> onTriggered) {
    const auto button = Gui::button(color, text);
    button->setPosition(x, HEIGHT - 130);
    button->addEventListener("triggered", this, [onTriggered] { onTriggered(); });
    _contentContainer->addChild(button);
}

void MessagePopup::resetAnimation() {
    // The pivot moves to the middle first, so that the scaling leaves the popup centred. Small and
    // clear is where showAnimation() starts and hideAnimation() ends.
    centerPivotInPlace();
    setScale(0.6);
    setAlpha(0);
}

void MessagePopup::showAnimation(Callback<> complete) {
    scaleFadeAnimation(shared(this), SECONDS, 1, 1, std::move(complete), "easeOutBack");
}

void MessagePopup::hideAnimation(Callback<> complete) {
    scaleFadeAnimation(shared(this), SECONDS, 0.6, 0, std::move(complete));
}

}
