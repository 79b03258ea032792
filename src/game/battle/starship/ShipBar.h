#pragma once

#include "game/battle/starship/ScrollNumber.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/tween/Animation.h"

/// What is left of a ship's hull or shield: a slanted bar and its number. The rival's is the mirror image of
/// the player's.
class ShipBar : public lattice::Sprite {
public:
    /// Kept between 0 and the maximum. The bar moves there with a sound.
    void setValue(int value);
    void setValueWithoutAnimation(int value);
    int value() const { return _value; }
    void setMaximum(int maximum) { _maximum = maximum; }

protected:
    struct Look {
        const char* texture; // of the full and of the empty bar
        double width, height;
        int digits;
        bool isWhite;
    };
    ShipBar(std::shared_ptr<lattice::AssetManager> assetManager, bool isHero, Look look,
            double badgeWidth = 0)
        : _assetManager(std::move(assetManager)), _isHero(isHero), _look(look), _badgeWidth(badgeWidth) {}

    void init() override;
    virtual void onValueChanged() {}
    double share() const { return _maximum > 0 ? double(_value) / _maximum : 0; }
    double barWidth() const { return _look.width; }

    static constexpr double MARGIN = 5;

    std::shared_ptr<lattice::AssetManager> _assetManager;
    bool _isHero;

private:
    std::shared_ptr<lattice::Scale3Image> addBar(const lattice::SpritePtr& gauge, const char* state) const;
    void playFillSound(bool isRising);
    void stopFilling();

    Look _look;
    double _badgeWidth; // what stands at the near end takes so much room
    int _value = 0, _maximum = 0;
    std::shared_ptr<ScrollNumber> _number;
    std::shared_ptr<lattice::Scale3Image> _full;
    tween::AnimationPtr _filling; // null while the bar stands still
    std::string _fillSound;
};

class HealthProgressBar : public ShipBar {
public:
    HealthProgressBar(std::shared_ptr<lattice::AssetManager> assetManager, bool isHero)
        : ShipBar(std::move(assetManager), isHero, {"bar_live", 140, 25, 4, true}) {}
};

/// Its badge pulses while the shield is low and fades when it is gone.
class ShieldProgressBar : public ShipBar {
public:
    ShieldProgressBar(std::shared_ptr<lattice::AssetManager> assetManager, bool isHero)
        : ShipBar(std::move(assetManager), isHero, {"bar_shield", isHero ? 135.0 : 110.0, 20, 3, false},
                  BADGE_WIDTH) {}

protected:
    void init() override;
    void onValueChanged() override;

private:
    static constexpr double BADGE_WIDTH = 28;

    lattice::DisplayObjectPtr _badge;
    bool _isPulsing = false;
};
