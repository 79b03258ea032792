#pragma once

#include "platform/lattice/Types.h"

#include <pugixml.hpp>

namespace lattice {

/// How an emitter looks, as particle designers write it. Angles are degrees; an absent setting is 0.
struct ParticleConfig {
    struct Range {
        double middle = 0, variance = 0;
    };
    struct Tone {
        double red = 0, green = 0, blue = 0, alpha = 0;
    };

    static std::shared_ptr<ParticleConfig> parse(const pugi::xml_document& pex, TexturePtr texture);
    std::shared_ptr<ParticleConfig> clone() const { return std::make_shared<ParticleConfig>(*this); }

    TexturePtr texture;
    int capacity = 0;
    Range life, angle, speed, radialAcceleration, tangentialAcceleration;
    Point spread, gravity;
    bool isRadial = false; // circles about the emitter instead of flying away from it
    Range maxRadius, minRadius, rotationPerSecond;
    Range startSize, endSize, startRotation, endRotation;
    Tone startColor, startColorVariance, endColor, endColorVariance;
    BlendMode blendMode = BlendMode::NORMAL;
};

using ParticleConfigPtr = std::shared_ptr<ParticleConfig>;

}
