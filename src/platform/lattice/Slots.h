/*
 * Hands out numbered slots and tells by a frame number which of them are still in use. A frame
 * marks the slots it names with take() or keep(); sweep() with the same number then frees the
 * others for later takers.
 */
#pragma once

#include "platform/lattice/DrawList.h"

namespace lattice {

/// Things that drawn quads refer to by number. One that a frame no longer names makes room.
template <class T>
class Slots {
public:
    SlotId take(std::uint64_t frame) {
        if (_free.empty()) {
            _slots.push_back(std::make_unique<Slot>());
            // Numbers begin at 1, so that find() can return 0 for none.
            _free.push_back(static_cast<SlotId>(_slots.size()));
        }
        const SlotId id = _free.back();
        _free.pop_back();
        _slots[id - 1]->frame = frame;
        return id;
    }
    T& operator[](SlotId id) { return _slots[id - 1]->content; }
    void keep(SlotId id, std::uint64_t frame) { _slots[id - 1]->frame = frame; }

    // The frame must not be 0, which marks a free slot. A slot enters _free only when it turns
    // from used to free; entering it at each sweep would give one number to two takers.
    void sweep(std::uint64_t frame) {
        for (std::size_t i = 0; i < _slots.size(); ++i) {
            Slot& slot = *_slots[i];
            if (slot.frame == frame) continue;
            if (slot.frame != FREE) _free.push_back(static_cast<SlotId>(i + 1));
            slot.frame = FREE;
            slot.content.release(); // once for each sweep while it is free
        }
    }
    template <class Visit>
    void forEach(Visit visit) {
        for (const auto& slot : _slots)
            if (slot->frame != FREE) visit(slot->content);
    }

    /// 0 when there is none.
    template <class IsIt>
    SlotId find(IsIt isIt) const {
        for (std::size_t i = 0; i < _slots.size(); ++i)
            if (_slots[i]->frame != FREE && isIt(_slots[i]->content)) return static_cast<SlotId>(i + 1);
        return 0;
    }

private:
    static constexpr std::uint64_t FREE = 0;
    struct Slot {
        T content;
        std::uint64_t frame = FREE;
    };
    // Held by pointer, so a reference to a slot's content outlasts the growth of the vector.
    std::vector<std::unique_ptr<Slot>> _slots;
    std::vector<SlotId> _free;
};

}
