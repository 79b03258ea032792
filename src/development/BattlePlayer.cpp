/*
 * Every 0.6 seconds act() looks at the board and does what its state allows: it picks a gem while
 * the flux is off, else touches the cards being chosen from, then launches a power or, failing
 * that, swaps gems.
 */
#include "development/BattlePlayer.h"

#include "game/battle/character/CharacterGameView.h"
#include "kxengine/KXEngineAI.h"
#include "kxengine/KXEventTypes.h"
#include "platform/core/Chance.h"

namespace development {

namespace {

constexpr double THINKING = 0.6; // seconds

}

void BattlePlayer::init() {
    // The view's clock keeps it.
    lattice::juggler().repeatCall(_view.get(), THINKING, [self = shared(this)] { self->act(); });
}

void BattlePlayer::act() {
    if (board().isFinished()) return;
    if (!board().fluxEnabled()) return pickGem();
    pickHero();
    // Asked only after pickHero(), whose events may have changed the board.
    if (board().isEnabled() && board().touchable() && board().turn() == KXPlayer::USER && !launchPower())
        swap();
}

bool BattlePlayer::launchPower() {
    for (const auto& hero : filtered(model().game()->userHeroes, &KXGEHeroVO::canAct))
        for (const auto& power : model().getChargedPowers(hero)) {
            if (power->powerTemplate()->powerType == KXGEPowerTemplate::PASSIVE) continue;
            _view->dispatchEvent(GameController::EVENT_POWER_TRIGGERED, true,
                                 make<HeroPowerDAO>(hero->id, power, false));
            // One power for each call: the others wait for the next act(), which looks at the
            // state anew.
            return true;
        }
    return false;
}

void BattlePlayer::pickGem() {
    const auto free =
        filtered(board().gems(), [](const KXGemPtr& gem) { return gem->enabled() && !gem->selected(); });
    if (!free.empty()) board().dispatchEvent(KXEventTypes::GEM_SELECTED, true, randomPart(free, 1).front());
}

/// Also changes the rival that is attacked, now and then.
void BattlePlayer::pickHero() {
    const auto* cards = dynamic_cast<CharacterGameView*>(_view.get());
    if (!cards || !cards->isChoosingHeroes()) return;
    for (const auto& [id, card] : cards->playersViews())
        card->dispatchEvent(HeroPlayerView::HERO_TOUCHED_EVENT, true, card);
}

void BattlePlayer::swap() {
    const auto& computer = KXGlobalModel::instance().engineAI();
    // The computer player picks the move, at our level for just this call. If the rival plays at 4
    // and _level is 2, it is 2 during pickAIMove() and 4 again afterwards.
    const int rivalsLevel = std::exchange(computer->difficultyLevel, _level);
    board().pickAIMove();
    computer->difficultyLevel = rivalsLevel;
}

}
