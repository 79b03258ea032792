/*
 * Gives hints in the battle of heroes, each at its own moment: about the battle when the intro
 * ends, about rivals to attack and about a full power at the start of later moves, and about
 * launching it once a hero's popup opens. Events of the view remember the first charged card and
 * report the popup, while beginMove starts at most one hint. What was explained is kept in flags,
 * so the order holds from move to move.
 */
#include "game/tutorial/battles/CharacterGameControllerTutorial.h"

#include "game/base/TutorialManager.h"
#include "game/tutorial/screens/places.h"

namespace {

using Keys = TutorialKeys;

}

void CharacterGameControllerTutorial::initializeViewEvents() {
    using View = CharacterGameViewTutorial;
    using This = CharacterGameControllerTutorial;
    CharacterGameController::initializeViewEvents();
    view()->addEventListener(View::EVENT_ON_COMPLETE_INTRO, this, &This::explainBattle);
    view()->addEventListener(View::EVENT_POPUP_HERO_SHOWED, this, &This::onHeroPopupShown);
    // Launching a power counts as having learnt both power lessons, even if neither hint was
    // shown.
    view()->addEventListener(EVENT_POWER_TRIGGERED, this, [] {
        for (const char* key : {Keys::TUTORIAL_CHARACTER_POWER_FILL, Keys::TUTORIAL_CHARACTER_POWER_LAUNCH})
            getModel<TutorialManager>()->markTutorialAsFinished(key);
    });
    view()->addEventListener(HeroPlayerView::POWER_FILLED_EVENT, this, [this](Event& event) {
        // A later card takes over only when the first one is gone or explainFullPower has dropped
        // it.
        if (_chargedCard.expired()) _chargedCard = event.data.object<HeroPlayerView>();
    });
}

void CharacterGameControllerTutorial::explainBattle() {
    getModel<TutorialManager>()->showNextTutorial(TutorialManager::CALLED_BY_CHARACTER_GAME_CONTROLLER,
                                                  *view());
}

void CharacterGameControllerTutorial::beginMove() {
    CharacterGameController::beginMove();
    const bool isFirst = model()->record->turnUserCounter == 0; // explained with the battle
    if (turn() != KXPlayer::USER || isFirst || model()->isAllHeroesOfTurnParalized()) return;
    // The flag is set before the call, so the targets get one try in a battle, even if no hero can
    // be attacked then. The return leaves the power hint for a later move.
    if (!std::exchange(_hasExplainedTargets, true)) return explainTargets();
    if (!_hasExplainedPower) explainFullPower();
}

void CharacterGameControllerTutorial::explainTargets() {
    // All heroes that can be attacked share one step, so they are bright together.
    TutorialBounds::Step targets;
    for (const auto& [id, card] : view()->playersViews()) {
        if (!view()->canBeAttacked(card->hero())) continue;
        targets.push_back(
            pressedPlace(brightPlace(*card, BELOW), view(), HeroPlayerView::HERO_TOUCHED_EVENT, card));
    }
    if (targets.empty()) return;
    getModel<TutorialManager>()->showAsyncTutorial(TutorialManager::CALLED_BY_CHARACTER_SELECT_RIVAL, *view(),
                                                   tutorialBounds({std::move(targets)}));
}

std::vector<KXGEPowerVOPtr> CharacterGameControllerTutorial::usablePowers(const KXGEHeroVOPtr& hero) const {
    // A hero who can't act gets an empty list, so callers need only test for empty.
    if (!hero->canAct()) return {};
    return filtered(model()->getChargedPowers(hero), [](const KXGEPowerVOPtr& power) {
        return power->powerTemplate()->powerType != KXGEPowerTemplate::PASSIVE;
    });
}

void CharacterGameControllerTutorial::explainFullPower() {
    const auto card = _chargedCard.lock();
    if (!card) return;
    // The hero can't use the power now. Forgetting the card lets the next one that fills take its
    // place, and the hint stays open because its flag isn't set yet.
    if (usablePowers(card->hero()).empty()) return _chargedCard.reset();
    _hasExplainedPower = true;
    _powerFill = getModel<TutorialManager>()->showAsyncTutorial(
        TutorialManager::CALLED_BY_CHARACTER_POWER_FILL, *view(),
        tutorialBounds({{brightPlace(*card, BELOW)}}));
}

void CharacterGameControllerTutorial::onHeroPopupShown(Event& event) {
    // The member is cleared before the hint moves on, so another popup can't advance it twice.
    if (const auto card = std::exchange(_powerFill, nullptr)) card->nextAction();
    explainLaunch(event.data.object<PopupGameCharacterInfo>());
}

void CharacterGameControllerTutorial::explainLaunch(const std::shared_ptr<PopupGameCharacterInfo>& popup) {
    if (usablePowers(popup->hero()).empty()) return;
    const auto places = tutorialBounds({});
    const char* key = Keys::TUTORIAL_CHARACTER_POWER_LAUNCH;
    const auto tutorial = makeTutorial(key, places);
    // The place is worked out only on start, when the popup is laid out. The steps are pushed into
    // the same shared object that the tutorial got above. The popup is captured as a plain pointer
    // because it is handed this tutorial, and a shared one could keep it alive.
    tutorial->onStart = [this, places, popup = popup.get()] {
        const auto& power = popup->dictPowers()[usablePowers(popup->hero()).front()->type()];
        // Without the rings that spread from it.
        const Point middle = power->toStage({});
        // The power's origin is its middle, so half the size is taken off to get the upper left
        // corner.
        const Rectangle place{middle.x - PowerSkill::SKILL_WIDTH / 2, middle.y - PowerSkill::SKILL_HEIGHT / 2,
                              PowerSkill::SKILL_WIDTH, PowerSkill::SKILL_HEIGHT};
        places->steps.push_back({brightPlace(place, ABOVE)});
    };
    popup->showTutorial(key, tutorial);
}
