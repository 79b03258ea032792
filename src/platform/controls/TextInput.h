#pragma once

#include "platform/controls/Component.h"
#include "platform/lattice/TextField.h"
#include "platform/lattice/TouchEvent.h"
#include "platform/runtime/Stage.h"

namespace controls {

/// One line that the player types. A tap gives it the focus; a tap elsewhere, or leaving the stage, takes it.
/// Events: "change" after every typed change, "focusIn", "focusOut".
class TextInput : public Component {
public:
    const std::string& text() const { return _text; }
    void setText(const std::string& text);
    /// Shown while the input is empty.
    void setPrompt(const std::string& prompt);
    /// Shows dots in place of the characters.
    void setDisplayAsPassword(bool masked);
    void setTextFormat(const lattice::TextFormat& format);
    void setBackgroundSkin(const DisplayObjectPtr& skin);
    void setPadding(double padding);

    bool hasFocus() const { return _screen != nullptr; }
    void setFocus();
    void clearFocus();

protected:
    void init() override;
    void initialize() override;
    void onDispose() override;
    void draw() override;

private:
    void onTouch(lattice::TouchEvent& touch);
    void onStageTouch(lattice::TouchEvent& touch);
    void onTextInput(Event& typed);
    void onKey(runtime::KeyEvent& key);
    void change(const std::string& text);
    void blink();

    std::string _text, _prompt;
    bool _isMasked = false;
    lattice::TextFormat _format;
    double _padding = 0;
    DisplayObjectPtr _background;
    lattice::SpritePtr _line; // clips what is longer than the input
    lattice::TextFieldPtr _field;
    DisplayObjectPtr _caret;
    std::shared_ptr<runtime::Stage> _screen; // while it has the focus
    std::shared_ptr<lattice::Stage2D> _stage;
    lattice::AnimationPtr _blinking;
};

}
