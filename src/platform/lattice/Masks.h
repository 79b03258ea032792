#pragma once

#include "platform/lattice/Clearings.h"
#include "platform/lattice/Slots.h"

#include <optional>

namespace lattice {

/// Keeps the shapes of masks as grey pictures, so that masked quads have smooth edges and masks that stay the
/// same are drawn once. A mask inside another one holds the common area of both.
class Masks {
public:
    /// In the target's pixels.
    struct Outline {
        std::vector<VertexQuad> shape;
        Box box; // all that the mask can show
        SlotId outer = 0;
        bool isInverted = false;
        bool operator==(const Outline&) const = default;
    };
    struct Mask : Outline {
        std::vector<std::vector<Point>> areas;
        std::optional<std::vector<Clearing>> clearings; // only large pictures ask for them
        int level = 0;
        int x = -1, y = -1; // in its sheet; −1 before it has a place
        bool isDrawn = false;

        void release() { *this = {}; }
    };

    /// One that stands where it stood is there already.
    SlotId take(Outline outline, std::vector<std::vector<Point>> areas, std::uint64_t frame);
    const std::vector<Clearing>& clearings(SlotId id);
    void keep(SlotId id, std::uint64_t frame);

    /// Draws those that are new. Frees the ones that the frame does not name.
    void prepare(std::uint64_t frame);
    /// The mask's sheet, and how the pixels of a target find their places in it.
    std::uint32_t texture(SlotId id) { return sheetOf(_masks[id]).target.texture(); }
    std::array<float, 4> place(SlotId id, int windowHeight);

private:
    // A mask reads its outer one while it is drawn, so neighbouring levels take turns.
    struct Sheet {
        Target target;
        int size = 0;
        int x = 0, y = 0, rowHeight = 0;
    };
    Sheet& sheetOf(const Mask& mask) { return _sheets[mask.level % 2]; }
    static bool findPlace(Sheet& sheet, Mask& mask);
    void placeAll();
    void startAnew(Sheet& sheet, bool larger);
    void draw(Mask& mask);
    void useProgram(const Mask& mask);
    void fill(const Mask& mask);

    Slots<Mask> _masks;
    std::array<Sheet, 2> _sheets;
    std::uint32_t _buffer = 0;
};

}
