#pragma once

#include "engine/gui/KXGEHeaderFooter.h"
#include "game/base/header/ShortcutMenu.h"
#include "game/gui/widgets/CirclePendingComponent.h"
#include "game/gui/widgets/CountingLabel.h"
#include "platform/tween/Timeline.h"

/// The bar above the screens: settings, shortcuts, the player's currencies and the way to the store.
/// Event: EVENT_MENU_SHORTCUT_OPENED when the shortcuts are open.
class Header : public KXGEHeaderFooter {
public:
    static constexpr auto EVENT_MENU_SHORTCUT_OPENED = "menu_shorcut_opened";

    Header()
        : KXGEHeaderFooter({.textFormatID = "exo_semibold_28",
                            .showAnimDuration = 0.5,
                            .hideAnimDuration = 0.5,
                            .showTransition = "sineOut",
                            .hideTransition = "sineIn"}) {}

    void show() override;
    void hide() override;
    // The back button takes the settings' place.
    void showSettings();
    void hideSettings();

    /// Nothing happens when it isn't open.
    void hideMenu(Callback<> complete = {});
    const controls::ButtonPtr& menuBtn() const { return _menuBtn; }
    /// Null while it isn't open.
    const std::shared_ptr<ShortcutMenu>& menu() const { return _menu; }

protected:
    void draw() override;

    /// The currencies, at the right end of a bar of their own.
    controls::LayoutGroupPtr initContainerCoins();
    void initListeners();
    void updateUI();

private:
    controls::ButtonPtr addButton(const char* skin, double x, Callback<> onTriggered);
    void drawShop(const controls::LayoutGroupPtr& container);
    void animateShopIcon(const lattice::DisplayObjectPtr& icon);
    void toggleMenu();
    void openMenu();
    void updatePendings();

    std::shared_ptr<CountingLabel> _standardCoins, _premiumCoins;
    controls::ButtonPtr _settingsBtn, _menuBtn; // null in a bar with the currencies alone
    lattice::DisplayObjectPtr _circlePendingItems;
    tween::TimelinePtr _shopIconAnim;
    std::shared_ptr<ShortcutMenu> _menu;
    lattice::DisplayObjectPtr _menuDisabler; // darkens the screen below the menu
    bool _isMenuMoving = false;
};
