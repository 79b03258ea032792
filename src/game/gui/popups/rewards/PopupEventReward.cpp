/*
 * Presents what a finished versus event has brought: its name, its cover, the final rank and a row
 * of rewards. drawInitialUI() queues the pictures, and drawContent() builds the rest once they are
 * loaded. The rank comes from the first reward or, failing that, from the server, so it may appear
 * later than everything else. The event may be null: then the name is taken from the first reward,
 * and there is neither a cover nor a rank request. collect() grants nothing itself but passes the
 * rewards on as an event.
 */
#include "game/gui/popups/rewards/PopupEventReward.h"

#include "engine/models/achievements/KXGEAchievementsManager.h"
#include "engine/screens/KXGEScreenManager.h"
#include "engine/server/KXGEKestrova.h"
#include "engine/text/KXGETextManager.h"
#include "engine/utils/KXGEAssetsData.h"
#include "game/catalogue/AchievementsKeys.h"
#include "game/catalogue/SoundNames.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/buttons/ScaleButton.h"
#include "game/gui/tiles/RewardComponent.h"
#include "game/gui/util/fit.h"
#include "game/gui/widgets/FinishedRibbon.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "platform/controls/ScrollContainer.h"
#include "platform/lattice/Image.h"
#include "platform/tween/Tweening.h"

using controls::Align;
using Names = VXAssetsManager;

namespace {

constexpr double COVER_TOP = 112, REWARDS_TOP = 345;
constexpr double COVER_WIDTH = 172, COVER_HEIGHT = 210, TEXT_WIDTH = 310;

}

PopupEventReward::PopupEventReward(EventPVPTemplatePtr event, std::vector<KXGERewardsVOPtr> rewards)
    : _event(std::move(event)), _rewards(std::move(rewards)) {
    setPopUpWidth(576);
    setPopUpHeight(810);
    customBg({Names::getTextureFromGui("bg_popup_reward"), 20, 2});
    // The player may collect them on another device.
    offer = make<Offer>([ids = mapped(_rewards, &KXGERewardsVO::id)] {
        return std::ranges::any_of(saveGame().rewards,
                                   [&](const auto& reward) { return core::contains(ids, reward->id); });
    });
}

void PopupEventReward::onDispose() {
    PopupBaseUserInterface::onDispose();
    _pictures->dispose();
}

void PopupEventReward::drawInitialUI() {
    PopupBaseUserInterface::drawInitialUI();
    std::vector<KXGERewardItemTemplatePtr> items;
    // Goes through the same items as drawRewards(), so that each tile there finds its picture
    // loaded.
    for (const auto& reward : _rewards)
        for (const auto& element : reward->rewardItems)
            items.push_back(RewardItemComponent::itemOf(*element));
    RewardItemComponent::enqueuePictures(*_pictures, items);
    // The cover is queued under the same condition under which drawEvent() asks for its texture.
    if (_event)
        _pictures->enqueue(
            KXGEAssetsData::getAssetFirstExistingAbsolutePath(Names::eventPVPCoverPath(_event->id)));
    _pictures->loadQueue(guard(this, [this](double ratio) {
        if (ratio >= 1) drawContent();
    }));
}

void PopupEventReward::drawContent() {
    constexpr double TITLE_MIDDLE = 46, BUTTON_BOTTOM = 50;
    const auto title = KXGETextManager::getLabel("dosis_semibold_44_blue_dark", "center");
    title->setText(translate("rewards_event"));
    addChildToContainer(title, {.horizontalCenter = 0, .verticalCenter = TITLE_MIDDLE - frameHeight() / 2});
    fitWidth(title, FRAME_WIDTH - 80);
    // Has to run before the rank is dealt with below, because it creates the _rank label that
    // showRank() fills.
    drawEvent();
    drawRewards();

    const auto button = make<ScaleButton>(ScaleButton::YELLOW, translate("collect"), 360);
    button->buttonSoundName = SoundNames::SFX_COLLECT_REWARDS;
    button->addEventListener("triggered", this, &PopupEventReward::collect);
    addChildToContainer(button, {.bottom = BUTTON_BOTTOM, .horizontalCenter = 0});
    // The first reward speaks for the whole list. An empty list gives a none value, which keeps
    // front() from being called on it.
    const Value finalRank = _rewards.empty() ? Value() : _rewards.front()->info.eventRank["rank"];
    // A rank that came with the reward is shown at once. Asking for it takes both the event's id
    // and the first reward's ranking key; where either is lacking, the label stays invisible.
    if (!finalRank.isNone())
        showRank(toInteger(finalRank));
    else if (_event && !_rewards.empty())
        askRank();
}

void PopupEventReward::drawEvent() {
    const auto row =
        make<controls::LayoutGroup>(controls::HorizontalLayout{.gap = 20, .verticalAlign = Align::CENTER});
    // Without an event the row holds the texts alone, and centring the row then centres them.
    if (_event) {
        const auto cover = make<controls::LayoutGroup>(controls::AnchorLayout());
        cover->setSize(COVER_WIDTH, COVER_HEIGHT);
        const auto picture =
            make<lattice::Image>(_pictures->getTexture(Names::eventPVPCoverName(_event->id)));
        picture->setSize(COVER_WIDTH, COVER_HEIGHT);
        cover->addChild(picture);
        cover->addChild(make<FinishedRibbon>(COVER_WIDTH), {.left = 0, .top = 30});
        row->addChild(cover);
    }
    const auto texts =
        make<controls::LayoutGroup>(controls::VerticalLayout{.gap = 10, .horizontalAlign = Align::CENTER});
    const auto name = KXGETextManager::getLabel("dosis_semibold_30", "center");
    name->setWordWrap(true);
    name->setWidth(TEXT_WIDTH);
    name->setText(eventName());
    texts->addChild(name);
    _rank = KXGETextManager::getLabel("dosis_semibold_60", "center");
    // The label is laid out with the row but stays unseen until showRank() has a number and fades
    // it in.
    _rank->setAlpha(0);
    texts->addChild(_rank);
    row->addChild(texts);
    addChildToContainer(row, {.top = COVER_TOP, .horizontalCenter = 0});
}

// Prefers the event's own name. Else the first reward's info is searched by language, with English
// as the fallback: if the language is "fr" and no name is stored for it, names["en"]["name"] is
// used. Without event and rewards the name is empty.
std::string PopupEventReward::eventName() const {
    if (_event) return _event->name;
    if (_rewards.empty()) return "";
    const Value& names = _rewards.front()->info.eventInfo;
    const Value& name = names[Locale::instance().language()]["name"];
    return toText(name.isNone() ? names["en"]["name"] : name);
}

void PopupEventReward::drawRewards() {
    // Tiles that don't fit into the width of 536 are reached by scrolling sideways; vertical
    // scrolling is off.
    const auto row = make<controls::ScrollContainer>(controls::HorizontalLayout{
        .gap = 8, .horizontalAlign = Align::CENTER, .verticalAlign = Align::CENTER});
    row->setSize(536, 240);
    row->setVerticalPolicy(controls::ScrollPolicy::OFF);
    for (const auto& reward : _rewards)
        for (const auto& element : reward->rewardItems)
            row->addChild(make<RewardComponent>(_pictures, RewardItemComponent::itemOf(*element)));
    addChildToContainer(row, {.top = REWARDS_TOP, .horizontalCenter = 0});
}

// Needs an event and at least one reward, as both are dereferenced; drawContent() checks this
// before the call.
void PopupEventReward::askRank() {
    getModel<KXGEKestrova>()->game()->getEventInfo(saveGame().id, KXGERewardsVO::EVENT_PVP_TYPE, _event->id,
                                                   _rewards.front()->info.rankingKey,
                                                   guard(this, [this](const Value& info) {
                                                       // The answer may come when the popup has already
                                                       // left the stage. It is dropped then, and with it
                                                       // the achievement that showRank() could unlock.
                                                       if (isOnStage()) showRank(toInteger(info["userRank"]));
                                                   }));
}

void PopupEventReward::showRank(int rank) {
    // The achievement depends on the rank being shown, not on collecting. The manager is optional:
    // if none is found, the rank still appears.
    if (const auto achievements = findModel<KXGEAchievementsManager>(); achievements && rank == 1)
        achievements->unlockAchievement(AchievementsKeys::WIN_EVENT_ID);
    _rank->setText("#" + toText(rank));
    tween::to(_rank, 0.5, {{lattice::ALPHA, 1}});
}

void PopupEventReward::collect() {
    // The event carries a list of its own, so a listener that changes it leaves _rewards as it is.
    const auto rewards = std::make_shared<List>(_rewards.begin(), _rewards.end());
    // The popup neither closes nor locks itself here; what follows is up to the listeners on that
    // view.
    getModel<KXGEScreenManager>()->currentScreen()->view()->dispatchEvent(EVENT_COLLECT_EVENT_REWARDS, false,
                                                                          rewards);
}
