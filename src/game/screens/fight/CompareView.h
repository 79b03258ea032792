#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Shape.h"
#include "platform/lattice/Sprite.h"

/// How strong two heroes are with each gem: two outlines in a hexagon. Red marks stand at the gems that count
/// for the rival.
class CompareView : public lattice::Sprite {
public:
    static constexpr double WIDTH_HEXAGON = 222, HEIGHT_HEXAGON = 254;
    static constexpr double DISTANCE_BETWEEN_CENTER_AND_VERTEX = 88;

    CompareView(std::shared_ptr<lattice::AssetManager> assetManager, KXGEHeroVOPtr rival)
        : _assetManager(std::move(assetManager)), _rival(std::move(rival)) {}

    /// Null leaves the rival's outline alone.
    void show(const KXGEHeroVOPtr& hero);
    /// A unit's outline, when the strongest gem of both has so much damage.
    static std::vector<Point> outline(const KXGEHeroVO& unit, double strongest);

protected:
    void init() override;

private:
    void addOutline(const KXGEHeroVO& unit, double strongest, lattice::Color color);

    std::shared_ptr<lattice::AssetManager> _assetManager;
    KXGEHeroVOPtr _rival; // may be null
    lattice::SpritePtr _outlines = make<lattice::Sprite>();
};
