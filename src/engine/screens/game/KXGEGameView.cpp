/*
 * Builds the scene of a battle: a panel and a figure for the first hero of either side, and half a
 * second later the engine's board. The views are stored under the heroes' ids, by which an attack
 * finds the figures to animate and the panel to update. Until the delayed call has run there is no
 * engine, so changeTurns must not be called before complete.
 */
#include "engine/screens/game/KXGEGameView.h"

#include "kxengine/KXEventTypes.h"

namespace {

constexpr double BOARD_SECONDS = 0.5; // after the heroes

/// From where to where a view comes onto the scene.
struct Entrance {
    Point starting, ending;
    double delay;
    Point delta = {};
};
// Both tables are indexed by side, so USER and RIVAL have to be 0 and 1.
constexpr Entrance INTERFACES[] = {{{1000, 25}, {0, 25}, 0}, {{-1000, 87}, {0, 87}, 0.2, {220, 70}}};
constexpr Entrance HEROES[] = {{{-400, 360}, {-70, 360}, 0.3}, {{1000, 360}, {530, 360}, 0.5}};

}

void KXGEGameView::initializeUIComponents(Callback<> complete) {
    // The type of view to make is taken from the dictionary that will hold it, so one lambda
    // serves panels and figures.
    const auto addView = [this](auto& views, const Entrance& entrance, const KXGEHeroVOPtr& hero) {
        using View = typename std::decay_t<decltype(views.get(""))>::element_type;
        const auto view = make<View>(_assetManager, hero, entrance.delay, entrance.ending, entrance.delta);
        view->setPosition(entrance.starting.x, entrance.starting.y);
        addChild(view);
        views.set(hero->id, view);
    };
    // Each side needs at least one hero, since front() is taken unchecked. Panels are added before
    // the figures and so lie beneath them.
    for (const int side : {KXPlayer::USER, KXPlayer::RIVAL})
        addView(heroInterfaceViews, INTERFACES[side], game->getHeroesByTurn(side).front());
    for (const int side : {KXPlayer::USER, KXPlayer::RIVAL})
        addView(heroActionViews, HEROES[side], game->getHeroesByTurn(side).front());
    lattice::juggler().delayCall(this, BOARD_SECONDS, [this, complete] {
        initKXEngine();
        complete();
    });
}

void KXGEGameView::initKXEngine() {
    // The path must be set before loadResources() runs.
    KXGlobalModel::instance().atlasGemsPath = "assets/game/";
    _kxEngine = make<KXGEEngine>();
    _kxEngine->addEventListener(KXEventTypes::GEM_SELECTED, this, &KXGEGameView::onKXEngineGemSelected);
    addChild(_kxEngine);
    _kxEngine->loadResources();
}

void KXGEGameView::resolveAttack(const KXGEAttackVO& attack) {
    showAttack(attack);
    updateHeroHPs(attack.deffendingHeroId, attack.deffendingHeroNewHPs);
}

void KXGEGameView::showAttack(const KXGEAttackVO& attack) {
    if (const auto& attacker = heroActionViews[attack.attackingHeroId]) attacker->animAttack(attack);
    if (const auto& defender = heroActionViews[attack.deffendingHeroId]) defender->animDeffense(attack);
}

void KXGEGameView::updateHeroHPs(const std::string& heroId, int newHPs) {
    if (const auto& view = heroInterfaceViews[heroId]) view->updateHPs(newHPs);
}

void KXGEGameView::changeTurns(Callback<> onCompleteAnimation) {
    _kxEngine->changeTurn();
    onCompleteAnimation();
}
