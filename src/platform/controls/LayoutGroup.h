#pragma once

#include "platform/controls/Component.h"
#include "platform/controls/Layout.h"

#include <unordered_map>

namespace controls {

/// Holds children and gives them their places:
///
///     auto row = make<LayoutGroup>(HorizontalLayout{.gap = 8, .verticalAlign = Align::CENTER});
///     auto frame = make<LayoutGroup>(AnchorLayout());
///     frame->addChild(closeButton, {.right = -20, .top = -50});
///
/// A layout moves a child only when its place changes. In between animations may take it elsewhere and back.
class LayoutGroup : public Component {
public:
    explicit LayoutGroup(Layout layout = NoLayout()) : _layout(std::move(layout)) {}

    const Layout& layout() const { return _layout; }
    void setLayout(Layout layout);

    using Sprite::addChild;
    void addChild(const DisplayObjectPtr& child, const Anchors& anchors);
    /// Of a child that is here already.
    void setAnchors(const DisplayObjectPtr& child, const Anchors& anchors);
    /// False leaves a child out of the layout: effects, copies for an animation.
    void setInLayout(const DisplayObjectPtr& child, bool inLayout);

protected:
    void draw() override;
    /// Places the children and gives what they take.
    Extent arrange();
    void onChildResized(DisplayObject& child) override;
    bool isInLayout(const DisplayObject& child) const;
    /// Moves a child whose place has changed.
    void place(const Box& box);

    /// True while the layout itself changes the children.
    bool _isArranging = false;

private:
    struct Slot {
        Anchors anchors;
        bool inLayout = true;
        std::array<std::optional<double>, 2> place; // given last
    };

    Layout _layout;
    std::unordered_map<const DisplayObject*, Slot> _slots;
};

using LayoutGroupPtr = std::shared_ptr<LayoutGroup>;

}
