#include "platform/prism/SceneFile.h"

#include "platform/core/Json.h"

#include <tiny_gltf.h>

#include <algorithm>

namespace prism {

namespace {

constexpr double FRAMES_PER_SECOND = 30;
constexpr int LONGEST_TIMELINE = 100'000; // frames; a damaged file may claim more than fits into memory

template <class T>
const T& entry(const std::vector<T>& list, int index) {
    if (index < 0 || index >= int(list.size()))
        throw Error("the scene file refers to something it doesn't hold");
    return list[std::size_t(index)];
}

template <std::size_t Count>
std::array<double, Count> toArray(const Value& list, std::array<double, Count> fallback) {
    for (std::size_t i = 0; i < Count; ++i)
        fallback[i] = list.at(i).number(fallback[i]);
    return fallback;
}

glm::vec3 toVector(const Value& list) {
    return {list.at(0).number(), list.at(1).number(), list.at(2).number()};
}

Value extrasOf(const std::string& json) {
    return json.empty() ? Value() : parseJson(json);
}

std::string_view toText(const std::vector<unsigned char>& bytes) {
    return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

glm::quat between(const glm::quat& a, const glm::quat& b, float share) {
    return glm::slerp(a, b, share);
}
glm::vec3 between(const glm::vec3& a, const glm::vec3& b, float share) {
    return glm::mix(a, b, share);
}

/// Keeps the pictures as they are: the game has one decoder for all.
bool keepPicture(tinygltf::Image* image, int, std::string*, std::string*, int, int,
                 const unsigned char* bytes, int size, void*) {
    image->image.assign(bytes, bytes + size);
    return true;
}

tinygltf::Model parse(std::string_view bytes) {
    tinygltf::TinyGLTF reader;
    reader.SetImageLoader(keepPicture, nullptr);
    reader.SetStoreOriginalJSONForExtrasAndExtensions(true);
    tinygltf::Model model;
    std::string error, warning;
    if (!reader.LoadBinaryFromMemory(&model, &error, &warning,
                                     reinterpret_cast<const unsigned char*>(bytes.data()),
                                     unsigned(bytes.size())))
        throw Error("the scene file cannot be read: " + error);
    return model;
}

/// Turns the lists of a glTF document into nodes, materials and poses.
class Builder {
public:
    Builder(const tinygltf::Model& model, SceneFile& file) : _model(model), _file(file) {}

    void build() {
        for (const tinygltf::Image& image : _model.images)
            _file.pictures.push_back({image.name, lattice::Bitmap::decode(toText(image.image)), {}});
        for (const tinygltf::Material& material : _model.materials)
            addMaterial(material);
        addAnimation();
        _isPlaced.resize(_model.nodes.size());
        if (_model.scenes.empty()) return;
        for (const int root : entry(_model.scenes, std::max(0, _model.defaultScene)).nodes)
            _file.nodes.push_back(makeNode(root));
    }

private:
    struct Elements {
        const unsigned char* first;
        std::size_t stride, count;
    };

    Elements elements(const tinygltf::Accessor& accessor, std::size_t size) const {
        const tinygltf::BufferView& view = entry(_model.bufferViews, accessor.bufferView);
        const std::vector<unsigned char>& bytes = entry(_model.buffers, view.buffer).data;
        const std::size_t stride = view.byteStride ? view.byteStride : size;
        const std::size_t start = view.byteOffset + accessor.byteOffset;
        const bool fits = start <= bytes.size() && stride <= bytes.size() && accessor.count <= bytes.size() &&
                          start + accessor.count * stride + size <= bytes.size() + stride;
        if (!fits) throw Error("the scene file is cut off");
        return {bytes.data() + start, stride, accessor.count};
    }

    /// T holds one to four floats.
    template <class T>
    std::vector<T> readNumbers(int accessorIndex) const {
        constexpr int PARTS = sizeof(T) / sizeof(float);
        const tinygltf::Accessor& accessor = entry(_model.accessors, accessorIndex);
        if (accessor.componentType != TINYGLTF_COMPONENT_TYPE_FLOAT ||
            accessor.type != (PARTS == 1 ? TINYGLTF_TYPE_SCALAR : PARTS))
            throw Error("the scene file holds numbers of a kind that is not read");
        const Elements source = elements(accessor, sizeof(T));
        std::vector<T> numbers(source.count);
        for (std::size_t i = 0; i < source.count; ++i)
            std::memcpy(&numbers[i], source.first + i * source.stride, sizeof(T));
        return numbers;
    }

    std::vector<std::uint32_t> readIndices(int accessorIndex, std::size_t vertices) const {
        const tinygltf::Accessor& accessor = entry(_model.accessors, accessorIndex);
        const auto size =
            std::size_t(tinygltf::GetComponentSizeInBytes(std::uint32_t(accessor.componentType)));
        if (size > sizeof(std::uint32_t))
            throw Error("the scene file holds indices of a kind that is not read");
        const Elements source = elements(accessor, size);
        std::vector<std::uint32_t> indices(source.count);
        for (std::size_t i = 0; i < source.count; ++i) {
            std::memcpy(&indices[i], source.first + i * source.stride, size);
            if (indices[i] >= vertices) throw Error("the scene file holds a triangle without a corner");
        }
        return indices;
    }

    void use(const std::string& picture, TexturePtr& place) {
        for (SceneFile::Picture& candidate : _file.pictures)
            if (candidate.name == picture) return candidate.uses.push_back(&place);
        throw Error("the scene file has no picture " + picture);
    }

    void addMaterial(const tinygltf::Material& source) {
        auto material = make<Material>(source.name);
        material->transparent = source.alphaMode == "BLEND";
        material->doubleSided = source.doubleSided;
        const Value extras = extrasOf(source.extras_json_string);
        extras["layers"].forEach(
            [&](const std::string&, const Value& layer) { material->append(makeLayer(layer)); });
        if (material->layers.empty()) material->append(makeBaseLayer(source.pbrMetallicRoughness));
        _file.materials.push_back(std::move(material));
    }

    MaterialLayerPtr makeLayer(const Value& source) {
        const std::string& type = source["type"].text();
        if (type == "texture") {
            auto layer = make<TextureLayer>();
            if (source["image"].isText()) use(source["image"].text(), layer->texture);
            layer->alpha = source["alpha"].number(layer->alpha);
            layer->mask = toArray(source["mask"], layer->mask);
            layer->tiles = toArray(source["tiles"], layer->tiles);
            layer->frame = source["frame"].number(layer->frame);
            return layer;
        }
        if (type == "color") {
            auto layer = make<ColorLayer>();
            layer->color = toArray(source["color"], layer->color);
            layer->alpha = source["alpha"].number(layer->alpha);
            return layer;
        }
        if (type == "transform") {
            auto layer = make<TransformLayer>();
            layer->multiplier = toArray(source["multiplier"], layer->multiplier);
            return layer;
        }
        throw Error("the scene file has a layer of the unknown type " + type);
    }

    MaterialLayerPtr makeBaseLayer(const tinygltf::PbrMetallicRoughness& source) {
        if (source.baseColorTexture.index >= 0) {
            auto layer = make<TextureLayer>();
            const int image = entry(_model.textures, source.baseColorTexture.index).source;
            use(entry(_model.images, image).name, layer->texture);
            return layer;
        }
        auto layer = make<ColorLayer>();
        for (std::size_t i = 0; i < 3; ++i)
            layer->color[i] = source.baseColorFactor.at(i);
        layer->alpha = source.baseColorFactor.at(3);
        return layer;
    }

    NodePtr makeNode(int index) {
        const tinygltf::Node& source = entry(_model.nodes, index);
        if (_isPlaced[std::size_t(index)]) throw Error("the scene file has a node in two places");
        _isPlaced[std::size_t(index)] = true;

        const Value extras = extrasOf(source.extras_json_string);
        NodePtr node = makeEmptyNode(source, extras["emitter"]);
        node->visible = extras["visible"].boolean(true);
        node->drawLayer = int(extras["drawLayer"].number());
        node->place(restOf(source));
        const auto poses = _poses.find(index);
        if (poses != _poses.end()) node->setPoses(poses->second);
        if (source.mesh >= 0) node->surfaces = makeSurfaces(source.mesh);
        for (const int child : source.children)
            node->addChild(makeNode(child));
        return node;
    }

    NodePtr makeEmptyNode(const tinygltf::Node& source, const Value& emitter) {
        if (source.camera >= 0) {
            const tinygltf::PerspectiveCamera& lens = entry(_model.cameras, source.camera).perspective;
            return make<Camera>(source.name, std::tan(lens.yfov / 2) * lens.aspectRatio);
        }
        if (emitter.isTable()) return makeEmitter(source.name, emitter);
        return make<Node>(source.name);
    }

    NodePtr makeEmitter(const std::string& name, const Value& source) {
        auto emitter = make<Emitter>(name);
        EmitterSettings& settings = emitter->settings;
        if (source["image"].isText()) use(source["image"].text(), emitter->texture());
        settings.particles = int(source["particles"].number(settings.particles));
        settings.shots = int(source["shots"].number(settings.shots));
        settings.duration = source["duration"].number(settings.duration);
        settings.loops = int(source["loops"].number(settings.loops));
        settings.delay = source["delay"].number(settings.delay);
        settings.life = source["life"].number(settings.life);
        settings.box = toVector(source["box"]);
        settings.velocity = toVector(source["velocity"]);
        settings.spread = toVector(source["spread"]);
        settings.size = toArray(source["size"], settings.size);
        settings.alpha = toArray(source["alpha"], settings.alpha);
        settings.additive = source["additive"].boolean(settings.additive);
        return emitter;
    }

    std::vector<Surface> makeSurfaces(int meshIndex) {
        std::vector<Surface> surfaces;
        for (const tinygltf::Primitive& part : entry(_model.meshes, meshIndex).primitives) {
            const auto attribute = [&](const char* name) {
                const auto found = part.attributes.find(name);
                return found == part.attributes.end() ? -1 : found->second;
            };
            const auto positions = readNumbers<glm::vec3>(attribute("POSITION"));
            const auto points = readNumbers<glm::vec2>(attribute("TEXCOORD_0"));
            if (points.size() != positions.size())
                throw Error("the scene file has corners without a picture point");
            auto geometry = std::make_shared<Geometry>();
            for (std::size_t i = 0; i < positions.size(); ++i)
                geometry->vertices.push_back({positions[i], points[i]});
            geometry->indices = readIndices(part.indices, positions.size());
            surfaces.push_back({std::move(geometry), entry(_file.materials, part.material)});
        }
        return surfaces;
    }

    static Transform restOf(const tinygltf::Node& node) {
        Transform rest;
        for (std::size_t i = 0; i < node.translation.size() && i < 3; ++i)
            rest.translation[int(i)] = float(node.translation[i]);
        for (std::size_t i = 0; i < node.scale.size() && i < 3; ++i)
            rest.scale[int(i)] = float(node.scale[i]);
        if (node.rotation.size() == 4) {
            const auto& r = node.rotation;
            rest.rotation = glm::quat(float(r[3]), float(r[0]), float(r[1]), float(r[2]));
        }
        return rest;
    }

    void addAnimation() {
        auto animation = std::make_shared<Animation>();
        _file.animation = animation;
        if (_model.animations.empty()) return;

        const tinygltf::Animation& source = _model.animations.front();
        extrasOf(source.extras_json_string)["ranges"].forEach(
            [&](const std::string& name, const Value& ends) {
                animation->ranges.push_back({name, toInteger(ends.at(0)), toInteger(ends.at(1))});
            });
        for (const tinygltf::AnimationSampler& sampler : source.samplers)
            for (const int frame : readFrames(sampler.input))
                animation->frames = std::max(animation->frames, frame + 1);
        for (const tinygltf::AnimationChannel& channel : source.channels) {
            const tinygltf::Node& node = entry(_model.nodes, channel.target_node);
            std::shared_ptr<Poses>& poses = _poses[channel.target_node];
            if (!poses) poses = std::make_shared<Poses>(std::size_t(animation->frames), restOf(node));
            addKeys(*poses, channel.target_path, entry(source.samplers, channel.sampler));
            animation->poses.emplace(node.name, poses);
        }
    }

    std::vector<int> readFrames(int accessorIndex) const {
        std::vector<int> frames;
        for (const float time : readNumbers<float>(accessorIndex)) {
            const double frame = roundHalfUp(double(time) * FRAMES_PER_SECOND);
            if (!(frame >= 0 && frame < LONGEST_TIMELINE))
                throw Error("the scene file has a key at no possible time");
            frames.push_back(int(frame));
        }
        return frames;
    }

    void addKeys(Poses& poses, const std::string& path, const tinygltf::AnimationSampler& sampler) const {
        const std::vector<int> frames = readFrames(sampler.input);
        const bool holds = sampler.interpolation == "STEP";
        if (path == "translation")
            fill(poses, &Transform::translation, frames, readNumbers<glm::vec3>(sampler.output), holds);
        else if (path == "scale")
            fill(poses, &Transform::scale, frames, readNumbers<glm::vec3>(sampler.output), holds);
        else if (path == "rotation")
            fill(poses, &Transform::rotation, frames, readRotations(sampler.output), holds);
    }

    std::vector<glm::quat> readRotations(int accessorIndex) const {
        std::vector<glm::quat> rotations;
        for (const glm::vec4& r : readNumbers<glm::vec4>(accessorIndex))
            rotations.emplace_back(r.w, r.x, r.y, r.z);
        return rotations;
    }

    template <class T>
    static void fill(Poses& poses, T Transform::*part, const std::vector<int>& frames,
                     const std::vector<T>& values, bool holds) {
        if (frames.empty() || values.size() != frames.size())
            throw Error("the scene file has keys without values");
        std::size_t key = 0;
        for (int frame = 0; frame < int(poses.size()); ++frame) {
            while (key + 1 < frames.size() && frames[key + 1] <= frame)
                ++key;
            const bool isBetween = !holds && frame > frames[key] && key + 1 < frames.size();
            const float share =
                isBetween ? float(frame - frames[key]) / float(frames[key + 1] - frames[key]) : 0;
            poses[std::size_t(frame)].*part =
                isBetween ? between(values[key], values[key + 1], share) : values[key];
        }
    }

    const tinygltf::Model& _model;
    SceneFile& _file;
    std::map<int, std::shared_ptr<Poses>> _poses; // by the node's number in the file
    std::vector<bool> _isPlaced;
};

}

SceneFile::SceneFile(std::string_view bytes) {
    const tinygltf::Model model = parse(bytes);
    Builder(model, *this).build();
}

}
