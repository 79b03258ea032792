/*
 * Makes the engine's hero factory build HeroVO units; the cast is unchecked, so templates passed
 * in must be HeroTemplate objects.
 */
#pragma once

#include "engine/factories/KXGEHeroFactory.h"
#include "game/rules/vos/HeroVO.h"

class HeroFactory : public KXGEHeroFactory {
protected:
    KXGEHeroVOPtr makeHero(const KXGEHeroTemplatePtr& heroTemplate) const override {
        return make<HeroVO>(std::static_pointer_cast<HeroTemplate>(heroTemplate));
    }
};
