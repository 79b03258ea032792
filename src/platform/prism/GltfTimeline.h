#pragma once

#include "platform/prism/Animation.h"
#include "platform/prism/GltfDocument.h"

namespace prism {

/// Works out the pose of every node in every frame of a file's timeline.
class GltfTimeline {
public:
    explicit GltfTimeline(const GltfDocument& document);

    const AnimationPtr& animation() const { return _animation; }
    /// By the node's number in the file, since names may repeat. Null for a node that nothing moves.
    std::shared_ptr<Poses> posesOf(int node) const;

private:
    void addChannel(Animation& animation, const tinygltf::AnimationChannel& channel);
    void addKeys(Poses& poses, const std::string& path, const tinygltf::AnimationSampler& sampler) const;
    std::vector<int> readFrames(int accessorIndex) const;
    std::vector<glm::quat> readRotations(int accessorIndex) const;

    const GltfDocument& _document;
    AnimationPtr _animation;
    std::map<int, std::shared_ptr<Poses>> _poses;
};

}
