/*
 * Stacks text samples down the page: fonts, scripts, alignment, glow, markup, automatic size and
 * rotation. One running y ties the blocks together; each is placed at it and then moves it on, so
 * a change in one block's height has to go into its step as well, or the blocks below will overlap
 * or drift. The ten font lines and four script lines, at 34 each, take it from 14 to 490.
 */
#include "demos/lattice/Pages.h"
#include "demos/lattice/Samples.h"

#include "platform/lattice/Quad.h"
#include "platform/lattice/RichText.h"

namespace demos {

using namespace lattice;

void showTexts(Sprite& page) {
    page.addChild(make<Quad>(640, 1136, 0x0A1028));
    double y = 14;
    for (const char* font : {"ExoLight", "ExoMedium", "ExoSemiBold", "ExoExtraBold", "DosisMedium",
                             "DosisSemibold", "DosisBold", "UniversalFruitcake", "ActionMan", "Verdana"}) {
        const auto line = make<TextField>(600, 34, std::string(font) + ": Gloamshard 0123456789",
                                          TextFormat{font, 26, 0xFFFFFF});
        line->setPosition(20, y);
        page.addChild(line);
        y += 34;
    }
    // All four lines name the same font, so they show how it copes with scripts and accents beyond
    // plain Latin.
    for (const char* text :
         {"日本語の文字：ヴェスパロンの結晶。", "한국어 글자: 베스파론의 수정",
          "中文字符：暮光碎片，星舰与英雄", "Ähre, señal, façade, coração, città, Straße, œuvre"}) {
        const auto line = make<TextField>(600, 34, text, TextFormat{"ExoMedium", 26, 0x30C9FF});
        line->setPosition(20, y);
        page.addChild(line);
        y += 34;
    }

    y += 10;
    const char* across[] = {"left", "center", "right"};
    const char* down[] = {"top", "center", "bottom"};
    for (int i = 0; i < 3; ++i) {
        TextFormat format{"ExoMedium", 18, 0xFFFFFF};
        // One index picks both alignments, so the boxes show left with top, center with center and
        // right with bottom. The leading tightens along with them: 0, −2.5 and −5.
        format.align = across[i];
        format.verticalAlign = down[i];
        format.leading = i * -2.5;
        const auto box = make<Quad>(190, 110, 0x123A6B);
        // A step of 205 leaves 15 between the 190-wide boxes, and the last one ends at 620. The
        // quad makes the edges of the text field visible.
        box->setPosition(20 + i * 205, y);
        page.addChild(box);
        const auto text = make<TextField>(
            190, 110, std::string("The text breaks at the box, ") + across[i] + " and " + down[i], format);
        text->setPosition(20 + i * 205, y);
        page.addChild(text);
    }

    y += 125;
    const Color glows[] = {0x137DD0, 0xFC5956};
    for (int i = 0; i < 2; ++i) {
        TextFormat format{"ExoSemiBold", 40, 0xFFFFFF};
        format.glow = Glow{glows[i]};
        const auto text = make<TextField>(300, 60, "BATTLE 1/3", format);
        text->setPosition(30 + i * 300, y);
        page.addChild(text);
    }

    y += 65;
    // The markup covers both quoting styles, an entity, a line break and a link nested in a
    // colour.
    const auto rich = make<RichText>(
        600, 120,
        "Plain, <b>bold</b>, <i>italic</i>, <font color=\"#F5C542\">gold &amp; shards</font>,<br>and a "
        "<font color='#30C9FF'><a href=\"terms\">link to the terms</a></font>.",
        TextFormat{"ExoMedium", 24, 0xFFFFFF});
    rich->setPosition(20, y);
    page.addChild(rich);

    y += 80;
    const auto grown = make<TextField>(0, 0, "One line that grows", TextFormat{"ExoMedium", 24, 0x0A1028});
    // Has to come before the ground is made: the field starts at 0 × 0, and the quad below takes
    // its size from the grown width and height.
    grown->setAutoSize("bothDirections");
    const auto ground = make<Quad>(grown->width(), grown->height(), 0xF5C542);
    ground->setPosition(20, y);
    grown->setPosition(20, y);
    // Added first so that it lies behind the text.
    page.addChild(ground);
    page.addChild(grown);

    const auto turned =
        make<TextField>(300, 40, "Turned and enlarged", TextFormat{"ExoSemiBold", 20, 0xFFFFFF});
    turned->setPosition(330, y);
    turned->setRotation(0.12);
    turned->setScale(1.4);
    page.addChild(turned);
}

}
