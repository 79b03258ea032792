#pragma once

#include "platform/lattice/Overlay.h"

/// The development log: kept in memory and, once it knows an overlay, shown above the game until it is
/// pressed.
class Debugger {
public:
    Debugger() = delete;

    static inline bool debugMode = true; // false: nothing happens
    static inline bool debugAll = true;  // false: nothing is logged
    static inline bool showTraces = true;
    static inline bool autoShow = true;  // with every line
    static inline bool autoClear = true; // when it is pressed
    static inline double logWidth = 600; // device pixels

    /// Names the caller whenever it is another one than before.
    static void debug(const ObjectPtr& caller, const std::string& text);

    /// On the overlay given here or before; without one nothing happens.
    static void showLog(const std::shared_ptr<lattice::Overlay>& overlay = nullptr);
    static void hideLog();
    static void clearLog();
    static const std::string& log();
};
