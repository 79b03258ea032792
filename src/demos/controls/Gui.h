#pragma once

#include "platform/controls/Button.h"
#include "platform/controls/Label.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Layer.h"

namespace demos {

/// The game's pictures and usual widgets for the demonstrations of the controls.
class Gui : public Object {
public:
    using Show = void (*)(Gui& gui);
    /// Shows the page when the pictures are loaded.
    static void open(Show show);

    lattice::Stage2D& stage() const { return *_layer->stage(); }
    lattice::TexturePtr texture(const std::string& name) const { return _assets->getTexture(name); }
    lattice::ImagePtr image(const std::string& name) const;

    static lattice::TextFormat format(double size, lattice::Color color = 0xD8E6FF,
                                      const std::string& font = "ExoMedium");
    static controls::LabelPtr label(const std::string& text, const lattice::TextFormat& format);
    /// One of the coloured buttons: "blue", "yellow", "red", "purple", "green".
    controls::ButtonPtr button(const std::string& color, const std::string& text, double width = 220) const;

private:
    lattice::LayerPtr _layer;
    std::shared_ptr<lattice::AssetManager> _assets;
};

}
