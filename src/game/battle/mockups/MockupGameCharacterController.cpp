/*
 * Runs a match between two fixed teams of heroes and decides whose card stands in front. The
 * heroes are created from templates, and their pictures are added to the assets of the screen.
 * During play, the attacker of a match, the defender after a turn or a death, and a rival touched
 * by the player are brought forward through the view. The player's first attacker is remembered
 * from match to match until the turn ends.
 */
#include "game/battle/mockups/MockupGameCharacterController.h"

#include "engine/factories/KXGEHeroFactory.h"
#include "engine/globals/KXGEEventType.h"
#include "game/battle/mockups/MockupGameCharacterView.h"
#include "game/catalogue/AssetPaths.h"
#include "game/rules/lookups.h"

namespace {

// What is needed to create a hero: the id names the template and becomes the id of the unit too.
struct Fighter {
    const char* id;
    int experience;
    std::vector<std::string> powers;
};

// Ids have to differ within a team, because onMatchResolved() finds the attacker by id.
const std::vector<Fighter> USERS = {
    {"dovan-1", 15, {"power-red-character", "power-green-character", "power-white-character"}},
    {"tessik-1", 20, {"power-white-character", "power-blue-character", "power-purple-character"}},
    {"brannor-1", 18, {"power-yellow-character", "power-purple-character"}},
};
const std::vector<Fighter> RIVALS = {
    {"pellam-1", 15, {"power-red-character", "power-green-character", "power-purple-character"}},
    {"ilsena-1", 20, {"power-white-character", "power-blue-character", "power-yellow-character"}},
    {"koruma-1", 18, {"power-yellow-character", "power-purple-character"}},
};

}

KXGEScreenViewPtr MockupGameCharacterController::createView() {
    return make<MockupGameCharacterView>();
}

// The cast relies on createView(): a subclass that makes another view has to derive it from
// MockupGameCharacterView.
MockupGameCharacterView& MockupGameCharacterController::characterView() const {
    return static_cast<MockupGameCharacterView&>(*view());
}

KXGEGameVOPtr MockupGameCharacterController::loadFakeMatchData() const {
    const auto createFakeHero = [](const Fighter& fighter) {
        const auto hero = templates().getHeroTemplateByID(fighter.id);
        // An id without a template stops the loading here, with its name in the message, instead
        // of putting an empty hero into the team.
        if (!hero) throw Error(std::string("There is no hero ") + fighter.id);
        const auto unit = getModel<KXGEHeroFactory>()->createFromTemplate(
            hero, Value::newTable({{"id", fighter.id}, {"totalXP", fighter.experience}}));
        learnPowers(*unit, fighter.powers);
        return unit;
    };
    const auto game = make<KXGEGameVO>();
    game->userHeroes = mapped(USERS, createFakeHero);
    game->rivalHeroes = mapped(RIVALS, createFakeHero);
    return game;
}

void MockupGameCharacterController::initModelWithTemplateModel() {
    MockupGameController::initModelWithTemplateModel();
    // Each hero's pictures depend on its template, so the paths are collected from the heroes that
    // are really in the match.
    for (const auto* side : {&gameModel()->game()->userHeroes, &gameModel()->game()->rivalHeroes})
        for (const auto& hero : *side)
            for (const std::string& path : AssetPaths::heroGameAssetsPath(hero->templateID()))
                model()->storageAssetsPaths.push_back(path);
}

void MockupGameCharacterController::initializeModelEvents() {
    MockupGameController::initializeModelEvents();
    gameModel()->addEventListener(KXGEEventType::HERO_KILLED, this,
                                  &MockupGameCharacterController::onHeroKilled);
}

void MockupGameCharacterController::initializeViewEvents() {
    MockupGameController::initializeViewEvents();
    view()->addEventListener(MockupGameCharacterView::EVENT_HERO_RIVAL_TOUCH, this,
                             &MockupGameCharacterController::onHeroRivalTouch);
}

// The attacker is looked up among the heroes of the side on turn and steps forward before the base
// class handles the match.
void MockupGameCharacterController::onMatchResolved(Event& event) {
    const auto& heroes = gameModel()->game()->getHeroesByTurn(turn());
    const auto attacker = findBy(heroes, &KXGEHeroVO::id, event.data.object<KXGEAttackVO>()->attackingHeroId);
    // Only the first match of the player's turn counts: if dovan-1 attacks and then tessik-1,
    // dovan-1 is still the one remembered. The rival's attacks are not recorded.
    if (turn() == KXPlayer::USER && !_firstAttacker) _firstAttacker = attacker;
    characterView().bringForward(turn(), attacker);
    MockupGameController::onMatchResolved(event);
}

void MockupGameCharacterController::onTurnFinished() {
    // The memory is cleared in any case, ready for the next turn. A first attacker that has died
    // meanwhile is not made the defender, and the model keeps the one it has.
    if (const auto first = std::exchange(_firstAttacker, nullptr); first && first->isAlive())
        gameModel()->setDeffendingHero(KXPlayer::USER, first);
    // This comes before the base class goes on, so the defender is already set and in front by
    // then.
    characterView().bringForward(turn(), gameModel()->deffendingHero(turn()));
    MockupGameController::onTurnFinished();
}

void MockupGameCharacterController::onHeroKilled() {
    // The side on turn is left alone, since its attacker is in front; the other side shows whoever
    // the model now names as its defender.
    for (const int side : {KXPlayer::USER, KXPlayer::RIVAL})
        if (side != turn()) characterView().bringForward(side, gameModel()->deffendingHero(side));
}

void MockupGameCharacterController::onHeroRivalTouch(Event& event) {
    const auto hero = event.data.object<KXGEHeroVO>();
    gameModel()->setDeffendingHero(KXPlayer::RIVAL, hero);
    // The choice is stored at any time, but in the rival's turn the card doesn't move: the rival's
    // attacker has the front place then.
    if (turn() == KXPlayer::USER) characterView().bringForward(KXPlayer::RIVAL, hero);
}
