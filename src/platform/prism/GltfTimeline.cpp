/*
 * Turns the keys of a file's first animation into a full pose for each frame, so that playing
 * needs no search for keys. The constructor reads the named ranges, then the length over all
 * samplers, and only then the channels, because addChannel() sizes the poses by that length. Each
 * moved node has one list of poses, shared between the lookup by number and the animation's map by
 * name.
 */
#include "platform/prism/GltfTimeline.h"

#include <algorithm>

namespace prism {

namespace {

constexpr double FRAMES_PER_SECOND = 30;
constexpr int LONGEST_TIMELINE = 100'000; // frames; a damaged file may claim more than fits into memory

// Rotations go along the arc, which keeps them at unit length; the overload for vectors goes in a
// straight line.
glm::quat between(const glm::quat& a, const glm::quat& b, float share) {
    return glm::slerp(a, b, share);
}
glm::vec3 between(const glm::vec3& a, const glm::vec3& b, float share) {
    return glm::mix(a, b, share);
}

// Walks frames and keys together, both ascending. Frames before the first key take its value, and
// those after the last key keep the last one. With keys at 10 and 20 holding 0 and 5, frame 14 has
// the share 0.4 and gets 2.
template <class T>
void fill(Poses& poses, T Transform::*part, const std::vector<int>& frames, const std::vector<T>& values,
          bool holds) {
    // Cubic spline samplers store three values for each key, so they end here too.
    if (frames.empty() || values.size() != frames.size())
        throw Error("the scene file has keys without values");
    std::size_t key = 0;
    for (int frame = 0; frame < int(poses.size()); ++frame) {
        // Keys that round to the same frame are skipped up to the last of them, so the division
        // below never meets a distance of 0.
        while (key + 1 < frames.size() && frames[key + 1] <= frame)
            ++key;
        T& value = poses[std::size_t(frame)].*part;
        value = values[key];
        if (holds || frame <= frames[key] || key + 1 == frames.size()) continue;
        const float share = float(frame - frames[key]) / float(frames[key + 1] - frames[key]);
        value = between(values[key], values[key + 1], share);
    }
}

}

GltfTimeline::GltfTimeline(const GltfDocument& document) : _document(document) {
    const auto animation = std::make_shared<Animation>();
    // The member points to a const Animation; the local pointer fills the same object. It is set
    // before the early return, so a file without animations still has a timeline, with 0 frames.
    _animation = animation;
    if (document.model().animations.empty()) return;

    const tinygltf::Animation& source = document.model().animations.front();
    GltfDocument::extras(source.extras_json_string)["ranges"].forEach(
        [&](const std::string& name, const Value& ends) {
            animation->ranges.push_back({name, toInteger(ends.at(0)), toInteger(ends.at(1))});
        });
    // Frames count from 0, so a last key in frame 45 makes 46 frames.
    for (const tinygltf::AnimationSampler& sampler : source.samplers)
        for (const int frame : readFrames(sampler.input))
            animation->frames = std::max(animation->frames, frame + 1);
    for (const tinygltf::AnimationChannel& channel : source.channels)
        addChannel(*animation, channel);
}

std::shared_ptr<Poses> GltfTimeline::posesOf(int node) const {
    const auto found = _poses.find(node);
    return found == _poses.end() ? nullptr : found->second;
}

void GltfTimeline::addChannel(Animation& animation, const tinygltf::AnimationChannel& channel) {
    const tinygltf::Model& model = _document.model();
    const tinygltf::Node& node = entry(model.nodes, channel.target_node);
    std::shared_ptr<Poses>& poses = _poses[channel.target_node];
    // Channels for one node fill the same list. It begins at the node's rest, which stays for the
    // parts that no channel moves.
    if (!poses) poses = std::make_shared<Poses>(std::size_t(animation.frames), restOf(node));
    addKeys(*poses, channel.target_path, entry(model.animations.front().samplers, channel.sampler));
    // When names repeat, emplace keeps the first node's poses; posesOf() still tells the nodes
    // apart.
    animation.poses.emplace(node.name, poses);
}

void GltfTimeline::addKeys(Poses& poses, const std::string& path,
                           const tinygltf::AnimationSampler& sampler) const {
    const std::vector<int> frames = readFrames(sampler.input);
    const bool holds = sampler.interpolation == "STEP";
    // Other paths, such as the weights of morph targets, change nothing.
    if (path == "translation")
        fill(poses, &Transform::translation, frames, _document.readNumbers<glm::vec3>(sampler.output), holds);
    else if (path == "scale")
        fill(poses, &Transform::scale, frames, _document.readNumbers<glm::vec3>(sampler.output), holds);
    else if (path == "rotation")
        fill(poses, &Transform::rotation, frames, readRotations(sampler.output), holds);
}

std::vector<int> GltfTimeline::readFrames(int accessorIndex) const {
    std::vector<int> frames;
    for (const float time : _document.readNumbers<float>(accessorIndex)) {
        const double frame = roundHalfUp(double(time) * FRAMES_PER_SECOND);
        // Written as a negation so that a time that is not a number fails as well. A key at 0.5
        // seconds falls in frame 15.
        if (!(frame >= 0 && frame < LONGEST_TIMELINE))
            throw Error("the scene file has a key at no possible time");
        frames.push_back(int(frame));
    }
    return frames;
}

std::vector<glm::quat> GltfTimeline::readRotations(int accessorIndex) const {
    std::vector<glm::quat> rotations;
    for (const glm::vec4& r : _document.readNumbers<glm::vec4>(accessorIndex))
        rotations.emplace_back(r.w, r.x, r.y, r.z);
    return rotations;
}

}
