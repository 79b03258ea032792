#pragma once

#include "kxengine/KXTurn.h"
#include "platform/core/Core.h"

/// What has to be chosen before an effect can act.
struct KXGEEffectRequiredParam : Object {
    std::string typeEffect;    // the effect's key
    Value paramsEffectRequest; // its parameters, for the words of the question
    int num = 0;
};
using KXGEEffectRequiredParamPtr = std::shared_ptr<KXGEEffectRequiredParam>;

struct KXGEEffectRequiredGems : KXGEEffectRequiredParam {
    std::string targetType; // the labels that may be chosen; empty for all
};

struct KXGEEffectRequiredHeroes : KXGEEffectRequiredParam {
    int player = KXPlayer::RIVAL; // the side to choose from
};
