/*
 * Turns marked-up text into a flat list of pieces with one style each, which become the runs of
 * the text field. MarkupReader gathers characters until a tag or the end of the text closes the
 * piece. init and setText rebuild the list, and the shown text, the tag lookup and the runs all
 * read it.
 */
#include "platform/lattice/RichText.h"

#include <charconv>

namespace lattice {

namespace {

/// The character that an entity stands for ("amp", "#233", "#xE9"), or 0.
char32_t readEntity(std::string_view name) {
    constexpr std::pair<std::string_view, char32_t> KNOWN[] = {
        {"amp", U'&'}, {"lt", U'<'}, {"gt", U'>'}, {"quot", U'"'}, {"apos", U'\''}, {"nbsp", 0xA0}};
    for (const auto& [known, character] : KNOWN)
        if (name == known) return character;
    if (!name.starts_with('#')) return 0;
    const bool isHexadecimal = name.starts_with("#x") || name.starts_with("#X");
    name.remove_prefix(isHexadecimal ? 2 : 1);
    std::uint32_t code = 0;
    // Without digits, or with a number too large, code stays 0, which the caller takes for no
    // entity.
    std::from_chars(name.data(), name.data() + name.size(), code, isHexadecimal ? 16 : 10);
    return code;
}

std::optional<Color> readColor(std::string_view tag) {
    const std::size_t start = tag.find("color=");
    if (start == std::string_view::npos) return {};
    // Skips quotes and the number sign, so that color="#FF8800" is read from the first F up to the
    // closing quote. If nothing follows, min keeps substr within the tag and the result is no
    // color.
    tag = tag.substr(std::min(tag.size(), tag.find_first_not_of("\"'#", start + 6)));
    Color color = 0;
    const auto result = std::from_chars(tag.data(), tag.data() + tag.size(), color, 16);
    return result.ec == std::errc() ? std::optional(color) : std::nullopt;
}

/// Reads one text once, from its start to its end.
class MarkupReader {
public:
    explicit MarkupReader(std::string_view markup) {
        while (!markup.empty())
            markup.remove_prefix(readNext(markup));
        endPiece();
    }
    std::vector<RichText::Piece> pieces;

private:
    /// Gives the length of what it read: a tag, an entity or a single byte.
    std::size_t readNext(std::string_view markup) {
        const char end = markup.front() == '<' ? '>' : markup.front() == '&' ? ';' : '\0';
        const std::size_t length = end ? markup.find(end) : std::string_view::npos;
        // An opening mark without its end, or an unknown entity, falls through and is shown byte
        // by byte: "a & b" stays as it is. At least one byte is consumed each time, so the loop in
        // the constructor ends.
        if (length != std::string_view::npos) {
            const std::string_view content = markup.substr(1, length - 1);
            if (end == '>') {
                readTag(content);
                return length + 1;
            }
            if (const char32_t character = readEntity(content)) {
                _text += fromCharacters({&character, 1});
                return length + 1;
            }
        }
        _text += markup.front();
        return 1;
    }

    void readTag(std::string_view tag) {
        // Must come before any change of tag or style, since the gathered text still belongs to
        // the old ones.
        endPiece();
        _lastTag = tag;
        const bool isEnd = tag.starts_with('/');
        // isEnd counts as 0 or 1 here and skips the slash: "/font" gives "font", and "br/" gives
        // "br".
        const std::string name = lowerCase(tag.substr(isEnd, tag.find_first_of(" /\t\r\n", isEnd) - isEnd));
        if (name == "b") _bold += isEnd ? -1 : 1;
        if (name == "i") _italic += isEnd ? -1 : 1;
        if (name == "br") _text += '\n';
        if (name == "font" && !isEnd) {
            const auto color = readColor(tag);
            // A font tag without a readable color repeats the outer one, so that its closing tag
            // has an entry to remove. The first entry is never removed, which keeps back() valid.
            _colors.push_back(color ? color : _colors.back());
        }
        if (name == "font" && isEnd && _colors.size() > 1) _colors.pop_back();
    }

    void endPiece() {
        if (_text.empty()) return;
        pieces.push_back({toCharacters(_text), _lastTag, _colors.back(), _bold > 0, _italic > 0});
        _text.clear();
    }

    std::string _text, _lastTag;
    std::vector<std::optional<Color>> _colors{std::nullopt};
    int _bold = 0, _italic = 0;
};

}

void RichText::init() {
    TextField::init();
    _pieces = MarkupReader(text()).pieces;
}

void RichText::setText(const std::string& markup) {
    TextField::setText(markup);
    _pieces = MarkupReader(markup).pieces;
}

std::string RichText::shownText() const {
    std::string shown;
    for (const Piece& piece : _pieces)
        shown += fromCharacters(piece.text);
    return shown;
}

const std::string& RichText::tagBefore(std::size_t character) const {
    // Static, because a reference to it is returned when the character lies past the end.
    static const std::string NONE;
    for (const Piece& piece : _pieces) {
        // With pieces of 3 and 4 characters, number 5 becomes 2 in the second piece.
        if (character < piece.text.size()) return piece.lastTag;
        character -= piece.text.size();
    }
    return NONE;
}

std::vector<TextRun> RichText::runs(const TextFormat& format) const {
    std::vector<TextRun> runs;
    for (const Piece& piece : _pieces)
        runs.push_back({piece.text, piece.color.value_or(format.color), format.bold || piece.isBold,
                        format.italic || piece.isItalic});
    return runs;
}

}
