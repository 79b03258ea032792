/*
 * Sets an amount and its icon in a row, with a background behind and a stroke across the amount.
 * Only the amount and icon take part in the layout. The other two depend on its result, so draw()
 * fits them afterwards.
 */
#include "game/gui/widgets/Quantity.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Scale3Image.h"

using controls::Align;

Quantity::Quantity(std::string amount, lattice::TexturePtr icon, lattice::TexturePtr background,
                   const std::string& textFormat)
    : LayoutGroup(controls::HorizontalLayout{
          .gap = 3, .paddingRight = 5, .paddingLeft = 5, .verticalAlign = Align::CENTER}),
      _text(std::move(amount)),
      _background(background ? make<lattice::Scale3Image>(std::move(background), 8, 1) : nullptr),
      _icon(make<lattice::Image>(std::move(icon))),
      _stroke(make<lattice::Image>(
          VXAssetsManager::getTextureFromGui(VXAssetsManager::TEXTURE_NAME_STROKE_SALE))),
      _amount(KXGETextManager::getTextfield(textFormat)) {}

void Quantity::init() {
    LayoutGroup::init();
    setTouchable(false);
    _amount->setAutoSize("bothDirections");
    // This writes the constructor's amount, and the stroke is hidden further down, so setText()
    // and setStroked() last only when called after init().
    _amount->setText(_text);
    if (_background) {
        // The background sets the height of the whole group and, as the first child, lies behind
        // the rest.
        setHeight(_background->height());
        addChild(_background);
        setInLayout(_background, false);
    }
    addChild(_amount);
    addChild(_icon);
    _stroke->setVisible(false);
    addChild(_stroke);
    setInLayout(_stroke, false);
}

void Quantity::draw() {
    // The layout comes first, since the lines below read the sizes and places it gives.
    LayoutGroup::draw();
    if (_background) _background->setSize(width(), height());
    constexpr double OVERHANG = 5;
    // An amount 40 wide gets a stroke of 50, 5 beyond it on either side.
    _stroke->setWidth(_amount->width() + 2 * OVERHANG);
    _stroke->setPosition(_amount->x() - OVERHANG, _amount->y() + (_amount->height() - _stroke->height()) / 2);
}
