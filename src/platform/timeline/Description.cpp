/*
 * Turns the JSON text of a timeline animation into plain structs, and works out the poses between
 * keys. parse reads the frame count first, because the sequences are clamped to it, and readObject
 * gathers the keys of each object. poseAt later relies on the rising frame order that readKeys
 * enforces.
 */
#include "platform/timeline/Description.h"

#include "platform/core/Json.h"

#include <algorithm>

namespace timeline {

namespace {

constexpr std::pair<const char*, double Pose::*> POSE_MEMBERS[] = {
    {"x", &Pose::x},
    {"y", &Pose::y},
    {"scaleX", &Pose::scaleX},
    {"scaleY", &Pose::scaleY},
    {"rotation", &Pose::rotation},
    {"alpha", &Pose::alpha},
};

template <class T, class Read>
std::vector<T> readList(const Value& list, Read read) {
    std::vector<T> result;
    list.forEach([&](const std::string&, const Value& item) { result.push_back(read(item)); });
    return result;
}

Point readPoint(const Value& pair) {
    return {pair.at(0).number(), pair.at(1).number()};
}

std::vector<Key> readKeys(const Value& list) {
    std::vector<Key> keys;
    list.forEach([&](const std::string&, const Value& source) {
        // A key starts from the pose of the key before it, so the source names only what changes:
        // after x 10, a key with just y 5 stands at x 10, y 5.
        Key key{toInteger(source["frame"]), keys.empty() ? Pose() : keys.back().pose,
                source["hold"].boolean()};
        for (const auto& [name, member] : POSE_MEMBERS)
            key.pose.*member = source[name].number(key.pose.*member);
        // Equal frames are refused too, since poseAt divides by the distance between neighbouring
        // keys.
        if (!keys.empty() && key.frame <= keys.back().frame) throw Error("its keys are not in order");
        keys.push_back(key);
    });
    return keys;
}

DrawnObject readObject(const Value& source) {
    DrawnObject object;
    object.id = source["id"].text();
    object.textures =
        readList<std::string>(source["textures"], [](const Value& name) { return name.text(); });
    // The list never stays empty, because createPicture takes a remainder by its size.
    if (object.textures.empty()) object.textures = {source["texture"].text()};
    object.texturesFps = source["texturesFps"].number();
    object.maskedBy = source["maskedBy"].text();
    if (source["pivot"].isList()) object.pivot = readPoint(source["pivot"]);
    object.isMask = source["mask"].boolean();
    object.polygon = readList<Point>(source["polygon"], readPoint);
    object.keys = readKeys(source["keys"]);
    return object;
}

}

Description Description::parse(std::string_view text) {
    const Value source = parseJson(text);
    Description result;
    result.frames = toInteger(source["frames"]);
    if (result.frames < 1) throw Error("it has no frames");
    // The clamp needs the check above, as its upper bound must not lie below 1. With 40 frames, 0
    // becomes 1 and 50 becomes 40.
    const auto inside = [&](const Value& frame) { return std::clamp(toInteger(frame), 1, result.frames); };

    result.fps = source["fps"].number(result.fps);
    result.width = source["size"].at(0).number();
    result.height = source["size"].at(1).number();
    result.sequences = readList<Sequence>(source["sequences"], [&](const Value& item) {
        return Sequence{item["name"].text(), inside(item["from"]), inside(item["to"])};
    });
    result.events = readList<FrameEvent>(source["events"], [&](const Value& item) {
        return FrameEvent{toInteger(item["frame"]), item["name"].text()};
    });
    result.objects = readList<DrawnObject>(source["objects"], readObject);
    return result;
}

std::optional<Pose> DrawnObject::poseAt(int frame) const {
    // This is the first key after the frame, so the one before it is in force.
    const auto next = std::ranges::upper_bound(keys, frame, {}, &Key::frame);
    if (next == keys.begin()) return std::nullopt;
    const Key& key = *std::prev(next);
    if (key.hold || next == keys.end()) return key.pose;

    // Between keys at 10 and 20, frame 15 has a share of 0.5.
    const double share = double(frame - key.frame) / (next->frame - key.frame);
    Pose pose;
    for (const auto& [name, member] : POSE_MEMBERS)
        pose.*member = std::lerp(key.pose.*member, next->pose.*member, share);
    return pose;
}

}
