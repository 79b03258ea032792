#pragma once

#include "engine/utils/KXGECustomAssetManager.h"
#include "platform/controls/Button.h"
#include "platform/controls/Label.h"
#include "platform/lattice/Layer.h"

namespace demos {

/// The game's pictures and usual widgets for the demonstrations of the controls.
class Gui : public Object {
public:
    using Show = void (*)(Gui& gui);
    /// Shows the page when pictures and texts are loaded.
    static void open(std::function<void(Gui& gui)> show, const std::string& language = "en");

    lattice::Stage2D& stage() const { return *_layer->stage(); }
    static lattice::TexturePtr texture(const std::string& name);
    static lattice::ImagePtr image(const std::string& name);

    static lattice::TextFormat format(double size, lattice::Color color = 0xD8E6FF,
                                      const std::string& font = "ExoMedium");
    static controls::LabelPtr label(const std::string& text, const lattice::TextFormat& format);
    /// One of the coloured buttons: "blue", "yellow", "red", "purple", "green".
    static controls::ButtonPtr button(const std::string& color, const std::string& text, double width = 220);

private:
    lattice::LayerPtr _layer;
    std::shared_ptr<KXGECustomAssetManager> _assets = make<KXGECustomAssetManager>();
};

}
