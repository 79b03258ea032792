/*
 * Answers lookups by name in a description and its atlas, and holds that atlas until unload.
 */
#include "platform/timeline/Timeline.h"

#include <algorithm>

namespace timeline {

lattice::TexturePtr Timeline::texture(std::string_view name) const {
    return _atlas ? _atlas->getTexture(name) : nullptr;
}

void Timeline::addSequence(const std::string& name, int from, int to) {
    std::erase_if(_description.sequences, [&](const Sequence& sequence) { return sequence.name == name; });
    _description.sequences.push_back({name, from, to});
}

const Sequence* Timeline::sequence(std::string_view name) const {
    const auto found = std::ranges::find(_description.sequences, name, &Sequence::name);
    // This points into the vector, so it is good only until addSequence changes the list.
    return found == _description.sequences.end() ? nullptr : &*found;
}

std::vector<std::string> Timeline::maskIds() const {
    std::vector<std::string> ids;
    for (const DrawnObject& object : _description.objects)
        if (object.isMask) ids.push_back(object.id);
    return ids;
}

void Timeline::unload() {
    // The member is null before the atlas is disposed, so unloading again from onDispose does
    // nothing.
    if (const auto atlas = std::exchange(_atlas, nullptr)) atlas->dispose();
}

void Timeline::onDispose() {
    unload();
}

}
