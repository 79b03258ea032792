#pragma once

#include "platform/lattice/DisplayObject.h"
#include "platform/lattice/TextLayout.h"

namespace lattice {

/// A text in a box. A text that is too big for its box is drawn on, not cut off.
class TextField : public DisplayObject {
public:
    explicit TextField(double width = 0, double height = 0, std::string text = {}, TextFormat format = {});

    const std::string& text() const { return _text; }
    virtual void setText(const std::string& text);
    const TextFormat& format() const { return _format; }
    void setFormat(TextFormat format);
    /// "none", "horizontal" (one line), "vertical" (breaks lines at the width) or "bothDirections" (one
    /// line). The grown size can be read at once.
    const std::string& autoSize() const { return _autoSize; }
    void setAutoSize(std::string autoSize);

    /// The box's size; setting it never scales.
    double width() override { return contentBounds().width * scaleX(); }
    double height() override { return contentBounds().height * scaleY(); }
    void setWidth(double width) override;
    void setHeight(double height) override;
    Rectangle contentBounds() override;

    /// The character at a point of the field, or −1.
    int characterAt(Point point);
    /// Where a character stands; one behind the last gives the end of the text.
    Rectangle characterBounds(std::size_t character);

protected:
    friend class Bitmap;
    void paint(Painter& painter) override;
    /// Last changes to the format, just before the text is laid out.
    virtual void formatText(TextFormat&) {}
    virtual std::vector<TextRun> runs(const TextFormat& format) const;
    /// The text has to be laid out anew.
    void textChanged();

private:
    void layOut();
    void drawInto(Bitmap& bitmap, int x, int y);
    void drawLetters(Painter& painter, const Glow* glow);
    void drawPicture(Painter& painter, const TextLayout::Letter& letter, Point place) const;
    /// With its pen's place in the field.
    template <class Visit>
    void forEachLetter(Visit visit) const;

    std::string _text;
    TextFormat _format;
    std::string _autoSize = "none";
    double _width, _height;
    TextLayout _layout;
    double _top = 0; // of the text in the box
    std::optional<Glow> _glow;
    bool _isLaidOut = false;
};

using TextFieldPtr = std::shared_ptr<TextField>;

}
