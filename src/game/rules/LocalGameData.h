#pragma once

#include "platform/runtime/Store.h"

/// Small flags that this device keeps. They reach the disk when the game sleeps or ends.
namespace LocalGameData {

inline constexpr auto STORAGE_KEY = "LocalGameData";

inline void setValue(std::string_view key, Value value) {
    runtime::Store::open(STORAGE_KEY)->set(key, std::move(value));
}
/// Null when there is none.
inline Value getValue(std::string_view key) {
    return runtime::Store::open(STORAGE_KEY)->get(key);
}
inline bool exists(std::string_view key) {
    return runtime::Store::open(STORAGE_KEY)->has(key);
}

}
