#pragma once

#include "platform/lattice/DisplayObject.h"

namespace lattice {

/// Holds other objects; the last one lies on top.
class Sprite : public DisplayObject {
public:
    ~Sprite() override;

    /// Takes the child from its former parent. Adding one that is there already moves it to the top.
    void addChild(const DisplayObjectPtr& child) { addChildAt(child, _children.size()); }
    void addChildAt(const DisplayObjectPtr& child, std::size_t index);
    void removeChild(const DisplayObjectPtr& child);
    /// Takes all away and ends them.
    void disposeChildren();

    std::size_t numChildren() const { return _children.size(); }
    const std::vector<DisplayObjectPtr>& children() const { return _children; }
    /// Null when there is none.
    DisplayObjectPtr childAt(std::size_t index) const;
    DisplayObjectPtr childByName(std::string_view name) const;
    /// −1 when it is not a child.
    int childIndex(const DisplayObject* child) const;
    void setChildIndex(const DisplayObjectPtr& child, std::size_t index) { addChildAt(child, index); }

    Rectangle contentBounds() override;

protected:
    friend class DisplayObject;
    void paint(Painter& painter) override;
    DisplayObjectPtr hitContent(Point point) override;
    void onDispose() override;

    /// A child came, went or takes more or less room.
    virtual void onChildResized(DisplayObject&) { resized(); }

private:
    std::vector<DisplayObjectPtr> _children;
};

}
