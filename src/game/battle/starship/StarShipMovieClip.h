#pragma once

#include "platform/lattice/AssetManager.h"
#include "platform/lattice/MovieClip.h"

/// A ship drawn picture by picture: all textures whose names begin with its own name. Hidden until it is
/// activated.
class StarShipMovieClip : public lattice::MovieClip {
public:
    static constexpr double FPS = 25;

    StarShipMovieClip(const lattice::AssetManager& assetManager, const std::string& name, bool isHero,
                      bool isLooping = false, double fps = FPS);

    void activate();
    void deactivate();
    /// Then it is gone.
    void playAndRemove();
    void fadeAndDeactivate();
    /// And stays there.
    void showFrame(int frame);

protected:
    void init() override;

private:
    void onComplete();

    bool _isRemovedAtEnd = false;
};
