#pragma once

#include "game/screens/scenes/BaseDialogueComponent.h"
#include "platform/controls/ScrollContainer.h"

/// A band of a scene in which lines come one below the other, each into a place as high as all others. It
/// scrolls when it runs out of places, and is dim until its first line.
class DialogsScrollableZone : public controls::ScrollContainer {
public:
    /// Below the places there may be room at the zone's lower end for what lies there.
    DialogsScrollableZone(int positions, int positionHeight, double roomBelow = 0);

    /// Set the zone's size first.
    void setBackground(const lattice::DisplayObjectPtr& picture);
    void addDialog(const std::shared_ptr<BaseDialogueComponent>& dialog);

    /// A line, or the picture of a zone without lines.
    bool hasNext() const { return !_isLit || hasNextLine(); }
    /// Completes at once when there is no line left.
    void next(Callback<> onComplete = {});
    void showAll();

protected:
    void init() override;

private:
    /// Where a line stands at the lower end, or at its own place while there is room.
    double scrollPositionOf(int line) const;
    bool hasNextLine() const { return _lastShown + 1 < int(_dialogs.size()); }

    int _positions, _positionHeight;
    std::vector<std::shared_ptr<BaseDialogueComponent>> _dialogs;
    int _lastShown = -1;
    bool _isLit = false;
};
