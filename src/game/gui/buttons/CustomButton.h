#pragma once

#include "platform/lattice/Button.h"

/// A picture to press that knows what it stands for.
class CustomButton : public lattice::Button {
public:
    explicit CustomButton(lattice::TexturePtr upState, std::string text = {},
                          lattice::TexturePtr downState = nullptr, Value buttonData = {})
        : Button(std::move(upState), std::move(text), std::move(downState)), data(std::move(buttonData)) {}

    Value data;
};
