/*
 * Lays a text out in a box when the result is needed and draws it letter by letter, as quads on a
 * Painter or as pixels in a Bitmap. Setters only mark the layout as stale, so layOut() must run
 * before _layout, _top or _glow is read. Both ways of drawing walk through forEachLetter(), with
 * one full pass for the glow first, so that no letter's glow covers its neighbour.
 */
#include "platform/lattice/TextField.h"

#include "platform/lattice/Bitmap.h"
#include "platform/lattice/BitmapFont.h"
#include "platform/lattice/GlyphSheet.h"
#include "platform/lattice/Painter.h"

#include <cmath>

namespace lattice {

namespace {

GlyphLook lookOf(const TextLayout::Letter& letter, double pixelSize, const Glow* glow, double pixelScale) {
    GlyphLook look;
    look.glyph = letter.glyph;
    // In 64ths of a pixel: size 12 at a pixel scale of 2 gives 24 * 64 = 1536.
    look.size = static_cast<std::uint32_t>(std::lround(pixelSize * 64));
    look.bold = letter.bold;
    look.italic = letter.italic;
    // A blur of 3 at scale 1 gives sqrt(5 * 8 / 12), about 1.83, which is kept as 29 sixteenths.
    // The floor of 0.2 keeps the root real for a blur below 1.
    if (glow) {
        // As soft as five passes over a square of the blur's size.
        const double width = std::sqrt(5 * std::max(0.2, glow->blur * glow->blur - 1) / 12) * pixelScale;
        look.glowWidth = static_cast<std::uint16_t>(std::lround(width * 16));
        look.glowStrength = static_cast<std::uint16_t>(std::lround(glow->strength * 16));
    }
    return look;
}

/// A place of the pen: whole pixels, and quarters of one for the letter's look.
struct Pen {
    // Half a step is added so that x goes to the nearest step instead of the one below. In
    // quarters, 10.4 gives column 10 and shift 2, while 10.9 carries over to column 11 and shift
    // 0.
    Pen(double x, double y)
        : column(static_cast<int>(std::floor(x + 0.5 / FontFace::SHIFTS))),
          row(static_cast<int>(std::lround(y))),
          shift(static_cast<std::uint8_t>((x + 0.5 / FontFace::SHIFTS - column) * FontFace::SHIFTS)) {}
    // Stands before shift, whose initialiser reads the column; members are set in the order of
    // their declaration.
    int column, row;
    std::uint8_t shift;
};

}

TextField::TextField(double width, double height, std::string text, TextFormat format)
    : _text(std::move(text)), _format(std::move(format)), _width(width), _height(height) {}

void TextField::setText(const std::string& text) {
    if (_text == text) return;
    _text = text;
    textChanged();
}

void TextField::setFormat(TextFormat format) {
    if (_format == format) return;
    _format = std::move(format);
    textChanged();
}

void TextField::setAutoSize(std::string autoSize) {
    if (_autoSize == autoSize) return;
    _autoSize = std::move(autoSize);
    textChanged();
}

void TextField::setWidth(double width) {
    if (_width == width) return;
    _width = width;
    textChanged();
}

void TextField::setHeight(double height) {
    if (_height == height) return;
    _height = height;
    textChanged();
}

void TextField::textChanged() {
    // Cleared first, so that whoever asks for the size during the next two calls gets the new one.
    _isLaidOut = false;
    changed();
    resized();
}

std::vector<TextRun> TextField::runs(const TextFormat& format) const {
    return {{toCharacters(_text), format.color, format.bold, format.italic}};
}

void TextField::layOut() {
    if (_isLaidOut) return;
    // Set before the virtual calls below, so that an override which asks for the size doesn't
    // start the layout again.
    _isLaidOut = true;
    // formatText() works on a copy; its changes don't pile up from one layout to the next, and
    // format() still gives what was set.
    TextFormat format = _format;
    formatText(format);
    _glow = format.glow;

    const bool isOneLine = _autoSize == "horizontal" || _autoSize == "bothDirections";
    _layout = TextLayout(runs(format), format, isOneLine ? std::nullopt : std::optional(_width));
    if (isOneLine) _width = _layout.width();
    if (_autoSize == "vertical" || _autoSize == "bothDirections") _height = _layout.height();
    // Only now is the width final, since a single line's width comes from the layout itself.
    _layout.align(_width, format.align);
    // Negative when the text is higher than its box: 40 in 30 with "center" begins at -5 and
    // sticks out at both ends.
    const double rest = _height - _layout.height();
    _top = format.verticalAlign == "center" ? rest / 2 : format.verticalAlign == "bottom" ? rest : 0;
}

Rectangle TextField::contentBounds() {
    // Without automatic sizing the box is as it was set, and the layout can wait.
    if (_autoSize != "none") layOut();
    return {0, 0, _width, _height};
}

int TextField::characterAt(Point point) {
    layOut();
    // The layout counts from the top of the text, so _top is taken off here and added in
    // characterBounds().
    return _layout.characterAt({point.x, point.y - _top});
}

Rectangle TextField::characterBounds(std::size_t character) {
    layOut();
    Rectangle place = _layout.placeOf(character);
    place.y += _top;
    return place;
}

template <class Visit>
void TextField::forEachLetter(Visit visit) const {
    // A letter's place is relative to its line's left edge and baseline; the line's top plus the
    // ascent gives that baseline. The layout must be up to date.
    for (const TextLayout::Line& line : _layout.lines())
        for (std::size_t i = line.firstLetter; i < line.endLetter; ++i) {
            const TextLayout::Letter& letter = _layout.letters()[i];
            visit(letter,
                  Point{line.left + letter.place.x, _top + line.top + _layout.ascent() + letter.place.y});
        }
}

void TextField::paint(Painter& painter) {
    layOut();
    if (_glow) drawLetters(painter, &*_glow);
    drawLetters(painter, nullptr);
}

void TextField::drawLetters(Painter& painter, const Glow* glow) {
    const double scale = painter.pixelScale();
    const Matrix& matrix = painter.matrix();
    const auto isScale = [&](double value) { return std::abs(value / scale - 1) < 0.005; };
    // True when the matrix does no more than bring the field to the screen's pixels, give or take
    // half a percent. A glyph's pixels then fall one to one on the screen's, and the quad is set
    // on whole pixels. Any turn or slant rules this out.
    const bool isSharp = isScale(matrix.a) && isScale(matrix.d) && matrix.b == 0 && matrix.c == 0;

    forEachLetter([&](const TextLayout::Letter& letter, Point place) {
        const auto* font = dynamic_cast<const FontFace*>(letter.font);
        if (!font) {
            if (!glow) drawPicture(painter, letter, place);
            return;
        }
        const Point start = matrix.apply(place);
        const Pen pen(start.x, start.y);
        GlyphLook look = lookOf(letter, _format.size * scale, glow, scale);
        // Otherwise the look doesn't depend on the place, and one picture of the glyph serves
        // everywhere.
        if (isSharp) look.shift = pen.shift;
        const GlyphSheet::Place& picture = Graphics::get().glyphs().find(*font, look);
        if (!picture.texture) return;

        const std::uint32_t color =
            glow ? painter.tone(glow->color, glow->alpha) : painter.tone(letter.color);
        const auto corner = [&](int x, int y, float u, float v) {
            // The picture is measured in screen pixels. Off the grid they are divided by the scale
            // first, because the matrix brings it in again.
            const Point p = isSharp ? Point{double(pen.column + x), double(pen.row + y)}
                                    : matrix.apply(Point{place.x + x / scale, place.y + y / scale});
            return Vertex{static_cast<float>(p.x), static_cast<float>(p.y), u, v, color};
        };
        const int right = picture.left + picture.width, bottom = picture.top + picture.height;
        painter.raw(picture.texture, {corner(picture.left, picture.top, picture.u, picture.v),
                                      corner(right, picture.top, picture.right, picture.v),
                                      corner(right, bottom, picture.right, picture.bottom),
                                      corner(picture.left, bottom, picture.u, picture.bottom)});
    });
}

void TextField::drawPicture(Painter& painter, const TextLayout::Letter& letter, Point place) const {
    const auto* font = dynamic_cast<const BitmapFont*>(letter.font);
    const BitmapFont::Character* character = font ? font->find(letter.glyph) : nullptr;
    if (!character) return;
    const double scale = font->scaleFor(_format.size);
    // The pen stands on the baseline; without the ascent it is at the line's top, from where the
    // character's offset counts.
    painter.image(*character->texture,
                  {place.x + character->offset.x * scale,
                   place.y - _layout.ascent() + character->offset.y * scale,
                   character->texture->width() * scale, character->texture->height() * scale});
}

void TextField::drawInto(Bitmap& bitmap, int x, int y) {
    layOut();
    const auto stamp = [&](const Glow* glow) {
        forEachLetter([&](const TextLayout::Letter& letter, Point place) {
            const auto* font = dynamic_cast<const FontFace*>(letter.font);
            if (!font) return;
            // x and y are where the field's corner lies in the bitmap. The scale is 1 here: a
            // logical unit is one pixel.
            const Pen pen(x + place.x, y + place.y);
            GlyphLook look = lookOf(letter, _format.size, glow, 1);
            look.shift = pen.shift;
            GlyphPicture picture = font->draw(look);
            // The drawn picture is placed relative to the pen, so the pen's whole pixels are
            // added; the fraction is already in its shift.
            picture.left += pen.column;
            picture.top += pen.row;
            bitmap.stamp(picture, glow ? glow->color : letter.color, glow ? glow->alpha : 1);
        });
    };
    if (_glow) stamp(&*_glow);
    stamp(nullptr);
}

}
