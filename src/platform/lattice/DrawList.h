#pragma once

#include "platform/lattice/Graphics.h"

namespace lattice {

/// Device pixels from the target's top left corner.
struct Box {
    int left = 0, top = 0, right = 0, bottom = 0;
    bool operator==(const Box&) const = default;

    int width() const { return right - left; }
    int height() const { return bottom - top; }
    bool isEmpty() const { return right <= left || bottom <= top; }
    int area() const { return isEmpty() ? 0 : width() * height(); }
    Box intersected(const Box& other) const {
        return {std::max(left, other.left), std::max(top, other.top), std::min(right, other.right),
                std::min(bottom, other.bottom)};
    }
};

/// The number of something that drawn quads refer to; 0 for nothing.
using SlotId = std::uint16_t;

/// All that one draw call has in common.
struct DrawKey {
    std::uint32_t texture = 0;
    BlendMode blendMode = BlendMode::NORMAL;
    bool smoothing = true;
    bool repeats = false;
    bool mipmaps = false;
    SlotId mask = 0, colors = 0, displacement = 0;
    Box clip;
    float light = 1; // after the colours' filter
    bool operator==(const DrawKey&) const = default;
};

/// What a frame draws, in order.
class DrawList {
public:
    struct Command {
        DrawKey key;
        std::uint32_t begin, end; // quads
    };

    void clear() {
        _quads.clear();
        _commands.clear();
    }
    std::uint32_t size() const { return static_cast<std::uint32_t>(_quads.size()); }
    const std::vector<VertexQuad>& quads() const { return _quads; }
    const std::vector<Command>& commands() const { return _commands; }

    void add(const DrawKey& key, const VertexQuad& quad) {
        open(key, 1);
        _quads.push_back(quad);
    }
    /// Takes quads over from another list and tells of each key that comes along.
    template <class Visit>
    void copy(const DrawList& from, std::uint32_t begin, std::uint32_t end, Visit visit) {
        if (begin == end) return;
        auto command = std::upper_bound(from._commands.begin(), from._commands.end(), begin,
                                        [](std::uint32_t place, const Command& c) { return place < c.end; });
        for (; command != from._commands.end() && command->begin < end; ++command) {
            open(command->key, std::min(end, command->end) - std::max(begin, command->begin));
            visit(command->key);
        }
        _quads.insert(_quads.end(), from._quads.begin() + begin, from._quads.begin() + end);
    }

private:
    void open(const DrawKey& key, std::uint32_t count) {
        if (_commands.empty() || _commands.back().key != key) {
            const std::uint32_t begin = _commands.empty() ? 0 : _commands.back().end;
            _commands.push_back({key, begin, begin});
        }
        _commands.back().end += count;
    }

    std::vector<VertexQuad> _quads;
    std::vector<Command> _commands;
};

}
