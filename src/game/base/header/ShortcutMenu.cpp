/*
 * Draws the round ground, its two animated rings and one entry for each row of SHORTCUTS, then
 * grows or shrinks the whole out of the menu button. An entry leads to its screen through take(),
 * which accepts a single choice in the life of a menu. A tap on the ground only asks the owner to
 * close; the owner then calls close(), at whose end the menu disposes of itself. The counts are
 * read once, while the entries are built.
 */
#include "game/base/header/ShortcutMenu.h"

#include "engine/text/KXGETextManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/base/ScreenManager.h"
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/SoundNames.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/buttons/skinnedButton.h"
#include "game/gui/text/TextFormat.h"
#include "game/gui/widgets/CirclePendingComponent.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Tap.h"
#include "platform/tween/Tweening.h"

// The label is a key for translate(), the place is the entry's upper left corner in the header's
// coordinates, and a null count means that the entry never has a badge.
struct ShortcutMenu::Shortcut {
    const char *screenId, *icon, *label;
    Point place;
    std::size_t (*count)();
};

// The order matters: init() takes the first row for homeShortcut() and the last for
// recruitShortcut().
const ShortcutMenu::Shortcut ShortcutMenu::SHORTCUTS[] = {
    {ScreensIds::MAIN_MENU, "icon_home", "menu_title", {336, 11}, nullptr},
    {ScreensIds::STARDOCK, "icon_stardock", "stardock", {276, 156}, pendingShips},
    {ScreensIds::CREW, "icon_crew", "crew", {151, 246}, pendingHeroes},
    {ScreensIds::PACK_STORE_NAVIGATOR, "icon_recruit", "detail_recruit", {6, 271}, pendingPackets},
};

namespace {

// Matches the header's layout, which puts the button at (86, 10), so this point is 32 right of and
// below its corner. Move them together.
constexpr Point CENTRE{118, 42}; // of the menu button
constexpr double SHORTCUT_WIDTH = 130, LABEL_TOP = 90;
constexpr double GROUND_SCALE = 1.1; // holds the longest captions

bool isShown(const char* screenId) {
    const auto screens = getModel<ScreenManager>();
    return screens->screenClasses()[screenId].isClassOf(screens->currentScreen());
}

lattice::ImagePtr image(std::string_view texture) {
    return make<lattice::Image>(VXAssetsManager::getTextureFromGui(texture));
}

}

// Like the two below, gives 0 without a savegame, since the header asks for the numbers even then.
std::size_t ShortcutMenu::pendingShips() {
    return hasSaveGame() ? Rosters::ships().numWaitingCards() : 0;
}

std::size_t ShortcutMenu::pendingHeroes() {
    return hasSaveGame() ? Rosters::heroes().numWaitingCards() : 0;
}

std::size_t ShortcutMenu::pendingPackets() {
    return hasSaveGame() ? saveGame().packets.size() : 0;
}

void ShortcutMenu::init() {
    LayoutGroup::init();
    // Pivot and position are the same point, so children keep the header's coordinates at full
    // size and yet grow out of the button. An entry at x = 336 is drawn at 118 + 218 * 0.5 = 227
    // at half scale.
    setPivot(CENTRE.x, CENTRE.y);
    setPosition(CENTRE.x, CENTRE.y);
    drawGround();
    for (const Shortcut& shortcut : SHORTCUTS) {
        const auto button = addShortcut(shortcut);
        if (&shortcut == SHORTCUTS) _homeShortcut = button;
        _recruitShortcut = button; // the last one
    }
}

void ShortcutMenu::drawGround() {
    const auto ground = image("bg_menu_circle");
    ground->setScale(GROUND_SCALE);
    make<lattice::Tap>(ground, [this] { _requestClose(); });
    addChild(ground);
    const auto addRing = [this](const char* texture) {
        const auto ring = image(texture);
        make<lattice::Tap>(ring); // a tap on it does nothing
        ring->centerPivot();
        ring->setPosition(CENTRE.x, CENTRE.y);
        addChild(ring);
        return ring;
    };
    const auto pulse = make<tween::Timeline>();
    pulse->setOwner(this);
    pulse->runs = 0;
    pulse->runDelay = 0.5; // while it shines
    // Two alternating runs of 1 s fade the ring out and back in; with the rest of 0.5 s the cycle
    // takes 2.5 s.
    pulse->add(tween::to(addRing("circle_menu_texture"), 1, {{lattice::ALPHA, 0}},
                         {.ease = "cubicIn", .runs = 2, .alternate = true}));
    tween::to(addRing("circle_menu_line"), 10, {{lattice::ROTATION, tween::by(2 * std::numbers::pi)}},
              {.ease = "linear", .runs = 0});
}

lattice::DisplayObjectPtr ShortcutMenu::addShortcut(const Shortcut& shortcut) {
    const auto button = skinnedButton("btn_circle_menu");
    const auto icon = image(shortcut.icon);
    icon->setTouchable(false);
    icon->setPosition((button->width() - icon->width()) / 2, (button->height() - icon->height()) / 2);
    button->addChild(icon);
    // A count of 0 gives no badge, just like a missing counter.
    if (const auto count = shortcut.count ? shortcut.count() : 0) {
        const auto badge = make<CirclePendingComponent>(static_cast<int>(count), false);
        // Lets the badge stick out by 10 at the top and right: on a button 80 wide, a badge of 30
        // starts at 60 and ends at 90.
        badge->setPosition(button->width() + 10 - badge->width(), -10);
        button->addChild(badge);
    }
    // Capturing the row by reference works because SHORTCUTS is static and outlives the buttons.
    button->addEventListener("triggered", this, [this, &shortcut] { take(shortcut); });

    const auto label = KXGETextManager::getTextfield("dosis_semibold_25", "center", "center");
    lattice::TextFormat format = label->format();
    format.glow = TextFormat::FITER_GLOW_BLUE;
    label->setFormat(format);
    label->setAutoSize("bothDirections");
    label->setText(upperCase(translate(shortcut.label)));

    const auto entry = make<controls::LayoutGroup>(controls::AnchorLayout());
    entry->setWidth(SHORTCUT_WIDTH);
    entry->addChild(button, {.top = 0, .horizontalCenter = 0});
    entry->addChild(label, {.top = LABEL_TOP, .horizontalCenter = 0});
    entry->setPosition(shortcut.place.x, shortcut.place.y);
    // The screen already shown can't be chosen: its button is disabled, the entry is dimmed and
    // the label gets no tap.
    if (isShown(shortcut.screenId)) {
        button->setEnabled(false);
        entry->setAlpha(0.5);
    } else {
        make<lattice::Tap>(label, [this, &shortcut] { take(shortcut); });
    }
    addChild(entry);
    return entry;
}

void ShortcutMenu::take(const Shortcut& shortcut) {
    // The flag is never reset, so further taps can't request a second screen while the first is on
    // its way. The next opening makes a new menu with a fresh flag.
    if (std::exchange(_isTaken, true)) return;
    KXGESoundManager::playEffect(SoundNames::SFX_BUTTON_FORWARD);
    const auto screens = getModel<ScreenManager>();
    // The string_view makes this compare the text, not the pointers. The pack store goes another
    // way because its pages have to be put together by storeBundle() first.
    if (shortcut.screenId != std::string_view(ScreensIds::PACK_STORE_NAVIGATOR))
        return screens->showScreen(shortcut.screenId);
    statsManager().visitStore("packsstore");
    screens->showScreenByBundleMVC(NavigationManager::storeBundle());
}

void ShortcutMenu::open(Callback<> complete) {
    KXGESoundManager::playEffect(SoundNames::SFX_OPEN_QUICK_SETTINGS);
    setScale(0);
    setAlpha(0);
    tween::to(shared(this), 0.6, {{lattice::SCALE, 1}, {lattice::ALPHA, 1}},
              {.ease = tween::backOut(1), .onComplete = std::move(complete)});
}

void ShortcutMenu::close(Callback<> complete) {
    KXGESoundManager::playEffect(SoundNames::SFX_CLOSE_QUICK_SETTINGS);
    // Stops taps on the shrinking entries, which could otherwise still change the screen.
    setTouchable(false);
    // An opening that is still under way would work against the new tween on the same scale.
    tween::killTweens(this);
    // The captured pointer keeps the menu alive to the end, as the header has already let go of
    // its own. It is disposed of before the caller hears of it.
    tween::to(shared(this), 0.3, {{lattice::SCALE, 0}}, {.onComplete = [self = shared(this), complete] {
                  self->dispose();
                  complete();
              }});
}
