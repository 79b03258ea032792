/*
 * Shows two story panels, one above the other, and opens the act that the player taps. The
 * constants VEY and ZOR hold what differs between the panels, and addStory builds either from
 * them, returning the title, ground and list that the animations need later. Entry goes in two
 * steps: initializeUIComponents hides or shifts the parts, and enterAnimation plays them in on one
 * timeline. When that ends, the interference effect starts on the grounds.
 */
#include "game/screens/campaign/StorylinesView.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/effects/AnimationUtils.h"
#include "game/gui/pictures/ImageTile.h"
#include "game/gui/text/coverWord.h"
#include "game/rules/lookups.h"
#include "game/screens/campaign/ActGroupItemRenderer.h"
#include "platform/core/Chance.h"
#include "platform/lattice/Juggler.h"
#include "platform/tween/Tweening.h"

using controls::Align;

// What sets one panel apart from the other. Sizes and places are measured from the panel's own top
// left corner.
struct StorylinesView::Panel {
    // Passed on as the campaign when an act of this panel is tapped; that of VEY also decides
    // which acts go into which panel.
    const char* campaign;
    int band; // of two, from the top
    const char* tile;
    double height;
    // Corners in order around the ground. They run from 0 to 640 across and must stay within the
    // height: the lowest lie at 374 of 386 in VEY and at 363 of 368 in ZOR.
    std::vector<Point> outline;
    const char* title;
    Point titlePlace;
    // The list is 246 high, so it ends at 316 in VEY and at 331 in ZOR, above the panel's lower
    // edge.
    double listTop;
};

const StorylinesView::Panel StorylinesView::VEY{GlobalConstants::CAMPAING_TYPE_VEY,
                                                1,
                                                "box_grid_tiled_vey",
                                                386,
                                                {{0, 23},
                                                 {39, 23},
                                                 {61, 1},
                                                 {250, 1},
                                                 {258, 18},
                                                 {448, 18},
                                                 {456, 33},
                                                 {618, 33},
                                                 {629, 22},
                                                 {640, 22},
                                                 {640, 343},
                                                 {438, 343},
                                                 {419, 362},
                                                 {168, 362},
                                                 {159, 374},
                                                 {0, 374}},
                                                "title_vey",
                                                {25, 12},
                                                70};

const StorylinesView::Panel StorylinesView::ZOR{GlobalConstants::CAMPAING_TYPE_ZOR,
                                                2,
                                                "box_grid_tiled_zor",
                                                368,
                                                {{0, 82},
                                                 {20, 61},
                                                 {161, 61},
                                                 {199, 23},
                                                 {438, 23},
                                                 {459, 2},
                                                 {610, 2},
                                                 {620, 12},
                                                 {640, 12},
                                                 {640, 355},
                                                 {498, 355},
                                                 {491, 362},
                                                 {188, 362},
                                                 {180, 355},
                                                 {38, 355},
                                                 {30, 363},
                                                 {0, 363}},
                                                "title_zor",
                                                {315, 16},
                                                85};

BaseScreenView::Paths StorylinesView::getApplicationAssetsPaths() const {
    Paths paths{"assets/campaign_storylines"};
    for (const std::string& path : ScreenAssets::getAssetsPathsForStorylines())
        paths.push_back(path);
    return paths;
}

// Goes through the acts of all campaigns, as addStory does, so that each act listed has its cover
// requested.
BaseScreenView::Paths StorylinesView::getStorageAssetsPaths() const {
    Paths covers;
    for (const auto& campaign : templates().getCampaigns())
        for (const auto& act : campaign->acts)
            covers.push_back(VXAssetsManager::actCoverAssetPath(act->id));
    return covers;
}

void StorylinesView::drawInitialUI() {
    _vey = addStory(VEY);
    _zor = addStory(ZOR);
    // Added after the stories, so the buttons lie in front of them.
    _splitButtons = make<CrewStardockSplitButtons>(assetManager());
    _splitButtons->setY(stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM);
    addChild(_splitButtons);
    getModel<KXGESoundManager>()->playMusic(SoundNames::MUSIC_TRACK_MENU_GENERAL);
}

StorylinesView::Story StorylinesView::addStory(const Panel& panel) {
    constexpr double LIST_HEIGHT = 246;
    constexpr double NAME_SIZE = 34, NAME_ROOM = 190;
    constexpr Point NAME_PLACE{172, 33}; // on the ribbon
    const auto box = make<controls::LayoutGroup>(controls::AnchorLayout());
    box->setSize(stageWidth(), panel.height);
    // The stage is split into two bands; the box keeps its own height and is centred in its band.
    getFloatingAnchorLayoutGroup(panel.band, 2)->addChild(box, {.verticalCenter = 0});

    Story story;
    story.ground = make<BGInterferenceImage>(make<ImageTile>(texture(panel.tile), stageWidth(), panel.height),
                                             false, panel.outline);
    box->addChild(story.ground);

    // All but the first story share the second panel.
    const auto records = std::make_shared<controls::ListCollection>();
    // Stays empty if no campaign belongs to the panel; the list is then empty too.
    std::string name;
    for (const auto& campaign : templates().getCampaigns()) {
        // Skips a campaign when just one of the two tests holds. The VEY campaign passes for the
        // VEY panel alone, any other for the ZOR panel alone. The panel is recognised by its
        // address, so addStory has to get the constants themselves, not copies.
        if ((campaign->id == VEY.campaign) != (&panel == &VEY)) continue;
        // With several campaigns in a panel, the first one that has a name gives the title.
        if (name.empty()) name = campaign->name;
        for (const auto& act : campaign->acts)
            records->add(Value::newTable({{"act", act}, {"campaign", campaign->id}}));
    }
    // The list is fed with records of act and campaign, but a tap carries the act template itself.
    story.acts =
        make<ListWithRenderers>([assets = assetManager()] { return make<ActGroupItemRenderer>(assets); },
                                controls::HorizontalLayout{.gap = 30,
                                                           .paddingTop = 5,
                                                           .paddingRight = 25,
                                                           .paddingLeft = 25,
                                                           .verticalAlign = Align::JUSTIFY},
                                [this, campaign = panel.campaign](Event& tap) {
                                    showAct(campaign, tap.data.object<KXGEActTemplate>()->id);
                                });
    story.acts->setSize(stageWidth(), LIST_HEIGHT);
    story.acts->setClipContent(false);
    story.acts->setCollection(records);
    box->addChild(story.acts, {.top = panel.listTop, .horizontalCenter = 0});

    story.title = make<lattice::Sprite>();
    story.title->addChild(make<lattice::Image>(texture(panel.title)));
    // The campaign's name is laid over the title picture, and both sit in one sprite so that they
    // fade together.
    story.title->addChild(coverWord(name, NAME_SIZE, NAME_ROOM, NAME_PLACE));
    box->addChild(story.title, {.left = panel.titlePlace.x, .top = panel.titlePlace.y});
    return story;
}

void StorylinesView::updateUI() {
    // The loop variable is a copy, but its pointers lead to the parts on the stage. The records
    // hold just templates and ids, so each list gets its own collection again instead of a new
    // one.
    for (const Story& story : {_vey, _zor})
        story.acts->setCollection(story.acts->collection());
    _splitButtons->updateUI();
}

void StorylinesView::showAct(const std::string& campaignId, const std::string& actId) {
    KXGESoundManager::playEffect(SoundNames::SFX_BUTTON_LOW);
    const auto bundle = make<ScreenBundleMVC>(ScreensIds::ACT);
    // Replaces all the global parameters, so anything further must be set after this line.
    bundle->globalParams = selectionOf(campaignId, actId);
    showScreen(bundle);
}

void StorylinesView::initializeUIComponents(Callback<> complete) {
    BaseScreenView::initializeUIComponents([this, complete] {
        for (const Story& story : {_vey, _zor}) {
            story.title->setAlpha(0);
            // Brings the layout forward, so that the ground has its size and place before its
            // movement is prepared.
            controls::layoutNow(story.ground);
            AnimationUtils::initBackgroundFadeAndUpperMovement(story.ground);
            AnimationUtils::initListFadeAndScroll(story.acts);
        }
        // Undone by show() in enterAnimation.
        _splitButtons->setHidden();
        complete();
    });
}

// Counterpart of initializeUIComponents, which must have prepared the parts. Both titles start at
// 0 and both grounds at 0.2, but the lists come one after the other, at 0.7 and 1.7.
void StorylinesView::enterAnimation(Callback<> complete) {
    constexpr double INTERFERENCE_DELAY = 1; // seconds
    _splitButtons->show();
    const auto entry = make<tween::Timeline>();
    entry->setOwner(this);
    entry->timeScale = 1.4;
    double listStart = 0.7;
    for (const Story& story : {_vey, _zor}) {
        entry->add(tween::to(story.title, 0.2, {{lattice::ALPHA, 1}}, {.ease = "linear"}), 0);
        AnimationUtils::backgroundFadeAndUpperMovement(story.ground, entry, 0.2);
        AnimationUtils::listHorizontalFadeAndScroll(story.acts, 0, entry, listStart, 0.75);
        listStart += 1;
    }
    entry->onComplete = [this, complete] {
        complete();
        // The pause begins when the timeline has ended and runs in the juggler, so timeScale
        // doesn't shorten it. The caller hears of the end before the pause, not after it.
        lattice::juggler().delayCall(this, INTERFERENCE_DELAY, [this] { startInterference(); });
    };
}

/// In one panel after the other, so that they don't keep step.
void StorylinesView::startInterference() {
    auto first = _vey.ground, second = _zor.ground;
    // Lets either panel begin. Only the local pointers are swapped; the stories stay as they are.
    if (randomInteger(0, 1)) std::swap(first, second);
    first->playInterferenceAnimation();
    // The second effect waits for a random time. Its callback holds a plain pointer, so the
    // waiting call doesn't keep the ground alive; it is registered under that same object.
    lattice::juggler().delayCall(second.get(), BGInterferenceImage::randomWaitTime(),
                                 [second = second.get()] { second->playInterferenceAnimation(); });
}
