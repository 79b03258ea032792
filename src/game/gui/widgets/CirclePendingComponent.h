#pragma once

#include "game/gui/widgets/IComponentView.h"
#include "platform/controls/Label.h"
#include "platform/controls/LayoutGroup.h"

/// A small round badge that pulses now and then: so many things wait, or something wants to be seen.
class CirclePendingComponent : public controls::LayoutGroup, public IComponentView {
public:
    static constexpr int CIRCLE_COMPONENT_WIDHT = 50, CIRCLE_COMPONENT_HEIGHT = 50;
    /// After the text of a button, far enough for the pulse.
    static constexpr controls::Anchors BESIDE_TEXT{.right = -CIRCLE_COMPONENT_WIDHT - 6, .top = -13};
    enum Type { TYPE_NUMBER, TYPE_EXCLAMATION };

    explicit CirclePendingComponent(int pendings = 0, bool withAnimation = true, Type type = TYPE_NUMBER)
        : numPendings(pendings), _withAnimation(withAnimation), _type(type) {}

    int numPendings; // seen after the next updateUI(); none shows no number

    void drawInitialUI() override;
    /// Unseen while nothing waits.
    void showPendings(int pendings) {
        numPendings = pendings;
        updateUI();
        setVisible(pendings > 0);
    }
    void updateUI() override { _label->setText(numPendings > 0 ? toText(numPendings) : ""); }

protected:
    void init() override;

private:
    void startPulse(const lattice::DisplayObjectPtr& badge);

    bool _withAnimation;
    Type _type;
    controls::LabelPtr _label;
};
