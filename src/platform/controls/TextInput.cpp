/*
 * Shows a line of text with a caret at its end and edits it from the keyboard while focused. A tap
 * leads to setFocus(), which listens to two stages: the display stage for touches elsewhere, the
 * runtime stage for typing. Typed text and backspace both pass through change(), which stores the
 * text, and draw() then lays out the field, prompt and caret. clearFocus() undoes what setFocus()
 * set up, and _screen tells whether the focus is held.
 */
#include "platform/controls/TextInput.h"

#include "platform/lattice/Juggler.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Stage2D.h"
#include "platform/runtime/Application.h"

namespace controls {

using lattice::TouchEvent;
using lattice::TouchPhase;

namespace {

constexpr int BACKSPACE = 8, TAB = 9;
constexpr double PROMPT_ALPHA = 0.5;

}

void TextInput::init() {
    Component::init();
    _takesAllTouches = true;
    addEventListener("touch", this, &TextInput::onTouch);
    addEventListener("removedFromStage", this, &TextInput::clearFocus);
}

// The field and the caret share _line, so one clip rectangle cuts both, while the background stays
// outside it.
void TextInput::initialize() {
    _line = make<lattice::Sprite>();
    _field = make<lattice::TextField>();
    _field->setAutoSize("bothDirections");
    _caret = make<lattice::Quad>(2, 1, 0xFFFFFF);
    _caret->setVisible(false);
    _line->addChild(_field);
    _line->addChild(_caret);
    addChild(_line);
}

void TextInput::onDispose() {
    clearFocus();
    Component::onDispose();
}

void TextInput::setText(const std::string& text) {
    // Setting the same text costs no new layout. No "change" is sent from here, so a listener may
    // set the text without calling itself again.
    if (_text == text) return;
    _text = text;
    invalidate();
}

void TextInput::setPrompt(const std::string& prompt) {
    _prompt = prompt;
    invalidate();
}

void TextInput::setDisplayAsPassword(bool masked) {
    _isMasked = masked;
    invalidate();
}

void TextInput::setTextFormat(const lattice::TextFormat& format) {
    _format = format;
    invalidate();
}

void TextInput::setBackgroundSkin(const DisplayObjectPtr& skin) {
    if (_background) removeChild(_background);
    _background = skin;
    // Index 0 puts the skin behind the line. A null skin leaves the input without a background.
    if (skin) addChildAt(skin, 0);
    invalidate();
}

void TextInput::setPadding(double padding) {
    _padding = padding;
    invalidate();
}

void TextInput::draw() {
    std::string shown = _text;
    if (_isMasked) {
        shown.clear();
        // The dots are counted with length(), as in onKey(), so a backspace takes exactly one dot
        // away.
        for (std::size_t i = length(_text); i > 0; --i)
            shown += "•";
    }
    const bool showsPrompt = _text.empty();
    _field->setFormat(_format);
    _field->setText(showsPrompt ? _prompt : shown);
    _field->setAlpha(showsPrompt ? PROMPT_ALPHA : 1);
    // The measured size is set before width() and height() are read below, since the layout of the
    // line depends on them.
    setMeasuredSize(_field->width() + 2 * _padding, _field->height() + 2 * _padding);
    if (_background) _background->setSize(width(), height());

    // The end, where the player types, stays in view.
    constexpr double CARET_ROOM = 4;
    const double room = width() - 2 * _padding;
    const double end = shown.empty() ? 0 : _field->width();
    _line->setPosition(_padding, (height() - _field->height()) / 2);
    _line->setClipRect(Rectangle{0, 0, room, _field->height()});
    // Text that fits starts at 0; longer text moves left. With a room of 80 and a field of 120, x
    // is 80 - 4 - 120 = -44 and the caret stands at 77, still inside the clip. The prompt instead
    // starts after the caret, which waits at 0.
    _field->setX(showsPrompt ? CARET_ROOM : std::min(0.0, room - CARET_ROOM - end));
    _caret->setPosition(showsPrompt ? 0 : _field->x() + end + 1, 0);
    _caret->setHeight(_field->height());
    static_cast<lattice::Quad&>(*_caret).setColor(_format.color);
}

void TextInput::onTouch(TouchEvent& touch) {
    if (touch.phase == TouchPhase::ENDED && touch.isOver(this)) setFocus();
}

void TextInput::onStageTouch(TouchEvent& touch) {
    // Only a new touch outside takes the focus. The end of the tap that gave it has another phase
    // and is ignored.
    if (touch.phase == TouchPhase::BEGAN && !contains(touch.touched.get())) clearFocus();
}

void TextInput::setFocus() {
    if (hasFocus() || !isOnStage() || !runtime::Application::exists()) return;
    // Both stages are kept, so that clearFocus() takes the listeners off the same objects even
    // when this input has left the stage.
    _stage = stage();
    _stage->addEventListener("touch", this, &TextInput::onStageTouch);
    _screen = runtime::Application::current().stage();
    _screen->addEventListener("textInput", this, &TextInput::onTextInput);
    _screen->addEventListener("editKey", this, &TextInput::onKey);
    _screen->setTyping(true);
    _blinking = lattice::juggler().repeatCall(this, 0.5, [this] { blink(); });
    // _caret is null until initialize() has run, so this stands before its first use here.
    validate();
    _caret->setVisible(true);
    invalidate();
    dispatchEvent("focusIn");
}

void TextInput::clearFocus() {
    // Disposal, leaving the stage, a tap elsewhere and the tab key all come here, so a second call
    // must do nothing.
    if (!hasFocus()) return;
    std::exchange(_stage, nullptr)->removeEventListener("touch", this, &TextInput::onStageTouch);
    // From here on hasFocus() is false, also for whoever listens to "focusOut".
    const auto screen = std::exchange(_screen, nullptr);
    screen->removeEventListener("textInput", this, &TextInput::onTextInput);
    screen->removeEventListener("editKey", this, &TextInput::onKey);
    screen->setTyping(false);
    lattice::juggler().remove(std::exchange(_blinking, nullptr));
    _caret->setVisible(false);
    invalidate();
    dispatchEvent("focusOut");
}

void TextInput::blink() {
    _caret->setVisible(!_caret->visible());
}

void TextInput::onTextInput(Event& typed) {
    change(_text + typed.data.text());
}

void TextInput::onKey(runtime::KeyEvent& key) {
    if (key.code == TAB) return clearFocus();
    // A backspace in an empty input changes nothing and sends no "change".
    if (key.code != BACKSPACE || _text.empty()) return;
    change(firstCharacters(_text, length(_text) - 1));
}

void TextInput::change(const std::string& text) {
    setText(text);
    // The caret is shown at once, even if the blinking had just hidden it. The text is stored
    // before the event, so listeners read the new one.
    _caret->setVisible(true);
    dispatchEvent("change");
}

}
