/*
 * Builds nodes, materials, decoded pictures and a timeline from the bytes of a binary glTF file.
 * Builder works in a fixed order: pictures come first, since materials and emitters look them up
 * by name, then the materials, which surfaces take by index, and last the tree of nodes. No
 * texture is made here; each picture notes the places that wait for its texture, and whoever takes
 * the file fills them.
 */
#include "platform/prism/SceneFile.h"

#include "platform/prism/GltfTimeline.h"

#include <algorithm>

namespace prism {

namespace {

template <std::size_t Count>
std::array<double, Count> toArray(const Value& list, std::array<double, Count> fallback) {
    // Each entry gets its own fallback, so defaults are chosen entry by entry and not for the list
    // as a whole.
    for (std::size_t i = 0; i < Count; ++i)
        fallback[i] = list.at(i).number(fallback[i]);
    return fallback;
}

glm::vec3 toVector(const Value& list) {
    return {list.at(0).number(), list.at(1).number(), list.at(2).number()};
}

/// Turns the lists of a glTF document into nodes and materials.
class Builder {
public:
    Builder(const GltfDocument& document, SceneFile& file)
        : _document(document), _model(document.model()), _timeline(document), _file(file) {}

    void build() {
        for (const tinygltf::Image& image : _model.images)
            _file.pictures.push_back(
                {image.name, lattice::Bitmap::decode(_document.pictureBytes(image)), {}});
        for (const tinygltf::Material& material : _model.materials)
            addMaterial(material);
        _file.animation = _timeline.animation();
        _isPlaced.resize(_model.nodes.size());
        if (_model.scenes.empty()) return;
        // tinygltf has -1 here when the file names no default scene, and max() makes that 0, the
        // first one. A file without scenes yields no nodes, but keeps its pictures, materials and
        // animation.
        for (const int root : entry(_model.scenes, std::max(0, _model.defaultScene)).nodes)
            _file.nodes.push_back(makeNode(root));
    }

private:
    // Stores the address of place, which must stay valid until the texture is put there. So place
    // has to be a member of an object that stays where it is, such as a layer or an emitter made
    // with make(), and not a local variable. Of two pictures with the same name the first gets all
    // the uses.
    void use(const std::string& picture, TexturePtr& place) {
        for (SceneFile::Picture& candidate : _file.pictures)
            if (candidate.name == picture) return candidate.uses.push_back(&place);
        throw Error("the scene file has no picture " + picture);
    }

    // Layers in the extras win, and the standard glTF look serves a material that has none there.
    // Of the alpha modes, BLEND alone makes it transparent; MASK counts like OPAQUE.
    void addMaterial(const tinygltf::Material& source) {
        auto material = make<Material>(source.name);
        material->transparent = source.alphaMode == "BLEND";
        material->doubleSided = source.doubleSided;
        const Value extras = GltfDocument::extras(source.extras_json_string);
        extras["layers"].forEach(
            [&](const std::string&, const Value& layer) { material->append(makeLayer(layer)); });
        if (material->layers.empty()) material->append(makeBaseLayer(source.pbrMetallicRoughness));
        _file.materials.push_back(std::move(material));
    }

    // The layer's own values go in as fallbacks for what the file leaves out. An unknown type
    // stops the loading, as the material would otherwise lack a layer without any notice.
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
        // The factor lists red, green, blue and alpha, so index 3 is the opacity. A shorter list
        // makes at() throw.
        layer->alpha = source.baseColorFactor.at(3);
        return layer;
    }

    NodePtr makeNode(int index) {
        const tinygltf::Node& source = entry(_model.nodes, index);
        // Checked and marked before the children are made: if node 0 holds 1 and 1 holds 0, the
        // second visit to 0 throws instead of going round without end. It also keeps a node from
        // getting two parents.
        if (_isPlaced[std::size_t(index)]) throw Error("the scene file has a node in two places");
        _isPlaced[std::size_t(index)] = true;

        const Value extras = GltfDocument::extras(source.extras_json_string);
        NodePtr node = makeEmptyNode(source, extras["emitter"]);
        node->visible = extras["visible"].boolean(true);
        node->drawLayer = toInteger(extras["drawLayer"]);
        node->place(restOf(source));
        node->setPoses(_timeline.posesOf(index));
        if (source.mesh >= 0) node->surfaces = makeSurfaces(source.mesh);
        for (const int child : source.children)
            node->addChild(makeNode(child));
        return node;
    }

    NodePtr makeEmptyNode(const tinygltf::Node& source, const Value& emitter) {
        if (source.camera >= 0) {
            const tinygltf::PerspectiveCamera& lens = entry(_model.cameras, source.camera).perspective;
            // The tangent is half the height seen at distance 1, and the aspect ratio makes it
            // half the width: 90 degrees and a ratio of 1.5 give 1 * 1.5 = 1.5.
            return make<Camera>(source.name, std::tan(lens.yfov / 2) * lens.aspectRatio);
        }
        if (emitter.isTable()) return makeEmitter(source.name, emitter);
        return make<Node>(source.name);
    }

    NodePtr makeEmitter(const std::string& name, const Value& source) {
        auto emitter = make<Emitter>(name);
        EmitterSettings& settings = emitter->settings;
        if (source["image"].isText()) use(source["image"].text(), emitter->texture());
        settings.particles = toInteger(source["particles"].number(settings.particles));
        settings.shots = toInteger(source["shots"].number(settings.shots));
        settings.duration = source["duration"].number(settings.duration);
        settings.loops = toInteger(source["loops"].number(settings.loops));
        settings.delay = source["delay"].number(settings.delay);
        settings.life = source["life"].number(settings.life);
        // Unlike the other settings, these three pass no fallback, so they are replaced even when
        // the file doesn't mention them.
        settings.box = toVector(source["box"]);
        settings.velocity = toVector(source["velocity"]);
        settings.spread = toVector(source["spread"]);
        settings.size = toArray(source["size"], settings.size);
        settings.alpha = toArray(source["alpha"], settings.alpha);
        settings.additive = source["additive"].boolean(settings.additive);
        return emitter;
    }

    // A glTF primitive has one material, so each becomes a surface of its own. Corners pair
    // positions and picture points by index, which is why differing counts are refused before the
    // loop.
    std::vector<Surface> makeSurfaces(int meshIndex) {
        std::vector<Surface> surfaces;
        for (const tinygltf::Primitive& part : entry(_model.meshes, meshIndex).primitives) {
            const auto attribute = [&](const char* name) {
                const auto found = part.attributes.find(name);
                // Accessors count from 0, so -1 can stand for an attribute that the part lacks.
                return found == part.attributes.end() ? -1 : found->second;
            };
            const auto positions = _document.readNumbers<glm::vec3>(attribute("POSITION"));
            const auto points = _document.readNumbers<glm::vec2>(attribute("TEXCOORD_0"));
            if (points.size() != positions.size())
                throw Error("the scene file has corners without a picture point");
            auto geometry = std::make_shared<Geometry>();
            for (std::size_t i = 0; i < positions.size(); ++i)
                geometry->vertices.push_back({positions[i], points[i]});
            geometry->indices = _document.readIndices(part.indices, positions.size());
            surfaces.push_back({std::move(geometry), entry(_file.materials, part.material)});
        }
        return surfaces;
    }

    const GltfDocument& _document;
    const tinygltf::Model& _model;
    GltfTimeline _timeline;
    SceneFile& _file;
    std::vector<bool> _isPlaced;
};

}

SceneFile::SceneFile(std::string_view bytes) {
    const GltfDocument document(bytes);
    // An error on the way leaves the constructor, so nobody gets hold of a half-filled SceneFile.
    Builder(document, *this).build();
}

}
