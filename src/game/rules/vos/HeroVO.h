/*
 * Ties the engine's unit to the game's template type: the constructor accepts only a HeroTemplate,
 * on which the cast in generation() relies.
 */
#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "game/rules/templates/HeroTemplate.h"

class HeroVO : public KXGEHeroVO {
public:
    explicit HeroVO(HeroTemplatePtr heroTemplate) : KXGEHeroVO(std::move(heroTemplate)) {}

    const std::string& generation() const { return static_cast<HeroTemplate&>(*heroTemplate()).generation; }
};
using HeroVOPtr = std::shared_ptr<HeroVO>;
