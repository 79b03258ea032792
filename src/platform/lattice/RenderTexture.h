#pragma once

#include "platform/lattice/Texture.h"

#include <optional>

namespace lattice {

/// A texture to draw into. Transparent at first; it keeps what was drawn.
class RenderTexture : public Texture {
public:
    RenderTexture(double width, double height, double scale = 1);

    /// The object is drawn as it is, on the stage or off it, its pivot at the given point. Its own position
    /// does not count, its scale, rotation and alpha do.
    void draw(DisplayObject& object, Point at = {});
    /// Anything that draws with the graphics context: the texture is bound and cleared, the viewport set.
    /// Replaces what draw() drew. With a part, in pixels from the bottom left corner, the rest stays.
    void drawWith(const std::function<void()>& drawing, const std::optional<Rectangle>& part = {});
    void clear();

    /// Where something was drawn: cells of this size, joined with their neighbours to the right. Whoever
    /// shows only these parts saves the empty ones. Asks the graphics card, so not for every frame.
    std::vector<Rectangle> filledParts(double cellSize) const;

protected:
    void init() override;
};

}
