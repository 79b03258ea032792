/*
 * Gives a gem its own id, its special kinds and a token with a picture. The kind decides which
 * label the gem answers to and which arrows it shows, while a token that counts turns is told of
 * them through the gem. Pictures are child objects, so their order has to be restored when one is
 * added.
 */
#include "engine/match/KXGEGem.h"

std::string KXGEGem::generateIdClass() {
    static std::uint64_t made = 0;
    return "gem" + std::to_string(++made);
}

const std::string& KXGEGem::type() const {
    return _metaType == META_TYPE_SPECIAL ? KXGlobalConstants::GEMS_SPECIAL_LABEL : KXGem::type();
}

// A plain gem alone takes a new label; the special kinds keep what they were made of and are just
// drawn again.
void KXGEGem::setType(const std::string& label) {
    if (_metaType == META_TYPE_GEM)
        KXGem::setType(label);
    else
        refresh();
}

void KXGEGem::applyMetatype() {
    if (_metaType == META_TYPE_SPECIAL) {
        removeSecondaryTexture();
        removeModifier();
    }
    if (_metaType == META_TYPE_SPECIAL_HOR)
        changeSecondaryTexture(assetManager()->getTexture("flechas_horizontales"));
    if (_metaType == META_TYPE_SPECIAL_VER)
        changeSecondaryTexture(assetManager()->getTexture("flechas_verticales"));
}

void KXGEGem::setModifier(KXGEBaseModifierPtr modifier) {
    // The old picture has to go before the pointer is overwritten, since it is reached through the
    // old token. A null token leaves the gem without one.
    removeModifier();
    _modifier = std::move(modifier);
    if (!_modifier) return;
    if (const auto display = _modifier->createModifierDisplayObject(assetManager())) {
        display->setTouchable(false);
        addChild(display);
    }
    updateTextruesZIndexes();
}

void KXGEGem::removeModifier() {
    if (_modifier && _modifier->modifierDisplayObject()) _modifier->modifierDisplayObject()->dispose();
}

bool KXGEGem::updateModifierCounter(int turn) {
    const auto counter = std::dynamic_pointer_cast<KXGECounterModifier>(_modifier);
    return counter && counter->updateModifier(turn);
}

bool KXGEGem::hasCounterActive() const {
    const auto counter = std::dynamic_pointer_cast<KXGECounterModifier>(_modifier);
    return counter && !counter->hasFinished();
}

void KXGEGem::addCounterModifier(int turn) {
    setLock(make<KXGECounterModifier>(), turn);
}

void KXGEGem::setLock(const std::shared_ptr<KXGECounterModifier>& lock, int turn) {
    lock->value = 1;
    lock->playerType = turn;
    // The lock's effect names this gem by its id, so it frees this one and no other.
    lock->effectsParams->set("gems-enable", Value::newTable({{"idsGemToEnable", Value::newList({_id})}}));
    setModifier(lock);
}

void KXGEGem::destroy() {
    removeModifier();
    KXGem::destroy();
}

void KXGEGem::updateTextruesZIndexes() {
    // Each call puts its picture above the ones before, so the selection ends on top of the token,
    // and the token on top of the arrows.
    bringToTop(secondaryImage());
    if (_modifier) bringToTop(_modifier->modifierDisplayObject());
    bringToTop(selectedEffect());
}
