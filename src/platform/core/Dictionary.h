/*
 * Keeps entries in a vector in insertion order and finds them by key. Few entries are searched one
 * by one; from the ninth on, add() builds a hash index whose slots point into the vector. The
 * index must match the vector's positions, so remove() rebuilds it. References from get() and
 * edit() point into the vector, so adding or removing entries can invalidate them.
 */
#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace core {

/// Text keys to entries in the order in which they were first set.
template <class T>
class Dictionary {
public:
    using Entry = std::pair<std::string, T>;

    Dictionary() = default;
    Dictionary(std::initializer_list<Entry> entries) {
        // A key listed twice keeps its first place and takes its last value.
        for (const auto& [key, value] : entries)
            set(key, value);
    }

    /// What stands under the key, or an empty T.
    const T& get(std::string_view key) const {
        // One shared empty value per T, so a reference can be returned for a missing key without
        // adding an entry.
        static const T EMPTY{};
        const std::size_t position = find(key);
        return position == NOWHERE ? EMPTY : _entries[position].second;
    }
    const T& operator[](std::string_view key) const { return get(key); }
    /// True for a stored null too.
    bool has(std::string_view key) const { return find(key) != NOWHERE; }

    /// Replacing an entry keeps its place.
    void set(std::string_view key, T value) { edit(key) = std::move(value); }
    /// The entry itself, to be changed where it stands: counts.edit(gem) += 1. A missing one is added empty.
    T& edit(std::string_view key) {
        const std::size_t position = find(key);
        return position == NOWHERE ? add(key) : _entries[position].second;
    }
    bool remove(std::string_view key) {
        const std::size_t position = find(key);
        if (position == NOWHERE) return false;
        _entries.erase(_entries.begin() + static_cast<std::ptrdiff_t>(position));
        // Erasing moves all later entries forward, which makes their stored positions wrong. The
        // number of slots stays, and so does the index, even when few entries remain.
        if (!_slots.empty()) rebuildIndex(_slots.size());
        return true;
    }
    void clear() {
        _entries.clear();
        _slots.clear();
    }

    std::size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }

private:
    static constexpr std::size_t NOWHERE = static_cast<std::size_t>(-1);
    static constexpr std::size_t LARGEST_WITHOUT_INDEX = 8;

    std::size_t find(std::string_view key) const {
        if (_slots.empty()) {
            for (std::size_t i = 0; i < _entries.size(); ++i)
                if (_entries[i].first == key) return i;
            return NOWHERE;
        }
        // Keys that share a slot stand in the slots after it, so the search goes on until an empty
        // one. It ends because add() keeps at least half of the slots empty.
        for (std::size_t slot = slotOf(key); _slots[slot]; slot = nextSlot(slot))
            if (_entries[_slots[slot] - 1].first == key) return _slots[slot] - 1;
        return NOWHERE;
    }
    T& add(std::string_view key) {
        T& added = _entries.emplace_back(std::string(key), T()).second;
        if (_slots.empty() && _entries.size() <= LARGEST_WITHOUT_INDEX) return added;
        // The ninth entry makes 32 slots and the seventeenth, as 34 > 32, makes 64. Starting at 32
        // and doubling keeps the number a power of two, which the masks in slotOf() and nextSlot()
        // need.
        if (_entries.size() * 2 > _slots.size())
            rebuildIndex(std::max<std::size_t>(32, _slots.size() * 2));
        else
            index(_entries.size() - 1);
        return added;
    }
    void index(std::size_t position) {
        std::size_t slot = slotOf(_entries[position].first);
        while (_slots[slot])
            slot = nextSlot(slot);
        // Positions are stored one higher because 0 marks an empty slot.
        _slots[slot] = static_cast<std::uint32_t>(position + 1);
    }
    void rebuildIndex(std::size_t slots) {
        _slots.assign(slots, 0);
        for (std::size_t i = 0; i < _entries.size(); ++i)
            index(i);
    }
    std::size_t slotOf(std::string_view key) const {
        return std::hash<std::string_view>()(key) & (_slots.size() - 1);
    }
    // The mask wraps around: with 32 slots, slot 31 is followed by slot 0.
    std::size_t nextSlot(std::size_t slot) const { return (slot + 1) & (_slots.size() - 1); }

    std::vector<Entry> _entries;
    std::vector<std::uint32_t> _slots; // open addressing, position + 1; empty until there are many entries
};

}
