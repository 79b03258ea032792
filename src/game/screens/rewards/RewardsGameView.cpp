/*
 * Draws the screen that follows a won battle and plays its entry on one paused timeline.
 * drawInitialUI() builds the parts in their starting places and then the timeline that moves them;
 * updateUI() hands the model's rows to the list. playEnterAnimation() makes the list create its
 * renderers, whose slides join the timeline, and only then starts it. A curtain over everything
 * takes the touches until the timeline completes; after that the collect button can send its event
 * to the listener.
 */
#include "game/screens/rewards/RewardsGameView.h"

#include "engine/gui/KXGEPopupManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/effects/HeroParticles.h"
#include "game/gui/effects/ParticleFX.h"
#include "game/gui/popups/rewards/PopupDailyReward.h"
#include "game/gui/util/fit.h"
#include "game/screens/rewards/RewardGroupItemRenderer.h"
#include "game/screens/rewards/RewardsParticles.h"
#include "localization/Locale.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/TouchEvent.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA, lattice::Y;

namespace {

constexpr double BANNER_Y = 4, BANNER_HEIGHT = 250, BANNER_RISE = 60;
constexpr double RIBBON_Y = 129, RIBBON_HEIGHT = 94, POINTS_Y = 228, POINTS_HEIGHT = 166; // on the banner
constexpr double COLLECT_MARGIN = 20, COLLECT_HEIGHT = 86, LIST_MARGIN = 10;
constexpr auto SINE_OUT = "sineOut";
constexpr int ENDLESS = 999;

}

BaseScreenView::Paths RewardsGameView::getApplicationAssetsPaths() const {
    Paths paths{"assets/rewards_game", "assets/common/backgrounds/bg_win.jpg"};
    for (const std::string& path : ScreenAssets::getAssetsPathsForRewardsGame())
        paths.push_back(path);
    return paths;
}

// The order of drawing is the order of depth: the list scrolls beneath the upper picture and the
// banner, and the curtain lies on top. buildEntry() has to come after the banner, the points and
// the button, since it animates them.
void RewardsGameView::drawInitialUI() {
    drawBackground();
    drawList();
    addImage("dif_up_bg", 0, 0)->setTouchable(false);
    drawBanner();
    drawCollect();
    KXGEPopupManager::get().removeCurrentPopUp(); // the battle's doors
    _curtain = make<lattice::Quad>(stageWidth(), stageHeight(), 0x000000, 0);
    _curtain->addEventListener("touch", this, [this](Event& event) {
        if (static_cast<lattice::TouchEvent&>(event).phase == lattice::TouchPhase::BEGAN) onEntryTouched();
    });
    addChild(_curtain);
    buildEntry();
    getModel<KXGESoundManager>()->playMusic(SoundNames::MUSIC_REWARDS);
}

void RewardsGameView::drawBackground() {
    cover(addImage("bg_win", 0, 0), {stageWidth(), stageHeight()});
    const auto glow = make<ParticleFX>(_assetManager, RewardsBackgroundExplosionFXData());
    glow->setPosition(stageWidth() / 2, stageHeight() / 2);
    addChild(glow);
    glow->start();
}

void RewardsGameView::drawList() {
    // The padding lets the first row start below the banner, at 4 + 250 = 254, or at 4 + 228 + 166
    // = 398 with the points of a versus battle, while rows can still scroll up behind it.
    _list = make<controls::List>([assets = _assetManager] { return make<RewardGroupItemRenderer>(assets); },
                                 controls::VerticalLayout{.paddingTop = BANNER_Y + bannerHeight(),
                                                          .horizontalAlign = controls::Align::CENTER,
                                                          .verticalAlign = controls::Align::CENTER});
    _list->setSize(stageWidth(), stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM - LIST_MARGIN);
    _list->setHorizontalPolicy(controls::ScrollPolicy::OFF);
    _list->addEventListener("rendererAdded", this, &RewardsGameView::onRowAdded);
    addChild(_list);
}

// The field becomes a child of the banner, so it rises and fades in with it, and y counts from the
// banner's top.
KXGETextFieldPtr RewardsGameView::addBannerText(const char* format, const std::string& text, double y,
                                                double height) {
    const auto field = addText(format, text, {0, y, stageWidth(), height});
    _banner->addChild(field);
    return field;
}

double RewardsGameView::bannerHeight() const {
    return isVersus() ? POINTS_Y + POINTS_HEIGHT : BANNER_HEIGHT;
}

void RewardsGameView::drawBanner() {
    _banner->setTouchable(false);
    // The points come first, so that the picture with the ribbon covers their upper edge where the
    // two overlap.
    if (isVersus()) drawPoints();
    addToBanner("rec_win", 0);
    addBannerText("exo_extrabold_56_dark_blue", translate("you_win"), RIBBON_Y, RIBBON_HEIGHT);
    // The entry's starting state: 60 below the final place and transparent. buildEntry() holds the
    // other end of both values.
    _banner->setY(BANNER_Y + BANNER_RISE);
    _banner->setAlpha(0);
    addChild(_banner);
}

void RewardsGameView::addToBanner(const char* name, double y) {
    const auto picture = addImage(name, 0, y);
    // The width is known only once the picture exists, so it is centred afterwards: 500 wide on a
    // stage of 640, it goes to x = 70.
    picture->setX((stageWidth() - picture->width()) / 2);
    _banner->addChild(picture);
}

void RewardsGameView::drawPoints() {
    addToBanner("rec_win_points", POINTS_Y);
    _points = addBannerText("dosis_semibold_80", "0", POINTS_Y + 2, 80);
    addBannerText("exo_medium_26_white", translate("points"), POINTS_Y + 76, 30);
    // Without a rival's name both the name and the brush below it are left out; bannerHeight()
    // stays the same.
    if (rewardsGameModel().rivalName.empty()) return;
    addBannerText("exo_medium_26_light_blue", rewardsGameModel().rivalName, POINTS_Y + 108, 32);
    addToBanner("brush_win", POINTS_Y + 140);
}

void RewardsGameView::drawCollect() {
    const char* caption = rewardsGameModel().rewards.empty() ? "continue" : "collect";
    // The button starts just below the stage, and the entry lifts it into view. Its caption is
    // chosen once, so the model's rewards must be filled in before the drawing.
    const auto button =
        addButton(ScaleButton::YELLOW, translate(caption),
                  {COLLECT_MARGIN, stageHeight(), stageWidth() - 2 * COLLECT_MARGIN, COLLECT_HEIGHT},
                  [this] { dispatchEvent(EVENTS_COLLECT_REWARDS); },
                  {.glowTexture = texture(VXAssetsManager::TEXTURE_NAME_BUTTON_YELLOW_GLOW)});
    button->buttonSoundName = SoundNames::SFX_COLLECT_REWARDS;
    _collect = button;
}

void RewardsGameView::updateUI() {
    const auto rows = std::make_shared<controls::ListCollection>();
    for (const auto& row : rewardsGameModel().rows())
        rows->add(row);
    _list->setCollection(rows);
}

void RewardsGameView::buildEntry() {
    constexpr double BANNER_SECONDS = 0.3, COLLECT_SECONDS = 0.5;
    _entry = make<tween::Timeline>();
    _entry->setOwner(this);
    // Paused until playEnterAnimation(), because the rows are still to add their slides.
    _entry->pause();
    _entry->add(tween::to(_banner, BANNER_SECONDS, {{Y, BANNER_Y}, {ALPHA, 1}}, {.ease = SINE_OUT}), 0);
    // _points exists only after a versus battle, and the count writes to it.
    if (isVersus()) addPointsCount();
    _entry->add(tween::to(_collect, COLLECT_SECONDS, {{Y, stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM}},
                          {.ease = SINE_OUT}));
    _entry->onComplete = [this] { onEntryCompleted(); };
}

void RewardsGameView::addPointsCount() {
    constexpr double START = 0.6, SECONDS = 0.8;
    // A tween without a target serves as a clock here. It starts after the banner's 0.3 s and runs
    // from 0.6 to 1.4 s.
    _entry->add(
        tween::to(nullptr, SECONDS, {},
                  {.onStart =
                       [] {
                           // The sound repeats until it is stopped: by onComplete below, or by
                           // onDispose() when the screen goes before the count has ended.
                           getModel<KXGESoundManager>()->playSound(SoundNames::SFX_REWARDS_COUNTER_LOOP,
                                                                   ENDLESS);
                       },
                   .onUpdate =
                       [this](double, double share) {
                           // Rounding up keeps whole numbers on show and ends on the exact total:
                           // with 25 points, half the time gives 12.5 and shows 13.
                           _points->setText(toText(std::ceil(share * rewardsGameModel().currentPoints())));
                       },
                   .onComplete =
                       [this] {
                           getModel<KXGESoundManager>()->stopSound(SoundNames::SFX_REWARDS_COUNTER_LOOP);
                           const auto burst =
                               make<ParticleFX>(_assetManager, HeroLevelUpExplosionParticleFXData(0.05));
                           burst->setScale(0.5);
                           burst->setPosition(stageWidth() / 2, POINTS_Y + POINTS_HEIGHT / 2);
                           _banner->addChild(burst);
                           burst->start();
                       },
                   .owner = this}),
        START);
}

/// The list has no rows before it is on the stage. So they come into the entry one by one.
void RewardsGameView::onRowAdded(Event& added) {
    // Renderers that the list adds after the entry appear in place at once; the timeline has
    // already run.
    if (_isEntryFinished) return;
    constexpr double SECONDS = 0.2, STEP = 0.4;
    const auto row = added.data.object<RewardGroupItemRenderer>();
    row->hideRewardImage();
    // A padding of a whole stage width keeps the row out of sight until its slide begins.
    row->setPaddingX(stageWidth());
    _entry->add(tween::to(row, SECONDS, {{PADDING_X, 0}},
                          {.ease = SINE_OUT,
                           .onComplete =
                               [row = row.get()] {
                                   KXGESoundManager::playEffect(SoundNames::SFX_REWARDS_ITEM_SLIDE);
                                   row->showRewardImage();
                               }}),
                _nextRowTime);
    // Slides start at 1, 1.4, 1.8 s and so on, each lasting 0.2 s, so a row has arrived before the
    // next one sets out.
    _nextRowTime += STEP;
}

void RewardsGameView::playEnterAnimation() {
    // Forces the renderers into being now, so that onRowAdded() has put their slides on the
    // timeline before it plays.
    _list->validate();
    _entry->play();
}

void RewardsGameView::onEntryTouched() {
    constexpr double REST = 0.3;
    // Touches before the start do nothing. Later ones leave the last 0.3 s to play: an entry of 2
    // s jumps to 1.7 s.
    if (!_entry->isPaused()) _entry->jumpTo(_entry->length() - REST);
}

void RewardsGameView::onEntryCompleted() {
    _isEntryFinished = true;
    // With the curtain gone, touches reach the list and the button.
    _curtain->dispose();
    dispatchEvent(EVENT_ON_ENTER_ANIMATION_COMPLETED);
}

void RewardsGameView::showDailyRewardsPopup(Callback<> onSuccess, Callback<> onError) {
    const auto popup = make<PopupDailyReward>();
    // Both callbacks are in place before the popup is handed to the manager.
    popup->onSuccess = std::move(onSuccess);
    popup->onError = std::move(onError);
    KXGEPopupManager::get().addPopUp(popup);
}

// Removes whichever popup is current, so the daily reward must be the one on show.
void RewardsGameView::removeDailyRewardsPopup() {
    KXGEPopupManager::get().removeCurrentPopUp();
}

void RewardsGameView::onDispose() {
    const auto sounds = getModel<KXGESoundManager>();
    sounds->stopSound(SoundNames::SFX_REWARDS_COUNTER_LOOP);
    sounds->stopSound(SoundNames::MUSIC_REWARDS);
    BaseScreenView::onDispose();
}
