/*
 * Draws the main menu with its two large doors, story and versus, and handles what lies behind
 * them. Each door is described by a constant Door record, from which addMainMenuButton builds the
 * button with its particles, name and moving shine. The doors wait off to the right until
 * enterAnimation slides them in. The versus door refreshes the events before it decides between
 * the list and a notice, and showPVPPopup advertises a new event when the controller asks for it.
 */
#include "game/screens/menu/MainMenuView.h"

#include "engine/gui/KXGEPopupManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreenAssets.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/effects/AnimationUtils.h"
#include "game/gui/effects/ParticleFX.h"
#include "game/gui/popups/rewards/PopupEventPVPAdvertise.h"
#include "game/gui/text/coverWord.h"
#include "game/gui/util/fit.h"
#include "game/rules/VersusRound.h"
#include "game/rules/lookups.h"
#include "game/screens/menu/GameServicesButton.h"
#include "game/screens/versus/VersusList.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Shape.h"
#include "platform/tween/Tweening.h"

// Everything that differs between the doors. The particles' place and the outline are measured
// from the button's top left corner, since both are applied to children of the button.
struct MainMenuView::Door {
    const char *texture, *name;
    int band; // of two, from the top
    const char* particles;
    Point particlesPlace;
    double shineDelay; // seconds
    std::vector<Point> outline;
};

// The upper door. Its texture name has to stay in step with the file listed in
// getApplicationAssetsPaths and with the "_on" variant that addMainMenuButton derives from it.
const MainMenuView::Door MainMenuView::STORY{"btn_story",
                                             "menu_story",
                                             1,
                                             "nebulosa_blue",
                                             {500, 120},
                                             1.75,
                                             {{3, 28},
                                              {22, 8},
                                              {241, 8},
                                              {251, 22},
                                              {413, 22},
                                              {421, 37},
                                              {585, 37},
                                              {592, 28},
                                              {604, 28},
                                              {604, 229},
                                              {402, 229},
                                              {384, 248},
                                              {133, 248},
                                              {122, 257},
                                              {21, 257},
                                              {3, 238}}};

// The lower door. Its shine starts at 3.4 seconds against 1.75 for the story door, so the first
// sweeps do not run together.
const MainMenuView::Door MainMenuView::VERSUS{"btn_versus",
                                              "menu_versus",
                                              2,
                                              "nebulosa_red",
                                              {540, 160},
                                              3.4,
                                              {{0, 149},
                                               {14, 138},
                                               {14, 27},
                                               {32, 10},
                                               {126, 10},
                                               {138, 24},
                                               {422, 24},
                                               {438, 38},
                                               {592, 38},
                                               {600, 28},
                                               {613, 28},
                                               {613, 227},
                                               {412, 227},
                                               {392, 249},
                                               {142, 249},
                                               {132, 262},
                                               {12, 262},
                                               {0, 249}}};

namespace {

constexpr double DOOR_WIDTH = 604, DOOR_HEIGHT = 262;
constexpr double NAME_SIZE = 62, NAME_ROOM = 240;
constexpr Point NAME_PLACE{302, 198};

}

BaseScreenView::Paths MainMenuView::getApplicationAssetsPaths() const {
    // The doors' own pictures come first, then the assets that the main menu shares through
    // ScreenAssets.
    Paths paths{"assets/buttons_mainmenu/btn_story.png", "assets/buttons_mainmenu/btn_versus.png"};
    for (const std::string& path : ScreenAssets::getAssetsPathsForMainmenu())
        paths.push_back(path);
    return paths;
}

void MainMenuView::drawInitialUI() {
    _storyBtnContainer = addMainMenuButton(STORY, [this] { showStorylines(); });
    _versusBtnContainer = addMainMenuButton(VERSUS, [this] { showVersus(); });
    // Must follow both addMainMenuButton calls, because each of them adds its name to _names and
    // the two are fitted together.
    fitTogether(_names);
    _splitButtons = make<CrewStardockSplitButtons>(assetManager());
    _splitButtons->setY(stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM);
    addChild(_splitButtons);
    const auto services = make<GameServicesButton>();
    services->setPosition(GameServicesButton::X, topFrontier());
    addChild(services);
    getModel<KXGESoundManager>()->playMusic(SoundNames::MUSIC_TRACK_MENU_GENERAL);
}

controls::LayoutGroupPtr MainMenuView::addMainMenuButton(const Door& door, Callback<> onTriggered) {
    const auto button = make<ButtonMagick>(int(DOOR_WIDTH), int(DOOR_HEIGHT), "", "/assets/buttons_mainmenu/",
                                           "", door.texture + std::string("_on"));
    button->setUpImage(texture(door.texture));
    button->addEventListener("triggered", this, [onTriggered] {
        // The sound is played here for both doors, so the actions passed in need not do it.
        KXGESoundManager::playEffect(SoundNames::SFX_BUTTON_FORWARD);
        onTriggered();
    });
    const auto particles = make<ParticleFX>(assetManager(), ParticleFXData{{{.name = door.particles}}});
    particles->setPosition(door.particlesPlace.x, door.particlesPlace.y);
    button->addChild(particles);
    particles->start();
    // The name is kept in _names for the later fitting as well as being added to the button.
    _names.push_back(coverWord(translate(door.name), NAME_SIZE, NAME_ROOM, NAME_PLACE));
    button->addChild(_names.back());
    addShine(button, door);

    const auto row = make<controls::LayoutGroup>(controls::AnchorLayout());
    // The row spans the stage and holds the button at its right edge. It is the row that is
    // returned and later moved, so the button keeps its anchors inside it.
    row->setSize(stageWidth(), DOOR_HEIGHT);
    row->addChild(button, {.right = 0, .verticalCenter = 0});
    // The row is anchored only vertically within its band, which leaves its x free for the entry
    // animation.
    getFloatingAnchorLayoutGroup(door.band, 2)->addChild(row, {.verticalCenter = 0});
    return row;
}

void MainMenuView::addShine(const std::shared_ptr<ButtonMagick>& button, const Door& door) {
    const auto shine = make<lattice::Image>(texture("effect_shine_menu_animation"));
    const auto face = make<lattice::Sprite>();
    // The shine covers the whole button, so it must let touches through, or the door could not be
    // pressed.
    face->setTouchable(false);
    // The outline cuts the sweep to the shape of the door; without it the light would also cross
    // the empty corners around the plate.
    face->setMask(lattice::polygonMask(door.outline));
    face->addChild(shine);
    button->addChild(face);
    const auto sweep = AnimationUtils::glowSweep(shine, stageWidth(), AnimationUtils::DOOR_SWEEP);
    // The delay comes from the door, while pause and speed are the same for both, so the sweeps
    // keep their distance.
    sweep->delay = door.shineDelay;
    sweep->runs = 0;
    sweep->runDelay = 5;
    sweep->timeScale = 1.8;
}

void MainMenuView::initializeUIComponents(Callback<> complete) {
    BaseScreenView::initializeUIComponents([this, complete] {
        // Hidden only after the base class has finished, and shown again by enterAnimation.
        _splitButtons->setHidden();
        complete();
    });
}

void MainMenuView::enterAnimation(Callback<> complete) {
    using lattice::X;
    constexpr double SECONDS = 0.4;
    // An x of 604, the width of a door, pushes a row so far that its right-aligned button begins
    // exactly at the stage's right edge, out of sight.
    _storyBtnContainer->setX(DOOR_WIDTH);
    _versusBtnContainer->setX(DOOR_WIDTH);
    _splitButtons->show();
    const auto entry = make<tween::Timeline>();
    entry->setOwner(this);
    entry->timeScale = 1.3;
    entry->add(tween::to(_storyBtnContainer, SECONDS, {{X, 0}}, {.ease = "sineOut"}), 0.25);
    // The second door sets off at 0.65, the moment the first one arrives (0.25 + 0.4).
    entry->add(tween::to(_versusBtnContainer, SECONDS, {{X, 0}}, {.ease = "sineOut"}), 0.65);
    entry->onComplete = std::move(complete);
}

void MainMenuView::showStorylines() {
    const auto bundle = make<ScreenBundleMVC>(ScreensIds::STORYLINES);
    // The storylines screen learns the game mode from this parameter, so it has to be set before
    // the bundle is shown.
    bundle->globalParams.set(GlobalConstants::GP_ID_GAME_MODE, GlobalConstants::GAME_MODE_CAMPAIGN);
    showScreen(bundle);
}

void MainMenuView::showVersus() {
    // Players who have not unlocked versus events get a notice at once, without a request.
    if (!gameManager().hasEventsPVPUnlocked())
        return showNotice({.title = translate("locked_pvp_events_title_text"),
                           .message = translate("locked_pvp_events_message_text")});
    const auto lock = lockScreenViewWithRequest();
    // The choice waits for the refreshed events, so an event that appeared or ended since the last
    // update is taken into account. The screen stays locked meanwhile against a second tap.
    gameManager().updateEventsPVP(lock.then(guard(this, [this] {
        if (!gameManager().eventsAvailables().empty()) return showVersusList();
        showNotice({.title = translate("default_no_events_title_text"),
                    .message = translate("default_no_events_message_text")});
    })));
}

void MainMenuView::showPVPPopup(const std::vector<EventPVPTemplatePtr>& news, Callback<> onOver) {
    // news must not be empty, as its first entry is used without a check; the controller makes
    // sure of that before it calls.
    const auto popup = make<PopupEventPVPAdvertise>(news.front());
    popup->closeOnOverlayTouch = false; // it comes by itself, over taps that are meant for the menu
    // Only the id is copied into the callback, which is all the versus list needs to open at the
    // advertised event.
    popup->onConfirmCallback = guard(this, [id = news.front()->id](bool isTempted) {
        if (isTempted) showVersusList({}, id);
    });
    // Answered or closed, not merely drawn.
    popup->addEventListener(KXGEPopupBase::REMOVE_EVENT, popup.get(), [news, onOver] {
        // An event that ended while the popup stood open leads to onOver, which looks for news
        // again. Otherwise the whole list is noted as known, not just the first event that was
        // shown.
        VersusRound::isOver(*news.front()) ? onOver() : gameManager().noteVersusIsKnown(news);
    });
    KXGEPopupManager::get().addPopUp(popup);
}
