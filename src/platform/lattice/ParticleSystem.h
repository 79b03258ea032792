#pragma once

#include "platform/lattice/Animation.h"
#include "platform/lattice/DisplayObject.h"
#include "platform/lattice/ParticleConfig.h"

namespace lattice {

/// Emits particles. It takes no touches and no room: its width and height are always 0. Without a
/// configuration it does nothing.
class ParticleSystem : public DisplayObject, public Animation {
public:
    explicit ParticleSystem(ParticleConfigPtr config);
    ~ParticleSystem() override;

    /// −1 and the largest finite number emit until stop(). Runs on the frame clock.
    void start(double seconds = -1);
    /// Living particles finish.
    void stop() { _remaining = 0; }
    bool isEmitting() const { return _remaining > 0; }
    std::size_t numParticles() const { return _particles.size(); }

    double emitterX() const { return _emitter.x; }
    double emitterY() const { return _emitter.y; }
    void setEmitterX(double x) { _emitter.x = x; }
    void setEmitterY(double y) { _emitter.y = y; }
    void setStartColor(Color color, double alpha);
    void setEndColor(Color color, double alpha);

    Rectangle contentBounds() override { return {}; }
    void advance(double seconds) override;
    bool isOver() const override { return disposed() || (!isEmitting() && _particles.empty()); }

    /// How many particles may live at once in all emitters. Ends every emitter that there is.
    static void setPoolCapacity(std::size_t capacity);

protected:
    void init() override;
    void paint(Painter& painter) override;
    void onDispose() override;

private:
    using Tone = ParticleConfig::Tone;
    struct Particle {
        Point place, velocity, start;
        double radialAcceleration, tangentialAcceleration;
        double radius, radiusChange, angle, angleChange; // for those that circle
        double size, sizeChange, rotation, rotationChange;
        Tone color, colorChange; // changes are for each second
        double life;
    };
    void end();
    void emit();
    Particle makeParticle() const;
    void move(Particle& particle, double seconds) const;

    ParticleConfigPtr _config;
    std::vector<Particle> _particles;
    Point _emitter;
    double _remaining = 0;
    double _untilNext = 0;
};

}
