/*
 * Adds to the battle's view a group of hero cards and a strip of powers for each side. Touching a
 * hero in a strip opens a selector with that hero's powers, and choosing one that can be paid for
 * sends EVENT_POWER_TRIGGERED. The strips slide in and out as turns change. The selector comes
 * with a disabler over the whole stage, and the two are opened and closed together.
 */
#include "game/battle/mockups/MockupGameCharacterView.h"

#include "animations/shortcuts.h"
#include "game/battle/PowerDispatcherView.h"
#include "game/battle/mockups/MockupHerosView.h"
#include "game/battle/mockups/MockupPowersView.h"

namespace {

constexpr double STRIP_SECONDS = 1, STRIP_MARGIN = 10;
constexpr double GEM_SIZE = 80;

}

// The strip sits right above the board, with a small margin, and the cards get the height that is
// left over it.
double MockupGameCharacterView::powersY() const {
    return boardTop() - MockupPowersView::HEIGHT - STRIP_MARGIN;
}

void MockupGameCharacterView::drawInitialUI() {
    MockupGameView::drawInitialUI();
    // The order matters: _heroes and _powers are later indexed by side, so USER has to be added
    // before RIVAL.
    for (const int side : {KXPlayer::USER, KXPlayer::RIVAL}) {
        const auto heroes = make<MockupHerosView>(game()->getHeroesByTurn(side), side, _assetManager);
        // Cards shrink to fit above the strip but are never enlarged: with 300 free for a height
        // of 400 the scale is 0.75.
        const double scale = std::min(1.0, powersY() / MockupHerosView::HEIGHT);
        heroes->setScale(scale);
        // Scaling pulls the group towards the left edge, so the rival's is moved back to the
        // right: on a stage 960 wide, a scale of 0.75 gives 240.
        if (side == KXPlayer::RIVAL) heroes->setX(stageWidth() * (1 - scale));
        addChild(heroes);
        _heroes.push_back(heroes);

        const auto powers = make<MockupPowersView>(game(), side, _assetManager);
        // The rival's strip waits just outside the right edge until changeTurns() brings it in.
        powers->setPosition(side == KXPlayer::USER ? 0 : stageWidth(), powersY());
        powers->addEventListener(MockupPowersView::EVENT_HERO_TOUCHED, this, [this](Event& event) {
            showPowers(event.data["hero"].object<KXGEHeroVO>(), event.data["x"].number());
        });
        addChild(powers);
        _powers.push_back(powers);
    }
}

void MockupGameCharacterView::updateUI() {
    for (const auto& heroes : _heroes)
        heroes->updateUI();
    for (const auto& powers : _powers)
        powers->updateUI();
}

void MockupGameCharacterView::showAttack(const KXEGHeroEffectApplied& effect) {
    for (const auto& heroes : _heroes)
        heroes->showAttack(effect);
}

void MockupGameCharacterView::bringForward(int side, const KXGEHeroVOPtr& hero) {
    _heroes[std::size_t(side)]->bringForward(hero);
}

void MockupGameCharacterView::changeTurns(bool isUser) {
    // An open selector belongs to the turn that is over, so it is closed before the strips move.
    onHidePowersSelector();
    // On a stage 960 wide the user's strip goes to 0 and the rival's to 960 in the user's turn,
    // and to -960 and 0 in the rival's.
    const std::pair<int, double> places[] = {{KXPlayer::USER, isUser ? 0 : -stageWidth()},
                                             {KXPlayer::RIVAL, isUser ? stageWidth() : 0}};
    for (const auto& [side, x] : places) {
        const auto& powers = _powers[std::size_t(side)];
        // A slide that is still running would pull the strip towards its old place.
        lattice::juggler().removeTweens(powers.get());
        moveToAnimation(powers, STRIP_SECONDS, int(x), int(powersY()));
    }
    MockupGameView::changeTurns(isUser);
}

void MockupGameCharacterView::showPowers(const KXGEHeroVOPtr& hero, double x) {
    if (!kxEngine() || !hero->isAlive()) return;
    // The disabler comes before the selector so that the gems lie above it; a touch beside them
    // closes the selector.
    showDisabler({0, 0, stageWidth(), stageHeight()}, guard(this, [this] { onHidePowersSelector(); }));
    _selector = make<lattice::Sprite>();
    _selector->setPosition(x, powersY());
    for (const auto& power : hero->powers) {
        const auto gem = make<PowerDispatcherView>(
            KXGlobalModel::instance().globalAssetsManager()->getTexture(power->type()));
        gem->powerVO = power;
        gem->setSize(GEM_SIZE, GEM_SIZE);
        // The number of gems added so far gives the place: 0, 80, 160 and so on.
        gem->setX(GEM_SIZE * double(_selector->children().size()));
        gem->addEventListener("triggered", this, [this, hero](Event& event) {
            launch(hero, static_cast<PowerDispatcherView*>(event.currentTarget)->powerVO);
        });
        _selector->addChild(gem);
    }
    addChild(_selector);
}

void MockupGameCharacterView::launch(const KXGEHeroVOPtr& hero, const KXGEPowerVOPtr& power) {
    // A power that costs too much does nothing, and the selector stays open for another choice.
    if (game()->userEnergy[power->type()] < power->energyCost()) return;
    onHidePowersSelector();
    dispatchEvent(EVENT_POWER_TRIGGERED, false, make<HeroPowerDAO>(hero->id, power, false));
}

void MockupGameCharacterView::onHidePowersSelector() {
    if (!_selector) return;
    // The field is cleared before the selector is disposed of, so a repeated call finds nothing to
    // do. The callers needn't check whether a selector is open.
    std::exchange(_selector, nullptr)->dispose();
    hideDisabler();
}
