#pragma once

#include "platform/lattice/Image.h"
#include "platform/lattice/Sprite.h"

/// A picture beside itself. Moved along its way again and again, it passes by without end.
class ImageLoop : public lattice::Sprite {
public:
    /// Pixels for each frame at 60 frames a second. A doubled picture stands stretched above itself.
    ImageLoop(lattice::TexturePtr texture, double speed, bool directionRTL, bool isDoubled = false)
        : _texture(std::move(texture)), _speed(speed), _directionRTL(directionRTL), _isDoubled(isDoubled) {}

    /// One round, to the right.
    double way() const { return _way; }
    double seconds() const;

protected:
    void init() override;

private:
    lattice::DisplayObjectPtr createCopy() const;

    lattice::TexturePtr _texture;
    double _speed;
    bool _directionRTL, _isDoubled;
    double _way = 0;
};
