#pragma once

#include "engine/screens/game/KXGEHeroView.h"

/// The panel: name, health and first power.
class KXGEHeroInterfaceView : public KXGEHeroView {
public:
    using KXGEHeroView::KXGEHeroView;

protected:
    void draw() override;

private:
    /// Grows to the right.
    double addText(const std::string& text, const char* font, double size, Point place);
    void drawPower(const KXGEPowerVO& power);
};
