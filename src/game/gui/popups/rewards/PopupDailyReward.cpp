/*
 * Shows seven days of the daily streak, the rewards of today and tomorrow as tiles, and a button
 * that collects. init() works out the days and the items from the save game and the templates.
 * drawInitialUI() puts up the texts and the button at once, while the line and the tiles wait in
 * loadPictures() until their pictures are there. collect() consumes the daily rewards and hands
 * the outcome to onSuccess or onError.
 */
#include "game/gui/popups/rewards/PopupDailyReward.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/SoundNames.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/buttons/ScaleButton.h"
#include "game/gui/util/fit.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"

using Names = VXAssetsManager;

namespace {

constexpr int DAYS = 7;
constexpr double SUBTITLE_TOP = 104, LINE_TOP = 262, TILES_TOP = 318;
// Day cells start at 5 and follow every 67, so the seventh starts at 5 + 67 * 6 = 407.
constexpr double DAY_WIDTH = 67, FIRST_DAY_X = 5, TICK_SIZE = 40; // along the line
constexpr double LINE_OFFSET = 12, WORD_MARGIN = 4;               // the word stands before it

controls::LabelPtr label(const char* format, const std::string& text) {
    const auto object = KXGETextManager::getLabel(format, "center");
    object->setText(text);
    return object;
}

}

PopupDailyReward::PopupDailyReward() {
    closeOnOverlayTouch = false;
    setShowExit(false);
    setPopUpWidth(POPUP_WIDTH);
    setPopUpHeight(POPUP_HEIGHT);
    customBg({Names::getTextureFromGui("bg_popup_reward"), 20, 2});
}

void PopupDailyReward::init() {
    PopupBaseUserInterface::init();
    _rewardType = gameManager().dailyRewardType();
    if (const auto& progress = saveGame().dailyRewardProgress) _lastDay = progress->lastReward;
    // One day before the last reached one is kept in view: a last day of 5 shows 4 to 10, while 0
    // and 1 both show 1 to 7.
    _firstDay = std::max(1, _lastDay - 1);
    const auto days = templates().getDailyRewardsByGeneration(_firstDay, _firstDay + DAYS - 1, _rewardType);
    // The next day lies within the range just fetched: it is the third day shown from a last day
    // of 2 on, the second for 1 and the first for 0. The templates must have an entry for it.
    _tomorrow = findBy(days, &KXGERewardTemplate::times, _lastDay + 1)->items;
    _atLast = days.back()->items.front();

    // The last waiting one counts as today's. If there is none, or nothing is in it, _today stays
    // empty and the row has tomorrow's tiles alone.
    const auto waiting = saveGame().getRewardsByType(KXGERewardsVO::DAILY_TYPE);
    // Who closed the game instead of collecting has older ones, too.
    if (waiting.empty() || !waiting.back()->hasRewards()) return;
    for (const auto& element : waiting.back()->rewardItems)
        _today.push_back(RewardItemComponent::itemOf(*element));
}

void PopupDailyReward::onDispose() {
    PopupBaseUserInterface::onDispose();
    _pictures->dispose();
}

void PopupDailyReward::drawInitialUI() {
    constexpr double TITLE_MIDDLE = 46, BUTTON_BOTTOM = 50;
    PopupBaseUserInterface::drawInitialUI();
    const auto title = label("dosis_semibold_44_blue_dark", translate("daily_reward_title"));
    // The anchor counts from the middle of the frame, so half the height is taken off: at a height
    // of 750 the offset is 46 - 375 = -329.
    addChildToContainer(title, {.horizontalCenter = 0, .verticalCenter = TITLE_MIDDLE - frameHeight() / 2});
    fitWidth(title, FRAME_WIDTH - 80);
    const auto subtitle = label("exo_medium_26_white", translate("daily_reward_subtitle"));
    addChildToContainer(subtitle, {.top = SUBTITLE_TOP, .horizontalCenter = 0});
    fitWidth(subtitle, FRAME_WIDTH - 60);

    const auto button = make<ScaleButton>(ScaleButton::YELLOW, translate("collect"), 360);
    button->buttonSoundName = SoundNames::SFX_COLLECT_REWARDS;
    button->addEventListener("triggered", this, &PopupDailyReward::collect);
    addChildToContainer(button, {.bottom = BUTTON_BOTTOM, .horizontalCenter = 0});
    loadPictures();
}

void PopupDailyReward::loadPictures() {
    // Whatever drawProgress() and drawTiles() show has to be queued here, because their components
    // take the pictures from _pictures.
    std::vector<Item> items = _tomorrow;
    items.push_back(_atLast);
    std::ranges::copy(_today, std::back_inserter(items));
    RewardItemComponent::enqueuePictures(*_pictures, items);
    _pictures->loadQueue(guard(this, [this](double ratio) {
        // The queue reports its progress here. Drawing has to wait for the full ratio, when the
        // textures exist.
        if (ratio < 1) return;
        drawProgress();
        drawTiles();
    }));
}

void PopupDailyReward::drawProgress() {
    const auto line = make<lattice::Image>(texture("line_reward"));
    const auto group = make<controls::LayoutGroup>();
    // The group is as wide as the line alone, so the word that hangs out on the left doesn't shift
    // the centring.
    group->setWidth(line->width());
    group->addChild(line);
    const auto place = [&](const lattice::DisplayObjectPtr& object, int day, double top) {
        // Centres the object on its day's 40 wide cell: a label 20 wide on the third day (day = 2)
        // goes to 5 + 134 + 10 = 149.
        object->setPosition(FIRST_DAY_X + DAY_WIDTH * day + (TICK_SIZE - object->width()) / 2, top);
        group->addChild(object);
    };
    const double middle = line->height() / 2;
    for (int day = 0; day < DAYS; ++day) {
        if (_firstDay + day <= _lastDay)
            place(make<lattice::Image>(texture(Names::ICON_CIRCLE_TICK)), day, middle - TICK_SIZE / 2);
        place(label("exo_medium_24_white", toText(_firstDay + day)), day, middle + TICK_SIZE / 2);
    }
    const auto word = label("exo_medium_24_white", translate("day"));
    // The room to the left of the line is half of what the frame leaves over, plus the shift of
    // the whole group, less a margin on both sides. A frame of 576 and a line of 480 would give 48
    // + 12 - 8 = 52.
    fitWidth(word, (FRAME_WIDTH - line->width()) / 2 + LINE_OFFSET - 2 * WORD_MARGIN);
    word->setPosition(-word->width() - WORD_MARGIN, middle + TICK_SIZE / 2);
    group->addChild(word);

    const auto last = make<DailyRewardItemComponent>(_pictures, _atLast, false, true);
    last->setPosition(
        FIRST_DAY_X + DAY_WIDTH * (DAYS - 1) + (TICK_SIZE - DailyRewardItemComponent::SMALL_SIZE) / 2, -104);
    group->addChild(last);
    addChildToContainer(group, {.top = LINE_TOP, .horizontalCenter = LINE_OFFSET});
}

void PopupDailyReward::drawTiles() {
    const auto row = make<controls::LayoutGroup>(controls::HorizontalLayout{.gap = 3});
    for (const Item& item : _today)
        row->addChild(make<DailyRewardItemComponent>(_pictures, item, true));
    for (const Item& item : _tomorrow)
        row->addChild(make<DailyRewardItemComponent>(_pictures, item));
    addChildToContainer(row, {.top = TILES_TOP, .horizontalCenter = 0});
}

void PopupDailyReward::collect() {
    // Nothing is locked or consumed until the connection check calls back.
    checkInternetConnection(guard(this, [this] {
        setTouchable(false); // a second tap would lead on twice
        gameManager().consumeCurrentRewardsByType(
            KXGERewardsVO::DAILY_TYPE, guard(this, [this] { onSuccess(); }),
            guard(this,
                  [this] {
                      // A failure gives the touch back before onError runs, so that the player can
                      // try again. After a success this class leaves the popup locked.
                      setTouchable(true);
                      onError();
                  }),
            std::string(StatsManager::REASON_DAILY_REWARD) + "_" + _rewardType);
    }));
}
