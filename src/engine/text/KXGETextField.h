#pragma once

#include "platform/lattice/TextField.h"

/// A text in one of the game's formats. In the languages whose letters the game's fonts lack, the first text
/// with such a letter switches the field to the device's font for good.
class KXGETextField : public lattice::TextField {
public:
    static constexpr double DEFAULT_WIDTH = 300, DEFAULT_HEIGHT = 50;

    explicit KXGETextField(lattice::TextFormat format)
        : TextField(DEFAULT_WIDTH, DEFAULT_HEIGHT, "", std::move(format)) {}

    void setText(const std::string& text) override;
};

using KXGETextFieldPtr = std::shared_ptr<KXGETextField>;
