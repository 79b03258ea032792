#pragma once

#include "platform/lattice/Font.h"

namespace lattice {

/// Characters of one look within a text.
struct TextRun {
    std::u32string text;
    Color color = 0;
    bool bold = false;
    bool italic = false;
};

/// Letters in lines. Lengths are logical pixels, characters count from the start of the text.
class TextLayout {
public:
    struct Letter {
        const Font* font;
        std::uint32_t glyph;
        Point place; // from the start of the line's base line
        Color color;
        bool bold, italic;
    };
    struct Line {
        double left = 0, top = 0, width = 0;
        std::size_t firstCharacter = 0, endCharacter = 0, firstLetter = 0, endLetter = 0;
    };

    TextLayout() = default;
    /// Breaks lines at the width; without one only where the text does.
    TextLayout(const std::vector<TextRun>& runs, const TextFormat& format, std::optional<double> wrapWidth);

    double width() const { return _width; }
    double height() const { return _height; }
    double ascent() const { return _ascent; }
    const std::vector<Line>& lines() const { return _lines; }
    const std::vector<Letter>& letters() const { return _letters; }

    /// Moves the lines to their places in a box that is so wide.
    void align(double boxWidth, std::string_view alignment);
    /// −1 for none.
    int characterAt(Point point) const;
    /// One behind the last gives the end of the text.
    Rectangle placeOf(std::size_t character) const;

private:
    void measure(const std::vector<TextRun>& runs, const TextFormat& format);
    void shape(const TextRun& run, std::size_t begin, std::size_t end, std::size_t first, const FontPtr& font,
               const TextFormat& format);
    void breakLines(const TextFormat& format, std::optional<double> wrapWidth);
    /// Where the line that begins there ends, the blanks behind it included.
    std::size_t lineEnd(std::size_t begin, double room) const;
    /// An earlier end that takes no more lines: behind a sentence, where that cuts fewer of them, in scripts
    /// without blanks, and in others before a number or a single letter, which belong to the next word.
    std::size_t betterEnd(std::size_t begin, std::size_t end, double room) const;
    void endLine(std::size_t end, double indent, bool isWrapped);

    std::u32string _text;
    bool _hasPhrases = false;    // as Japanese has
    std::vector<FontPtr> _fonts; // keeps them alive
    std::vector<double> _lefts;  // of each character, in its line
    std::vector<double> _advances;
    std::vector<Letter> _letters;
    std::vector<std::size_t> _characterOfLetter;
    std::vector<Line> _lines;
    double _width = 0, _height = 0, _ascent = 0, _lineHeight = 0, _lineStep = 0;
};

}
