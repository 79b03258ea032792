/*
 * Splits the screen into two bands and runs the choice of heroes in the lower one. A subclass gets
 * a list from createCandidates or elsewhere, hands it to drawBox and adds its start button with
 * addEngage. initializeUIComponents then puts box, caption and buttons into their start state, and
 * enterAnimation brings them in from there. Both use _box, _caption and _candidates unchecked, so
 * drawBox has to come first. Taps leave as bubbling events, and updateCandidates rebuilds the
 * records from the FightModel.
 */
#include "game/screens/fight/FightView.h"

#include "engine/text/KXGETextManager.h"
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/Constants.h"
#include "game/gui/cards/data/HeroViewData.h"
#include "game/gui/effects/AnimationUtils.h"
#include "game/gui/lists/ListFactory.h"
#include "game/gui/pictures/ImageTile.h"
#include "game/gui/util/fit.h"
#include "localization/Locale.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr double BOX_HEIGHT = 326, BUTTON_HEIGHT = 86;
const std::vector<double> HALVES{0.5, 0.5}, HALVES_ON_LOW_STAGE{0.53, 0.47}; // of the height: side, box
// The outline is closed by repeating its first point. Its heights run from 3 to 323 and so fit
// BOX_HEIGHT; a change of one needs a change of the other.
const std::vector<Point> BOX_COMPARTMENT_POLYGON{
    {0, 52},    {20, 33},   {199, 33},  {229, 3},   {410, 3},   {440, 33}, {570, 33}, {580, 23}, {640, 23},
    {640, 303}, {560, 303}, {539, 323}, {180, 323}, {170, 313}, {40, 313}, {31, 323}, {0, 323},  {0, 52}};

}

// The list starts empty and the base class isn't asked, so an override that still needs these
// paths has to call this one.
BaseScreenView::Paths FightView::getApplicationAssetsPaths() const {
    Paths paths{"assets/fight_crew"};
    for (const std::string& path : ScreenAssets::getAssetsPathsForFightCrew())
        paths.push_back(path);
    return paths;
}

controls::LayoutGroupPtr FightView::half(int position) {
    return getFloatingAnchorLayoutGroup(position, 2,
                                        Constants::heightLowerThanIphone6() ? HALVES_ON_LOW_STAGE : HALVES);
}

controls::LayoutGroupPtr FightView::createStage(double height) {
    const auto band = half(1);
    const auto area = make<controls::LayoutGroup>(controls::AnchorLayout());
    area->setSize(stageWidth(), height);
    // Only ever shrinks: a stage 500 high in a band of 400 gets the scale 0.8, while one of 300
    // keeps 1.
    area->setScale(std::min(1.0, band->height() / height));
    band->addChild(area, {.horizontalCenter = 0, .verticalCenter = 0});
    return area;
}

void FightView::drawBox(std::string_view tile, const char* title, const ListWithRenderersPtr& candidates,
                        bool hasInterference) {
    // The list ends at 42 + 275 = 317, which leaves 9 of the box's 326 below it.
    constexpr double TITLE_TOP = 8, TITLE_WIDTH = 190, LIST_TOP = 42, LIST_HEIGHT = 275,
                     ABOVE_MIDDLE = -8; // the buttons reach into that half
    const auto box = make<controls::LayoutGroup>(controls::AnchorLayout());
    box->setSize(stageWidth(), BOX_HEIGHT);
    half(2)->addChild(box, {.horizontalCenter = 0, .verticalCenter = ABOVE_MIDDLE});
    _box = make<BGInterferenceImage>(make<ImageTile>(texture(tile), stageWidth(), BOX_HEIGHT),
                                     hasInterference, BOX_COMPARTMENT_POLYGON);
    box->addChild(_box);
    _caption = KXGETextManager::getLabel("exo_medium_26_light_blue", "center");
    _caption->setText(translate(title));
    // Fitting has to follow setText, since the width depends on the translated words.
    fitWidth(_caption, TITLE_WIDTH);
    box->addChild(_caption, {.top = TITLE_TOP, .horizontalCenter = 0});
    _candidates = candidates;
    _candidates->setHeight(LIST_HEIGHT);
    box->addChild(_candidates, {.left = 0, .top = LIST_TOP});
}

std::shared_ptr<VXScaleButton> FightView::addEngage() {
    return addEngage(MARGIN, stageWidth() - 2 * MARGIN);
}

std::shared_ptr<VXScaleButton> FightView::addEngage(double x, double width) {
    const auto button = addButton(ScaleButton::YELLOW, translate("engage"),
                                  {x, stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM, width, BUTTON_HEIGHT},
                                  [this] { dispatchEvent(EVENT_START_FIGHT, true); },
                                  {.glowTexture = texture(VXAssetsManager::TEXTURE_NAME_BUTTON_YELLOW_GLOW)});
    // Only buttons in this list take part in the entrance; it places them all at the same height.
    _buttons.push_back(button);
    return button;
}

ListWithRenderersPtr FightView::createCandidates() {
    return ListFactory::createListCompartments(
        stageWidth(),
        [assets = assetManager()] {
            return make<CandidateItemRenderer>(assets, HeroView::TYPE_HERO_PENDING);
        },
        [this](Event& tap) {
            // A locked card still gets the tap, so the exclusion is tested here again, by the same
            // rule that picks the card's type in updateCandidates.
            const auto hero = tap.data.object<HeroViewData>();
            if (hero && !fightModel().isExcluded(hero->templateId()))
                dispatchEvent(EVENT_HERO_SELECTED, true, hero->id());
        });
}

void FightView::updateCandidates(const std::function<bool(const std::string& id)>& isChosen) {
    const auto records = std::make_shared<controls::ListCollection>();
    for (const auto& hero : fightModel().heroes())
        records->add(Value::newTable({{"hero", make<HeroViewData>(hero)},
                                      {"type", fightModel().isExcluded(hero->templateID())
                                                   ? HeroView::TYPE_HERO_PENDING_COMPARTMENT_LOCKED
                                                   : HeroView::TYPE_HERO_PENDING},
                                      {"isChosen", isChosen(hero->id)}}));
    // Read before the records are swapped and put back afterwards, so the list stays where the
    // player had scrolled it.
    const double position = _candidates->horizontalScrollPosition();
    _candidates->setCollection(records);
    _candidates->setHorizontalScrollPosition(position);
}

std::shared_ptr<CandidateItemRenderer> FightView::candidate(const std::string& id) const {
    for (const auto& renderer : _candidates->getItemRenderers()) {
        // The unchecked cast holds only for lists whose factory makes CandidateItemRenderer, as
        // the one in createCandidates does.
        const auto card = std::static_pointer_cast<CandidateItemRenderer>(renderer);
        if (card->dataID() == id) return card;
    }
    return nullptr;
}

// Each call with true needs a later one with false, or the screen stays locked.
void FightView::setCardMoving(bool isMoving) {
    isMoving ? lockScreenView() : unlockScreenView();
    setChanging(isMoving);
}

void FightView::showDetail(const KXGEHeroVOPtr& hero) {
    showScreen(NavigationManager::characterDetailBundle(hero, 0));
}

void FightView::initializeUIComponents(Callback<> complete) {
    // Runs once the base has finished its part. The layout is forced before the start poses are
    // set, so that they build on final positions.
    BaseScreenView::initializeUIComponents([this, complete] {
        controls::layoutNow(_box);
        AnimationUtils::initListFadeAndScroll(_candidates);
        AnimationUtils::initBackgroundFadeAndUpperMovement(_box);
        _caption->setAlpha(0);
        for (const auto& button : _buttons)
            button->setY(stageHeight());
        complete();
    });
}

// The side's entry comes first and its length delays the rest. With a length of 0 the buttons rise
// from 0.6 to 0.9 on the timeline, which at a timeScale of 1.4 is over after about 0.64 seconds.
void FightView::enterAnimation(Callback<> complete) {
    constexpr double BOX = 0.3, BUTTONS = 0.6, RISE = 0.3;
    const auto entry = make<tween::Timeline>();
    entry->setOwner(this);
    entry->timeScale = 1.4;
    const double start = addSideEntry(entry);
    AnimationUtils::listHorizontalFadeAndScroll(_candidates, 0, entry, start + BOX);
    AnimationUtils::backgroundFadeAndUpperMovement(_box, entry, start + BOX);
    entry->add(tween::to(_caption, RISE, {{lattice::ALPHA, 1}}), start + BUTTONS);
    for (const auto& button : _buttons)
        entry->add(tween::to(button, RISE, {{lattice::Y, stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM}},
                             {.ease = "expoOut"}),
                   start + BUTTONS);
    entry->onComplete = std::move(complete);
}
