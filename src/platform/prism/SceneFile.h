#pragma once

#include "platform/lattice/Bitmap.h"
#include "platform/prism/Camera.h"
#include "platform/prism/Emitter.h"

namespace prism {

/// What a binary glTF file holds, as nodes and materials that belong to no scene yet. Reading needs no
/// graphics context and may run on any thread; the textures are still to be made and put into their places.
struct SceneFile {
    /// Throws an Error that tells what is wrong.
    explicit SceneFile(std::string_view bytes);

    struct Picture {
        std::string name;
        lattice::BitmapPtr bitmap;
        std::vector<TexturePtr*> uses; // where its texture belongs, in the materials and emitters below
    };

    std::vector<Picture> pictures;
    std::vector<MaterialPtr> materials;
    std::vector<NodePtr> nodes;
    AnimationPtr animation;
};

}
