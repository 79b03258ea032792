#pragma once

#include "platform/controls/TextRenderer.h"
#include "platform/lattice/Shape.h"
#include "platform/lattice/TouchEvent.h"

namespace controls {

namespace states {
enum State : std::size_t { DEFAULT, DOWN, SELECTED, DISABLED };
}
using states::State;

/// Takes a press. What is added to it lies above skin, icon and label, and isn't measured.
/// Event: "triggered" when a touch that began on it ends on it. It doesn't bubble.
class Button : public Component {
public:
    /// Takes the button's size; without a set one the button takes that of the default skin, which also
    /// stands in for missing ones.
    void setSkin(const DisplayObjectPtr& skin, State state = states::DEFAULT);
    /// For the default and the disabled state.
    void setIcon(const DisplayObjectPtr& icon, State state = states::DEFAULT);

    const std::string& label() const { return _label; }
    void setLabel(const std::string& text);
    /// For the default and the selected state.
    void setLabelFormat(const TextFormat& format, State state = states::DEFAULT);
    void setPaddings(double top, double right, double bottom, double left);
    /// Touches outside are for what lies below. Null: the whole area is the button's.
    void setOutline(lattice::ShapePtr outline) { _outline = std::move(outline); }

    bool isEnabled() const { return _isEnabled; }
    /// A disabled button keeps its touches from what lies below.
    void setEnabled(bool enabled);
    bool isSelected() const { return _isSelected; }
    /// Only the program selects; a press doesn't.
    void setSelected(bool selected);

protected:
    void init() override;
    void onDispose() override;
    void draw() override;
    DisplayObjectPtr hitContent(Point point) override;

private:
    using Looks = std::array<DisplayObjectPtr, 4>;

    void onTouch(lattice::TouchEvent& touch);
    void setDown(bool down);
    State state() const;
    /// Puts what belongs to the state in place of what was shown.
    void show(const Looks& looks, DisplayObjectPtr& shown, std::size_t depth);
    void drawLabel();
    void placeContent();

    Looks _skins, _icons;
    DisplayObjectPtr _skin, _icon; // those shown
    lattice::ShapePtr _outline;
    Point _skinSize; // of the default skin before the button stretched it
    std::string _label;
    TextRendererPtr _labelRenderer;
    std::array<std::optional<TextFormat>, 4> _labelFormats;
    double _paddingTop = 0, _paddingRight = 0, _paddingBottom = 0, _paddingLeft = 0;
    bool _isEnabled = true, _isSelected = false, _isDown = false;
    std::optional<int> _finger;
};

using ButtonPtr = std::shared_ptr<Button>;

}
