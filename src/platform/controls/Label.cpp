/*
 * Wraps a text renderer, made at the first draw(), and takes its measured size from it.
 */
#include "platform/controls/Label.h"

namespace controls {

const Fields<Label> Label::FIELDS{
    {"text", &Label::text, &Label::setText},
    {"wordWrap", &Label::setWordWrap},
    {"width", &Component::setWidth},
    {"height", &Component::setHeight},
};

void Label::setText(const std::string& text) {
    if (_text == text) return;
    _text = text;
    invalidate();
}

void Label::setWordWrap(bool wrap) {
    _wordWrap = wrap;
    invalidate();
}

const TextRendererPtr& Label::renderer() {
    // Makes the renderer if there was no draw() yet, and passes on a changed text first.
    validate();
    return _renderer;
}

void Label::draw() {
    if (!_renderer) {
        _renderer = _createRenderer ? _createRenderer() : make<TextRenderer>();
        addChildAt(_renderer, 0);
    }
    _renderer->setText(_text);
    if (_wordWrap) _renderer->setWordWrap(*_wordWrap);
    // Set sizes go in before measuring, since with word wrap the width decides the height.
    if (explicitWidth()) _renderer->setWidth(*explicitWidth());
    if (explicitHeight()) _renderer->setHeight(*explicitHeight());
    setMeasuredSize(_renderer->width(), _renderer->height());
}

}
