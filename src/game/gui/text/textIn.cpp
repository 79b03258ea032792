/*
 * Makes a text field in a registered style that takes its size and place from a rectangle; the
 * alignments place the text inside it.
 */
#include "game/gui/text/textIn.h"

#include "engine/text/KXGETextManager.h"

KXGETextFieldPtr textIn(const Rectangle& area, const std::string& format, const std::string& text,
                        const std::string& hAlign, const std::string& vAlign) {
    const auto field = KXGETextManager::getTextfield(format, hAlign, vAlign);
    field->setSize(area.width, area.height);
    field->setPosition(area.x, area.y);
    field->setText(text);
    field->setTouchable(false);
    return field;
}
