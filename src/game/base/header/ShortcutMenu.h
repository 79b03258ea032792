#pragma once

#include "platform/controls/Button.h"
#include "platform/controls/LayoutGroup.h"
#include "platform/tween/Timeline.h"

/// The ring of shortcuts that grows out of the header's menu button, with the numbers of what waits behind
/// them. It lies in the header's coordinates.
class ShortcutMenu : public controls::LayoutGroup {
public:
    /// Asks to be closed when the player taps beside the shortcuts.
    explicit ShortcutMenu(Callback<> requestClose)
        : LayoutGroup(controls::AnchorLayout()), _requestClose(std::move(requestClose)) {}

    void open(Callback<> complete);
    /// Ends itself.
    void close(Callback<> complete);

    // The tutorial points at them.
    const lattice::DisplayObjectPtr& homeShortcut() const { return _homeShortcut; }
    const lattice::DisplayObjectPtr& recruitShortcut() const { return _recruitShortcut; }

    static std::size_t pendingShips();
    static std::size_t pendingHeroes();
    static std::size_t pendingPackets();

protected:
    void init() override;

private:
    struct Shortcut;
    static const Shortcut SHORTCUTS[];

    void drawGround();
    lattice::DisplayObjectPtr addShortcut(const Shortcut& shortcut);
    void take(const Shortcut& shortcut);

    Callback<> _requestClose;
    lattice::DisplayObjectPtr _homeShortcut, _recruitShortcut;
    bool _isTaken = false;
};
