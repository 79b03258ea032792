/*
 * Makes a caption for a picture from a registered style, overriding its size and colour and adding
 * a glow as the edge.
 */
#include "game/gui/text/coverWord.h"

#include "engine/text/KXGETextManager.h"
#include "game/gui/util/fit.h"

KXGETextFieldPtr coverWord(const std::string& text, double size, double room, Point middle,
                           lattice::Color color) {
    const auto word = KXGETextManager::getTextfield("dosis_semibold_60", "center", "center");
    lattice::TextFormat format = word->format();
    format.size = size;
    format.color = color;
    format.glow = lattice::Glow{.color = 0x06123A, .alpha = 1, .blur = 4, .strength = 10};
    word->setFormat(format);
    word->setTouchable(false);
    word->setAutoSize("bothDirections");
    word->setText(upperCase(text));
    fitWidth(word, room);
    // The pivot comes last, after the text and fitWidth have settled the size; otherwise the word
    // would sit off its middle.
    word->centerPivot();
    word->setPosition(middle.x, middle.y);
    return word;
}
