#pragma once

#include "engine/match/KXGEAttackVO.h"
#include "engine/models/vos/KXGEHeroVO.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Sprite.h"

/// A hero of a battle. Games draw it and let it move; by itself it stands where it is put.
class KXGEHeroView : public lattice::Sprite {
public:
    static constexpr double DEFAULT_AMNIM_DURATION = 0.6; // seconds

    KXGEHeroView(std::shared_ptr<KXGECustomAssetManager> assetManager, KXGEHeroVOPtr heroShown,
                 double delaySeconds = 0, Point endingPosition = {}, Point delta = {})
        : hero(std::move(heroShown)), delay(delaySeconds), endingPos(endingPosition), deltaPos(delta),
          _assetManager(std::move(assetManager)) {}

    const KXGEHeroVOPtr hero;
    // Of the way onto the scene
    const double delay;
    const Point endingPos, deltaPos;
    virtual double tweenDuration() const { return DEFAULT_AMNIM_DURATION; }
    virtual const char* tweenTransition() const { return "easeInOutElastic"; }

    virtual void updateHPs(int /*newHPs*/, bool /*animated*/ = true) {}
    virtual void updateEnergyValues(const Dictionary<int>& /*energy*/, bool /*animated*/ = true) {}

protected:
    void init() override {
        Sprite::init();
        draw();
        startInitialAnimations();
    }
    virtual void draw() {}
    virtual void startInitialAnimations() {}

    /// What the names of the hero's pictures begin with.
    const std::string& atlasName() const { return hero->templateID(); }
    lattice::ImagePtr addImage(const std::string& name, double x, double y) {
        const auto image = make<lattice::Image>(_assetManager->getTexture(name));
        image->setPosition(x, y);
        addChild(image);
        return image;
    }

private:
    std::shared_ptr<KXGECustomAssetManager> _assetManager;
};

/// The figure, which stands on its position.
class KXGEHeroActionView : public KXGEHeroView {
public:
    static constexpr double DELTA = 50, DELTA_DEFFENDING = 20; // of the moves

    using KXGEHeroView::KXGEHeroView;
    const char* tweenTransition() const override { return "easeOut"; }
    virtual void animAttack(const KXGEAttackVO&) {}
    virtual void animDeffense(const KXGEAttackVO&) {}

protected:
    void draw() override {
        const auto figure = addImage(atlasName() + "_main", 0, 0);
        figure->setPivotY(figure->height());
    }
};
