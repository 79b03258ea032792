#pragma once

#include "platform/lattice/TextureAtlas.h"
#include "platform/timeline/Description.h"

namespace timeline {

/// One drawn animation with its pictures. Any number of clips shows it.
class Timeline : public Object {
public:
    Timeline(Description description, lattice::TextureAtlasPtr atlas)
        : _description(std::move(description)), _atlas(std::move(atlas)) {}

    const Description& description() const { return _description; }
    int frames() const { return _description.frames; }
    double fps() const { return _description.fps; }
    Point size() const { return {_description.width, _description.height}; }
    /// Null when there is none, and once the timeline is disposed.
    lattice::TexturePtr texture(std::string_view name) const;

    /// Replaces one of the same name.
    void addSequence(const std::string& name, int from, int to);
    /// Null when there is none.
    const Sequence* sequence(std::string_view name) const;
    std::vector<std::string> maskIds() const;

    /// Frees the pictures.
    void unload();

protected:
    void onDispose() override;

private:
    Description _description;
    lattice::TextureAtlasPtr _atlas;
};
using TimelinePtr = std::shared_ptr<Timeline>;

}
