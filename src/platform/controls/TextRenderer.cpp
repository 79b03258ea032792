/*
 * Shows a text through a child field, which is plain or rich depending on the HTML setting. The
 * setters only store values and invalidate; draw() later makes the right kind of field, fills it
 * and aligns it. Questions about the shown text call validate() first, because the field exists
 * only after a drawing and may lag behind the settings.
 */
#include "platform/controls/TextRenderer.h"

namespace controls {

// Entries with one function can only be set. The setter of "isHTML" is virtual, so a subclass's
// override is called through this table too.
const Fields<TextRenderer> TextRenderer::FIELDS{
    {"text", &TextRenderer::text, &TextRenderer::setText},
    {"wordWrap", &TextRenderer::setWordWrap},
    {"isHTML", &TextRenderer::isHTML, &TextRenderer::setHTML},
    {"nativeFilters", &TextRenderer::setNativeFilters},
    {"width", &Component::setWidth},
    {"height", &Component::setHeight},
};

void TextRenderer::setText(const std::string& text) {
    if (_text == text) return;
    _text = text;
    invalidate();
}

void TextRenderer::setTextFormat(const TextFormat& format) {
    if (_format == format) return;
    _format = format;
    invalidate();
}

void TextRenderer::setWordWrap(bool wrap) {
    _wordWrap = wrap;
    invalidate();
}

void TextRenderer::setHTML(bool html) {
    _isHTML = html;
    invalidate();
}

void TextRenderer::setNativeFilters(const std::vector<lattice::Glow>& filters) {
    TextFormat format = _format;
    // The glow is part of the format, so an empty list removes it. Going through setTextFormat()
    // skips the invalidation when nothing differs.
    format.glow = filters.empty() ? std::nullopt : std::optional(filters.front());
    setTextFormat(format);
}

void TextRenderer::draw() {
    const bool isRich = std::dynamic_pointer_cast<lattice::RichText>(_field) != nullptr;
    // The kind of field can't be changed in place, so switching the marks on or off disposes of
    // the old field and makes another.
    if (!_field || isRich != _isHTML) {
        if (_field) _field->dispose();
        _field = _isHTML ? make<lattice::RichText>() : make<lattice::TextField>();
        addChildAt(_field, 0);
    }
    // Wrapping needs a width that was set explicitly. Without one the field grows in both
    // directions, and the measured size follows the text.
    const bool isWrapped = _wordWrap && explicitWidth();
    _field->setFormat(_format);
    _field->setAutoSize(isWrapped ? "vertical" : "bothDirections");
    if (isWrapped) _field->setWidth(*explicitWidth());
    _field->setText(_text);
    setMeasuredSize(_field->width(), _field->height());

    // What the field leaves free: at a width of 200 and a field of 120, centered text starts at 40
    // and right-aligned text at 80. When the field is wider, the rest is negative and centered
    // text sticks out equally on both sides.
    const double rest = width() - _field->width();
    _field->setX(_format.align == "center" ? rest / 2 : _format.align == "right" ? rest : 0);
}

std::string TextRenderer::shownText() {
    validate();
    const auto rich = std::dynamic_pointer_cast<lattice::RichText>(_field);
    return rich ? rich->shownText() : _text;
}

int TextRenderer::characterAt(Point point) {
    validate();
    // The point is given in this component's coordinates, so the alignment offset is taken off
    // before the field is asked.
    return _field->characterAt({point.x - _field->x(), point.y - _field->y()});
}

std::string TextRenderer::tagBefore(int character) {
    validate();
    const auto rich = std::dynamic_pointer_cast<lattice::RichText>(_field);
    // Plain text has no marks, and characterAt() may give -1; both lead to an empty text.
    return rich && character >= 0 ? rich->tagBefore(character) : std::string();
}

}

lattice::Glow core::FieldType<lattice::Glow>::read(const Value& value) {
    lattice::Glow glow;
    // A key that is absent or not a number leaves the glow's own default in place, so a table may
    // name just what differs.
    if (value["color"].isNumber()) glow.color = static_cast<lattice::Color>(value["color"].number());
    if (value["alpha"].isNumber()) glow.alpha = value["alpha"].number();
    if (value["blur"].isNumber()) glow.blur = value["blur"].number();
    if (value["strength"].isNumber()) glow.strength = value["strength"].number();
    return glow;
}

Value core::FieldType<lattice::Glow>::write(const lattice::Glow& glow) {
    return Value::newTable(
        {{"color", glow.color}, {"alpha", glow.alpha}, {"blur", glow.blur}, {"strength", glow.strength}});
}
