/*
 * Draws the countdown's badge in the colour of the side that owns it, and plays a sound at each
 * step. The base class counts; this one adds what is seen and heard. The badge has to be created
 * before the countdown can end, as the flash needs its parent, its parts and the assets kept from
 * then.
 */
#include "game/battle/board/CounterModifier.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/battle/effects/GemFlash.h"
#include "game/catalogue/SoundNames.h"

namespace {

constexpr double CORNER = 12; // from the gem's middle: the gem has to be told
constexpr lattice::Color USER_COLOR = 0x042B6C, RIVAL_COLOR = 0xB10000;

}

lattice::DisplayObjectPtr
CounterModifier::createModifierDisplayObject(const std::shared_ptr<lattice::AssetManager>& assets) {
    _assets = assets;
    const bool isUser = playerType == KXPlayer::USER;
    const auto display = make<lattice::Sprite>();

    _counterBgImage =
        make<lattice::Image>(assets->getTexture(isUser ? "counter_gems_blue" : "counter_gems_red"));
    _counterBgImage->centerPivot();
    _counterBgImage->setPosition(CORNER, CORNER);
    display->addChild(_counterBgImage);
    _textField = createNumber();
    lattice::TextFormat format = _textField->format();
    format.color = isUser ? USER_COLOR : RIVAL_COLOR;
    _textField->setFormat(format);
    // The number keeps the offset that createNumber() gave it and moves by the same corner as the
    // badge, so the two stay aligned.
    _textField->setPosition(_textField->x() + CORNER, _textField->y() + CORNER);
    display->addChild(_textField);
    return _modifierDisplayObject = display;
}

bool CounterModifier::updateModifier(int turn) {
    const bool hasEnded = countDown(turn);
    if (hasEnded) playGlow();
    // One sound for each update: the explosion replaces the usual tick at the last one.
    KXGESoundManager::playEffect(hasEnded ? SoundNames::SFX_BOARD_GEM_COUNTER_EXPLODE
                                          : SoundNames::SFX_BOARD_GEM_COUNTER_DOWN);
    return hasEnded;
}

void CounterModifier::playGlow() {
    // The badge hangs on its gem, so its parent tells where to flash. If that is no gem, there is
    // no flash, but the countdown ends all the same.
    const auto gem = std::dynamic_pointer_cast<KXGem>(_modifierDisplayObject->parent());
    if (!gem) return;
    const auto flash = make<GemFlash>(gem, _assets);
    // Badge and number vanish while the flash is bright, so it hides the change. The callback is
    // guarded, as the token may be gone by then.
    flash->onBright = guard(this, [this] {
        _textField->setVisible(false);
        _counterBgImage->setVisible(false);
    });
    // Holds a bare pointer: a shared one, kept in the flash's own callback, would keep the flash
    // alive for good.
    flash->onComplete = [flash = flash.get()] { flash->dispose(); };
    gem->addChild(flash);
}
