/*
 * Turns a particle designer's XML into the settings that an emitter reads. The lookups at the top
 * build on each other, from single elements to numbers, points and tones, and the rest fills a
 * fresh object field by field. Missing elements are not reported: they leave zeros.
 */
#include "platform/lattice/ParticleConfig.h"

namespace lattice {

ParticleConfigPtr ParticleConfig::parse(const pugi::xml_document& pex, TexturePtr texture) {
    auto config = std::make_shared<ParticleConfig>();
    config->texture = std::move(texture);

    // The elements' names begin with a capital letter in some designers' files.
    const pugi::xml_node root = pex.document_element();
    // The name comes in as a copy, so it may be changed for the second try. When both spellings
    // are missing this gives pugixml's null node, whose attributes read as 0, so callers need no
    // check.
    const auto element = [&](std::string name) {
        const pugi::xml_node found = root.child(name.c_str());
        if (found) return found;
        name[0] = static_cast<char>(std::toupper(name[0]));
        return root.child(name.c_str());
    };
    const auto number = [&](const std::string& name) { return element(name).attribute("value").as_double(); };
    // Fits where the variance is named after the setting: "speed" reads speed and speedVariance.
    // Elements that break this pattern are read one by one below.
    const auto range = [&](const std::string& name) {
        return Range{number(name), number(name + "Variance")};
    };
    const auto point = [&](const std::string& name) {
        return Point{element(name).attribute("x").as_double(), element(name).attribute("y").as_double()};
    };
    const auto tone = [&](const std::string& name) {
        const auto channel = [&](const char* which) { return element(name).attribute(which).as_double(); };
        return Tone{channel("red"), channel("green"), channel("blue"), channel("alpha")};
    };

    config->capacity = static_cast<int>(number("maxParticles"));
    config->life = {number("particleLifeSpan"), number("particleLifespanVariance")};
    config->angle = range("angle");
    config->speed = range("speed");
    config->radialAcceleration = {number("radialAcceleration"), number("radialAccelVariance")};
    config->tangentialAcceleration = {number("tangentialAcceleration"), number("tangentialAccelVariance")};
    config->spread = point("sourcePositionVariance");
    config->gravity = point("gravity");
    // A number of 1 means circling; 0, a missing element and other values mean flying.
    config->isRadial = number("emitterType") == 1;
    config->maxRadius = range("maxRadius");
    config->minRadius = range("minRadius");
    config->rotationPerSecond = range("rotatePerSecond");
    config->startSize = {number("startParticleSize"), number("startParticleSizeVariance")};
    config->endSize = {number("finishParticleSize"), number("finishParticleSizeVariance")};
    config->startRotation = range("rotationStart");
    config->endRotation = range("rotationEnd");
    config->startColor = tone("startColor");
    config->startColorVariance = tone("startColorVariance");
    config->endColor = tone("finishColor");
    config->endColorVariance = tone("finishColorVariance");

    constexpr int ONE = 1; // OpenGL's number for "added to what is there"
    // A missing element reads as 0 and so gives NORMAL.
    config->blendMode = number("blendFuncDestination") == ONE ? BlendMode::ADD : BlendMode::NORMAL;
    return config;
}

}
