/*
 * Draws the card of a versus event and takes it from coming soon through running to finished.
 * init() builds the parts; then tick() compares the time with the event's dates every second and
 * calls start() or finish(), which switch parts on and off. The flags for these states live in the
 * model, where updateUI() reads them too. Frame, pictures and texts lie on _face, which opens the
 * event when tapped, while the buttons are children of the card itself.
 */
#include "game/screens/versus/VersusElementView.h"

#include "engine/screens/ScreenViewMVC.h"
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/text/textIn.h"
#include "game/gui/widgets/FinishedRibbon.h"
#include "game/rules/TimingService.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Scale9Image.h"

namespace {

using Card = VersusElementView;

constexpr double COVER_WIDTH = 340, COVER_TOP = 62, COVER_BOTTOM = 477;
constexpr Rectangle TITLE{15, 12, Card::WIDTH - 30, 46};
constexpr Rectangle POSITION{20, 484, COVER_WIDTH, 32}, PLAYERS{20, 516, COVER_WIDTH, 32};
// As high as the lines for position and players together, from 484 to 548.
constexpr Rectangle COMMING_SOON{20, 484, COVER_WIDTH, 64};
constexpr double BAR_COUNTDOWN_WIDTH = 315, BAR_COUNTDOWN_HEIGHT = 32, BAR_COUNTDOWN_TOP = 560;
// Both reach from 520 to 606, over the players' line and the countdown, which is why finish()
// hides those two.
constexpr Rectangle REWARDS{12, 520, 176, 86}, RANKING{192, 520, 176, 86};
// Ends with the strip kept for it: 620 + 90 - 86 = 624 is its top, 4 below the card, and 710 its
// lower edge.
constexpr Rectangle RECRUIT{0, Card::HEIGHT + Card::RECRUIT_HEIGHT - 86, Card::WIDTH, 86};

std::string filled(const char* key, std::optional<int> number) {
    // An unknown number gives an empty text, whereas a known 0 is written out.
    return number ? format(translate(key), *number) : "";
}

}

void VersusElementView::init() {
    Sprite::init();
    addChild(_face);
    drawEvent();
    drawCountdown();
    drawFinishedButtons();
    if (_model->event->sectionPack) drawRecruitButton();
    updateUI();
    // A finished event gets neither tap nor timer, so finish() has to allow for a null _tap.
    if (_model->isFinished) return finish();

    _tap = make<lattice::Tap>(_face, [this] {
        const auto bundle = make<ScreenBundleMVC>(ScreensIds::VERSUS);
        bundle->options.extraParams = std::make_shared<Table>(Table{
            {GlobalConstants::VERSUS_ID, _model->event->id}, {GlobalConstants::EVENT_ROUND, _model->event}});
        dispatchEvent(ScreenViewMVC::EVENT_SHOW_SCREEN, true, bundle);
    });
    if (_model->isCommingSoon) {
        _tap->setEnabled(false);
        _commingSoon = addText("exo_semibold_40_blue", COMMING_SOON, translate("events_comming_soon"));
    }
    _ticks = lattice::juggler().repeatCall(this, 1, [this] { tick(); });
    // Fills the countdown at once instead of a second later. The timer must exist by now, because
    // this call may already finish the card and remove it.
    tick();
}

void VersusElementView::drawEvent() {
    const auto frame = make<lattice::Scale9Image>(VXAssetsManager::getTextureFromGui("box_events.9"),
                                                  Rectangle{5, 10, 20, 600});
    frame->setSize(WIDTH, HEIGHT);
    _face->addChild(frame);
    const EventPVPTemplate& event = *_model->event;
    addText("exo_semibold_30", TITLE, event.name);
    if (const auto cover = addPicture(VXAssetsManager::eventPVPCoverName(event.id))) {
        // Fits the width and keeps the proportions: a cover 680 wide is scaled by 0.5.
        cover->setScale(COVER_WIDTH / cover->width());
        cover->setPosition((WIDTH - COVER_WIDTH) / 2, COVER_TOP);
    }
    const bool isVey = event.generation == GlobalConstants::CAMPAING_TYPE_VEY;
    const bool isStarship = event.gameType == GlobalConstants::GAME_TYPE_STARSHIP;
    // The name has two halves, such as "zor_starship"; a generation other than CAMPAING_TYPE_VEY
    // counts as "zor". The icon's lower right corner lies on that of the cover's area, at (380 +
    // 340) / 2 = 360 and 477.
    if (const auto icon =
            addPicture(std::string(isVey ? "vey" : "zor") + (isStarship ? "_starship" : "_character")))
        icon->setPosition((WIDTH + COVER_WIDTH) / 2 - icon->width(), COVER_BOTTOM - icon->height());
    _position = addText("exo_medium_21_white", POSITION);
    _players = addText("exo_medium_21_white", PLAYERS);
}

void VersusElementView::drawCountdown() {
    _countdown = make<BarComponent>(
        0, 1, 0, BAR_COUNTDOWN_WIDTH, BAR_COUNTDOWN_HEIGHT,
        BarSkin{VXAssetsManager::getFallbackTexture(_assetManager, TextureNames::BAR_BLUE_EMPTY),
                VXAssetsManager::getFallbackTexture(_assetManager, TextureNames::BAR_BLUE_FULL)});
    _countdown->setPosition((WIDTH - BAR_COUNTDOWN_WIDTH) / 2, BAR_COUNTDOWN_TOP);
    _face->addChild(_countdown);
}

void VersusElementView::drawFinishedButtons() {
    _rewards = addButton(ScaleButton::BLUE, "events_rewards", REWARDS,
                         [this] { return NavigationManager::rewardsBundle(_model->event); });
    _ranking = addButton(ScaleButton::BLUE, "events_ranking", RANKING, [this] {
        // Read at the tap, so a position that came in after the drawing is passed on; 0 stands for
        // an unknown one.
        return NavigationManager::rankingBundle(_model->event, _model->playerPosition.value_or(0));
    });
    _rewards->setVisible(false);
    _ranking->setVisible(false);
}

// Needs an event with a sectionPack, which init() checks first; the button reads it again at the
// tap.
void VersusElementView::drawRecruitButton() {
    addButton(ScaleButton::YELLOW, "detail_recruit", RECRUIT,
              [this] { return NavigationManager::storeBundle(_model->event->sectionPack->id); });
    if (const auto icon = addPicture("icon_recruit_event")) {
        constexpr double LEFT = 20;
        icon->setPosition(RECRUIT.x + LEFT, RECRUIT.y + (RECRUIT.height - icon->height()) / 2);
        // Otherwise the icon would take the taps meant for the button beneath it.
        icon->setTouchable(false);
        addChild(icon); // over the button
    }
}

KXGETextFieldPtr VersusElementView::addText(const char* format, const Rectangle& area,
                                            const std::string& text) {
    const auto field = textIn(area, format, text);
    _face->addChild(field);
    return field;
}

lattice::DisplayObjectPtr VersusElementView::addButton(ScaleButton::Color color, const char* text,
                                                       const Rectangle& area,
                                                       std::function<ScreenBundleMVCPtr()> screen) {
    const auto button = make<ScaleButton>(color, translate(text), int(area.width), int(area.height));
    button->setPosition(area.x, area.y);
    button->addEventListener("triggered", this, [this, screen] {
        dispatchEvent(ScreenViewMVC::EVENT_SHOW_SCREEN, true, screen());
    });
    // Not on _face, whose own tap would open the event as well.
    addChild(button);
    return button;
}

lattice::DisplayObjectPtr VersusElementView::addPicture(const std::string& textureName) {
    const auto texture = VXAssetsManager::getFallbackTexture(_assetManager, textureName);
    if (!texture) return nullptr;
    const auto picture = make<lattice::Image>(texture);
    _face->addChild(picture);
    return picture;
}

void VersusElementView::tick() {
    const EventPVPTemplate& event = *_model->event;
    const double now = getModel<TimingService>()->getNormalizedTime();
    const bool isStarted = event.initDate <= now;
    // Comes before the look at the end, so that an event which began and ended between two calls
    // passes through start() and finish() in turn.
    if (isStarted && _model->isCommingSoon) start();
    // Counts to the start first, then to the end. With the dates 100 and 300, 50 are left at 50
    // and the bar is empty; at 150 there are 150 left and the bar stands at 150 / 200 = 0.75.
    const double timeLeft = (isStarted ? event.endDate : event.initDate) - now;
    // Before the start the time left is above 0, so only a started event finishes here. One whose
    // two dates are equal does too, and so doesn't reach the division by its length.
    if (timeLeft <= 0) return finish();
    _countdown->value = isStarted ? timeLeft / (event.endDate - event.initDate) : 0;
    _countdown->customText = TimingService::getTextTimeLeft(timeLeft);
    _countdown->updateUI();
}

void VersusElementView::start() {
    // Cleared first: updateUI() hides the number of players while the flag is set, and the next
    // tick() would otherwise start the card again.
    _model->isCommingSoon = false;
    _tap->setEnabled(true);
    _commingSoon->dispose();
    updateUI();
}

void VersusElementView::finish() {
    // Keeps a later updateUI() from bringing the players' number back over the buttons.
    _model->isFinished = true;
    // Without the timer this isn't run again, which would add a second ribbon.
    lattice::juggler().remove(_ticks);
    if (_tap) _tap->setEnabled(false);
    _countdown->setVisible(false);
    _players->setVisible(false);
    _rewards->setVisible(true);
    _ranking->setVisible(true);
    const auto ribbon = make<FinishedRibbon>(COVER_WIDTH);
    // In the middle of the cover's area: a ribbon 99 high gets the top (62 + 477 - 99) / 2 = 220.
    ribbon->setPosition((WIDTH - COVER_WIDTH) / 2, (COVER_TOP + COVER_BOTTOM - ribbon->height()) / 2);
    _face->addChild(ribbon);
}

void VersusElementView::updateUI() {
    _players->setText(filled("events_num_players", _model->numPlayers));
    _players->setVisible(!_model->isCommingSoon && !_model->isFinished);
    _position->setText(filled("events_position", _model->playerPosition));
    // Depends on the rivals alone, so the position stays on a finished card while the number of
    // players goes.
    _position->setVisible(_model->numRivals > 0);
}
