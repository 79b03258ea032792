/*
 * Chooses the animation for an effect by its key and runs the life that all of them share. The
 * caller gets an object from create(), fills in its fields and adds it to the stage, which
 * triggers start(). The subclass then plays and ends with finish(), which calls back and disposes
 * of the object.
 */
#include "game/battle/effects/BaseAnimEffect.h"

#include "game/battle/effects/AnimEffectDestroyArea.h"
#include "game/battle/effects/AnimEffectEnergyModifier.h"
#include "game/battle/effects/AnimEffectGemsChangeType.h"
#include "game/battle/effects/AnimEffectGemsInterchange.h"
#include "game/battle/effects/AnimEffectRearrange.h"
#include "game/battle/effects/EffectModel.h"

namespace {

template <class Effect>
BaseAnimEffectPtr newAnimation() {
    return make<Effect>();
}

struct Animation {
    BaseAnimEffectPtr (*create)() = nullptr;
    bool coversCards = false;
};

// A key that is not listed gives an empty entry: no animation, and cards stay where they are.
const Dictionary<Animation> ANIMATIONS = {
    {EffectModel::EFFECT_REARRANGE, {newAnimation<AnimEffectRearrange>, true}},
    {EffectModel::EFFECT_GEMS_INTERCHANGE, {newAnimation<AnimEffectGemsInterchange>}},
    {EffectModel::EFFECT_GEMS_CHANGE_TYPE, {newAnimation<AnimEffectGemsChangeType>, true}},
    {EffectModel::EFFECT_CREATE_GEMS, {newAnimation<AnimEffectGemsChangeType>, true}},
    {EffectModel::EFFECT_CREATE_COUNTER_GEM, {newAnimation<AnimEffectGemsChangeType>, true}},
    {EffectModel::EFFECT_CLEAN_SPECIAL_GEMS, {newAnimation<AnimEffectGemsChangeType>, true}},
    {EffectModel::EFFECT_ENERGY_MODIFIER, {newAnimation<AnimEffectEnergyModifier>, true}},
    {EffectModel::EFFECT_GEMS_DESTRUCTION, {newAnimation<AnimEffectDestroyArea>}},
};

}

BaseAnimEffectPtr BaseAnimEffect::create(const KXGEEffectResponse& effect) {
    const auto create = ANIMATIONS[effect.effectKey].create;
    return create ? create() : nullptr;
}

bool BaseAnimEffect::coversCards(const KXGEEffectResponse& effect) {
    return ANIMATIONS[effect.effectKey].coversCards;
}

void BaseAnimEffect::init() {
    Sprite::init();
    setTouchable(false);
    // start() waits for the stage because the fields are still unset when create() returns, and a
    // subclass may ask for the stage's height.
    addEventListener("addedToStage", this, [this] { start(); });
}

void BaseAnimEffect::finish() {
    // The field is emptied before the callback runs, so a second finish() can't hand it out again.
    std::exchange(onCompleteCallback, {})();
    dispose();
}
