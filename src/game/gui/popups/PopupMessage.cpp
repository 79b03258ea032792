/*
 * Lays out a title, a subtitle and a message in the frame and makes room for them. drawInitialUI()
 * creates the labels, addButtons() notes the room that buttons take, and showTexts() fills the
 * labels and has them fitted. Buttons therefore have to be added before the texts are shown.
 */
#include "game/gui/popups/PopupMessage.h"

#include "engine/text/KXGETextManager.h"

using controls::Align;

namespace {

constexpr double TEXT_WIDTH = 490;
constexpr double HIGHEST = 880; // popup, on the lowest screen
constexpr double TEXTS_TOP = 96, TEXTS_BOTTOM = 40, TEXTS_MARGIN = 20, BUTTONS_BOTTOM = 50;

controls::LabelPtr wrappedLabel(const char* format) {
    const auto label = KXGETextManager::getLabel(format, "center");
    label->setWordWrap(true);
    label->setWidth(TEXT_WIDTH);
    return label;
}

}

void PopupMessage::drawInitialUI() {
    PopupBaseUserInterface::drawInitialUI();
    // Forgets the buttons of a former type, which are gone when the content is drawn again.
    _roomBelow = TEXTS_BOTTOM;
    _containerCenter = make<controls::LayoutGroup>(controls::VerticalLayout{
        .gap = gapContainerCenter(), .horizontalAlign = Align::CENTER, .verticalAlign = Align::CENTER});
    _subtitleLabel = wrappedLabel("exo_semibold_30");
    _textLabel = wrappedLabel("exo_medium_26_white");
    _containerCenter->addChild(_subtitleLabel);
    _containerCenter->addChild(_textLabel);
}

void PopupMessage::addButtons(const lattice::DisplayObjectPtr& buttons) {
    addChildToContainer(buttons, {.bottom = BUTTONS_BOTTOM, .horizontalCenter = 0});
    _roomBelow = BUTTONS_BOTTOM + buttons->height();
}

void PopupMessage::showTexts(const std::string& title, const std::string& subtitle,
                             const std::string& message) {
    // Texts can be shown repeatedly; without this the titles would pile up.
    if (_title) _title->dispose();
    _title = createTitle(title);
    addChildToContainer(_title, {.top = 0, .horizontalCenter = 0});
    _subtitleLabel->setText(subtitle);
    _textLabel->setText(message);
    for (const auto& label : {_subtitleLabel, _textLabel}) {
        label->setVisible(!label->text().empty());
        // A hidden label would otherwise still take up a gap in the column.
        _containerCenter->setInLayout(label, label->visible());
    }
    // Centres the texts between the title and whatever is below. Without buttons the offset is (96
    // - 40) / 2 = 28 downwards; with buttons 80 high it is (96 - 130) / 2 = -17, so upwards.
    addChildToContainer(_containerCenter,
                        {.horizontalCenter = 0, .verticalCenter = (TEXTS_TOP - _roomBelow) / 2});
    fitTexts();
}

// Grows the popup first and shrinks the texts only when that isn't enough. Without buttons the
// other parts take 216: texts of 400 need a popup of 616, while texts of 800 stop at 880 and are
// scaled to 664 / 800 = 0.83.
void PopupMessage::fitTexts() {
    const double others = popUpHeight() - frameHeight() + TEXTS_TOP + _roomBelow + 2 * TEXTS_MARGIN;
    // Undoes an earlier shrinking, which would falsify the measured height.
    _containerCenter->setScale(1);
    growTo(std::min(others + _containerCenter->height(), HIGHEST));
    const double room = popUpHeight() - others;
    // The lower limit of 1 avoids a division by zero when both texts are empty.
    _containerCenter->setScale(std::min(1.0, room / std::max(_containerCenter->height(), 1.0)));
}
