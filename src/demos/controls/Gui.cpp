/*
 * Prepares the stage for a demo page and offers the pages their usual textures, labels and
 * buttons. Gui::open queues the common pictures, waits for them, loads the texts of the language
 * and only then calls the page. The static helpers find textures through the model container,
 * where open has registered the asset manager, so they are of use only from within a page or
 * later.
 */
#include "demos/controls/Gui.h"

#include "demos/Screen.h"

#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/KXGEAssetsData.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Scale9Image.h"
#include "platform/runtime/Application.h"

namespace demos {

using namespace controls;
using lattice::TextFormat;

// Returns before the page is shown, as loading goes on in callbacks. These hold the Gui by shared
// pointer, so nothing else has to keep it.
void Gui::open(std::function<void(Gui& gui)> show, const std::string& language) {
    Locale::instance().setApplicationSupportedLanguages({language}, language);
    const auto gui = make<Gui>();
    gui->_layer = openLayer();
    KXGEModelContainer::instance().setModel(KXGECustomAssetManager::KEY, gui->_assets);
    for (const char* atlas : {"buttons", "cards", "header", "popups", "rewards"})
        for (const char* extension : {".png", ".xml"})
            gui->_assets->enqueue("app:/assets/gui/gui_" + std::string(atlas) + extension);
    for (const char* asset : {"game/gems_characters.png", "game/gems_characters.xml",
                              "buttons/split_buttons_particle.png", "buttons/split_buttons_particle.pex"})
        gui->_assets->enqueue("app:/assets/common/" + std::string(asset));
    gui->_assets->enqueue("app:/assets/gui/distorsion_filter.png",
                          "app:/assets/common/starship/box_compartment_sc3.png",
                          "app:/assets/firstLaunch/heroes/hero_dovan-1/dovan-1_face_front.png");
    gui->_assets->loadQueue([gui, show, language](double ratio) {
        // The loader calls this repeatedly with its progress; the texts wait until all pictures
        // are there.
        if (ratio < 1) return;
        const std::string texts =
            Locale::instance().parseText(KXGEAssetsData::ASSETS_TEXTS_COMMON_ABSOLUTE_PATH, language);
        Locale::instance().loadJSONTextFileBundle({{texts, language}}, [gui, show] {
            lattice::Stage2D& stage = gui->stage();
            // Added before the page's own content, so it lies behind everything.
            stage.addChild(make<lattice::Quad>(stage.width(), stage.height(), 0x0A1028));
            show(*gui);
        });
    });
    auto& application = runtime::Application::current();
    // Besides freeing the textures at the end, this listener keeps the Gui alive while the
    // application runs. Pages whose listeners hold a plain reference to it rely on that.
    application.addEventListener("exiting", &application, [gui] { gui->_assets->dispose(); });
}

lattice::TexturePtr Gui::texture(const std::string& name) {
    return getModel<KXGECustomAssetManager>()->getTexture(name);
}

lattice::ImagePtr Gui::image(const std::string& name) {
    return make<lattice::Image>(texture(name));
}

TextFormat Gui::format(double size, lattice::Color color, const std::string& font) {
    TextFormat format;
    format.font = font;
    format.size = size;
    format.color = color;
    return format;
}

LabelPtr Gui::label(const std::string& text, const TextFormat& format) {
    return make<Label>(text, [format] {
        const auto renderer = make<TextRenderer>();
        renderer->setTextFormat(format);
        return renderer;
    });
}

ButtonPtr Gui::button(const std::string& color, const std::string& text, double width) {
    // The part from x 93 to 127 and y 35 to 51 stretches, while the borders around it keep their
    // size at any width.
    const Rectangle centre{93, 35, 34, 16};
    const auto button = make<Button>();
    button->setSkin(make<lattice::Scale9Image>(texture("btn_" + color), centre));
    // Every colour needs two textures, such as "btn_blue" and "btn_blue_on" for the pressed state.
    button->setSkin(make<lattice::Scale9Image>(texture("btn_" + color + "_on"), centre), states::DOWN);
    button->setLabelFormat(format(30, 0xFFFFFF, "DosisSemibold"));
    button->setLabel(text);
    button->setWidth(width);
    return button;
}

}
