#pragma once

#include "platform/controls/Component.h"
#include "platform/lattice/RichText.h"

namespace controls {

using lattice::TextFormat;

/// The text of a label or a button. It copies its format, so a change concerns no other text.
class TextRenderer : public Component {
public:
    const std::string& text() const { return _text; }
    void setText(const std::string& text);
    const TextFormat& textFormat() const { return _format; }
    void setTextFormat(const TextFormat& format);
    /// Breaks lines at the width, when there is one.
    void setWordWrap(bool wrap);
    /// Reads the text's marks.
    virtual void setHTML(bool html);
    bool isHTML() const { return _isHTML; }
    /// The glow around the letters: the first filter of the list.
    void setNativeFilters(const std::vector<lattice::Glow>& filters);

    /// What is shown, without its marks.
    std::string shownText();
    /// The shown character at a point, or −1.
    int characterAt(Point point);
    /// The content of the last mark, opening or closing, before a shown character.
    std::string tagBefore(int character);

    /// What can be set by name.
    static const Fields<TextRenderer> FIELDS;

protected:
    void draw() override;

private:
    std::string _text;
    TextFormat _format;
    bool _wordWrap = false, _isHTML = false;
    lattice::TextFieldPtr _field;
};

using TextRendererPtr = std::shared_ptr<TextRenderer>;

}

/// A glow as data: {"color", "alpha", "blur", "strength"}.
template <>
struct core::FieldType<lattice::Glow> {
    static lattice::Glow read(const Value& value);
    static bool fits(const Value& value) { return value.isTable(); }
    static Value write(const lattice::Glow& glow);
};
