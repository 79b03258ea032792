/*
 * Shows the player's standing above the rival's cards, with buttons for rewards, ranking, skipping
 * and engaging. drawInitialUI builds the fixed parts and updateUI fills them from the model. The
 * cards go a longer way: showRivals compares the rival with _shownRival, rebuilds the cards if he
 * differs, and has loadPortraits give them their pictures when the queue is done. playRivalChange
 * hooks into the end of that way through _onRivalShown, so that new cards fade in with their
 * portraits. Skip and engage leave the view as events.
 */
#include "game/screens/versus/VersusView.h"

#include "engine/utils/KXGEAssetsData.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/SoundNames.h"
#include "game/gui/cards/StarshipView.h"
#include "game/gui/cards/data/StarshipViewData.h"
#include "game/gui/util/abbreviated.h"
#include "game/gui/util/fit.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Scale9Image.h"
#include "platform/lattice/Tap.h"
#include "platform/tween/Tweening.h"

using controls::Align;

namespace {

constexpr double RIVAL_CONTAINER_WIDTH = 580, RIVAL_CONTAINER_HEIGHT = 430, HEADER_HEIGHT = 60;
constexpr double ACTIONS_HEIGHT = 100;
constexpr double NAME_LEFT = 20, POINTS_RIGHT = 70, NAME_GAP = 15; // in the header
constexpr std::size_t MAX_CHARACTERS_PLAYER_NAME = 20;

/// Every save brings another record of the rival.
bool isSame(const KXGERivalPVPEventVO& one, const KXGERivalPVPEventVO& other) {
    // Compares contents because the pointers differ after a save. Number, order, ids and levels of
    // the units count: one that rises from level 3 to 4 makes the rival a different one here,
    // while a change in another field doesn't.
    return one.rivalSavegameId == other.rivalSavegameId &&
           std::ranges::equal(one.rivals, other.rivals, [](const auto& unit, const auto& otherUnit) {
               return unit->id == otherUnit->id && unit->currentLevel() == otherUnit->currentLevel();
           });
}

}

bool VersusView::isStarship() const {
    return versus().event->gameType == GlobalConstants::GAME_TYPE_STARSHIP;
}

BaseScreenView::Paths VersusView::getApplicationAssetsPaths() const {
    Paths paths{"assets/events_versus"};
    for (const std::string& path : isStarship() ? ScreenAssets::getAssetsPathsForMissionStarship()
                                                : ScreenAssets::getAssetsPathsForMissionCharacter())
        paths.push_back(path);
    return paths;
}

void VersusView::drawInitialUI() {
    // The bottom padding equals the height of the strip that drawActions puts at the stage's lower
    // edge, so the column is centred in the space above it.
    _column = make<controls::LayoutGroup>(controls::VerticalLayout{.gap = 7,
                                                                   .paddingTop = 20,
                                                                   .paddingBottom = ACTIONS_HEIGHT,
                                                                   .horizontalAlign = Align::CENTER,
                                                                   .verticalAlign = Align::CENTER});
    const auto band = getFloatingAnchorLayoutGroup(1, 1);
    _column->setSize(stageWidth(), band->height());
    band->addChild(_column, {.left = 0, .top = 0});
    _standing = make<TopUserRankingComponent>();
    _column->addChild(_standing);
    _column->addChild(createRivalBox());
    _column->addChild(createEventButtons());
    drawActions();
    getModel<KXGESoundManager>()->playMusic(SoundNames::MUSIC_TRACK_MENU_GENERAL);
}

controls::LayoutGroupPtr VersusView::createRivalBox() {
    const auto box = make<controls::LayoutGroup>(controls::AnchorLayout());
    box->setSize(RIVAL_CONTAINER_WIDTH, RIVAL_CONTAINER_HEIGHT);
    const controls::Anchors whole{.left = 0, .right = 0, .top = 0, .bottom = 0};
    box->addChild(make<lattice::Scale9Image>(texture("box_pvp.9"), Rectangle{10, 10, 20, 410}), whole);
    const auto shine = make<lattice::Image>(texture("shine_bg_versus"));
    box->addChild(shine, whole);
    tween::to(shine, 3, {{lattice::ALPHA, 0.6}}, {.ease = "cubicIn", .runs = 0, .alternate = true});

    const auto header = make<controls::LayoutGroup>(controls::AnchorLayout());
    header->setSize(RIVAL_CONTAINER_WIDTH, HEADER_HEIGHT);
    _rivalName = KXGETextManager::getLabel("exo_medium_26_blue");
    header->addChild(_rivalName, {.left = NAME_LEFT, .verticalCenter = 0});
    _points = KXGETextManager::getLabel("exo_medium_26_white");
    header->addChild(_points, {.right = POINTS_RIGHT, .verticalCenter = 0});
    header->addChild(make<lattice::Image>(texture(VXAssetsManager::ICON_POINTS)),
                     {.right = 15, .verticalCenter = 0});
    box->addChild(header, {.left = 0, .top = 0});

    _cards = make<controls::LayoutGroup>(controls::HorizontalLayout{.gap = 10});
    // Half the header's height moves the cards from the middle of the box to the middle of what
    // the header leaves free: 430 / 2 + 30 = 245, which is also 60 + 370 / 2.
    box->addChild(_cards, {.horizontalCenter = 0, .verticalCenter = HEADER_HEIGHT / 2});
    return box;
}

lattice::DisplayObjectPtr VersusView::createEventButtons() {
    constexpr double RIGHT_X = 257; // the slanted edges meet
    constexpr int CONTENT_OFFSET = 20;
    const auto pair = make<controls::LayoutGroup>();
    const auto add = [&](const char* skin, const char* text, const char* icon, double x, Callback<> open) {
        // The sign of x tells the halves apart: the left button at 0 moves its content by -20, the
        // right one at 257 by 20, both away from the edge where they meet.
        const auto button =
            make<VXButton>(skin, translate(text),
                           VXButtonContent{.iconTx = texture(icon),
                                           .horizontalCenter = x > 0 ? CONTENT_OFFSET : -CONTENT_OFFSET});
        button->setX(x);
        button->addEventListener("triggered", this, [open] { open(); });
        pair->addChild(button);
    };
    // The model is read at the tap, not when the button is made, so the reward screen gets the
    // position known by then. The ranking button does the same.
    add(VXAssetsManager::TEXTURE_NAME_BUTTON_SPLIT_LEFT, "events_rewards", VXAssetsManager::ICON_REWARDS, 0,
        [this] {
            const auto bundle = NavigationManager::rewardsBundle(versus().event);
            bundle->options.extraParams->set(GlobalConstants::EXTRA_PARAM_PLAYER_POSITION,
                                             versus().playerPosition);
            showScreen(bundle);
        });
    add(VXAssetsManager::TEXTURE_NAME_BUTTON_SPLIT_RIGHT, "events_ranking", VXAssetsManager::ICON_RANKING,
        RIGHT_X,
        [this] { showScreen(NavigationManager::rankingBundle(versus().event, versus().playerPosition)); });
    return pair;
}

void VersusView::drawActions() {
    constexpr double SKIP_WIDTH = 250, ENGAGE_WIDTH = 360, HEIGHT = 86, SIDE = 15, SCALE = 0.975;
    _actions = make<lattice::Sprite>();
    _actions->setY(stageHeight() - ACTIONS_HEIGHT);
    addChild(_actions);
    // The badge takes costSkip here and updateUI doesn't renew it, so the model must hold the cost
    // before the view is drawn.
    const auto skip = addButton(ScaleButton::RED, translate("events_skip"), {SIDE, 0, SKIP_WIDTH, HEIGHT},
                                [this] { dispatchEvent(VERSUS_SKIP_EVENT); },
                                {.badge = Badge::basic(toText(versus().costSkip))});
    // The scale set below is already counted in: 360 * 0.975 = 351, so x is the stage's width less
    // 366.
    const auto engage = addButton(ScaleButton::YELLOW, translate("engage"),
                                  {stageWidth() - SIDE - ENGAGE_WIDTH * SCALE, 0, ENGAGE_WIDTH, HEIGHT},
                                  [this] { dispatchEvent(VERSUS_ENGAGE_EVENT); },
                                  {.glowTexture = texture(VXAssetsManager::TEXTURE_NAME_BUTTON_YELLOW_GLOW)});
    for (const auto& button : {skip, engage}) {
        button->setScale(SCALE);
        _actions->addChild(button);
    }
}

void VersusView::updateUI() {
    const VersusModel& event = versus();
    _standing->playerName = event.playerName;
    _standing->playerPoints = event.playerPoints;
    _standing->playerPosition = event.playerPosition;
    _standing->updateUI();
    _rivalName->setText(event.rival ? abbreviated(event.rival->rivalUser, MAX_CHARACTERS_PLAYER_NAME) : "");
    _points->setText(
        format(translate("events_rewards_q"), event.rival ? toInteger(event.rival->pointsToWin) : 0));
    // Comes after both texts, because the points' width decides what is left for the name: 580 -
    // 20 - 70 - 15 = 475, less 80 for points of that width, gives 395. The name has already been
    // shortened by its number of characters.
    fitWidth(_rivalName, RIVAL_CONTAINER_WIDTH - NAME_LEFT - POINTS_RIGHT - NAME_GAP - _points->width());
    showRivals();
}

// Empty without a rival. A rival in the model must have at least one unit, since front() needs it
// for ships.
GameManager::Units VersusView::shownRivals() const {
    if (!versus().rival) return {};
    const auto& units = versus().rival->rivals;
    return isStarship() ? GameManager::Units{units.front()} : units;
}

// Fades the old cards out, rebuilds them while they can't be seen, and fades in once the portraits
// are loaded. complete runs after the second fade.
void VersusView::playRivalChange(Callback<> complete) {
    constexpr double SECONDS = 0.3;
    const auto fade = [this](double alpha, Callback<> then) {
        tween::to(_cards, SECONDS, {{lattice::ALPHA, alpha}},
                  {.ease = "linear", .onComplete = std::move(then)});
    };
    fade(0, guard(this, [this, fade, complete] {
             // Set before updateUI, so that it is in place even if the queue finishes at once.
             _onRivalShown = [fade, complete] { fade(1, complete); };
             // Forces a rebuild. If the next rival equalled the last, showRivals would return
             // early, no portraits would load, and the cards would stay invisible with complete
             // never called.
             _shownRival = nullptr;
             updateUI();
         }));
}

void VersusView::showRivals() {
    const auto& rival = versus().rival;
    // Ordinary updates with the same rival stop here, which keeps his cards and any loading in
    // progress. Without a rival the code goes on and clears the cards.
    if (_shownRival && rival && isSame(*_shownRival, *rival)) return;
    _shownRival = rival;
    _cards->disposeChildren();
    for (const auto& unit : shownRivals())
        _cards->addChild(createCard(unit));
    loadPortraits();
}

HeroViewPtr VersusView::createCard(const KXGEHeroVOPtr& unit) {
    HeroViewPtr card;
    // The unit's own type picks the card, not the event's game type. The card gets its data here,
    // but its portrait later from loadPortraits.
    if (const auto ship = std::dynamic_pointer_cast<ShipVO>(unit)) {
        card = make<StarshipView>(HeroView::TYPE_STARSHIP_RIVAL, assetManager());
        card->enableStarshipAnimation(false);
        card->data = make<StarshipViewData>(ship);
        make<lattice::Tap>(card, [this, ship] { showPopupStarshipInfo(ship); });
    } else {
        card = make<HeroView>(HeroView::TYPE_RIVAL, assetManager());
        card->data = make<HeroViewData>(unit);
        make<lattice::Tap>(card, [this, unit] { showPopupHeroInfo(unit); });
    }
    card->updateUI();
    return card;
}

void VersusView::loadPortraits() {
    // Each set of portraits has its own manager, so the former rival's can be released without
    // touching the screen's shared assets.
    if (_portraits) _portraits->dispose();
    _portraits = make<KXGECustomAssetManager>();
    for (const auto& unit : shownRivals()) {
        const std::string& id = unit->templateID();
        const std::string path = AssetPaths::getHeroAssetPathFromTemplate(id);
        // The template id serves as the texture's name, and the callback below looks it up by the
        // same id from the card's data.
        _portraits->enqueueWithName(KXGEAssetsData::getAssetFirstExistingAbsolutePath(path), id);
    }
    _portraits->loadQueue(guard(this, [this](double ratio) {
        if (ratio < 1) return;
        for (const auto& child : _cards->children()) {
            // The cast holds because showRivals fills _cards with nothing but the results of
            // createCard.
            const auto card = std::static_pointer_cast<HeroView>(child);
            card->setSource(_portraits->getTexture(card->data->templateId()));
        }
        // Emptied before the call, so the callback runs once and a later load doesn't repeat the
        // fade.
        std::exchange(_onRivalShown, {})();
    }));
}

void VersusView::enterAnimation(Callback<> complete) {
    constexpr double START = 0.3, RISE = 100;
    _column->setAlpha(0);
    _column->setY(RISE);
    // Keeps the place that drawActions chose, as the buttons start below the stage and must return
    // to it.
    const double place = _actions->y();
    _actions->setAlpha(0);
    _actions->setY(stageHeight());
    const auto entry = make<tween::Timeline>();
    entry->setOwner(this);
    entry->timeScale = 1.25;
    entry->add(tween::to(_column, 0.3, {{lattice::ALPHA, 1}}), START);
    entry->add(tween::to(_column, 0.5, {{lattice::Y, 0}}, {.ease = "expoOut"}), START);
    // Starts at 0.3 + 0.5 = 0.8 on the timeline, just when the column has finished rising.
    entry->add(tween::to(_actions, 0.25, {{lattice::ALPHA, 1}, {lattice::Y, place}}), START + 0.5);
    entry->onComplete = std::move(complete);
}

void VersusView::onDispose() {
    // The view made this manager itself and must release it. It is null if no rival was ever
    // drawn.
    if (_portraits) _portraits->dispose();
    BaseScreenView::onDispose();
}
