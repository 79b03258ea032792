#pragma once

#include "platform/lattice/TextFormat.h"

/// The game's typography: every style that a text can be asked in, and the glows of captions.
struct TextFormat {
    /// Gives the text manager all styles. Letters of foreign scripts are drawn a little smaller.
    static void registerFormats();

    static constexpr lattice::Glow FITER_GLOW_BLUE{.color = 0x137DD0}, FITER_GLOW_YELLOW{.color = 0x7C3A00},
        FITER_GLOW_RED{.color = 0xFC5956}, FITER_GLOW_GREEN{.color = 0x19A31A},
        FITER_GLOW_PINK{.color = 0xE763C0};

    /// The tabs of the ship's compartments keep their size in every language.
    static const lattice::TextFormat FORMAT_EXO_MEDIUM_26_SELECTOR_DARK_BLUE,
        FORMAT_EXO_MEDIUM_26_SELECTOR_BLUE;
};
