/*
 * Changes the alpha of colour layers on 3D objects, at once or by tweens, and plays a sprite sheet
 * on a mesh. Both alpha functions find their layers through colorLayers(), so other kinds of layer
 * keep their look.
 */
#include "game/gui/effects/PrismUtils.h"

#include "platform/lattice/Juggler.h"
#include "platform/lattice/Tween.h"
#include "platform/tween/Tweening.h"

namespace {

// The casts are unchecked: this property may only be tweened on a ColorLayer.
constexpr tween::Property LAYER_ALPHA{
    "alpha", [](Object& layer) { return static_cast<prism::ColorLayer&>(layer).alpha; },
    [](Object& layer, double alpha) { static_cast<prism::ColorLayer&>(layer).alpha = alpha; }};

// Leaves out materials whose name is among the exceptions, and layers that the dynamic cast finds
// to be of another kind.
std::vector<std::shared_ptr<prism::ColorLayer>> colorLayers(const prism::NodePtr& pivot3D,
                                                            const std::vector<std::string>& exceptions) {
    std::vector<std::shared_ptr<prism::ColorLayer>> layers;
    for (const prism::MaterialPtr& material : pivot3D->materials())
        if (!contains(exceptions, material->name))
            for (const prism::MaterialLayerPtr& layer : material->layers)
                if (const auto color = std::dynamic_pointer_cast<prism::ColorLayer>(layer))
                    layers.push_back(color);
    return layers;
}

}

void PrismUtils::fadePivot3d(const prism::NodePtr& pivot3D, bool fadeOut, double time,
                             const std::vector<std::string>& exceptionMaterial) {
    for (const auto& layer : colorLayers(pivot3D, exceptionMaterial)) {
        // The fade starts from a fixed value and not from the present one: a layer at 0.5 that
        // fades out jumps to 1 first.
        layer->alpha = fadeOut ? 1 : 0;
        tween::to(layer, time, {{LAYER_ALPHA, fadeOut ? 0.0 : 1.0}}, {.ease = "linear"});
    }
}

void PrismUtils::alphaPivot3d(const prism::NodePtr& pivot3D, double alpha) {
    for (const auto& layer : colorLayers(pivot3D, {}))
        layer->alpha = alpha;
}

void PrismUtils::startSpritesheetAnimation(const prism::NodePtr& mesh, double time, Callback<> onComplete) {
    // The sheet has to be the first layer of the first surface's material. at() throws for a mesh
    // without surfaces.
    const auto sheet = mesh->surfaces.at(0).material->layer<prism::TextureLayer>(0);
    const double frames = sheet->tiles[0] * sheet->tiles[1];
    mesh->visible = true;
    sheet->frame = 0;
    // The frame is a fraction of the sheet. With 4 by 4 tiles there are 16 frames, and the tween
    // ends at 15 / 16 = 0.9375, where the last tile begins.
    const auto run = make<lattice::Tween>(mesh, time);
    run->animate([sheet] { return sheet->frame; }, [sheet](double frame) { sheet->frame = frame; },
                 (frames - 1) / frames);
    // The mesh is hidden before the callback runs, so the callback may show it again.
    run->onComplete = [mesh, onComplete] {
        mesh->visible = false;
        onComplete();
    };
    lattice::juggler().add(run);
}
