/*
 * Turns runs of text into placed letters and lines. measure() joins the runs, picks a font for
 * each character and has the pieces shaped, which yields letters relative to their character and
 * an advance for each character. breakLines() chooses the line ends from those advances alone, and
 * endLine() moves the letters into their line. align() comes last, and the lookups read what these
 * steps left. _characterOfLetter ties the two lists together, since a character may have several
 * letters or none.
 */
#include "platform/lattice/TextLayout.h"

#include <limits>
#include <numeric>

namespace lattice {

namespace {

bool isLineEnd(char32_t c) {
    return c == U'\n' || c == U'\r';
}

bool isBlank(char32_t c) {
    return c == U' ' || c == U'\t' || c == U'\u3000';
}

/// Scripts that are written without blanks between their words.
bool isIdeographic(char32_t c) {
    // Kana and full-width marks count too. The gap is for Hangul syllables, as Korean puts blanks
    // between its words.
    return c >= 0x2E80 && !(c >= 0xAC00 && c < 0xD7B0);
}

bool canBeFirst(char32_t c) {
    constexpr std::u32string_view NEVER =
        U"、。，．！？：；）」』】〉》”’…·・％々ーぁぃぅぇぉっゃゅょァィゥェォッャュョ!?.,:;)%";
    return NEVER.find(c) == std::u32string_view::npos;
}

bool isDigit(char32_t c) {
    return c >= U'0' && c <= U'9';
}

bool canBreak(char32_t before, char32_t after) {
    constexpr std::u32string_view NOT_LAST = U"（「『【〈《“‘(";
    // Tested first: behind a blank or hyphen a line may end whatever follows. Of the rest, 日|本 can
    // be broken, but not a|b, 3|個, 「|本 or 本|。.
    if (isBlank(before) || before == U'-') return true;
    if (!isIdeographic(before) && !isIdeographic(after)) return false;
    if (isDigit(before)) return false; // a number stays with what it counts
    return canBeFirst(after) && NOT_LAST.find(before) == std::u32string_view::npos;
}

/// In scripts without blanks.
bool endsSentence(char32_t c) {
    return std::u32string_view(U"。！？：；\u3000").find(c) != std::u32string_view::npos;
}

bool isComma(char32_t c) {
    return c == U'、' || c == U'，';
}

bool isLatin(char32_t c) {
    return (c >= U'a' && c <= U'z') || (c >= U'A' && c <= U'Z') || (c >= U'À' && c <= U'ÿ' && c != U'×');
}

/// Where a number or a single letter begins that stands alone before this word, else this word.
std::size_t smallWordBefore(std::u32string_view text, std::size_t word) {
    // The word must not be at index 0. In "page 12 men" with the word at 8, the digits lead back
    // to 5, and the blank before them makes 5 the result. In "x1 men" the digit belongs to a
    // longer word, so the word itself is returned.
    if (!isBlank(text[word - 1])) return word;
    std::size_t at = word - 1;
    while (at > 0 && isDigit(text[at - 1]))
        --at;
    if (at == word - 1 && at > 0 && isLatin(text[at - 1])) --at;
    return at < word - 1 && at > 0 && isBlank(text[at - 1]) ? at : word;
}

bool isHiragana(char32_t c) {
    return c >= 0x3041 && c <= 0x309F;
}

/// Japanese phrases end in hiragana and seldom begin with them.
bool isWithinPhrase(char32_t before, char32_t after) {
    const auto isLetter = [](char32_t c) { return c >= 0x3041 && c <= 0x9FFF && c != U'・'; };
    // Only a step from hiragana to another script ends a phrase: 私は|東京 is a boundary, 東|京 and 行|く
    // are not.
    return isLetter(before) && isLetter(after) && (!isHiragana(before) || isHiragana(after));
}

/// Scripts without blanks break nearly anywhere. The last line of their paragraphs begins with a sentence
/// where it can, else after a comma that leaves no short line above, and never holds a single letter.
std::size_t betterBreak(std::size_t at, std::size_t begin, std::u32string_view text,
                        const std::vector<double>& advances, double room) {
    if (!isIdeographic(text[at - 1]) && !isIdeographic(text[at])) return at;
    const auto* const rest = text.begin() + at;
    const auto* const end = std::find_if(rest, text.end(), isLineEnd);
    auto i = static_cast<std::size_t>(end - text.begin());
    std::size_t afterComma = 0;
    // Walks back from the paragraph's end and adds up the width behind i, so any break found
    // leaves a last line that fits. If the rest needs more than one line, the loop stops before it
    // gets back to the given break.
    for (double width = 0; --i > begin;) {
        width += advances[i];
        if (width > room) break;
        if (i > at || !canBreak(text[i - 1], text[i])) continue;
        if (endsSentence(text[i - 1])) return i;
        if (!afterComma && isComma(text[i - 1])) afterComma = i;
    }
    // In a line from 0 to 20 the comma's break has to lie beyond 10, so that more than half of the
    // line remains.
    if (afterComma > (begin + at) / 2) return afterComma;
    // Marks that can't begin a line don't count: た。 is still a single letter, and the break moves
    // to an earlier place if there is one.
    if (std::count_if(rest, end, canBeFirst) > 1) return at;
    std::size_t earlier = at - 1;
    while (earlier > begin && !canBreak(text[earlier - 1], text[earlier]))
        --earlier;
    return earlier > begin ? earlier : at;
}

/// The same for scripts with blanks, lest the last line hold a single word. A short line stays as it is.
std::size_t withAnotherWord(std::size_t at, std::size_t begin, std::u32string_view text,
                            const std::vector<double>& advances, double room) {
    constexpr int WORDS_THAT_STAY = 3;
    if (isIdeographic(text[at - 1]) || isIdeographic(text[at])) return at;
    const auto* const end = std::find_if(text.begin() + at, text.end(), isLineEnd);
    // A blank in the rest shows that more than one word is left already.
    if (std::any_of(text.begin() + at, end, isBlank)) return at;
    std::size_t earlier = at - 1;
    while (earlier > begin && !isBlank(text[earlier - 1]))
        --earlier;
    // Counts the blanks before the word that would move. "one two three four" broken before "four"
    // stays, as only two words would remain above; with "five" as the last word, "four" joins it,
    // since three remain.
    if (std::count_if(text.begin() + begin, text.begin() + earlier, isBlank) < WORDS_THAT_STAY) return at;
    const double width =
        std::accumulate(advances.begin() + earlier, advances.begin() + (end - text.begin()), 0.0);
    return width <= room ? earlier : at;
}

}

TextLayout::TextLayout(const std::vector<TextRun>& runs, const TextFormat& format,
                       std::optional<double> wrapWidth) {
    measure(runs, format);
    breakLines(format, wrapWidth);
}

void TextLayout::measure(const std::vector<TextRun>& runs, const TextFormat& format) {
    const FontPtr font = format.useDeviceFont ? deviceFont() : findFont(format.font);
    _fonts = deviceFonts();
    // The order is that of preference: fontOf() takes the first font that has the character and
    // falls back on the last. deviceFonts() must therefore never be empty.
    if (font != _fonts.back()) _fonts.insert(_fonts.begin(), font);
    // Taken from the chosen font alone, so lines keep an even height when other fonts fill in.
    _ascent = font->ascent(format.size);
    _lineHeight = font->lineHeight(format.size);
    _lineStep = _lineHeight + format.leading;

    for (const TextRun& run : runs)
        _text += run.text;
    // Both are indexed by character over all runs and must have their full size before shape()
    // adds to them.
    _advances.resize(_text.size());
    _lefts.resize(_text.size());

    // Pieces of one font each: the first one that has the letters.
    std::size_t first = 0;
    for (const TextRun& run : runs) {
        const auto fontOf = [&](std::size_t i) -> const FontPtr& {
            // Dots stand at half height behind Chinese letters, as in those letters' font.
            std::size_t letter = i;
            while (letter > 0 && run.text[letter] == U'…')
                --letter;
            if (isIdeographic(run.text[letter])) i = letter;
            const auto found =
                std::ranges::find_if(_fonts, [&](const FontPtr& one) { return one->has(run.text[i]); });
            return found == _fonts.end() ? _fonts.back() : *found;
        };
        for (std::size_t begin = 0, end; begin < run.text.size(); begin = end) {
            end = begin + 1;
            // Line ends are not shaped: they get no letter, and their advance stays 0.
            if (isLineEnd(run.text[begin])) continue;
            while (end < run.text.size() && !isLineEnd(run.text[end]) && fontOf(end) == fontOf(begin))
                ++end;
            shape(run, begin, end, first, fontOf(begin), format);
        }
        first += run.text.size();
    }
}

void TextLayout::shape(const TextRun& run, std::size_t begin, std::size_t end, std::size_t first,
                       const FontPtr& font, const TextFormat& format) {
    constexpr double BOLDER = 1 / 48.0; // what bold letters gain in width
    const double size = format.size;
    // What stands in for the font has a single weight and is to look as bold.
    const bool isBolder = run.bold || (isBold(format.font) && font != findFont(format.font));
    const std::u32string_view piece = std::u32string_view(run.text).substr(begin, end - begin);
    for (const Font::Glyph& glyph : font->shape(piece, size)) {
        // The glyph counts within its piece; begin leads to the run and first to the whole text.
        const std::size_t character = first + begin + glyph.character;
        // Starts at the advance gathered so far, so that several glyphs of one character stand
        // behind each other. Where the character itself stands is unknown until endLine().
        const Point place{_advances[character] + glyph.offset.x, glyph.offset.y};
        _letters.push_back({font.get(), glyph.index, place, run.color, isBolder, run.italic});
        _characterOfLetter.push_back(character);
        // Bold at size 48 adds 1. A glyph without an advance, such as an accent over a letter,
        // must not gain any.
        _advances[character] += glyph.advance + (isBolder && glyph.advance > 0 ? size * BOLDER : 0);
    }
}

void TextLayout::breakLines(const TextFormat& format, std::optional<double> wrapWidth) {
    // The small extra keeps rounding from breaking a text in a box exactly as wide as the text.
    // Without a wrap width the room is infinite, and only line ends break.
    const double room = wrapWidth.value_or(std::numeric_limits<double>::infinity()) + 0.01;
    _hasPhrases = std::ranges::any_of(_text, isHiragana);
    double indent = format.indent;
    for (std::size_t begin = 0; begin < _text.size();) {
        // The end must lie beyond begin, or the loop would never finish; lineEnd() and betterEnd()
        // both see to that.
        std::size_t end = lineEnd(begin, room - indent);
        const bool isWrapped = end < _text.size() && !isLineEnd(_text[end - 1]);
        if (isWrapped) end = betterEnd(begin, end, room);
        endLine(end, indent, isWrapped);
        // Only a paragraph's first line is indented, so a line that follows a wrapped one starts
        // at 0.
        indent = isWrapped ? 0 : format.indent;
        begin = end;
    }
    // An empty text still has one line and "a\n" has two, so the end of the text has a place to
    // stand.
    if (_text.empty() || isLineEnd(_text.back())) endLine(_text.size(), indent, false);
    // No leading follows the last line: three lines of height 15 with a leading of 2 make 3 * 17 -
    // 2 = 49.
    _height = _lineStep * static_cast<double>(_lines.size()) - format.leading;
}

std::size_t TextLayout::lineEnd(std::size_t begin, double room) const {
    std::size_t lastBreak = begin, lastPhrase = begin;
    double x = 0;
    for (std::size_t i = begin; i < _text.size(); ++i) {
        // A carriage return with a line feed behind it is one line end, not two.
        if (isLineEnd(_text[i]))
            return i + (_text[i] == U'\r' && i + 1 < _text.size() && _text[i + 1] == U'\n' ? 2 : 1);
        if (i > begin && canBreak(_text[i - 1], _text[i])) {
            lastBreak = i;
            if (_hasPhrases && !isWithinPhrase(_text[i - 1], _text[i])) lastPhrase = i;
        }
        // At least one character goes on each line, however narrow the room. Blanks may go beyond
        // the edge, as endLine() doesn't count them in a wrapped line's width.
        if (x + _advances[i] > room && i > begin && !isBlank(_text[i])) {
            // A word with no place to break before i is split at i. With begin at 0 and the break
            // at 20, a phrase's end from 10 on is taken instead.
            std::size_t at = lastBreak > begin ? lastBreak : i;
            if (lastPhrase > begin && lastPhrase >= (begin + at) / 2) at = lastPhrase; // a long one is split
            at = betterBreak(at, begin, _text, _advances, room);
            return withAnotherWord(at, begin, _text, _advances, room);
        }
        x += _advances[i];
    }
    return _text.size();
}

std::size_t TextLayout::betterEnd(std::size_t begin, std::size_t end, double room) const {
    const auto linesAndCuts = [&](std::size_t at) {
        std::pair<int, int> counts; // the fewer, the better
        // Lays out the rest of the text on trial. Pairs compare by lines first; cuts within a
        // sentence decide only between equal numbers of lines.
        for (; at < _text.size(); at = lineEnd(at, room)) {
            ++counts.first;
            if (!endsSentence(_text[at - 1]) && !isComma(_text[at - 1])) ++counts.second;
        }
        return counts;
    };
    // Searches back through the latter half of the line and tries just the last sentence end
    // there, since either outcome returns. The end must lie before the end of the text, as
    // _text[at] is read.
    for (std::size_t at = end; at > (begin + end) / 2; --at)
        if (endsSentence(_text[at - 1]) && canBreak(_text[at - 1], _text[at]))
            return linesAndCuts(at) < linesAndCuts(end) ? at : end;
    const std::size_t smallWord = smallWordBefore(_text, end);
    // A tie is enough here: in "page 12 men" the 12 goes down to "men" if that costs no further
    // line or cut.
    return smallWord > begin && linesAndCuts(smallWord) <= linesAndCuts(end) ? smallWord : end;
}

void TextLayout::endLine(std::size_t end, double indent, bool isWrapped) {
    Line line;
    // Each line begins where the one before ended, in characters and in letters, so lines have to
    // be added in the order of the text.
    if (!_lines.empty()) {
        line.firstCharacter = _lines.back().endCharacter;
        line.firstLetter = _lines.back().endLetter;
        line.top = _lines.back().top + _lineStep;
    }
    line.endCharacter = end;
    double x = indent, visibleEnd = indent;
    for (std::size_t i = line.firstCharacter; i < end; ++i) {
        _lefts[i] = x;
        x += _advances[i];
        if (!isBlank(_text[i])) visibleEnd = x;
    }
    line.width = isWrapped ? visibleEnd : x; // the blank at which a line was broken is not seen
    // Letters become relative to the line here, and each must pass only once, or its left would be
    // added twice. The loop counts on letters standing in the order of their characters.
    for (line.endLetter = line.firstLetter;
         line.endLetter < _letters.size() && _characterOfLetter[line.endLetter] < end; ++line.endLetter)
        _letters[line.endLetter].place.x += _lefts[_characterOfLetter[line.endLetter]];
    _width = std::max(_width, line.width);
    _lines.push_back(line);
}

void TextLayout::align(double boxWidth, std::string_view alignment) {
    const double share = alignment == "center" ? 0.5 : alignment == "right" ? 1 : 0;
    // Set and not added to, so it can be called again for another width. A centred line of 120 in
    // a box of 100 begins at -10.
    for (Line& line : _lines)
        line.left = (boxWidth - line.width) * share;
}

int TextLayout::characterAt(Point point) const {
    for (const Line& line : _lines) {
        // Measured by the line's height, not the step: a point in the leading between two lines
        // hits nothing. Where a negative leading makes lines overlap, the upper one wins.
        if (point.y < line.top || point.y >= line.top + _lineHeight) continue;
        for (std::size_t i = line.firstCharacter; i < line.endCharacter; ++i) {
            const double left = line.left + _lefts[i];
            if (point.x >= left && point.x < left + _advances[i]) return static_cast<int>(i);
        }
    }
    return -1;
}

Rectangle TextLayout::placeOf(std::size_t character) const {
    for (const Line& line : _lines)
        if (character >= line.firstCharacter && character < line.endCharacter)
            return {line.left + _lefts[character], line.top, _advances[character], _lineHeight};
    // There are no lines before a text has been laid out. Otherwise any index behind the text
    // gives the end of the last line, with a width of 0.
    if (_lines.empty()) return {};
    const Line& last = _lines.back();
    return {last.left + last.width, last.top, 0, _lineHeight};
}

}
