/*
 * Builds a button whose icon, caption and amount lie in one row over the skin. The constructors
 * settle size, textures and content; init() makes the row, and the methods that change the
 * caption, the amount or the dimming need it to have run. A change of the caption or the amount
 * ends in fit(), so that the row keeps within the button. Dimming reaches the skin, the row and
 * both lights together, with a shade that is made at the first use and kept.
 */
#include "game/gui/buttons/VXButton.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/gui/util/slantedOutline.h"
#include "platform/lattice/ColorFilter.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Texture.h"

using controls::Align;

VXButton::VXButton(const std::string& skin, std::string text, VXButtonContent content)
    : VXButton(VXAssetsManager::getTextureFromGui(skin),
               VXAssetsManager::getTextureFromGui(skin + VXAssetsManager::BUTTON_ON_SUFFIX), std::move(text),
               std::move(content)) {
    _btn->setOutline(slantedOutline(skin));
}

VXButton::VXButton(lattice::TexturePtr texture, lattice::TexturePtr textureDownState, std::string text,
                   VXButtonContent content)
    : VXButton(texture ? texture->width() : 0, texture ? texture->height() : 0, std::move(text),
               std::move(content)) {
    // Moved only now, since the constructor called above measures the same texture first. Without
    // a texture the size is 0 by 0.
    _texture = std::move(texture);
    _textureDownState = std::move(textureDownState);
}

VXButton::VXButton(double width, double height, std::string text, VXButtonContent content)
    : SkinButton(width, height), _text(std::move(text)), _content(std::move(content)) {}

void VXButton::init() {
    SkinButton::init();
    if (_content.glowTexture) addGlowAndBlink(_content.glowTexture, _content.blink);

    _row = make<controls::LayoutGroup>(controls::HorizontalLayout{.gap = 8, .verticalAlign = Align::CENTER});
    _row->setTouchable(false);
    _contentLabel = make<controls::LayoutGroup>(controls::AnchorLayout());
    _caption = createCaption("", _content.filters);
    _contentLabel->addChild(_caption, {.horizontalCenter = 0, .verticalCenter = 0});
    _row->addChild(_contentLabel);
    // The row has one child here, so posIcon puts the icon at index 1, behind the caption, and
    // otherwise at 0, before it.
    if (_content.iconTx)
        _row->addChildAt(make<lattice::Image>(_content.iconTx), _content.posIcon ? _row->numChildren() : 0);
    addChild(_row, {.horizontalCenter = _content.horizontalCenter, .verticalCenter = FACE_MIDDLE});
    updateText(_text);
    if (_content.badge.amount) updateQuantity(*_content.badge.amount);
}

lattice::DisplayObjectPtr VXButton::createSkin(bool isPressed) const {
    return make<lattice::Image>(isPressed ? _textureDownState : _texture);
}

void VXButton::onButtonTriggered() {
    KXGESoundManager::playEffect(buttonSoundName);
    dispatchEvent("triggered", true);
}

void VXButton::updateText(const std::string& text) {
    _caption->setText(upperCase(text));
    // The holder takes the caption's new size before fit() measures the row.
    _contentLabel->setSize(_caption->width(), _caption->height());
    fit(_row, _content.horizontalCenter);
}

void VXButton::updateQuantity(const std::string& value) {
    if (_quantity) {
        _quantity->setText(value);
    } else {
        _quantity = make<Quantity>(value, _content.badge.icon, _content.badgeGround);
        _row->addChild(_quantity);
    }
    fit(_row, _content.horizontalCenter);
}

void VXButton::setBadge(Badge badge) {
    // An amount that is already there would only get a new text in updateQuantity() and keep the
    // old icon, so it goes first.
    hideQuantity();
    _content.badge = std::move(badge);
    if (_content.badge.amount) updateQuantity(*_content.badge.amount);
}

void VXButton::hideQuantity() {
    if (!_quantity) return;
    // The member is null before the amount is disposed, so the next updateQuantity() makes a new
    // one.
    std::exchange(_quantity, nullptr)->dispose();
    fit(_row, _content.horizontalCenter);
}

void VXButton::setStroked(bool stroked) {
    if (_quantity) _quantity->setStroked(stroked);
}

void VXButton::enable() {
    setTouchable(true);
    showDimmed(false);
}

void VXButton::disable(bool hideQuantityToo) {
    if (hideQuantityToo) hideQuantity();
    setTouchable(false);
    showDimmed(true);
}

/// Half transparent before a dark shape of itself: else the stars behind would lie on its letters.
void VXButton::showDimmed(bool isDimmed) {
    if (isDimmed && !_shade) {
        const auto black = make<lattice::ColorFilter>();
        black->tint(0x000000);
        _shade = createSkin(false);
        _shade->setFilter(black);
        // Index 0 puts it behind the button and the row, which let it show through.
        addChildAt(_shade, 0);
    }
    if (_shade) _shade->setVisible(isDimmed);
    for (const lattice::DisplayObjectPtr& part :
         {lattice::DisplayObjectPtr(_btn), lattice::DisplayObjectPtr(_row)})
        part->setAlpha(isDimmed ? 0.5 : 1);
    // The tests matter: setBlink() and setGlow() throw for a light that wasn't made.
    if (_blink) setBlink(!isDimmed);
    if (_glow) setGlow(!isDimmed);
}

void VXButton::setBlink(bool visible) {
    if (!_blink) throw Error("blink parameter must be specified at creation!");
    _blink->setVisible(visible);
}

void VXButton::setGlow(bool visible) {
    if (!_glow) throw Error("a glow texture must be specified at creation!");
    _glow->setVisible(visible);
}
