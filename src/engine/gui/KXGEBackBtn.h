#pragma once

#include "platform/controls/Button.h"

/// The button in the corner that leads to the screen before. Invisible until it is first shown.
/// Event: "triggered".
class KXGEBackBtn : public lattice::Sprite {
public:
    explicit KXGEBackBtn(std::string backBtnTexture = "back_btn",
                         std::string backBtnTextureDownState = "back_btn", int horizontalMargin = 8,
                         int verticalMargin = 8)
        : _texture(std::move(backBtnTexture)), _downTexture(std::move(backBtnTextureDownState)),
          _horizontalMargin(horizontalMargin), _verticalMargin(verticalMargin) {}

    virtual void show();
    virtual void hide();

protected:
    void init() override;
    /// Moves and fades the picture, from where a running animation has brought it.
    void animate(int x, double alpha, double seconds, Callback<> complete = {});

private:
    std::string _texture, _downTexture;
    int _horizontalMargin, _verticalMargin;
    controls::ButtonPtr _mainBtn = make<controls::Button>();
};
