/*
 * Reduces a material's stack of layers to the few steps needed to draw it. Each layer describes
 * itself through values(), with a code for its kind, its numbers and whether it changes nothing.
 * steps() goes through them in order, leaves out idle ones and merges colours into a plain texture
 * where it can. The layers are read afresh at each call, so changes to them show in the next
 * result.
 */
#include "platform/prism/Material.h"

namespace prism {

namespace {

MaterialLayer::Values multiplying(double red, double green, double blue, double alpha) {
    // Colours are multiplied by alpha beforehand: (1, 0.5, 0) at alpha 0.5 becomes (0.5, 0.25, 0,
    // 0.5).
    const std::array numbers{red * alpha, green * alpha, blue * alpha, alpha};
    return {.code = 'c', .numbers = numbers, .isIdle = numbers == std::array{1.0, 1.0, 1.0, 1.0}};
}

bool isTexture(const MaterialLayer::Values& values) {
    return values.code == 'p' || values.code == 't';
}

}

MaterialLayerPtr TextureLayer::clone() const {
    auto copy = make<TextureLayer>(texture);
    copy->alpha = alpha;
    copy->mask = mask;
    copy->tiles = tiles;
    copy->frame = frame;
    return copy;
}

MaterialLayer::Values TextureLayer::values() const {
    // Still marked as a texture, so that steps() can tell a texture that shows nothing from a
    // material without any.
    if (alpha == 0 || !texture || !texture->isUsable()) return {.code = 't', .numbers = {}, .isIdle = true};
    const Rectangle part = texture->coordinates();
    const double width = part.width / tiles[0], height = part.height / tiles[1];
    // frame is a share of all tiles, counted row by row: with 4 by 2 tiles, 0.625 gives tile 5, in
    // column 1 of row 1, both from 0.
    const int tile = int(frame * tiles[0] * tiles[1]), columns = std::max(1, int(tiles[0]));
    const bool isPlain = mask[0] == 0 && alpha <= 1;
    return {.code = isPlain ? 'p' : 't',
            .numbers =
                isPlain ? std::array{alpha, alpha, alpha, alpha} : std::array{alpha, mask[0], 0.0, 0.0},
            .part = {width, height, part.x + tile % columns * width, part.y + tile / columns * height},
            .texture = texture};
}

MaterialLayerPtr ColorLayer::clone() const {
    auto copy = make<ColorLayer>();
    copy->color = color;
    copy->alpha = alpha;
    return copy;
}

MaterialLayer::Values ColorLayer::values() const {
    return multiplying(color[0], color[1], color[2], alpha);
}

MaterialLayerPtr TransformLayer::clone() const {
    auto copy = make<TransformLayer>();
    copy->multiplier = multiplier;
    return copy;
}

MaterialLayer::Values TransformLayer::values() const {
    const auto& [red, green, blue, alpha] = multiplier;
    // Factors above 1 are passed on as they are, under a code of their own.
    if (std::ranges::max(multiplier) <= 1) return multiplying(red, green, blue, alpha);
    return {.code = 'm', .numbers = multiplier};
}

std::optional<Material::Steps> Material::steps() const {
    // Without any texture it is white.
    bool isEmpty = std::ranges::any_of(layers, [](const auto& layer) { return isTexture(layer->values()); });
    Steps steps;
    for (const MaterialLayerPtr& layer : layers) {
        const MaterialLayer::Values values = layer->values();
        // The first texture that can be seen ends the emptiness; until then other layers have
        // nothing to act on and are skipped.
        if (isTexture(values)) isEmpty &= values.isIdle;
        if (transparent && !isTexture(values) &&
            values.numbers[3] == 0) { // nothing is left of the steps so far
            steps.clear();
            isEmpty = true;
        }
        if (values.isIdle || isEmpty) continue;
        // Both only multiply, so a colour directly on a single plain texture joins its step: 0.5
        // throughout times (1, 0.5, 0, 1) gives (0.5, 0.25, 0, 0.5).
        const bool isOnPlain = steps.size() == 1 && steps[0].code == 'p' && values.code == 'c';
        if (!isOnPlain)
            steps.push_back(values);
        else
            for (std::size_t i = 0; i < values.numbers.size(); ++i)
                steps[0].numbers[i] *= values.numbers[i];
    }
    // Null means that there is nothing to draw, while an empty list means a material that no layer
    // changes.
    if (isEmpty) return std::nullopt;
    return steps;
}

MaterialPtr Material::clone(const std::string& newName) const {
    auto copy = make<Material>(newName);
    // Layers are cloned, so changing the copy's colours or alpha leaves this material alone.
    for (const MaterialLayerPtr& layer : layers)
        copy->append(layer->clone());
    copy->transparent = transparent;
    copy->doubleSided = doubleSided;
    return copy;
}

}
