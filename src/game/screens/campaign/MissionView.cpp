/*
 * Draws a mission's briefing in three bands, with the rivals or a rival ship on top, the
 * description in the middle and the rewards below, and leads on to the selection screen.
 * drawInitialUI builds the fixed parts, while updateUI fills in the win count and the reward
 * tiles. What fades in is collected in _entering, whose order is the order of appearance:
 * initializeUIComponents completes and hides it, enterAnimation brings it back. The crosshair over
 * a rival ship runs on a timeline of its own, apart from that entry.
 */
#include "game/screens/campaign/MissionView.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/gui/cards/data/StarshipViewData.h"
#include "game/gui/lists/RivalGroupItemRenderer.h"
#include "game/gui/tiles/MissionViewRewardComponent.h"
#include "game/gui/util/fit.h"
#include "game/gui/util/labelled.h"
#include "localization/Locale.h"
#include "platform/core/Chance.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/tween/Tweening.h"

using controls::Align;
using lattice::ALPHA, lattice::X, lattice::Y;

namespace {

constexpr double BUTTON_WIDTH = 600, BUTTON_HEIGHT = 86;
// The text keeps clear of the box's two ends, which leaves it 200 - 2 * 18 = 164.
constexpr double WINS_WIDTH = 200, WINS_END = 18;

// The bands' shares of the height: rivals, description, rewards
const std::vector<double> HEROES{0.4, 0.2, 0.4}, HEROES_ON_LOW_STAGE{0.4, 0.18, 0.42},
    STARSHIP{0.45, 0.15, 0.4}, STARSHIP_ON_LOW_STAGE{0.42, 0.16, 0.42};

}

// The choice depends on the chapter's type, so the model must have read the selection before this
// is called.
BaseScreenView::Paths MissionView::getApplicationAssetsPaths() const {
    Paths paths{"assets/campaign_mission"};
    for (const std::string& path : missionModel().isStarshipMission()
                                       ? ScreenAssets::getAssetsPathsForMissionStarship()
                                       : ScreenAssets::getAssetsPathsForMissionCharacter())
        paths.push_back(path);
    return paths;
}

// Positions count from 1 at the top. Each set of shares adds up to 1, so what one band gains
// another has to give up.
controls::LayoutGroupPtr MissionView::band(int position) {
    const bool isLow = Constants::heightLowerThanIphone6();
    const auto& heroes = isLow ? HEROES_ON_LOW_STAGE : HEROES;
    const auto& starship = isLow ? STARSHIP_ON_LOW_STAGE : STARSHIP;
    return getFloatingAnchorLayoutGroup(position, 3, missionModel().isStarshipMission() ? starship : heroes);
}

void MissionView::drawInitialUI() {
    _continueBtn = addButton(ScaleButton::BLUE, translate("continue"),
                             {(stageWidth() - BUTTON_WIDTH) / 2,
                              stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM, BUTTON_WIDTH, BUTTON_HEIGHT},
                             [this] { onFight(); },
                             {.glowTexture = texture(VXAssetsManager::TEXTURE_NAME_BUTTON_BLUE_GLOW)});
    // Order matters from here on: title, rivals, description and the heading of the rewards go
    // into _entering as they are drawn, and fade in that way.
    _rivals = missionModel().isStarshipMission() ? createStarship() : createRivalsList();
    _entering = {titleComponent(), _rivals};
    drawDescription();
    drawRewards();
}

controls::LayoutGroupPtr MissionView::createRivalsList() {
    constexpr double CREW_LIST_HEIGHT = 260;
    // A record holds the hero's view data under "hero", but a tap carries that view data itself,
    // from which the popup takes the hero.
    const auto list = make<ListWithRenderers>(
        [assets = assetManager()] { return make<RivalGroupItemRenderer>(assets, HeroView::TYPE_RIVAL); },
        controls::HorizontalLayout{.gap = 40,
                                   .paddingTop = 15,
                                   .paddingLeft = 16,
                                   .horizontalAlign = Align::CENTER,
                                   .verticalAlign = Align::JUSTIFY},
        [this](Event& tap) { showPopupHeroInfo(tap.data.object<HeroViewData>()->hero); });
    list->setSize(stageWidth(), CREW_LIST_HEIGHT);
    list->setClipContent(false);
    const auto rivals = std::make_shared<controls::ListCollection>();
    for (const auto& rival : missionModel().rivals)
        rivals->add(Value::newTable({{"hero", make<HeroViewData>(rival)}}));
    list->setCollection(rivals);
    band(1)->addChild(list, {.horizontalCenter = 0, .verticalCenter = 0});
    return list;
}

controls::LayoutGroupPtr MissionView::createStarship() {
    constexpr double HEIGHT = 320, ROOM_BELOW = 88; // what the band has beyond them lies around the ship
    const auto area = make<controls::LayoutGroup>(controls::AnchorLayout());
    area->setSize(stageWidth(), HEIGHT);
    // Half of the height left over goes above the ship: a band of 450 gives (450 - 320 - 88) / 2 =
    // 21. In a band lower than 408 the area sits at the very top.
    band(1)->addChild(area, {.left = 0, .top = std::max(0., band(1)->height() - HEIGHT - ROOM_BELOW) / 2});
    // Without rivals the area stays empty, but it is still returned, since _entering needs
    // something to fade in.
    if (missionModel().rivals.empty()) return area;
    // The last rival is taken for the ship. The cast is unchecked, so the rivals of a starship
    // mission must end with a ShipVO.
    const auto ship = std::static_pointer_cast<ShipVO>(missionModel().rivals.back());
    const auto card = make<StarshipView>(HeroView::TYPE_STARSHIP_RIVAL, assetManager());
    card->data = make<StarshipViewData>(ship);
    card->updateUI();
    area->addChild(card, {.horizontalCenter = 0, .verticalCenter = 0});
    make<lattice::Tap>(card, guard(this, [this, ship](lattice::Tap&) { showPopupStarshipInfo(ship); }));
    showCrosshairAnimation(area);
    return area;
}

void MissionView::drawDescription() {
    constexpr double WIDTH = 570, HEIGHT = 140;
    const auto description = KXGETextManager::getTextfield("exo_medium_23_white", "center", "center");
    description->setSize(WIDTH, HEIGHT);
    description->setText(missionModel().chapterTemplate->description);
    description->setTouchable(false);
    band(2)->addChild(description, {.horizontalCenter = 0, .verticalCenter = 0});
    _entering.push_back(description);
}

// Leaves the row of rewards empty; updateUI puts the tiles in.
void MissionView::drawRewards() {
    constexpr double GAP = 3, WINS_TOP = 5;
    const auto block = make<controls::LayoutGroup>(
        controls::VerticalLayout{.gap = WINS_TOP, .horizontalAlign = Align::CENTER});
    const auto title = KXGETextManager::getLabel("exo_medium_24_light_blue", "center");
    title->setText(std::string(trimmed(translate("rewards"))));
    block->addChild(title);
    // Kept so that enterAnimation can tell the heading from the other parts.
    _rewardsTitle = title;
    _entering.push_back(title);

    _rewardsGroup =
        make<controls::LayoutGroup>(controls::HorizontalLayout{.gap = GAP, .verticalAlign = Align::END});
    block->addChild(_rewardsGroup);
    drawWins(block);
    band(3)->addChild(block, {.top = 0, .horizontalCenter = 0});
}

void MissionView::drawWins(const controls::LayoutGroupPtr& block) {
    constexpr double MIDDLE = 4;
    // The wins box is not added to _entering here, because the reward tiles, which don't exist
    // yet, come before it.
    _winsBox = make<controls::LayoutGroup>(controls::AnchorLayout());
    const auto ground = make<lattice::Scale3Image>(texture("rec_youwins"), WINS_END, MIDDLE);
    ground->setWidth(WINS_WIDTH);
    _winsBox->addChild(ground);
    _wins = KXGETextManager::getLabel("exo_medium_20_white", "center");
    _winsBox->addChild(_wins, {.horizontalCenter = 0, .verticalCenter = 0});
    block->addChild(_winsBox);
}

void MissionView::updateUI() {
    constexpr double MARGIN = 16;
    const std::string wins = labelled("your_wins", toText(missionModel().numCompleted()));
    // The text doubles as the record of what is shown. A tile's look depends on the number of
    // wins, so with the same number the tiles can stay; otherwise all of them are replaced.
    if (_wins->text() == wins) return;
    _wins->setText(wins);
    fitWidth(_wins, WINS_WIDTH - 2 * WINS_END);
    _rewardsGroup->disposeChildren();
    for (const auto& [stage, item] : missionModel().shownRewards())
        _rewardsGroup->addChild(make<MissionViewRewardComponent>(assetManager(), item, stage->times,
                                                                 missionModel().isEarned(*stage),
                                                                 missionModel().isNextReward(*stage)));
    // Leaves a margin of 16 on either side, so on a stage 640 wide the row gets 608.
    fitWidth(_rewardsGroup, stageWidth() - 2 * MARGIN);
}

/// It blinks, wanders about, comes back, blinks fast and is gone; then the next one comes.
void MissionView::showCrosshairAnimation(const controls::LayoutGroupPtr& area) {
    constexpr double REST_Y = -30; // from the area's middle
    constexpr int MOVES = 7;
    constexpr double MOVE = 0.8, RETURN = 1.2, FIRE = 6.8, BLINK = 0.2, END = 12;
    const auto crosshair = make<lattice::Image>(texture("mirilla_animation"));
    // The area's size was set explicitly, so it can be read before any layout. At 640 by 320 the
    // crosshair rests at 320, 130.
    const Point rest{area->width() / 2, area->height() / 2 + REST_Y};
    crosshair->centerPivot();
    crosshair->setPosition(rest.x, rest.y);
    crosshair->setTouchable(false);
    // Keeps it unseen during the two seconds before the timeline starts.
    crosshair->setAlpha(0);
    area->addChild(crosshair);

    const auto hunt = make<tween::Timeline>();
    hunt->setOwner(this);
    hunt->delay = 2;
    hunt->add(tween::to(crosshair, 0.5, {{ALPHA, 1}}, {.ease = "sineInOut", .runs = 14, .alternate = true}),
              0);
    // Targets are drawn around the resting place, not around the last target, so the crosshair
    // never strays more than 100 sideways and 50 up or down.
    for (int i = 0; i < MOVES; ++i)
        hunt->add(tween::to(crosshair, MOVE,
                            {{X, rest.x + randomReal(-100, 100)}, {Y, rest.y + randomReal(-50, 50)}},
                            {.ease = "linear"}),
                  MOVE * i);
    // Seven moves of 0.8 s end at 5.6 s, and the return of 1.2 s ends at 6.8 s, which is FIRE.
    // Whoever changes MOVES, MOVE or RETURN has to adapt FIRE too.
    hunt->add(tween::to(crosshair, RETURN, {{X, rest.x}, {Y, rest.y}}, {.ease = "linear"}), MOVE * MOVES);
    hunt->set(crosshair, {{ALPHA, 0}}, FIRE);
    // 17 runs of 0.2 s last until 10.2 s. As their number is odd, the last one ends at full alpha,
    // and the crosshair stands still until it fades at END.
    hunt->add(tween::to(crosshair, BLINK, {{ALPHA, 1}}, {.ease = "sineInOut", .runs = 17, .alternate = true}),
              FIRE);
    hunt->add(tween::to(crosshair, 1, {{ALPHA, 0}}, {.ease = "linear"}), END);
    hunt->onComplete = [this, crosshair, area] {
        // The old crosshair goes before the next round adds its own, so they don't pile up in the
        // area. The new round draws new random targets.
        crosshair->dispose();
        showCrosshairAnimation(area);
    };
}

// The rivals shown here travel along in the bundle, so the next screen can work with the same
// ones. The chapter's type decides which selection screen that is.
void MissionView::onFight() {
    const auto bundle = make<ScreenBundleMVC>(ScreensIds::BY_GAME_TYPE[missionModel().chapterType].selection);
    bundle->globalParams.set(GlobalConstants::GP_ID_RIVALS, toValue(missionModel().rivals));
    showScreen(bundle);
}

void MissionView::initializeUIComponents(Callback<> complete) {
    // The tiles come from updateUI rather than drawInitialUI, so they join the list only in the
    // base class's callback, followed by the wins box.
    BaseScreenView::initializeUIComponents([this, complete] {
        for (const auto& tile : _rewardsGroup->children())
            _entering.push_back(tile);
        _entering.push_back(_winsBox);
        // Must happen before complete, so that whatever follows finds the parts hidden.
        for (const auto& part : _entering)
            part->setAlpha(0);
        complete();
    });
}

void MissionView::enterAnimation(Callback<> complete) {
    constexpr double STEP = 0.2, FADE = 0.3;
    const auto entry = make<tween::Timeline>();
    entry->setOwner(this);
    entry->timeScale = 1.4;
    double start = 0;
    // Title, rivals and description start at 0, 0.2 and 0.4, the heading and the first tile both
    // at 0.6, the second tile at 0.8. A fade takes 0.3, so neighbours overlap by 0.1. Without
    // tiles the wins box comes with the heading.
    for (const auto& part : _entering) {
        entry->add(tween::to(part, FADE, {{ALPHA, 1}}, {.ease = "linear"}), start);
        if (part != _rewardsTitle) start += STEP; // the first reward comes with it
    }
    entry->onComplete = std::move(complete);
}
