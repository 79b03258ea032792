#pragma once

#include "platform/lattice/Texture.h"
#include "platform/tween/Property.h"

#include <array>
#include <optional>

namespace prism {

using lattice::TexturePtr;

/// One step from the empty picture to what a mesh shows.
class MaterialLayer : public Object {
public:
    virtual std::shared_ptr<MaterialLayer> clone() const = 0;

    /// For the shader. The code tells what it does with the numbers.
    struct Values {
        char code;
        std::array<double, 4> numbers;
        std::array<double, 4> part{}; // of the texture: its size and its corner, from 0 to 1
        TexturePtr texture = nullptr;
        bool isIdle = false; // it changes nothing
    };
    virtual Values values() const = 0;
};
using MaterialLayerPtr = std::shared_ptr<MaterialLayer>;

/// Lies over the picture so far. Draws nothing while it has no texture.
class TextureLayer : public MaterialLayer {
public:
    explicit TextureLayer(TexturePtr layerTexture = nullptr) : texture(std::move(layerTexture)) {}
    MaterialLayerPtr clone() const override;
    Values values() const override;

    TexturePtr texture;
    double alpha = 1;                  // above 1 it brightens
    std::array<double, 4> mask{};      // texels whose alpha is below the first value are left out
    std::array<double, 2> tiles{1, 1}; // columns and rows of a sprite sheet
    double frame = 0;                  // from 0 to 1 through the sheet, row by row
};

/// Multiplies colour and transparency.
class ColorLayer : public MaterialLayer {
public:
    MaterialLayerPtr clone() const override;
    Values values() const override;

    std::array<double, 3> color{1, 1, 1};
    double alpha = 1;
};

/// Multiplies each channel up to its full strength: 255 for all colours gives white.
class TransformLayer : public MaterialLayer {
public:
    MaterialLayerPtr clone() const override;
    Values values() const override;

    std::array<double, 4> multiplier{1, 1, 1, 1};
};

/// What a surface shows: layers that work one after the other. There is no light. Textures belong to whoever
/// loaded them, so that a disposed material can still be copied.
class Material : public Object {
public:
    explicit Material(std::string materialName) : name(std::move(materialName)) {}

    std::shared_ptr<Material> clone() const { return clone(name); }
    std::shared_ptr<Material> clone(const std::string& newName) const;
    void append(MaterialLayerPtr layer) { layers.push_back(std::move(layer)); }

    /// Null when there is none at this place, or one of another kind.
    template <class Kind>
    std::shared_ptr<Kind> layer(std::size_t index) const {
        return index < layers.size() ? std::dynamic_pointer_cast<Kind>(layers[index]) : nullptr;
    }

    using Steps = std::vector<MaterialLayer::Values>;
    /// What the layers have to do, in as few steps as possible, since each takes as long as a mesh without
    /// it. No value while there is nothing to see.
    std::optional<Steps> steps() const;

    std::string name;
    std::vector<MaterialLayerPtr> layers;
    bool transparent = false;
    bool doubleSided = false;
};
using MaterialPtr = std::shared_ptr<Material>;

/// For animations: ALPHA<TextureLayer>, ALPHA<ColorLayer>.
template <class Layer>
inline constexpr tween::Property ALPHA{
    "alpha", [](Object& layer) { return static_cast<Layer&>(layer).alpha; },
    [](Object& layer, double alpha) { static_cast<Layer&>(layer).alpha = alpha; }};

}
