/*
 * Draws an act's cover with its mission and reward counters, and reports taps on acts that are
 * open. initialize builds the fixed parts once; commitData then takes the act and schedules
 * drawAct, which derives the state from the player's progress and updates cover, marks and texts.
 * The state last drawn is remembered, so that the cover is rebuilt only when the state or the act
 * changes. Taps don't use that state but ask isUnlocked again.
 */
#include "game/screens/campaign/ActGroupItemRenderer.h"

#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/effects/ImageWithGlow.h"
#include "game/gui/pictures/PolygonGraphic.h"
#include "game/gui/text/textIn.h"
#include "game/gui/util/fit.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "platform/lattice/ColorFilter.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/Tap.h"

namespace {

constexpr double SECONDS_BETWEEN_COVERS = 0.1; // not all pictures in one frame
constexpr double MISSION_BAR_HEIGHT = 35, REWARD_STRIP_HEIGHT = 36, TEXT_MARGIN = 8;
constexpr lattice::Color OPEN_COLOR = 0x3CCAFF, COMPLETE_COLOR = 0x1FB427;

std::string ratio(int part, int whole) {
    return toText(part) + "/" + toText(whole);
}

std::string caption(const char* key) {
    return upperCase(trimmed(translate(key)));
}

/// Shrinks a caption so that the counter has its place behind it.
void makeRoom(const KXGETextFieldPtr& text, const KXGETextFieldPtr& counter) {
    constexpr double GAP = 6;
    // The counter's field spans the whole row, so its text is measured from the first character to
    // the end. In a field 154 wide, a counter of 30 leaves 154 - 30 - 6 = 118 for the caption.
    const double counted = counter->characterBounds(counter->text().size()).x - counter->characterBounds(0).x;
    text->setAutoSize("bothDirections");
    fitWidth(text, counter->width() - counted - GAP);
    // Shrinking changes the caption's height, so it is centred on the counter's row again.
    text->setY(counter->y() + (counter->height() - text->height()) / 2);
}

bool isComplete(const KXGEActProgressVO& progress) {
    // Counts the chapters that have a record against those of the template. An act without
    // chapters is complete.
    return progress.chapters.size() >= progress.act->chapters.size();
}

}

bool ActGroupItemRenderer::isUnlocked(const KXGEActTemplate& act,
                                      const KXGECampaignDataProgressVOPtr& progress,
                                      bool isGenerationLocked) {
    // An act with a record stays open, whatever the rules below say.
    if (progress && progress->getActProgressByID(act.id)) return true;
    // The first act has no predecessor: its own flag and the generation lock decide.
    if (act.order == 1) return act.unlocked && !isGenerationLocked;
    if (act.order < 1 || !progress) return false;
    // Act 3 opens once the record of act 2 has all its chapters. Without a record of act 2 it
    // stays locked.
    const auto previous = findBy(
        progress->acts, [](const KXGEActProgressVOPtr& record) { return record->act->order; }, act.order - 1);
    return previous && isComplete(*previous);
}

void ActGroupItemRenderer::initialize() {
    ItemRenderer::initialize();
    setWidth(ACT_COVER_WIDTH);
    // Added first and still empty: drawCover fills it later, beneath the bars, texts and marks.
    addChild(_cover);

    const double barTop = ACT_COVER_HEIGHT - MISSION_BAR_HEIGHT;
    _missionBar = make<lattice::Quad>(ACT_COVER_WIDTH, MISSION_BAR_HEIGHT, OPEN_COLOR, 0.8);
    _missionBar->setY(barTop);
    addChild(_missionBar);
    _missionText = addText("left", barTop, MISSION_BAR_HEIGHT, caption("mission"));
    _chapterCounter = addText("right", barTop, MISSION_BAR_HEIGHT, "");

    constexpr double CUT = 14;
    const double width = ACT_COVER_WIDTH, height = REWARD_STRIP_HEIGHT;
    // The strip's lower right corner is cut off. It hangs below the cover, which makes the two
    // together 210 + 36 = 246 high.
    const auto strip = make<PolygonGraphic>(
        width, height,
        std::vector<Point>{{0, 0}, {width, 0}, {width, height - CUT}, {width - CUT, height}, {0, height}},
        0x011E3A, 0.7);
    strip->setY(ACT_COVER_HEIGHT);
    addChild(strip);
    _rewardText = addText("left", ACT_COVER_HEIGHT, height, caption("rewards"));
    _rewardCounter = addText("right", ACT_COVER_HEIGHT, height, ratio(0, 0));

    _tick = addPicture("tick_completed", 0, 0);
    _lock = addPicture("icon_locked", ACT_COVER_WIDTH / 2, ACT_COVER_WIDTH / 2);
    _lock->centerPivot();
    constexpr double OVERHANG = 9;
    _frame = addPicture("line_green", -OVERHANG, -OVERHANG);
    // A neutral look until the act is drawn. _shown stays empty, so the first drawAct still builds
    // the cover.
    showState(State::OPEN);
    make<lattice::Tap>(shared(this), [this] { onTap(); });
}

KXGETextFieldPtr ActGroupItemRenderer::addText(const char* align, double y, double height,
                                               const std::string& text) {
    const auto field = textIn({TEXT_MARGIN, y, ACT_COVER_WIDTH - 2 * TEXT_MARGIN, height},
                              "exo_medium_20_white", text, align);
    addChild(field);
    return field;
}

lattice::ImagePtr ActGroupItemRenderer::addPicture(const char* texture, double x, double y) {
    const auto picture = make<lattice::Image>(VXAssetsManager::getFallbackTexture(_assetManager, texture));
    picture->setPosition(x, y);
    addChild(picture);
    return picture;
}

void ActGroupItemRenderer::commitData() {
    const auto act = data()["act"].object<KXGEActTemplate>();
    if (!act) return;
    // The same act again means that its progress may have changed. If it hasn't been drawn yet,
    // the call already waiting will do it.
    if (act == _act) {
        if (_shown) drawAct();
        return;
    }
    _act = act;
    // An empty value differs from every state, so the new act gets its cover even if its state
    // equals the old one's.
    _shown.reset();
    // The item at index 0 waits 0.1 seconds, the one at index 4 waits 0.5.
    lattice::juggler().delayCall(this, (index() + 1) * SECONDS_BETWEEN_COVERS, [this, act] {
        // By then the item may have been given another act, which has a delayed call of its own.
        if (act == _act) drawAct();
    });
}

KXGECampaignDataProgressVOPtr ActGroupItemRenderer::campaignProgress() const {
    // Null without a save game; drawAct and isUnlocked take null as no progress.
    return hasSaveGame() ? saveGame().getCampaignProgressById(data()["campaign"].text()) : nullptr;
}

void ActGroupItemRenderer::drawAct() {
    const auto campaign = campaignProgress();
    const auto progress = campaign ? campaign->getActProgressByID(_act->id) : nullptr;
    const int chapters = static_cast<int>(_act->chapters.size());
    State state = State::LOCKED;
    // A record settles the state by itself. Without one the act is either open but not begun, or
    // locked.
    if (progress)
        state = isComplete(*progress) ? State::COMPLETE : State::OPEN;
    else if (isUnlocked(*_act, campaign, clientData().generationLocked))
        state = State::OPEN;
    if (_shown != state) drawCover(state); // a finger may lie on it
    _shown = state;
    showState(state);
    // An open act without a record shows 0 of its chapters; a locked one shows no counter.
    _chapterCounter->setText(
        state == State::LOCKED ? "" : ratio(progress ? progress->getMissionAccomplished() : 0, chapters));
    _rewardCounter->setText(ratio(progress ? progress->getRewardsEarned() : 0, _act->getTotalRewards()));
    // Comes after the captions and counters are set, because it measures both.
    makeRoom(_missionText, _chapterCounter);
    makeRoom(_rewardText, _rewardCounter);
}

void ActGroupItemRenderer::drawCover(State state) {
    _cover->disposeChildren();
    const auto texture = _assetManager->getTexture(VXAssetsManager::actCoverName(_act->id));
    // Without a texture the cover stays empty, while the rest of the item is still shown.
    if (!texture) return;
    // An open act glows, a locked one is darkened by half, and a completed one is shown plain.
    if (state == State::OPEN) {
        _cover->addChild(make<ImageWithGlow>(
            texture, VXAssetsManager::getTextureFromGui("effect_shine_menu_animation"), true));
        return;
    }
    const auto picture = make<lattice::Image>(texture);
    if (state == State::LOCKED) {
        const auto shadow = make<lattice::ColorFilter>();
        shadow->tint(0x000000, 0.5);
        picture->setFilter(shadow);
    }
    _cover->addChild(picture);
}

void ActGroupItemRenderer::showState(State state) {
    _tick->setVisible(state == State::COMPLETE);
    _frame->setVisible(state == State::COMPLETE);
    _lock->setVisible(state == State::LOCKED);
    _missionBar->setColor(state == State::COMPLETE ? COMPLETE_COLOR : OPEN_COLOR);
    _missionText->setText(caption(state == State::LOCKED ? "locked" : "mission"));
}

void ActGroupItemRenderer::onTap() {
    // Checked at the moment of the tap, so it also works before the delayed drawing and follows
    // progress made since.
    if (_act && isUnlocked(*_act, campaignProgress(), clientData().generationLocked))
        dispatchEvent("triggered", false, _act);
}
