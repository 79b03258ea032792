#include "game/gui/popups/PopupMessage.h"

#include "engine/text/KXGETextManager.h"

using controls::Align;

namespace {

constexpr double TEXT_WIDTH = 490;
constexpr double TITLE_HEIGHT = 92;
constexpr double TOP = 96, BOTTOM = 40, BUTTONS_BOTTOM = 50, MARGIN = 14; // of the texts' room

controls::LabelPtr wrappedLabel(const char* format) {
    const auto label = KXGETextManager::getLabel(format, "center");
    label->setWordWrap(true);
    label->setWidth(TEXT_WIDTH);
    return label;
}

}

void PopupMessage::drawInitialUI() {
    PopupBaseUserInterface::drawInitialUI();
    _roomBelow = BOTTOM;
    _titleLabel = KXGETextManager::getLabel("dosis_semibold_44_blue_dark", "center");
    const auto band = make<controls::LayoutGroup>(controls::AnchorLayout());
    band->setSize(TEXT_WIDTH, TITLE_HEIGHT);
    band->addChild(_titleLabel, {.horizontalCenter = 0, .verticalCenter = 0});
    addChildToContainer(band, {.top = 0, .horizontalCenter = 0});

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
    _titleLabel->setText(title);
    _subtitleLabel->setText(subtitle);
    _textLabel->setText(message);
    for (const auto& label : {_subtitleLabel, _textLabel}) {
        label->setVisible(!label->text().empty());
        _containerCenter->setInLayout(label, label->visible());
    }
    addChildToContainer(_containerCenter, {.horizontalCenter = 0, .verticalCenter = (TOP - _roomBelow) / 2});
    fitTexts();
}

void PopupMessage::fitTexts() {
    _titleLabel->setScale(1);
    _titleLabel->setScale(std::min(1.0, TEXT_WIDTH / std::max(_titleLabel->width(), 1.0)));
    const double room = frameHeight() - TOP - _roomBelow - 2 * MARGIN;
    _containerCenter->setScale(1);
    _containerCenter->setScale(std::min(1.0, room / std::max(_containerCenter->height(), 1.0)));
}
