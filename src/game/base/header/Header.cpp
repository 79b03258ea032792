/*
 * Builds the bar with its buttons and currency counters, keeps the counters in step with the
 * savegame and runs the shortcut menu over a darkened screen. Savegame updates lead to updateUI(),
 * which also decides whether the exclamation circle shows. The menu exists only while _menu is
 * set, and _isMenuMoving covers the animations at both ends of its life. Taps go through
 * toggleMenu(), which respects that flag; the removal of a screen calls hideMenu() directly and
 * doesn't wait for it.
 */
#include "game/base/header/Header.h"

#include "engine/gui/KXGEPopupManager.h"
#include "engine/screens/KXGEScreenManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/SoundNames.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/buttons/skinnedButton.h"
#include "game/gui/popups/account/PopupSettings.h"
#include "game/rules/lookups.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Stage2D.h"
#include "platform/lattice/Tap.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr double WIDTH = 640, HEIGHT = 85;
constexpr double BUTTONS_Y = 10, SETTINGS_X = 14, MENU_X = 86;
constexpr Point PENDINGS{120, 32};
constexpr double SETTINGS_FADE = 1; // seconds

// For decoration that mustn't take taps from what it lies on, as with the shop icon on its button.
lattice::ImagePtr untouchableImage(std::string_view texture) {
    const auto picture = make<lattice::Image>(VXAssetsManager::getTextureFromGui(texture));
    picture->setTouchable(false);
    return picture;
}

}

void Header::draw() {
    addChild(untouchableImage("header_bg"));
    _settingsBtn = addButton("header_btn_setting", SETTINGS_X,
                             [] { KXGEPopupManager::get().addPopUp(make<PopupSettings>()); });
    // Starts both transparent and hidden, since the place belongs to the settings only once
    // showSettings() has faded them in.
    _settingsBtn->setAlpha(0);
    _settingsBtn->setVisible(false);
    _menuBtn = addButton("btn_menu", MENU_X, [this] { toggleMenu(); });
    const auto container = initContainerCoins();
    addChild(container);
    drawShop(container);
    initListeners();
    updateUI();
}

controls::ButtonPtr Header::addButton(const char* skin, double x, Callback<> onTriggered) {
    const auto button = skinnedButton(skin);
    button->setPosition(x, BUTTONS_Y);
    button->addEventListener("triggered", this, [onTriggered] { onTriggered(); });
    addChild(button);
    return button;
}

controls::LayoutGroupPtr Header::initContainerCoins() {
    constexpr double ROOM_FOR_SHOP = 72, TOP = 14;
    _standardCoins = make<CountingLabel>(params().textFormatID);
    _premiumCoins = make<CountingLabel>(params().textFormatID);
    const auto row = make<controls::LayoutGroup>(
        controls::HorizontalLayout{.gap = 3, .verticalAlign = controls::Align::CENTER});
    row->addChild(_standardCoins);
    row->addChild(untouchableImage("header_icon_quarzine"));
    row->addChild(_premiumCoins);
    row->addChild(untouchableImage("header_icon_coin"));
    const auto container = make<controls::LayoutGroup>(controls::AnchorLayout());
    container->setSize(WIDTH, HEIGHT);
    // Anchored on the right, the row ends at 640 - 72 = 568 and grows to the left with longer
    // numbers, so it never runs into the shop button.
    container->addChild(row, {.right = ROOM_FOR_SHOP, .top = TOP});
    return container;
}

void Header::drawShop(const controls::LayoutGroupPtr& container) {
    const auto button = skinnedButton("header_btn_shop_no_icon");
    button->addEventListener("triggered", this, [] {
        KXGESoundManager::playEffect(SoundNames::SFX_BUTTON_FORWARD);
        getModel<KXGEScreenManager>()->showScreen(ScreensIds::STORE);
    });
    container->addChild(button, {.right = 8, .verticalCenter = 0});

    const auto icon = untouchableImage("header_btn_shop_icon");
    // Position and scaling then both refer to the icon's middle, so it beats in place instead of
    // growing away from its corner.
    icon->centerPivot();
    icon->setPosition(button->width() / 2, button->height() / 2);
    button->addChild(icon);
    animateShopIcon(icon);
}

void Header::animateShopIcon(const lattice::DisplayObjectPtr& icon) {
    using namespace lattice;
    constexpr double BEAT = 0.7; // seconds
    _shopIconAnim = make<tween::Timeline>();
    _shopIconAnim->setOwner(this);
    _shopIconAnim->delay = 4;
    _shopIconAnim->runs = 0;
    _shopIconAnim->runDelay = 8;
    // Three beats of 1.4 s take 4.2 s. With 0.5 s to burst, a pause of 0.3 s and 0.7 s to come
    // back, one run lasts 5.7 s.
    for (int i = 0; i < 3; ++i)
        for (const double scale : {1.2, 1.0})
            _shopIconAnim->add(tween::to(icon, BEAT, {{SCALE, scale}}, {.ease = "linear"}));
    _shopIconAnim->add(tween::to(icon, 0.5, {{SCALE, 2.2}, {ALPHA, 0}}, {.ease = "linear"}));
    // The jump in size goes unseen because the icon is fully transparent here. The last step
    // restores scale 1 and alpha 1, from which the next run can start.
    _shopIconAnim->set(icon, {{SCALE, 0.8}});
    _shopIconAnim->add(tween::to(icon, BEAT, {{SCALE, 1}, {ALPHA, 1}}, {.ease = "linear"}), "+=0.3");
}

void Header::initListeners() {
    // Both models are looked up with a null check, so the bar can be drawn without them. A chosen
    // shortcut doesn't close the menu itself; the removal of the old screen does that here.
    if (const auto screens = findModel<KXGEScreenManager>())
        screens->addEventListener(KXGEScreenManager::SCREEN_REMOVE_EVENT, this, [this] { hideMenu(); });
    if (const auto savegames = findModel<SavegameModel>())
        savegames->addEventListener(KXGESavegameEvent::SAVEGAME_UPDATED, this, &Header::updateUI);
}

void Header::updateUI() {
    const double standard = hasSaveGame() ? saveGame().basicCoins : 0;
    const double premium = hasSaveGame() ? saveGame().premiumCoins : 0;
    // Only a visible bar counts up to the new amounts; a hidden one takes them at once.
    const auto show = visible() ? &CountingLabel::countTo : &CountingLabel::setNumber;
    (*_standardCoins.*show)(standard);
    (*_premiumCoins.*show)(premium);
    updatePendings();
}

void Header::updatePendings() {
    const bool isPending =
        ShortcutMenu::pendingPackets() + ShortcutMenu::pendingHeroes() + ShortcutMenu::pendingShips() > 0;
    if (!_circlePendingItems) {
        _circlePendingItems = make<CirclePendingComponent>(0, true, CirclePendingComponent::TYPE_EXCLAMATION);
        _circlePendingItems->setPosition(PENDINGS.x, PENDINGS.y);
    }
    // While the menu is open its own badges give the numbers, so the circle goes. Callers must
    // therefore set or clear _menu before they call this.
    if (isPending && !_menu)
        addChild(_circlePendingItems);
    else
        _circlePendingItems->removeFromParent();
}

void Header::show() {
    KXGEHeaderFooter::show();
    if (_shopIconAnim) _shopIconAnim->play();
}

void Header::hide() {
    KXGEHeaderFooter::hide();
    // Rewound rather than paused, so a bar that returns doesn't show the icon half faded or
    // enlarged.
    if (_shopIconAnim) _shopIconAnim->rewind();
}

void Header::showSettings() {
    if (_settingsBtn) tween::to(_settingsBtn, SETTINGS_FADE, {{lattice::FADE, 1}}, {.ease = "linear"});
}

void Header::hideSettings() {
    if (_settingsBtn) tween::to(_settingsBtn, SETTINGS_FADE, {{lattice::FADE, 0}}, {.ease = "linear"});
}

void Header::toggleMenu() {
    // Without this a tap during closing would find _menu already null and open a second menu over
    // the one still shrinking.
    if (_isMenuMoving) return;
    _menu ? hideMenu() : openMenu();
}

void Header::openMenu() {
    constexpr double DIM_SECONDS = 0.2, DIM_ALPHA = 0.5;
    _isMenuMoving = true;
    _menuDisabler = make<lattice::Quad>(stage()->width(), stage()->height(), 0x000000, 0);
    make<lattice::Tap>(_menuDisabler, [this] { toggleMenu(); });
    // The order of adding is the order of depth: the dark quad covers the bar, the menu lies over
    // the quad, and the menu button comes back on top.
    addChild(_menuDisabler);
    tween::to(_menuDisabler, DIM_SECONDS, {{lattice::ALPHA, DIM_ALPHA}}, {.ease = "linear"});

    _menu = make<ShortcutMenu>([this] { toggleMenu(); });
    addChild(_menu);
    addChild(_menuBtn); // above it, to close it
    updatePendings();
    _menu->open(guard(this, [this] {
        _isMenuMoving = false;
        dispatchEvent(EVENT_MENU_SHORTCUT_OPENED);
    }));
}

void Header::hideMenu(Callback<> complete) {
    if (!_menu) return;
    // Set here too because a removed screen can close a menu that is still opening. Its close()
    // ends the opening animation, and the callback below clears the flag instead.
    _isMenuMoving = true;
    std::exchange(_menuDisabler, nullptr)->dispose();
    // Cleared before the animation, so menu() is null and the circle may return at once. The local
    // pointer serves for the call, and the menu disposes of itself when it has shrunk.
    const auto menu = std::exchange(_menu, nullptr);
    updatePendings();
    menu->close(guard(this, [this, complete] {
        _isMenuMoving = false;
        complete();
    }));
}
