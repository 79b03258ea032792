/*
 * Shows a gem's countdown in the colour of the player it belongs to and lets it end in a flash of
 * light. createModifierDisplayObject has to run first, since the glow needs the assets and the
 * display it stores. updateModifier then counts down, plays the matching sound and tells at once
 * whether the count has ended, while the glow is still running.
 */
#include "game/screens/game/base/CounterModifier.h"

#include "animations/shortcuts.h"
#include "engine/utils/KXGESoundManager.h"
#include "kxengine/KXGem.h"

namespace {

constexpr lattice::Color USER_COLOR = 0x042B6C, RIVAL_COLOR = 0xB10000;

lattice::SpritePtr createLight(const lattice::TexturePtr& texture, double alpha) {
    const auto light = make<lattice::Sprite>();
    const auto image = make<lattice::Image>(texture);
    // With the pivot in its centre, the picture grows evenly to all sides when the light is
    // scaled.
    image->centerPivot();
    light->addChild(image);
    light->setAlpha(alpha);
    return light;
}

}

lattice::DisplayObjectPtr
CounterModifier::createModifierDisplayObject(const std::shared_ptr<lattice::AssetManager>& assets) {
    _assets = assets;
    const bool isUser = playerType == KXPlayer::USER;
    const auto display = make<lattice::Sprite>();

    _counterBgImage =
        make<lattice::Image>(assets->getTexture(isUser ? "counter_gems_blue" : "counter_gems_red"));
    _counterBgImage->centerPivot();
    display->addChild(_counterBgImage);
    _textField = createNumber();
    // The format is a copy, so the new colour counts only once it is set back.
    lattice::TextFormat format = _textField->format();
    format.color = isUser ? USER_COLOR : RIVAL_COLOR;
    _textField->setFormat(format);
    display->addChild(_textField);
    _fxEndModifierContainer = make<lattice::Sprite>();
    display->addChild(_fxEndModifierContainer);
    return _modifierDisplayObject = display;
}

bool CounterModifier::updateModifier(int turn) {
    const bool hasEnded = countDown(turn);
    if (hasEnded) playGlow();
    KXGESoundManager::playEffect(hasEnded ? "sfx_vxkx_panel_gem_counter_explodes"
                                          : "sfx_vxkx_panel_gem_counter_down");
    return hasEnded;
}

void CounterModifier::playGlow() {
    // The type of the gem names the textures, so the display must hang directly on a KXGem;
    // otherwise there is no glow.
    const auto gem = std::dynamic_pointer_cast<KXGem>(_modifierDisplayObject->parent());
    if (!gem) return;
    const auto glow = _assets->getTexture(gem->type() + "_glow");
    // A gem without a glow texture lights up with its ordinary picture.
    const auto texture = glow ? glow : _assets->getTexture(gem->type());
    const auto halo = createLight(texture, 0.2), front = createLight(texture, 0);
    halo->setBlendMode(lattice::BlendMode::ADD);
    _fxEndModifierContainer->addChildAt(front, 0);
    // Also inserted at 0, which pushes the front light up and leaves the halo beneath it.
    _fxEndModifierContainer->addChildAt(halo, 0);

    scaleFadeAnimation(halo, 0.4, 1.3, 0.6, {}, "easeOut");
    scaleFadeAnimation(front, 0.4, 1.3, 1,
                       guard(this,
                             [this, gem, halo, front] {
                                 _textField->setVisible(false);
                                 _counterBgImage->setVisible(false);
                                 scaleFadeAnimation(front, 0.8, 1, 0, {}, "linear");
                                 fadeAnimation(gem, 0.8, 1);
                                 // The halo takes longest in this second phase, so the removal
                                 // waits for it: 0.4 + 0.9 = 1.3 seconds after the start.
                                 scaleFadeAnimation(halo, 0.9, 1.75, 0,
                                                    guard(this, [this] { removeDisplayObject(); }), "linear");
                             }),
                       "easeOut");
}
