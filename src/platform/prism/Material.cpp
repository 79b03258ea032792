#include "platform/prism/Material.h"

namespace prism {

MaterialLayerPtr TextureLayer::clone() const {
    auto copy = make<TextureLayer>(texture);
    copy->alpha = alpha;
    copy->mask = mask;
    copy->tiles = tiles;
    copy->frame = frame;
    return copy;
}

MaterialLayer::Values TextureLayer::values() const {
    if (alpha == 0 || !texture || !texture->isUsable()) return {.code = 't', .first = {}, .isIdle = true};
    const Rectangle part = texture->coordinates();
    const double width = part.width / tiles[0], height = part.height / tiles[1];
    const int tile = int(frame * tiles[0] * tiles[1]), columns = std::max(1, int(tiles[0]));
    return {'t',
            {width, height, part.x + tile % columns * width, part.y + tile / columns * height},
            {alpha, mask[0]},
            texture};
}

MaterialLayerPtr ColorLayer::clone() const {
    auto copy = make<ColorLayer>();
    copy->color = color;
    copy->alpha = alpha;
    return copy;
}

MaterialLayer::Values ColorLayer::values() const {
    const bool isIdle = color == std::array{1.0, 1.0, 1.0} && alpha == 1;
    return {.code = 'c', .first = {color[0], color[1], color[2], alpha}, .isIdle = isIdle};
}

MaterialLayerPtr TransformLayer::clone() const {
    auto copy = make<TransformLayer>();
    copy->multiplier = multiplier;
    return copy;
}

MaterialLayer::Values TransformLayer::values() const {
    return {.code = 'm', .first = multiplier, .isIdle = multiplier == std::array{1.0, 1.0, 1.0, 1.0}};
}

std::optional<Material::Steps> Material::steps() const {
    const auto isTexture = [](const MaterialLayerPtr& layer) { return layer->values().code == 't'; };
    bool isEmpty = std::ranges::any_of(layers, isTexture); // until the first one, else plain white
    Steps steps;
    for (const MaterialLayerPtr& layer : layers) {
        const MaterialLayer::Values values = layer->values();
        if (values.code == 't') isEmpty &= values.isIdle;
        if (!values.isIdle && !isEmpty) steps.push_back(values);
    }
    if (isEmpty) return std::nullopt;
    return steps;
}

MaterialPtr Material::clone(const std::string& newName) const {
    auto copy = make<Material>(newName);
    for (const MaterialLayerPtr& layer : layers)
        copy->append(layer->clone());
    copy->transparent = transparent;
    copy->doubleSided = doubleSided;
    return copy;
}

}
