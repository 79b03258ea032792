#pragma once

#include "engine/gui/KXGEBackBtn.h"

/// Fades in and out in its corner, where the header's settings button otherwise stands.
class BackButton : public KXGEBackBtn {
public:
    using KXGEBackBtn::KXGEBackBtn;

    void show() override {
        setVisible(true);
        setTouchable(true);
        animate(0, 1, FADE_SECONDS);
    }
    void hide() override {
        setTouchable(false);
        animate(0, 0, FADE_SECONDS, [this] { setVisible(false); });
    }

private:
    static constexpr double FADE_SECONDS = 0.3;
};
