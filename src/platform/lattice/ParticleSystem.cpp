/*
 * Emits, moves and draws the particles of a display object. start() puts the emitter on the
 * juggler; advance() ages and moves what lives, drops the dead and emits new ones; paint() turns
 * each particle into a textured quad. All emitters share one count of living particles and one
 * limit, so code that adds or removes particles has to adjust the count too.
 */
#include "platform/lattice/ParticleSystem.h"

#include "platform/lattice/Juggler.h"
#include "platform/lattice/Painter.h"
#include "platform/lattice/Texture.h"

#include <cmath>
#include <numbers>
#include <random>
#include <set>

namespace lattice {

namespace {

using Range = ParticleConfig::Range;
using Tone = ParticleConfig::Tone;

constexpr double DEGREE = std::numbers::pi / 180;
// In seconds. A life of 0 would make the rates in makeParticle() infinite and the interval in
// advance() 0, so that its loop never ended.
constexpr double SHORTEST_LIFE = 0.01;

std::size_t poolCapacity = 8192;
// Has to equal the sum of all emitters' particles, or the pool seems full when it is not.
std::size_t numLiving = 0;

/// Never freed: an emitter may outlive everything else at the program's end.
std::set<ParticleSystem*>& systems() {
    static auto* all = new std::set<ParticleSystem*>;
    return *all;
}

/// Between −1 and 1.
double chance() {
    static std::minstd_rand generator;
    return std::uniform_real_distribution(-1.0, 1.0)(generator);
}

double pick(const Range& range) {
    return range.middle + range.variance * chance();
}

template <class Combine>
Tone combine(const Tone& a, const Tone& b, Combine channel) {
    return {channel(a.red, b.red), channel(a.green, b.green), channel(a.blue, b.blue),
            channel(a.alpha, b.alpha)};
}

Tone pick(const Tone& middle, const Tone& variance) {
    return combine(middle, variance,
                   [](double m, double v) { return std::clamp(m + v * chance(), 0.0, 1.0); });
}

Tone toTone(Color color, double alpha) {
    return {(color >> 16 & 0xFF) / 255.0, (color >> 8 & 0xFF) / 255.0, (color & 0xFF) / 255.0, alpha};
}

// The clamp keeps a value from spilling into the next channel's bits. Adding 0.5 rounds, so a tone
// of 0.5 becomes 128.
Color toColor(const Tone& tone) {
    const auto channel = [](double value) {
        return static_cast<Color>(std::clamp(value, 0.0, 1.0) * 255 + 0.5);
    };
    return channel(tone.red) << 16 | channel(tone.green) << 8 | channel(tone.blue);
}

}

// A copy, so that setStartColor() and setEndColor() change this emitter and not others made from
// the same configuration.
ParticleSystem::ParticleSystem(ParticleConfigPtr config) : _config(config ? config->clone() : nullptr) {}

ParticleSystem::~ParticleSystem() {
    end();
    systems().erase(this);
}

void ParticleSystem::init() {
    DisplayObject::init();
    setTouchable(false);
    systems().insert(this);
}

void ParticleSystem::onDispose() {
    end();
    DisplayObject::onDispose();
}

// The count goes down first, while the list still has its size. A second call finds no particles
// and takes nothing off, so the destructor may follow onDispose().
void ParticleSystem::end() {
    _remaining = 0;
    numLiving -= _particles.size();
    _particles.clear();
}

void ParticleSystem::setPoolCapacity(std::size_t capacity) {
    for (ParticleSystem* system : systems()) {
        system->end();
        system->changed();
    }
    poolCapacity = capacity;
}

void ParticleSystem::start(double seconds) {
    if (!_config || _config->capacity <= 0 || disposed()) return;
    // A frame's time is far too small to change the largest double when it is taken off, so such
    // an emitter does not run out.
    _remaining = seconds < 0 ? std::numeric_limits<double>::max() : seconds;
    _untilNext = 0;
    juggler().add(shared(this));
}

void ParticleSystem::setStartColor(Color color, double alpha) {
    if (_config) _config->startColor = toTone(color, alpha);
}

void ParticleSystem::setEndColor(Color color, double alpha) {
    if (_config) _config->endColor = toTone(color, alpha);
}

void ParticleSystem::advance(double seconds) {
    if (!_config) return;
    for (Particle& particle : _particles)
        move(particle, seconds);
    numLiving -= std::erase_if(_particles, [](const Particle& particle) { return particle.life <= 0; });

    // Counted down, never added to a clock: the longest time has no room for more.
    if (_remaining > 0) {
        // A life of 2 seconds and room for 100 give one particle every 0.02 seconds, so that about
        // as many are born as die.
        const double interval = std::max(_config->life.middle, SHORTEST_LIFE) /
                                std::min(double(_config->capacity), double(poolCapacity));
        // With 0.02 between particles, a step of 0.05 takes _untilNext from 0 to −0.05 and emits
        // three, which leaves 0.01 for the next step. The last step counts no more than the time
        // that remained.
        for (_untilNext -= std::min(seconds, _remaining); _untilNext <= 0; _untilNext += interval)
            emit();
        _remaining -= seconds;
    }
    changed();
}

void ParticleSystem::emit() {
    // A particle that finds no room is left out and not made up for: advance() goes on to the next
    // one anyway.
    if (_particles.size() >= static_cast<std::size_t>(_config->capacity) || numLiving >= poolCapacity) return;
    _particles.push_back(makeParticle());
    ++numLiving;
}

ParticleSystem::Particle ParticleSystem::makeParticle() const {
    const ParticleConfig& config = *_config;
    Particle particle;
    // Comes first, since changeTo() divides by it. Going from size 10 to 30 in 2 seconds gives 10
    // a second.
    particle.life = std::max(pick(config.life), SHORTEST_LIFE);
    const auto changeTo = [&](double from, double to) { return (to - from) / particle.life; };

    // The emitter's own place, without the spread. move() measures its accelerations from this
    // point, even if the emitter has gone elsewhere since.
    particle.start = _emitter;
    particle.place = {_emitter.x + config.spread.x * chance(), _emitter.y + config.spread.y * chance()};
    const double angle = pick(config.angle) * DEGREE, speed = pick(config.speed);
    particle.velocity = {speed * std::cos(angle), speed * std::sin(angle)};
    particle.radialAcceleration = pick(config.radialAcceleration);
    particle.tangentialAcceleration = pick(config.tangentialAcceleration);

    particle.radius = pick(config.maxRadius);
    particle.radiusChange = changeTo(particle.radius, pick(config.minRadius));
    particle.angle = angle;
    particle.angleChange = pick(config.rotationPerSecond) * DEGREE;

    particle.size = std::max(0.0, pick(config.startSize));
    particle.sizeChange = changeTo(particle.size, std::max(0.0, pick(config.endSize)));
    particle.rotation = pick(config.startRotation) * DEGREE;
    particle.rotationChange = changeTo(particle.rotation, pick(config.endRotation) * DEGREE);
    particle.color = pick(config.startColor, config.startColorVariance);
    particle.colorChange = combine(particle.color, pick(config.endColor, config.endColorVariance), changeTo);
    return particle;
}

void ParticleSystem::move(Particle& particle, double seconds) const {
    particle.life -= seconds;
    if (_config->isRadial) {
        particle.angle += particle.angleChange * seconds;
        particle.radius += particle.radiusChange * seconds;
        // Measured from where the emitter is now, so circling particles go along with it, unlike
        // flying ones.
        particle.place = {_emitter.x - std::cos(particle.angle) * particle.radius,
                          _emitter.y - std::sin(particle.angle) * particle.radius};
    } else {
        const double x = particle.place.x - particle.start.x, y = particle.place.y - particle.start.y;
        const double distance = std::max(std::hypot(x, y), 0.01);
        // Dividing by the distance makes (x, y) a direction of length 1: at (3, 4) from the start
        // an acceleration of 10 gives a radial of 2 and so (6, 8). The tangential part uses (−y,
        // x), a quarter turn from it.
        const double radial = particle.radialAcceleration / distance;
        const double tangential = particle.tangentialAcceleration / distance;
        particle.velocity.x += (_config->gravity.x + x * radial - y * tangential) * seconds;
        particle.velocity.y += (_config->gravity.y + y * radial + x * tangential) * seconds;
        particle.place.x += particle.velocity.x * seconds;
        particle.place.y += particle.velocity.y * seconds;
    }
    particle.size += particle.sizeChange * seconds;
    particle.rotation += particle.rotationChange * seconds;
    particle.color = combine(particle.color, particle.colorChange,
                             [&](double value, double change) { return value + change * seconds; });
}

void ParticleSystem::paint(Painter& painter) {
    if (!_config || !_config->texture || _config->texture->width() <= 0) return;
    painter.setBlendMode(_config->blendMode);
    const double shape = _config->texture->height() / _config->texture->width();
    // These serve twice: as a corner's place in the texture and, less 0.5, as its offset from the
    // middle, about which the quad turns.
    constexpr Point PARTS[] = {{0, 0}, {1, 0}, {1, 1}, {0, 1}};
    for (const Particle& particle : _particles) {
        const double cosine = std::cos(particle.rotation) * particle.size,
                     sine = std::sin(particle.rotation) * particle.size;
        const Color color = toColor(particle.color);
        std::array<Painter::Corner, 4> around;
        for (int i = 0; i < 4; ++i) {
            const double x = PARTS[i].x - 0.5, y = (PARTS[i].y - 0.5) * shape;
            around[i] = {{particle.place.x + x * cosine - y * sine, particle.place.y + x * sine + y * cosine},
                         PARTS[i],
                         color,
                         particle.color.alpha};
        }
        painter.corners(_config->texture.get(), around);
    }
}

}
