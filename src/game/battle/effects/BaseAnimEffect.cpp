#include "game/battle/effects/BaseAnimEffect.h"

#include "game/battle/effects/AnimEffectDestroyArea.h"
#include "game/battle/effects/AnimEffectEnergyModifier.h"
#include "game/battle/effects/AnimEffectGemsChangeType.h"
#include "game/battle/effects/AnimEffectGemsInterchange.h"
#include "game/battle/effects/AnimEffectRearrange.h"
#include "game/battle/effects/EffectModel.h"

namespace {

template <class Animation>
BaseAnimEffectPtr newAnimation() {
    return make<Animation>();
}

const Dictionary<BaseAnimEffectPtr (*)()> ANIMATIONS = {
    {EffectModel::EFFECT_REARRANGE, newAnimation<AnimEffectRearrange>},
    {EffectModel::EFFECT_GEMS_INTERCHANGE, newAnimation<AnimEffectGemsInterchange>},
    {EffectModel::EFFECT_GEMS_CHANGE_TYPE, newAnimation<AnimEffectGemsChangeType>},
    {EffectModel::EFFECT_CREATE_GEMS, newAnimation<AnimEffectGemsChangeType>},
    {EffectModel::EFFECT_CREATE_COUNTER_GEM, newAnimation<AnimEffectGemsChangeType>},
    {EffectModel::EFFECT_CLEAN_SPECIAL_GEMS, newAnimation<AnimEffectGemsChangeType>},
    {EffectModel::EFFECT_ENERGY_MODIFIER, newAnimation<AnimEffectEnergyModifier>},
    {EffectModel::EFFECT_GEMS_DESTRUCTION, newAnimation<AnimEffectDestroyArea>},
};

}

BaseAnimEffectPtr BaseAnimEffect::create(const KXGEEffectResponse& effect) {
    const auto newOne = ANIMATIONS[effect.effectKey];
    return newOne ? newOne() : nullptr;
}

void BaseAnimEffect::init() {
    Sprite::init();
    setTouchable(false);
    addEventListener("addedToStage", this, [this] { start(); });
}

void BaseAnimEffect::finish() {
    std::exchange(onCompleteCallback, {})();
    dispose();
}
