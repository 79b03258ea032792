#pragma once

#include "platform/lattice/Animation.h"
#include "platform/lattice/DisplayObject.h"
#include "platform/lattice/ParticleConfig.h"

namespace lattice {

/// Emits particles while it runs. It takes no touches and no room: its width and height are always 0.
/// Without a configuration it does nothing.
class ParticleSystem : public DisplayObject, public Animation {
public:
    explicit ParticleSystem(ParticleConfigPtr config);
    ~ParticleSystem() override;

    /// −1 and the largest finite number emit until stop().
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
    bool isOver() const override;

    /// How many particles may live at once in all emitters. Ends every emitter that there is.
    static void setPoolCapacity(std::size_t capacity);

protected:
    void draw(Painter& painter) override;
    DisplayObjectPtr hitContent(Point) override { return nullptr; }
    void onDispose() override;

private:
    struct Particle {
        float x, y, velocityX, velocityY, startX, startY;
        float radius, radiusChange, angle, angleChange;
        float radial, tangential;
        float size, sizeChange, rotation, rotationChange;
        float color[4], colorChange[4];
        float life;
    };
    void emit();
    void move(Particle& particle, float seconds) const;

    ParticleConfigPtr _config;
    std::vector<Particle> _particles;
    Point _emitter;
    double _remaining = 0;
    double _untilNext = 0;
};

}
