/*
 * Stacks the title, picture, text and hint from top to bottom on a panel. Each part starts at
 * _bottom and pushes it down for the next. The panel is added first to lie behind the parts, but
 * gets its size last, when their total height is known.
 */
#include "game/gui/tutorial/TutorialComponent.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Scale9Image.h"

namespace {

constexpr double TOP = 10, TITLE_GAP = 10, GAP = 20; // below the parts
// In a box 550 wide the text is 492 wide, which leaves 30 on the left and 28 on the right.
constexpr double TEXT_LEFT = 30, TEXT_MARGINS = 58;
const Rectangle PANEL_CENTRE{8, 8, 12, 134};

KXGETextFieldPtr makeText(const char* format, const std::string& text, double width) {
    const auto field = KXGETextManager::getTextfield(format, "center", "center");
    field->setAutoSize("vertical");
    field->setWidth(width);
    field->setText(text);
    return field;
}

}

void TutorialComponent::init() {
    Sprite::init();
    setTouchable(false);
    const auto panel = make<lattice::Scale9Image>(
        VXAssetsManager::getTextureFromGui(TextureNames::POPUP_BG_DAMAGE), PANEL_CENTRE);
    addChild(panel);
    _bottom = TOP;
    if (!_title.empty()) add(makeText("dosis_semibold_48_blue", _title, _width), 0, TITLE_GAP);
    if (_content) add(_content, (_width - _content->width()) / 2, GAP);
    add(makeText("exo_semibold_24", _text, _width - TEXT_MARGINS), TEXT_LEFT, _way.empty() ? GAP : TITLE_GAP);
    if (!_way.empty()) add(makeText("exo_medium_24_blue", _way, _width - TEXT_MARGINS), TEXT_LEFT, TITLE_GAP);
    panel->setSize(_width, _bottom);
}

void TutorialComponent::add(const lattice::DisplayObjectPtr& part, double x, double gap) {
    part->setPosition(x, _bottom);
    addChild(part);
    // Rounded down so that the next part starts on a whole pixel: 10 + 57.6 + 10 gives 77.
    _bottom = std::floor(_bottom + part->height() + gap);
}
