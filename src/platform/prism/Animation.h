#pragma once

#include "platform/core/Core.h"
#include "platform/prism/Transform.h"

#include <map>

namespace prism {

/// The pose of one node in every frame of a file's timeline, the first frame being 0.
using Poses = std::vector<Transform>;

/// A named stretch of the timeline. Both ends are played.
struct FrameRange {
    std::string name;
    int from = 0, to = 0;
};

/// The timeline of a scene file: the poses of the nodes that it moves, by their names.
struct Animation {
    int frames = 0;
    std::vector<FrameRange> ranges; // as their maker calls them; the game plays those of its own tables
    std::map<std::string, std::shared_ptr<Poses>, std::less<>> poses;
};
using AnimationPtr = std::shared_ptr<const Animation>;

}
