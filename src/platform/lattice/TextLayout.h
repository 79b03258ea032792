#pragma once

#include "platform/lattice/TextFormat.h"

namespace lattice {

class Font;

/// Characters of one look within a text.
struct TextRun {
    std::u32string text;
    Color color = 0;
    bool bold = false;
    bool italic = false;
};

/// Letters at their places. Lengths are logical pixels, characters count from the start of the text.
class TextLayout {
public:
    struct Letter {
        const Font* font;
        std::uint32_t glyph;
        Point place; // on the base line
        Color color;
    };
    struct Character {
        double left, right;
        std::size_t line;
    };
    struct Line {
        double top, height, width;
    };

    /// Breaks lines at the width; without one only where the text does.
    TextLayout() = default;
    TextLayout(const std::vector<TextRun>& runs, const TextFormat& format, std::optional<double> wrapWidth);

    double width() const { return _width; }
    double height() const { return _height; }
    const std::vector<Letter>& letters() const { return _letters; }
    const std::vector<Line>& lines() const { return _lines; }
    /// −1 for none.
    int characterAt(Point point) const;
    Rectangle placeOf(std::size_t character) const;

    /// Moves the lines to their places in a box.
    void align(double boxWidth, const std::string& alignment);

private:
    double _width = 0, _height = 0;
    std::vector<Letter> _letters;
    std::vector<Character> _characters;
    std::vector<Line> _lines;
    std::vector<std::size_t> _lineOfLetter;
    std::vector<double> _lineStart;
};

}
