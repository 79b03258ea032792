/*
 * Shows a gem above a number, with a white copy of the gem lying invisibly on top for flashes.
 * Both copies sit in holders that scale about their middle, while the number is a label below
 * them. The two play methods share one timeline member, and starting one first brings the other to
 * its end. The children come from init(), which must have run before any animation or updateUI().
 */
#include "game/gui/widgets/GemComponent.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/ColorFilter.h"
#include "platform/lattice/Image.h"
#include "platform/tween/Tweening.h"

using controls::Align;
using lattice::ALPHA, lattice::SCALE;

namespace {

constexpr double SIZE = 50;
constexpr double POP_SECONDS = 0.2;

}

GemComponent::GemComponent(std::shared_ptr<lattice::AssetManager> assetManager, KXGEGemDamageVO damage,
                           Type type)
    : LayoutGroup(controls::VerticalLayout{
          .gap = -2, .horizontalAlign = Align::CENTER, .verticalAlign = Align::CENTER}),
      gemDamage(std::move(damage)), _assetManager(std::move(assetManager)), _type(type) {}

void GemComponent::init() {
    LayoutGroup::init();
    setSize(SIZE, 80);
    drawInitialUI();
    updateUI();
}

void GemComponent::drawInitialUI() {
    const auto box = make<controls::LayoutGroup>();
    box->setSize(SIZE, SIZE);
    _gem = addGem(box);
    _whiteGem = addGem(box);
    const auto white = make<lattice::ColorFilter>();
    white->tint(0xFFFFFF);
    white->adjustBrightness(0.5);
    _whiteGem->setFilter(white);
    // Unseen at rest; only playNewValueAnimation() raises the alpha.
    _whiteGem->setAlpha(0);
    addChild(box);
    _value = KXGETextManager::getLabel("exo_semibold_24", "center");
    addChild(_value);
}

lattice::DisplayObjectPtr GemComponent::addGem(const controls::LayoutGroupPtr& box) const {
    const auto picture =
        make<lattice::Image>(VXAssetsManager::getFallbackTexture(_assetManager, gemDamage.id));
    picture->setSize(SIZE, SIZE);
    // Its own scale fits the picture; that of the holder is for the animations.
    const auto gem = make<lattice::Sprite>();
    gem->addChild(picture);
    // The pivot is the gem's middle, and the position puts that point at (25, 25) in the box, so
    // scaling does not shift the gem.
    gem->setPivot(SIZE / 2, SIZE / 2);
    gem->setPosition(SIZE / 2, SIZE / 2);
    box->addChild(gem);
    return gem;
}

void GemComponent::updateUI() {
    // Damage stands bare, the value for the ship with a plus: 12 or +12.
    _value->setText(_type == TYPE_DAMAGE ? toText(gemDamage.damage) : "+" + toText(gemDamage.damageInShip));
}

void GemComponent::initShowAnimation() {
    // Only hides the gem and number. Without a later playShowAnimation() or another tween they
    // stay that way.
    _gem->setScale(0);
    _value->setAlpha(0);
}

void GemComponent::playShowAnimation(Callback<> complete) {
    play(std::move(complete));
    _animation->add({tween::to(_gem, POP_SECONDS, {{SCALE, 1}}, {.ease = "backOut"}),
                     tween::to(_value, POP_SECONDS, {{ALPHA, 1}}, {.ease = "linear"})});
}

void GemComponent::playNewValueAnimation(int newValue, Callback<> complete) {
    // Written straight to the label and not to gemDamage, so the next updateUI() puts the stored
    // number back unless gemDamage was changed too.
    _value->setText(toText(newValue));
    play(std::move(complete));
    // Two steps of 0.2 seconds: both gems grow to 1.5 while the white one appears, then shrink to
    // 1 while it fades.
    for (const auto& [scale, alpha, ease] : {std::tuple{1.5, 1.0, "sineOut"}, {1.0, 0.0, "sineIn"}})
        _animation->add(
            {tween::to(_gem, POP_SECONDS, {{SCALE, scale}}, {.ease = ease}),
             tween::to(_whiteGem, POP_SECONDS, {{SCALE, scale}, {ALPHA, alpha}}, {.ease = ease})});
}

void GemComponent::play(Callback<> complete) {
    // Finished rather than dropped, so a gem caught halfway through a pop does not keep an odd
    // scale or alpha when the next tweens start.
    if (_animation) _animation->finish(); // leaves everything at its end
    _animation = make<tween::Timeline>();
    _animation->setOwner(this);
    _animation->onComplete = std::move(complete);
}
