#pragma once

#include "platform/prism/Node.h"

namespace prism {

/// Lengths in the node's units, times in seconds.
struct EmitterSettings {
    int particles = 10; // of one run
    int shots = 1;      // the equal groups in which they start, spread evenly over the run
    double duration = 1;
    int loops = 1; // number of runs, 0 without end
    double delay = 0;
    double life = 0.5;
    glm::vec3 box{0}; // size of the region where they start
    glm::vec3 velocity{0};
    glm::vec3 spread{0};                // added to the velocity at random, up to plus or minus this
    std::array<double, 2> size{16, 16}; // at the start and at the end of a particle's life
    std::array<double, 2> alpha{1, 0};
    bool additive = false;
};

/// Sends particles into the scene. Stands still until it is started.
class Emitter : public Node {
public:
    explicit Emitter(std::string nodeName, EmitterSettings emitterSettings = {})
        : Node(std::move(nodeName)), settings(std::move(emitterSettings)) {}

    EmitterSettings settings;
    /// The picture of a particle.
    TexturePtr& texture() { return _picture->texture; }

    /// From the beginning; also ends a pause.
    void start();
    void pause() { _isRunning = false; }
    /// Ends the run and removes its particles.
    void stop();
    /// Back to the beginning, running or not.
    void reset();

    struct Particle {
        glm::vec3 position, velocity;
        double age;
    };
    const std::vector<Particle>& inFlight() const { return _inFlight; }
    const Material& look() const { return *_look; }

protected:
    void init() override;
    NodePtr emptyCopy() const override;
    void onPlayed() override;
    void simulate(double seconds) override;

private:
    int startedUntil(double time) const;

    std::shared_ptr<TextureLayer> _picture = make<TextureLayer>();
    MaterialPtr _look = make<Material>(name);
    std::vector<Particle> _inFlight;
    double _time = 0; // since the first run began; below 0 during the delay
    int _started = 0;
    bool _isRunning = false;
};

}
