#pragma once

#include "engine/models/templates/KXGEHeroTemplate.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Sprite.h"

/// A new recruit or ship, as it comes out of a pack. It turns about the middle of its lower edge.
class BoosterCard : public lattice::Sprite {
public:
    static constexpr double HEIGHT = 480;

    BoosterCard(std::shared_ptr<lattice::AssetManager> assetManager, KXGEHeroTemplatePtr unit)
        : _assetManager(std::move(assetManager)), _unit(std::move(unit)) {}

protected:
    void init() override;

private:
    struct Kind;
    static const Kind HERO, SHIP;

    void addPanel(const char* texture, const Rectangle& place);
    void addPicture(const Kind& kind, const Rectangle& frame);
    void addLevel(const Kind& kind, const Rectangle& frame);
    void addStars(double width, double y);

    std::shared_ptr<lattice::AssetManager> _assetManager;
    KXGEHeroTemplatePtr _unit;
};
using BoosterCardPtr = std::shared_ptr<BoosterCard>;
