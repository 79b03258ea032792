/*
 * Shows powers in battle: it darkens the board, plays their animations, lets the player pick gems
 * and marks what the rival picks. A question lives in _gemQuestion from selectGemsChangeType()
 * until closeGemQuestion(), and while it stands onGemSelected() collects gems for it. Asking
 * changes the engine's state, and closing puts the board back before the answer goes out. Steps
 * with nothing to show still call their callback, because the flow of the battle waits for it.
 */
#include "animations/shortcuts.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/battle/GameView.h"
#include "game/battle/PopupQuestion.h"
#include "game/battle/effects/BaseAnimEffect.h"
#include "game/battle/effects/EffectModel.h"
#include "game/battle/effects/ScoreVariationsFX.h"
#include "game/battle/effects/flyGem.h"
#include "localization/Locale.h"
#include "platform/core/Chance.h"
#include "platform/lattice/Tap.h"

// What the battle's view shows of powers: covers, choices, and the values of tokens.

namespace {

constexpr double DISABLER_OPACITY = 0.5, DISABLER_SECONDS = 0.4;
constexpr double SHOW_GEMS_DELAY = 0.4; // between two gems that the rival picks
constexpr double CLOSE_SECONDS = 0.25, PICKED_SECONDS = 0.5;
constexpr double PROMPT_Y = 90, PROMPT_HEIGHT = 220;
constexpr double SCORE_SECONDS = 1;
constexpr double EARLY_SECONDS = 0.4; // a flying gem is told of before it arrives

// Gives the text for the effect that asks, or an empty one for an effect without a question.
std::string questionFor(const KXGEEffectRequiredGems& required) {
    const Value& params = required.paramsEffectRequest;
    const std::string& effect = required.typeEffect;
    const int num = required.num;
    if (effect == EffectModel::EFFECT_GEMS_CHANGE_TYPE)
        return format(translate("popup_gem_change_type_mesasage"), num, num,
                      translate(toText(params["newType"])));
    if (effect == EffectModel::EFFECT_GEMS_INTERCHANGE) return translate("popup_interchange_gems_mesasage");
    if (effect == EffectModel::EFFECT_DESTROY_ROW_OR_COLUMN)
        return format(translate("popup_destroy_row_or_column_message"), translate(toText(params["type"])));
    if (effect != EffectModel::EFFECT_GEMS_DESTRUCTION) return {};

    // area counts the cells to each side of the middle: 0 gives 1, a single gem, and 1 gives a
    // square of 3 by 3.
    const int side = 1 + 2 * leadingInteger(params["area"]);
    const std::string type = params["gemType"].isNone() ? "" : toText(params["gemType"]);
    // Tested before the size, so a power that takes every gem names its square even when that is 1
    // by 1. A missing gemType counts as empty and goes on to the texts that name a number of gems.
    if (!type.empty() && KXGEGemTargets::isEveryGem(type))
        return format(translate("popup_destroy_area_any_gem_mesasage"), side, side);
    if (side == 1) return format(translate("popup_destroy_gems_mesasage"), num);
    return format(translate("popup_destroy_area_concrete_gem_mesasage"), num, side, side);
}

}

/// Goes on from how dark it is already.
void GameView::showDisablerWithSize(const Rectangle& area) {
    // Read before hideDisabler() drops the old cover. If that had reached 0.3, the new one fades
    // from 0.3 to 0.5 without a flash of the bright board.
    const double alpha = _disabler ? _disabler->alpha() : 0;
    hideDisabler();
    _disabler = make<lattice::Quad>(area.width, area.height, 0x000000, alpha);
    _disabler->setPosition(area.x, area.y);
    fadeAnimation(_disabler, DISABLER_SECONDS, DISABLER_OPACITY);
    addChild(_disabler);
}

void GameView::showDisabler() {
    // On a stage 960 high with a grid of 500, the cover starts at 960 - (500 - 35) = 495.
    const double height = KXGlobalModel::instance().gridSize.y;
    showDisablerWithSize({0, stageHeight() - (height - ENGINE_VERTICAL_MARGIN), stageWidth(), height});
}

void GameView::hideDisabler() {
    if (_disabler) std::exchange(_disabler, nullptr)->dispose();
}

/// Drawn for the rival.
void GameView::showPowerAnimation(const KXGEPowerVOPtr& power, bool isHero, Callback<> onComplete) {
    playPowerAnimation(power, isHero, std::move(onComplete));
}

void GameView::playPowerAnimation(const KXGEPowerVOPtr& power, bool isMirrored, Callback<> onComplete) {
    // Comes before the look for an animation, so the board is dark even when there is none.
    // Whoever calls this must call hideDisabler() in both cases.
    showDisabler();
    const std::string& id = power->templateID();
    if (!_timelineManager->hasAnimation(id)) return onComplete();
    KXGESoundManager::playEffect(id + "_sound");
    const auto animation = _timelineManager->getAnimation(id, std::move(onComplete));
    if (isMirrored) {
        // The negative scale flips the picture about x 0, off the stage's left edge, and the shift
        // by the stage's width brings it back: on a stage 640 wide, what was at 100 appears at
        // 540.
        animation->setScaleX(-1);
        animation->setX(stageWidth());
    }
    addAbove(animation);
}

void GameView::showAnimEffectInKXEngine(const KXGEEffectResponsePtr& effect, int playerType,
                                        Callback<> onComplete) {
    const auto animation = BaseAnimEffect::create(*effect);
    // Not every effect has an animation; for the others the battle goes straight on.
    if (!animation) return onComplete();
    animation->assetManager = _assetManager;
    animation->timelineManager = _timelineManager;
    animation->kxEngine = _kxEngine;
    animation->effectResponse = effect;
    animation->playerType = playerType;
    // Everything is filled in before the animation goes on the stage, so it has its data from its
    // first frame there.
    animation->onCompleteCallback = std::move(onComplete);
    BaseAnimEffect::coversCards(*effect) ? addAbove(animation) : addChild(animation);
}

// What must be kept between the question and its answer. picked holds the gems in the order they
// were touched, and the cells go out in that order.
struct GameView::GemQuestion {
    std::shared_ptr<KXGEEffectRequiredGems> required;
    Callback<Cells> onComplete;
    std::shared_ptr<PopupQuestion> prompt;
    std::shared_ptr<lattice::Quad> cover;
    std::vector<KXGemPtr> picked;
};

void GameView::selectGemsChangeType(const std::shared_ptr<KXGEEffectRequiredGems>& requiredGems,
                                    Callback<Cells> onComplete, Callback<> onCancel) {
    // closeGemQuestion() takes these switches back, so a new one here needs its counterpart there.
    _kxEngine->setEnabled(true);
    _kxEngine->setFluxEnabled(false);
    _kxEngine->setTouchable(true);
    // An empty target type leaves the whole board open to choice.
    if (!requiredGems->targetType.empty())
        _kxEngine->disableGemsExceptType(KXGEGemTargets::labels(requiredGems->targetType));

    // Shared by the cover and the prompt's exit. Whichever comes first closes the question, and
    // onCancel runs only once the board has been restored.
    const Callback<> cancel = guard(this, [this, onCancel] { closeGemQuestion(onCancel); });
    const auto cover = make<lattice::Quad>(stageWidth(), roomAboveBoard(), 0x000000, 0);
    fadeAnimation(cover, CLOSE_SECONDS, DISABLER_OPACITY);
    make<lattice::Tap>(cover, cancel);
    addAbove(cover);
    const auto prompt = make<PopupQuestion>(_assetManager, questionFor(*requiredGems), PROMPT_HEIGHT);
    prompt->onExitCallback = cancel;
    showPrompt(prompt, PROMPT_Y);
    _gemQuestion = std::make_shared<GemQuestion>(requiredGems, std::move(onComplete), prompt, cover);
}

/// While a question stands, it is an answer. To pick a gem again puts it back.
void GameView::onGemSelected(Event& event) {
    if (!_gemQuestion) return;
    event.stopPropagation();
    const auto gem = event.data.object<KXGem>();
    auto& picked = _gemQuestion->picked;
    // Must come before the erase, as it asks whether the gem was in the list: a new gem lights up,
    // a picked one goes dark.
    gem->setSelected(!core::contains(picked, gem));
    if (std::erase(picked, gem) > 0) return;
    picked.push_back(gem);
    // For a power that wants two gems, the first pick ends here and the second goes on to answer.
    if (int(picked.size()) < _gemQuestion->required->num) return;
    // Must come before closeGemQuestion(), which gives up the question that picked refers to.
    // Callback and cells are therefore copied now. The answer goes out after 0.5 seconds, when the
    // board, restored after 0.25, is already locked again.
    lattice::juggler().delayCall(
        this, PICKED_SECONDS,
        [onComplete = _gemQuestion->onComplete, cells = mapped(picked, &KXGem::pos)] { onComplete(cells); });
    closeGemQuestion({});
}

void GameView::showPrompt(const std::shared_ptr<PopupGame>& prompt, double y) {
    const double width = prompt->popUpWidth(), height = prompt->popUpHeight();
    // The pivot in the middle lets the prompt pop up from its centre, and the position makes up
    // for it: with y 90 and height 220 the centre is at 200 and the top edge still at 90.
    prompt->setPivot(width / 2, height / 2);
    prompt->setPosition(stageWidth() / 2, y + height / 2);
    addChild(prompt);
    prompt->showAnimation({});
}

void GameView::closeGemQuestion(Callback<> onClosed) {
    // Taken out of the member first, so a second close, such as another tap while the parts fade,
    // returns without calling back twice.
    const auto question = std::exchange(_gemQuestion, nullptr);
    if (!question) return;
    // Locks the gems at once, without waiting for the fade, so no further pick can come in.
    _kxEngine->setEnabled(false);
    // The power may have another question: its cover takes over from this one.
    const bool isAnswered = int(question->picked.size()) == question->required->num;
    const auto close = [](const lattice::DisplayObjectPtr& part, double delay) {
        // A fading part must not take touches, or it could cancel what is already settled. The
        // fade's callback holds the part until it is disposed of.
        part->setTouchable(false);
        fadeAnimation(part, CLOSE_SECONDS, 0, {.delay = delay, .onComplete = [part] { part->dispose(); }});
    };
    close(question->prompt, 0);
    close(question->cover, isAnswered ? PICKED_SECONDS : 0);
    // The caller hears of it last, when no gem is barred any more and the engine is locked for the
    // power's own show.
    lattice::juggler().delayCall(this, CLOSE_SECONDS, [this, onClosed] {
        _kxEngine->enableAllGems();
        _kxEngine->setFluxEnabled(true);
        _kxEngine->setEnabled(false); // until the power has been shown
        _kxEngine->setTouchable(false);
        onClosed();
    });
}

void GameView::showRivalRequiredParamsSelected(const KXGEEffectTargets& chosen, Callback<> onComplete) {
    std::vector<KXGemPtr> gems;
    for (const Cell cell : chosen.cells)
        if (const auto gem = _kxEngine->getGemAtPos(cell)) gems.push_back(gem);
    for (std::size_t i = 0; i < gems.size(); ++i)
        lattice::juggler().delayCall(this, double(i) * SHOW_GEMS_DELAY,
                                     [gem = gems[i]] { gem->setSelected(true); });
    // Three gems light up at 0, 0.4 and 0.8 seconds, and at 1.2 all go dark together and the
    // battle goes on. With no gems the delay is 0.
    lattice::juggler().delayCall(this, double(gems.size()) * SHOW_GEMS_DELAY, [gems, onComplete] {
        for (const KXGemPtr& gem : gems)
            gem->setSelected(false);
        onComplete();
    });
}

// Shows the values of one side's tokens of the given kind all at once, so the wait is one second
// however many there are. The result tells the caller whether there was anything to see; if not,
// the callback has already run when this returns.
bool GameView::showAnimSpecialGems(const ClassRecord& typeModifier, int playerType, Callback<> onComplete) {
    bool isShown = false;
    const bool isDefensive = typeModifier == ClassRecord::of<KXGEDefenseModifier>();
    for (const KXGEGemPtr& gem : board().gemsWithModifiers()) {
        const auto& token = gem->modifier();
        if (!typeModifier.isClassOf(token) || token->playerType != playerType) continue;
        isShown = true;
        const auto score = make<ScoreVariationsFX>();
        addChild(score);
        score->showGemScore(toInteger(token->value), isDefensive, gem->toStage({0, 0}));
    }
    if (isShown)
        lattice::juggler().delayCall(this, SCORE_SECONDS, [onComplete] { onComplete(); });
    else
        onComplete();
    return isShown;
}

/// Gems that lie lower and farther to the left fly longer.
void GameView::animateGem(Cell pos, Point targetPos, const std::string& type, Callback<> onComplete) {
    const auto gem = _kxEngine->getGemAtPos(pos);
    // Without a gem there is nothing to fly, but the caller is still told.
    if (!gem) return onComplete();
    const Point start = gem->toStage({0, 0});
    const auto flyer = make<lattice::Image>(texture(type));
    flyer->setPosition(start.x, start.y);
    // A random point near the start bends each path differently, so gems that leave together
    // spread out.
    const Point bend{start.x + randomInteger(-50, 50), start.y + randomInteger(-20, 20)};
    // On 8 columns, the gem at column 2, row 3 flies 0.2 + 0.3 + 0.6 = 1.1 seconds and is told of
    // after 0.7. The one at column 7, row 0 needs only 0.3, less than the 0.4 of notice, so the
    // delay is held at 0.
    const double seconds = 0.2 + 0.1 * pos.y + 0.1 * (_kxEngine->grid().columns() - pos.x);
    flyGem(*this, flyer, BuiltinFiles::laserTrail, {bend, targetPos}, seconds);
    if (onComplete)
        lattice::juggler().delayCall(this, std::max(0.0, seconds - EARLY_SECONDS),
                                     [onComplete] { onComplete(); });
}
