#pragma once

#include "platform/core/Core.h"

#include <optional>

namespace timeline {

/// Frames count from 1, and both ends are played.
struct Sequence {
    std::string name;
    int from = 1, to = 1;
};

struct FrameEvent {
    int frame;
    std::string name;
};

/// Where an object stands in one frame. Angles in degrees, clockwise.
struct Pose {
    double x = 0, y = 0, scaleX = 1, scaleY = 1, rotation = 0, alpha = 1;
};

struct Key {
    int frame = 1;
    Pose pose;
    bool hold = false; // the pose stays until the next key
};

/// A picture that moves, or the outline inside which others show.
struct DrawnObject {
    std::string id, maskedBy;
    std::vector<std::string> textures; // several follow each other, also while the clip stands still
    double texturesFps = 0;
    std::optional<Point> pivot; // of the texture; without one its middle
    bool isMask = false;
    std::vector<Point> polygon;
    std::vector<Key> keys;

    /// Nothing before the first key.
    std::optional<Pose> poseAt(int frame) const;
};

/// What the text of a timeline animation tells.
struct Description {
    /// Throws an Error that tells what is wrong.
    static Description parse(std::string_view text);

    int frames = 1;
    double fps = 60;
    double width = 0, height = 0;
    std::vector<Sequence> sequences;
    std::vector<FrameEvent> events;
    std::vector<DrawnObject> objects; // the first at the back
};

}
