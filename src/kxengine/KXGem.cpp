/*
 * Shows a gem as up to three layers: its picture, a second picture and the mark of selection. A
 * change of layer goes through replace, which disposes the old image, adds the new one and
 * restores the order. Labels become textures in refresh. Highlights change the gem's own scale and
 * must return it to restingScale(), while destroy animates the images and then sends
 * EVENT_DESTROYED.
 */
#include "kxengine/KXGem.h"

#include "animations/HighlightAnimation.h"
#include "animations/shortcuts.h"
#include "kxengine/KXEventTypes.h"

namespace {

constexpr double DISABLED_ALPHA = 0.6;

}

KXGem::KXGem(Cell cell, std::string label, AssetManagerPtr assets)
    : _pos(cell), _type(std::move(label)), _assetManager(std::move(assets)) {}

void KXGem::init() {
    Sprite::init();
    // Not done in the constructor, where the virtual type() would not yet reach an override.
    if (!_type.empty()) refresh();
}

void KXGem::onDispose() {
    if (_highlightAnimation) _highlightAnimation->dispose();
    Sprite::onDispose();
}

void KXGem::fitInto(int size) {
    setSize(size, size);
    // Kept as the scale to which the gem returns after a highlight.
    _fittingScale = scale();
}

void KXGem::setType(const std::string& label) {
    _type = label;
    // An empty label leaves the old pictures in place.
    if (!label.empty()) refresh();
}

void KXGem::setEnabled(bool enabled) {
    _enabled = enabled;
    setTouchable(enabled);
    setAlpha(enabled ? 1 : DISABLED_ALPHA);
}

void KXGem::setSelected(bool selected) {
    if (_selected == selected) return;
    // Ends the pulse, so a gem is marked at its resting size.
    stopHighlight();
    _selected = selected;
    replace(_selectedEffect,
            selected ? assetManager()->getTexture(KXGlobalModel::instance().gemsEffectLabel) : nullptr);
    if (_selectedEffect) _selectedEffect->setTouchable(false);
}

void KXGem::changeMainTexture(const lattice::TexturePtr& texture) {
    replace(_image, texture);
}

void KXGem::changeSecondaryTexture(const lattice::TexturePtr& texture) {
    if (!texture) return;
    replace(_secondaryImage, texture);
    _secondaryImage->setTouchable(false);
}

void KXGem::removeSecondaryTexture() {
    replace(_secondaryImage, nullptr);
}

void KXGem::refresh() {
    changeMainTexture(textureForType(type()));
    changeSecondaryTexture(texture2ForType(type()));
}

void KXGem::destroy() {
    const auto& settings = KXGlobalModel::instance();
    if (_secondaryImage)
        scaleFadeAnimation(_secondaryImage, settings.gemsDestructionTime, 2, 0, {.transition = "easeInBack"});
    // The end of the main picture is what counts. Without one the event comes at once, within this
    // call, so listeners must be added beforehand.
    if (!_image) return onDestroyed();
    scaleFadeAnimation(_image, settings.gemsDestructionTime, settings.gemsDestructionScale, 0,
                       {.onComplete = guard(this, [this] { onDestroyed(); })});
}

void KXGem::onDestroyed() {
    dispatchEvent(KXEventTypes::EVENT_DESTROYED, true);
}

void KXGem::highlight(Callback<> onComplete) {
    // Brings the gem back to rest, so that pulses don't build on a half-grown scale.
    stopHighlight();
    _highlightAnimation =
        make<ScaleHighlightAnimation>(shared(this), 0.3, 1.2, restingScale(), 2, 0.1, std::move(onComplete));
}

void KXGem::stopHighlight() {
    if (!_highlightAnimation) return;
    _highlightAnimation->dispose();
    _highlightAnimation.reset();
    // The animation may have been cut off midway.
    setScale(restingScale());
}

void KXGem::updateTextruesZIndexes() {
    // A new image is added on top, so the others are raised again; the selection comes last and
    // ends above both.
    bringToTop(_secondaryImage);
    bringToTop(_selectedEffect);
}

const AssetManagerPtr& KXGem::assetManager() {
    // The shared manager is fetched on first need and then kept.
    if (!_assetManager) _assetManager = KXGlobalModel::instance().globalAssetsManager();
    return _assetManager;
}

lattice::TexturePtr KXGem::textureForType(const std::string& label) {
    return assetManager()->getTexture(label);
}

lattice::TexturePtr KXGem::texture2ForType(const std::string& label) {
    const auto& own = KXGlobalModel::instance().gems2Textures[label];
    // A texture set for the label wins; otherwise \"red\" looks for \"red2\".
    return own ? own : assetManager()->getTexture(label + "2");
}

lattice::ImagePtr KXGem::setImage(const lattice::TexturePtr& texture) {
    const auto image = make<lattice::Image>(texture);
    image->centerPivot();
    addChild(image);
    return image;
}

void KXGem::bringToTop(const lattice::DisplayObjectPtr& child) {
    // An image that has been moved to another parent is left there.
    if (child && child->parent().get() == this) addChild(child);
}

void KXGem::replace(lattice::ImagePtr& image, const lattice::TexturePtr& texture) {
    if (image) image->dispose();
    image = texture ? setImage(texture) : nullptr;
    updateTextruesZIndexes();
}
