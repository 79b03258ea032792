/*
 * Shows the missions of one act as a scrolling map under a title with counters, and puts questions
 * to the player on arrival. drawInitialUI() builds the parts and fills them through updateUI(),
 * which turns the act and its progress from ActModel into a ChapterMap and hands the rows to the
 * list. initializeUIComponents() then hides the parts and enterAnimation() brings them in; the
 * drifting background is drawn only after that, from pictures that init() began to load. Questions
 * go through ask(), which keeps the popups for onDispose().
 */
#include "game/screens/campaign/ActView.h"

#include "engine/gui/KXGEPopupManager.h"
#include "engine/text/KXGETextManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/base/ScreenManager.h"
#include "game/base/TutorialManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/pictures/PolygonGraphic.h"
#include "game/gui/popups/PopupConfirmation.h"
#include "game/gui/util/fit.h"
#include "game/screens/campaign/ChapterGroupItemRenderer.h"
#include "game/screens/versus/VersusList.h"
#include "localization/Locale.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/tween/Tweening.h"

using controls::Align;
using lattice::ALPHA, lattice::X, lattice::Y;

namespace {

// With rows 118 high this gap makes a step of 82 + 118 = 200 from row to row. The lines in
// ChapterItemLayoutGroup.cpp are measured for that step and would no longer meet if it changed.
constexpr double ROW_GAP = 82, END_PADDING = 140; // clear of the buttons
constexpr Rectangle HEADER{30, 100, 600, 40};
constexpr double MAP_TOP = HEADER.y + HEADER.height, TOP_FADE = 30;

/// What drifts behind the map.
struct Drift {
    const char* texture;
    Point place, way;
    double seconds;
    // Swings to and fro without end. If false, the picture crosses once and stays: "meteoritos"
    // goes from (-200, 560) to (300, 360) in 30 seconds.
    bool isForthAndBack = true;
};
constexpr Drift BACKGROUND[] = {
    {"space2_bg", {-60, 240}, {100, 0}, 35},
    {"planet_bg", {300, 180}, {40, 0}, 15},
    {"planel2_bg", {70, 640}, {-100, 0}, 25},
    {"meteoritos", {-200, 560}, {500, -200}, 30, false},
};

std::string ratio(int part, std::size_t whole) {
    return toText(part) + "/" + toText(static_cast<double>(whole));
}

/// All names are as large as the longest one can be.
void alignNames(const ChapterMap& map) {
    // Shrinks to the smallest scale that a name needs: with 1, 0.8 and 0.65 all cells get 0.65. It
    // takes two passes, as the minimum is known only after the last cell.
    double scale = 1;
    for (const auto& cell : map.cells())
        scale = std::min(scale, ChapterItemLayoutGroup::largestNameScale(*cell));
    for (const auto& cell : map.cells())
        cell->nameScale = scale;
}

}

void ActView::init() {
    BaseScreenView::init();
    _backgroundAssets->enqueue(runtime::File("app:/assets/campaign_act"));
    // The callback only notes that the share has reached 1. Drawing waits for
    // onAnimationFinished(), which reads this flag.
    _backgroundAssets->loadQueue(guard(this, [this](double share) { _isBackgroundLoaded = share == 1; }));
}

BaseScreenView::Paths ActView::getApplicationAssetsPaths() const {
    return ScreenAssets::getAssetsPathsForAct();
}

void ActView::drawInitialUI() {
    _background->setTouchable(false);
    // Still empty, but added first so that it lies behind the rest once drawBackground() fills it.
    addChild(_background);
    // A map too short to fill the list sits at its lower end. The top padding equals the fade, so
    // the highest row can be scrolled clear of it.
    _list = make<controls::List>([] { return make<ChapterGroupItemRenderer>(); },
                                 controls::VerticalLayout{.gap = ROW_GAP,
                                                          .paddingTop = TOP_FADE,
                                                          .paddingBottom = END_PADDING,
                                                          .verticalAlign = Align::END});
    _list->setY(MAP_TOP);
    _list->setSize(stageWidth(), stageHeight() - MAP_TOP);
    addChild(_list);
    drawEdges();
    _splitButtons = make<CrewStardockSplitButtons>(assetManager());
    _splitButtons->setY(stageHeight() - DEFAULT_BUTTON_MARGING_BOTTOM);
    addChild(_splitButtons);
    // Has to come after the list and the split buttons, because it calls updateUI(), which uses
    // both.
    drawHeader();
    getModel<KXGESoundManager>()->playMusic(actModel().idCampaignSelected ==
                                                    GlobalConstants::CAMPAING_TYPE_VEY
                                                ? SoundNames::MUSIC_TRACK_MENU_VEY
                                                : SoundNames::MUSIC_TRACK_MENU_ZOR);
    KXGEPopupManager::get().removeCurrentPopUp();
}

/// The map fades away below its title and at the lower end of the stage.
void ActView::drawEdges() {
    constexpr double END = 5, MIDDLE = 2;
    for (const bool isTop : {false, true}) {
        const auto edge = make<lattice::Scale3Image>(texture("dif_scroll_bg"), END, MIDDLE);
        edge->setWidth(stageWidth());
        const auto holder = make<lattice::Sprite>();
        holder->setTouchable(false);
        holder->addChild(edge);
        // A negative scale turns the picture upside down, so it reaches upwards from the holder's
        // place at 140 + 30 = 170 to 140. A picture 120 high gets -30 / 120 = -0.25 and so covers
        // exactly TOP_FADE.
        holder->setScaleY(isTop ? -TOP_FADE / edge->height() : 1);
        holder->setY(isTop ? MAP_TOP + TOP_FADE : stageHeight() - edge->height());
        addChild(holder);
    }
}

void ActView::drawHeader() {
    constexpr double CUT = 16, MARGIN = 12, GAP = 14;
    const auto band = make<PolygonGraphic>(HEADER.width, HEADER.height,
                                           std::vector<Point>{{0, 0},
                                                              {HEADER.width, 0},
                                                              {HEADER.width, HEADER.height - CUT},
                                                              {HEADER.width - CUT, HEADER.height},
                                                              {0, HEADER.height}},
                                           0x000000, 0.85);
    band->setPosition(HEADER.x, HEADER.y);
    addChild(band);

    const auto act = actModel().actTemplate();
    _header = make<controls::LayoutGroup>(controls::HorizontalLayout{.verticalAlign = Align::CENTER});
    _header->setTouchable(false);
    _header->setHeight(HEADER.height);
    const auto separate = [&] { _header->addChild(make<lattice::Quad>(GAP, 1, 0, 0)); };
    addHeaderText("exo_semibold_30", act->name);
    separate();
    addHeaderText("exo_medium_20_white", translate("mission"));
    _missionsCounter = addHeaderText("exo_medium_24_blue");
    separate();
    addHeaderText("exo_medium_20_white", translate("rewards"));
    _rewardsCounter = addHeaderText("exo_medium_24_blue");
    addChild(_header);
    // The counters must hold their texts before the header is measured. fitWidth() then keeps it
    // within 600 - 24 = 576, and the width that results decides the centring.
    updateUI();
    fitWidth(_header, HEADER.width - 2 * MARGIN);
    _header->setPosition(HEADER.x + (HEADER.width - _header->width()) / 2,
                         HEADER.y + (HEADER.height - _header->height()) / 2);
}

controls::LabelPtr ActView::addHeaderText(const char* format, const std::string& text) {
    const auto label = KXGETextManager::getLabel(format);
    label->setText(text);
    _header->addChild(label);
    return label;
}

void ActView::updateUI() {
    const auto act = actModel().actTemplate();
    const auto progress = actModel().actProgress();
    _missionsCounter->setText(ratio(progress ? progress->getMissionAccomplished() : 0, act->chapters.size()));
    _rewardsCounter->setText(ratio(progress ? progress->getRewardsEarned() : 0, act->getTotalRewards()));
    _splitButtons->updateUI();
    const auto rows = std::make_shared<controls::ListCollection>();
    // Built anew on each update, as states and links are worked out once, in the constructor. The
    // map ends with this method, but its rows and cells live on in the collection. Names are
    // aligned before the list gets the rows, since a cell's nameScale is read when it is shown.
    const ChapterMap map(*act, progress);
    alignNames(map);
    for (const auto& row : map.rows())
        rows->add(row);
    _list->setCollection(rows);
}

void ActView::initializeUIComponents(Callback<> complete) {
    BaseScreenView::initializeUIComponents([this, complete] {
        // Hidden before complete() is called, so that enterAnimation() can fade them in.
        _header->setAlpha(0);
        _list->setAlpha(0);
        _splitButtons->setHidden();
        complete();
    });
}

double ActView::calculateScrollPosition() {
    const auto progress = actModel().actProgress();
    const int won = progress ? progress->getMissionAccomplished() : 0;
    // Counts from the lower end and goes up one row height for each mission won: with a maximum of
    // 1000, three wins give 1000 - 354 = 646, while nine would give -62, which becomes 0.
    return std::max(0.0, _list->maxVerticalScrollPosition() - won * ChapterGroupItemRenderer::HEIGHT);
}

void ActView::enterAnimation(Callback<> complete) {
    // Lays the rows out now, since the position below is worked out from the list's maximal scroll
    // position.
    _list->validate();
    const double position = calculateScrollPosition();
    // When the target is the very top, the map begins at its lower end, so that there is a way to
    // scroll.
    if (position == 0) _list->setVerticalScrollPosition(_list->maxVerticalScrollPosition());
    _splitButtons->show();
    const auto entry = make<tween::Timeline>();
    entry->setOwner(this);
    entry->timeScale = 1.3;
    // The header fades in first and the list follows at 0.3, when the header is done. The scroll
    // runs from 0 to 1 beneath both, so the map is already moving when it appears.
    entry->add(tween::to(_header, 0.3, {{ALPHA, 1}}, {.ease = "linear"}), 0);
    entry->add(tween::to(_list, 0.3, {{ALPHA, 1}}, {.ease = "linear"}), 0.3);
    entry->add(tween::to(_list, 1, {{controls::VERTICAL_SCROLL, position}}), 0);
    entry->onComplete = std::move(complete);
}

void ActView::onAnimationFinished() {
    BaseScreenView::onAnimationFinished();
    if (_isBackgroundLoaded) drawBackground();
}

void ActView::drawBackground() {
    constexpr double FADE = 2;
    for (const Drift& drift : BACKGROUND) {
        const auto picture = make<lattice::Image>(_backgroundAssets->getTexture(drift.texture));
        picture->setPosition(drift.place.x, drift.place.y);
        _background->addChild(picture);
        tween::to(picture, drift.seconds, {{X, tween::by(drift.way.x)}, {Y, tween::by(drift.way.y)}},
                  {.ease = drift.isForthAndBack ? "sineInOut" : "sineIn",
                   .runs = drift.isForthAndBack ? 0 : 1,
                   .alternate = drift.isForthAndBack});
    }
    _background->setAlpha(0);
    tween::to(_background, FADE, {{ALPHA, 1}}, {.ease = "linear"});
}

void ActView::showArrivalPopups() {
    if (actModel().showActCompleted) showActCompletedPopup();
    if (actModel().showCampaignUnlocked) showCampaignUnlockedPopup();
    if (!clientData().isEventsUnlockedShowedMessage() && gameManager().canUserPlayAnEventPVP())
        showEventsUnlockedPopup();
}

// The popup reports in two ways: an accepting answer runs onAccepted, and its removal runs
// onClosed. What marks a question as seen belongs in onClosed, because a refusal counts too. The
// check of disposed() leaves it out when the view has gone first.
void ActView::ask(Question question) {
    const auto popup =
        make<PopupConfirmation>(assetManager(), question.title, question.message, question.subtitle);
    popup->closeOnOverlayTouch = false; // it comes by itself, over taps that are meant for the map
    popup->onConfirmCallback = guard(this, [onAccepted = question.onAccepted](bool isAccepted) {
        if (isAccepted) onAccepted();
    });
    popup->addEventListener(KXGEPopupBase::REMOVE_EVENT, this, [this, onClosed = question.onClosed] {
        if (!disposed()) onClosed();
    });
    KXGEPopupManager::get().addPopUp(popup);
    _questions.push_back(popup);
}

void ActView::showActCompletedPopup() {
    ask({.title = translate("act_completed_title"),
         .message = translate("act_completed_message"),
         .onAccepted = [this] { showNextAct(); },
         .onClosed =
             [this] { getModel<TutorialManager>()->markTutorialAsFinished(actModel().actCompletedKey()); }});
}

// Needs a next act: nextAct() is null after the last one, and it is dereferenced here. The act
// opens under the same screen id, ACT, so the bundle asks for a refresh of the current screen.
void ActView::showNextAct() {
    const auto bundle = make<ScreenBundleMVC>(ScreensIds::ACT);
    bundle->options.refreshCurrentScreen = true;
    bundle->globalParams = selectionOf(actModel().idCampaignSelected, actModel().nextAct()->id);
    showScreen(bundle);
}

void ActView::showCampaignUnlockedPopup() {
    // The title names the other campaign: a player who started with VEY reads about ZOR.
    const bool isVey = clientData().seletedGenerationOnStart == GlobalConstants::CAMPAING_TYPE_VEY;
    ask({.title = translate("new_campaign_unlocked_title", isVey ? "ZOR" : "VEY"),
         .message = translate("new_campaign_unlocked_message"),
         .onAccepted = [this] { showScreen(ScreensIds::STORYLINES); },
         .onClosed =
             [] {
                 clientData().setUserActionExecuted("campaign_unlocked");
                 getModel<TutorialManager>()->markTutorialAsFinished(ActModel::CAMPAIGN_UNLOCKED);
             }});
}

void ActView::showEventsUnlockedPopup() {
    ask({.title = translate("events_unlocked_title"),
         .message = translate("events_unlocked_msg"),
         .subtitle = translate("events_unlocked_subt"),
         .onAccepted =
             [] { showVersusList([] { getModel<ScreenManager>()->showScreen(ScreensIds::MAIN_MENU); }); },
         .onClosed = [news = gameManager().newEventsPVP()] { gameManager().noteVersusIsKnown(news); }});
}

void ActView::onDispose() {
    // Popups belong to the manager and not to this view's children, so they have to be taken down
    // one by one.
    for (const auto& question : _questions)
        KXGEPopupManager::get().removePopUp(question, {}, false);
    BaseScreenView::onDispose();
    _backgroundAssets->dispose();
}
