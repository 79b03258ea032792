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
    if (!texture || !texture->isUsable()) return {'t', {}, {}};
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
    return {'c', {color[0], color[1], color[2], alpha}};
}

MaterialLayerPtr TransformLayer::clone() const {
    auto copy = make<TransformLayer>();
    copy->multiplier = multiplier;
    return copy;
}

MaterialLayer::Values TransformLayer::values() const {
    return {'m', multiplier};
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
