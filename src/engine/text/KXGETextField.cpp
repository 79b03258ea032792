/*
 * Sets a text, moving the field to the device's font first where its letters need that.
 */
#include "engine/text/KXGETextField.h"

#include "localization/Locale.h"

namespace {

// For example, U+0416 lies below and keeps the game's font, while U+4E2D switches.
constexpr char32_t FIRST_FOREIGN_LETTER = 0x800;

}

void KXGETextField::setText(const std::string& text) {
    if (!format().useDeviceFont && Locale::instance().isOdd() &&
        std::ranges::any_of(toCharacters(text),
                            [](char32_t letter) { return letter >= FIRST_FOREIGN_LETTER; })) {
        lattice::TextFormat foreign = format();
        foreign.useDeviceFont = true;
        setFormat(std::move(foreign));
    }
    TextField::setText(text);
}
