#pragma once

#include "game/gui/bars/CustomProgressBar.h"
#include "game/gui/widgets/IComponentView.h"
#include "platform/controls/Label.h"
#include "platform/controls/LayoutGroup.h"

struct BarSkin {
    lattice::TexturePtr background, fill;
    Rectangle rectangleNine{15, 0, 10, 32};

    static BarSkin heal(); // red, for health
    static BarSkin blue(); // for progress
    static BarSkin time(); // dark below a long text
};

/// A bar with a number or a text on it. What is set is seen after the next updateUI().
class BarComponent : public controls::LayoutGroup, public IComponentView {
public:
    BarComponent(double minimum, double maximun, double value, double width, double height, BarSkin skin);

    double minimum, maximun, value;
    std::optional<std::string> customText; // in place of the value
    std::uint32_t textColor = 0xFFFFFF;

    void drawInitialUI() override;
    void updateUI() override;
    /// Shows something else until the next updateUI().
    void fakeUpdateUI(double fakeValue, const std::string& fakeText, bool onlyText = false);
    const std::string& shownText() const { return _barText->text(); }
    void setTextLabelVisible(bool visible) { _barText->setVisible(visible); }

protected:
    void init() override;

private:
    double _barWidth, _barHeight;
    BarSkin _skin;
    std::shared_ptr<CustomProgressBar> _bar;
    controls::LabelPtr _barText;
};
