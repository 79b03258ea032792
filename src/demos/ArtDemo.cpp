/*
 * Lays out pictures and texts at fixed coordinates on a single page, to be looked at. The page
 * queues its pictures when it is initialized and draws when loading reports its end, since all
 * textures come from that one asset manager. draw() works from back to front, so the order of its
 * calls decides what covers what. Of the helpers, add() keeps a picture's own size, while place()
 * sets one.
 */
#include "demos/Demo.h"
#include "demos/Screen.h"
#include "demos/lattice/Samples.h"

#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/lattice/Scale9Image.h"

namespace demos {

namespace {

using namespace lattice;

/// The style sheet: what has to look as if one hand had drawn it, on one page.
class StylePage : public Sprite {
public:
    void init() override {
        Sprite::init();
        for (const char* place :
             {"assets/gui", "assets/common/game", "assets/game_starship/background_game.png",
              "assets/firstLaunch/heroes/hero_dovan-1/dovan-1_face_front.png",
              "assets/firstLaunch/heroes/hero_solvanteer-1/solvanteer-1_game.png"})
            _assets->enqueue(runtime::File("app:/" + std::string(place)));
        // Progress is reported as a ratio, and drawing waits for 1; earlier, some textures might
        // still be missing.
        _assets->loadQueue(guard(this, [this](double ratio) {
            if (ratio == 1) draw();
        }));
    }

private:
    void draw() {
        // The ground is laid twice, one picture below the other, before anything else, or it would
        // cover the page.
        add("background_game", -60, 0);
        add("background_game", -60, 814);
        add("header_bg", 0, 0);
        add("header_btn_setting", 8, 4);
        add("header_icon_coin", 236, 14);
        write("1,250", 260, 18, 120);
        add("header_icon_quarzine", 400, 14);
        write("14,300", 430, 18, 120);
        drawCard(30, 130, "rec_photo_detai_bg", "corner_detail", 216);
        add("dovan-1_face_front", 38, 111);
        drawCard(280, 130, "rec_photo_detai_bg", "corner_detail", 330);
        add("solvanteer-1_game", 215, 120);
        drawGems();
        drawPopup();
    }

    void drawCard(double x, double y, const char* ground, const char* corners, double width) {
        place(make<Scale3Image>(texture(ground), 23, 2), x, y, width, 266);
        place(make<Scale9Image>(texture(corners), Rectangle{34, 33, 1, 1}), x, y, width, 266);
        // Stars are set from the right edge inwards. For the card at 30 with width 216 they stand
        // at 220, 194 and 168.
        for (int star = 0; star < 3; ++star)
            add("star", x + width - 26 * (star + 1), y + 268);
    }

    void drawGems() {
        const char* const labels[] = {"orange",      "purple",  "blue",   "yellow",        "white",
                                      "red",         "special", "escudo", "disparo_debil", "disparo_fuerte",
                                      "orange_glow", "red_glow"};
        // Two rows of six, 80 apart: number 7, escudo, goes to 160, 520.
        for (int i = 0; i < 12; ++i)
            add(labels[i], 80 + 80 * (i % 6), 440 + 80 * (i / 6));
    }

    void drawPopup() {
        place(make<Scale3Image>(texture("bg_popup_general"), 91, 2, Scale3Image::Direction::VERTICAL), 40,
              680, 560, 320);
        // Both ends are added after the body, which reaches from 680 to 1000, and so lie over its
        // rims.
        add("pop_up_up", 20, 638);
        add("pop_up_down", 20, 942);
        write("The Gloam broke on his day off.", 60, 750, 520);
        drawButton("btn_blue", "Engage", 90, 810);
        drawButton("btn_yellow", "Recruit", 330, 810);
        drawButton("btn_red", "Sell", 90, 900);
        drawButton("btn_green", "Heal", 330, 900);
    }

    void drawButton(const char* skin, const char* text, double x, double y) {
        add(skin, x, y);
        // The text comes after the skin so as to stand on it. Its box is 220 wide and starts at
        // the skin's left edge.
        write(text, x, y + 20, 220);
    }

    void write(const std::string& text, double x, double y, double width) {
        const auto field = make<TextField>(
            width, 40, text,
            TextFormat{.font = "DosisSemibold", .size = 30, .color = 0xFFFFFF, .align = "center"});
        field->setPosition(x, y);
        addChild(field);
    }

    void add(const char* name, double x, double y) {
        const auto image = make<Image>(texture(name));
        image->setPosition(x, y);
        addChild(image);
    }

    void place(const DisplayObjectPtr& object, double x, double y, double width, double height) {
        object->setPosition(x, y);
        object->setWidth(width);
        object->setHeight(height);
        addChild(object);
    }

    // Names go without folder and extension: background_game finds the file background_game.png.
    TexturePtr texture(const char* name) const { return _assets->getTexture(name); }

    std::shared_ptr<AssetManager> _assets = make<AssetManager>();
};

const Demo DEMO("art", "the style sheet: gems, buttons, frames, a hero and a ship together",
                [](const Table&) { openLayer()->stage()->addChild(make<StylePage>()); });

}

}
