#pragma once

#include "platform/controls/Component.h"
#include "platform/controls/Layout.h"

namespace controls {

/// Shows a value between two others as the length of its fill: from the left, or from the bottom.
class ProgressBar : public Component {
public:
    explicit ProgressBar(Axis direction = HORIZONTAL) : _direction(direction) {}

    Axis direction() const { return _direction; }
    double minimum() const { return _minimum; }
    void setMinimum(double minimum);
    double maximum() const { return _maximum; }
    void setMaximum(double maximum);
    /// Kept between the two.
    virtual double value() const;
    virtual void setValue(double value);

    void setBackgroundSkin(const DisplayObjectPtr& skin);
    /// An empty bar shows it at the length that it has now.
    void setFillSkin(const DisplayObjectPtr& skin);
    const DisplayObjectPtr& fillSkin() const { return _fill; }

protected:
    void draw() override;
    /// From 0 to 1.
    double share() const;

private:
    Axis _direction;
    double _minimum = 0, _maximum = 1, _value = 0;
    DisplayObjectPtr _background, _fill;
    std::array<double, 2> _emptyFill{};
};

}
