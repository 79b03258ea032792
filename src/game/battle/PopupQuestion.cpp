/*
 * Draws a plate with one centred text in a popup of fixed width, whose height the caller picks to
 * suit the text.
 */
#include "game/battle/PopupQuestion.h"

#include "engine/text/KXGETextManager.h"
#include "platform/lattice/Scale3Image.h"

namespace {

constexpr double WIDTH = 560, TEXT_MARGIN = 15, TEXT_TOP = 50;

}

PopupQuestion::PopupQuestion(AssetManagerPtr assetManager, std::string text, double height)
    : PopupGame(std::move(assetManager)), _text(std::move(text)) {
    setPopUpWidth(WIDTH);
    setPopUpHeight(height);
}

void PopupQuestion::drawInitialUI() {
    addChildToContainer(make<lattice::Scale3Image>(texture("rec_total_damage"), 13, 2),
                        {.left = 0, .right = 0, .top = 0, .bottom = 0});
    // The button is decided here once, so onExitCallback has to be set before the popup is drawn.
    if (onExitCallback) drawExitButton();
    const auto text = KXGETextManager::getTextfield("exo_semibold_30_white", "center", "center");
    // With a height of 220 the text gets 530 by 120; a height of 100 would leave it none.
    text->setSize(popUpWidth() - 2 * TEXT_MARGIN, popUpHeight() - 2 * TEXT_TOP);
    text->setText(_text);
    addChildToContainer(text, {.left = TEXT_MARGIN, .top = TEXT_TOP});
}
