#pragma once

/// A widget that shows data: its children are built once and set anew whenever the data changed.
class IComponentView {
public:
    virtual ~IComponentView() = default;

    virtual void drawInitialUI() = 0;
    /// May come at any time and as often as wanted.
    virtual void updateUI() = 0;
};
