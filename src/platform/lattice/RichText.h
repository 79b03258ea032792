#pragma once

#include "platform/lattice/TextField.h"

namespace lattice {

/// A text with marks: font (color), a, br, b, i and entities; other tags are skipped.
class RichText : public TextField {
public:
    using TextField::TextField;

    /// What stands between two tags.
    struct Piece {
        std::u32string text;
        std::string lastTag;
        std::optional<Color> color;
        bool isBold, isItalic;
    };

    void setText(const std::string& markup) override;
    /// What is shown of the text.
    std::string shownText() const;
    /// The content of the last tag, opening or closing, before a shown character; empty without one.
    const std::string& tagBefore(std::size_t character) const;

protected:
    void init() override;
    std::vector<TextRun> runs(const TextFormat& format) const override;

private:
    std::vector<Piece> _pieces;
};

}
