#pragma once

#include "platform/lattice/DisplayObject.h"

namespace lattice {

/// A picture that fills any size: its width and height never scale it but lay its texture out anew.
class Skin : public DisplayObject {
public:
    double width() override { return _width * scaleX(); }
    double height() override { return _height * scaleY(); }
    void setWidth(double width) override;
    void setHeight(double height) override;
    Rectangle contentBounds() override { return {0, 0, _width, _height}; }

    const TexturePtr& texture() const { return _texture; }
    void setTexture(TexturePtr texture);
    Color color() const { return _color; }
    void setColor(Color color);

protected:
    /// Starts at the texture's size.
    explicit Skin(TexturePtr texture);

private:
    TexturePtr _texture;
    double _width, _height;
    Color _color = 0xFFFFFF;
};

}
