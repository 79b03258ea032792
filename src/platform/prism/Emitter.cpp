/*
 * Keeps a list of flying particles up to date with the clock. simulate() ages and moves them,
 * drops those whose life is over, and then starts as many as startedUntil() says are due beyond
 * _started. reset() must set list, clock and count together, or the two numbers would no longer
 * match.
 */
#include "platform/prism/Emitter.h"

#include <random>

namespace prism {

namespace {

/// From -1 to 1 on each axis.
glm::vec3 randomDirection() {
    // One generator with a fixed seed serves all emitters.
    static std::minstd_rand generator(1);
    std::uniform_real_distribution<float> part(-1, 1);
    return {part(generator), part(generator), part(generator)};
}

}

void Emitter::init() {
    Node::init();
    _look->transparent = _look->doubleSided = true;
    _look->append(_picture);
}

NodePtr Emitter::emptyCopy() const {
    auto copy = make<Emitter>(name, settings);
    copy->texture() = _picture->texture;
    return copy;
}

void Emitter::start() {
    reset();
    _isRunning = true;
}

void Emitter::stop() {
    reset();
    _isRunning = false;
}

void Emitter::reset() {
    _inFlight.clear();
    _time = -settings.delay;
    _started = 0;
}

void Emitter::onPlayed() {
    if (visible) start();
}

/// How many particles have started since the first run began.
int Emitter::startedUntil(double time) const {
    if (time < 0 || settings.shots < 1 || settings.duration <= 0) return 0;
    const double runs = time / settings.duration;
    if (settings.loops > 0 && runs >= settings.loops) return settings.particles * settings.loops;
    const int fullRuns = int(runs);
    // The first group starts at once, hence the 1. With 10 particles, 2 shots and a duration of 1,
    // the time 0.2 gives 5, 0.6 gives 10 and 1.2 gives 15.
    const int groups = 1 + int((runs - fullRuns) * settings.shots);
    return settings.particles * fullRuns + settings.particles * groups / settings.shots;
}

void Emitter::simulate(double seconds) {
    if (!_isRunning) return;
    for (Particle& particle : _inFlight) {
        particle.age += seconds;
        particle.position += particle.velocity * float(seconds);
    }
    std::erase_if(_inFlight, [this](const Particle& particle) { return particle.age >= settings.life; });

    _time += seconds;
    // After the ageing, so that new particles are first seen at age 0.
    for (const int due = startedUntil(_time); _started < due; ++_started)
        _inFlight.push_back({settings.box * randomDirection() * 0.5f,
                             settings.velocity + settings.spread * randomDirection(), 0});
}

}
