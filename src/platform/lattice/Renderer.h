#pragma once

#include "platform/lattice/ColorFilter.h"
#include "platform/lattice/DisplacementFilter.h"
#include "platform/lattice/Masks.h"

namespace lattice {

/// Draws a tree of objects. What nothing changed since the last frame is not taken down again.
class Renderer {
public:
    Renderer() = default;
    ~Renderer();

    /// On the window, within the clip box; the rest of it stays as it is.
    void draw(DisplayObject& root, const Matrix& place, const Box& clip, int windowWidth, int windowHeight);
    /// Into a picture, whatever the objects show elsewhere.
    void drawInto(const Target& target, DisplayObject& object, const Matrix& place);

    struct Statistics {
        int drawCalls = 0;
        std::uint32_t quads = 0, recordedQuads = 0;
    };
    /// Of the last frame.
    const Statistics& statistics() const { return _statistics; }

private:
    friend class Painter;

    struct Colors {
        std::shared_ptr<const ColorFilter> filter;
        SlotId outer = 0;
        void release() { filter.reset(); }
    };
    /// An object in a picture of its own, to be shown through a displacement map.
    struct Displaced {
        std::shared_ptr<const DisplacementFilter> filter;
        DrawList list;
        Target target;
        Rectangle area; // of the object, in its own coordinates
        void release() {
            if (!filter) target.release(); // nobody took it over in the next frame
            filter.reset();
        }
    };
    struct Surface {
        int width, height;
        bool isWindow; // whose rows count from below
    };

    void keep(const DrawKey& key);
    /// Masks and displaced objects, which the quads refer to.
    void prepare();
    void execute(const DrawList& list, std::uint32_t buffer, const Surface& surface);
    /// Sets what the last draw call did not set already.
    void use(const DrawKey& key, const DrawKey* last, const Surface& surface);
    void setColors(const Program& program, SlotId colors);
    void setDisplacement(const Program& program, SlotId displacement);

    std::uint64_t _frame = 0; // of the current list
    DrawList _lists[2], _seen;
    int _current = 0;
    const DrawList* _shown = nullptr; // the current one, or what is seen of it
    Matrix _place;
    Box _clip;
    std::uint64_t _goneTextures = 0;

    Masks _masks;
    Slots<Colors> _colors;
    Slots<Displaced> _displaced;
    std::vector<SlotId> _newlyDisplaced; // inner ones first
    std::uint32_t _buffer = 0, _targetBuffer = 0;
    Statistics _statistics;
};

}
