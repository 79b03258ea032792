#pragma once

#include "platform/controls/LayoutGroup.h"
#include "platform/lattice/TouchEvent.h"

namespace controls {

class ScrollMotion;

enum class ScrollPolicy {
    AUTO, // the player can drag what is larger than the view
    ON,
    OFF // only the program scrolls
};

/// A group that shows a part of its content and lets the player drag it. Its children keep their places: what
/// moves is the view, whose position is the container's pivot.
/// Events: "scrollStart" when a drag or an animated scroll sets it moving, "scroll" at every change of the
/// position, "scrollComplete" when it rests again.
class ScrollContainer : public LayoutGroup {
public:
    static constexpr double PAGE_THROW_SECONDS = 0.5; // to the next page

    explicit ScrollContainer(Layout layout = NoLayout()) : LayoutGroup(std::move(layout)) {}

    void setHorizontalPolicy(ScrollPolicy policy) { setPolicy(HORIZONTAL, policy); }
    void setVerticalPolicy(ScrollPolicy policy) { setPolicy(VERTICAL, policy); }

    /// Below 0 or above the maximum while the content bounces at an end. What is set is kept until the next
    /// layout, which knows how far the content reaches, and limited there.
    double horizontalScrollPosition() const { return _position[HORIZONTAL]; }
    double verticalScrollPosition() const { return _position[VERTICAL]; }
    void setHorizontalScrollPosition(double position) { jumpTo({position, _position[VERTICAL]}); }
    void setVerticalScrollPosition(double position) { jumpTo({_position[HORIZONTAL], position}); }
    double maxHorizontalScrollPosition() { return maximum(HORIZONTAL); }
    double maxVerticalScrollPosition() { return maximum(VERTICAL); }

    /// 0 seconds jumps. A call on the frame clock that is made right after this and lasts as long finds the
    /// container arrived.
    void scrollTo(Point position, double seconds = 0);

    /// A drag goes on to the nearest page and a flick to the next. Pages follow each other to the right.
    void setSnapToPages(bool snap) { _snapToPages = snap; }
    /// The container's own width unless it is set.
    double pageWidth();
    void setPageWidth(double width) { _pageWidth = width; }
    /// The page in view, or the one that is being reached.
    int pageIndex() { return pageAt(_travel ? _destination : _position); }
    void scrollToPage(int index, double seconds);
    /// Also while it comes to rest, hardly moving any more.
    bool isScrolling() const { return _isScrolling; }

    /// Whether the content is cut off at the view's edges.
    void setClipContent(bool clip);
    /// Without clipping: whether children that lie wholly outside are left out.
    void setHideOutside(bool hide);
    /// Fills the view behind the content.
    void setBackgroundSkin(const DisplayObjectPtr& skin);

    Rectangle contentBounds() override;

protected:
    void init() override;
    void onDispose() override;
    void draw() override;
    void paint(lattice::Painter& painter) override;

    /// Gives what the content takes; nothing while that isn't known.
    virtual std::optional<Extent> arrangeContent() { return arrange(); }
    /// After every change of the position.
    virtual void onMoved() {}
    double position(Axis axis) const { return _position[axis]; }
    /// The view's length along an axis.
    double view(Axis axis) { return axis == HORIZONTAL ? width() : height(); }
    const DisplayObjectPtr& backgroundSkin() const { return _background; }

private:
    friend class ScrollMotion;
    using Position = std::array<double, 2>;

    void setPolicy(Axis axis, ScrollPolicy policy);
    double maximum(Axis axis);
    bool canDrag(Axis axis) const;
    Position limited(Position position) const;

    void jumpTo(const Position& position);
    void moveTo(const Position& position);
    void moveAlong(Axis axis, double place);
    /// Puts the view where the position says.
    void showView();

    void onTouch(lattice::TouchEvent& touch);
    void drag(lattice::TouchEvent& touch);
    void release();
    /// Brings a container that was let go to rest.
    void settle(double velocity);
    int pageAfter(double velocity);
    int pageAt(const Position& position);

    void startScroll();
    /// Stops what moves, without a word.
    void halt();
    void completeScroll();
    void onMotionOver(const ScrollMotion& motion);

    std::array<ScrollPolicy, 2> _policies{};
    Position _position{}, _maximum{};
    bool _isContentKnown = false;
    bool _clipContent = true, _hideOutside = false;
    DisplayObjectPtr _background;

    bool _snapToPages = false;
    std::optional<double> _pageWidth;

    std::optional<int> _finger;            // that is on the container
    bool _isDecided = false;               // whose drag it is
    Axis _axis = HORIZONTAL;               // of the last drag
    bool _isScrolling = false;             // from "scrollStart" to "scrollComplete"
    std::shared_ptr<ScrollMotion> _motion; // a drag and what follows it
    lattice::AnimationPtr _travel;         // to a given place
    Position _destination{};               // of the last travel
};

inline constexpr auto HORIZONTAL_SCROLL =
    tween::property<ScrollContainer, &ScrollContainer::horizontalScrollPosition,
                    &ScrollContainer::setHorizontalScrollPosition>("horizontalScrollPosition");
inline constexpr auto VERTICAL_SCROLL =
    tween::property<ScrollContainer, &ScrollContainer::verticalScrollPosition,
                    &ScrollContainer::setVerticalScrollPosition>("verticalScrollPosition");

}
