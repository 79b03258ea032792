/*
 * Draws a number over a background image and takes no touches. The text field is made in init, so
 * setValue must come after it.
 */
#include "game/battle/diplomacy/CounterView.h"

#include "engine/text/KXGETextManager.h"
#include "platform/lattice/Image.h"

void CounterView::init() {
    Sprite::init();
    setTouchable(false);
    addChild(make<lattice::Image>(_assetManager->getTexture("rec_number")));
    _txtNumber = KXGETextManager::getTextfield("exo_extrabold_48_white", "center", "center");
    _txtNumber->setWidth(80);
    _txtNumber->setPosition(65, 8);
    addChild(_txtNumber);
}

void CounterView::setValue(double value) {
    _txtNumber->setText(toText(value));
}
