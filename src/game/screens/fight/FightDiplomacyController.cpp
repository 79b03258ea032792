/*
 * Turns the view's two events into a change of the chosen hero and an engagement. A choice is
 * animated first and written to the model afterwards; a start gathers team, rivals and save rule,
 * and hands them to engage.
 */
#include "game/screens/fight/FightDiplomacyController.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"

namespace {

/// Their rivals are meant to be strong.
constexpr std::string_view MISSIONS_WITHOUT_WARNING[] = {"vey-1-5", "zor-1-8"};

}

void FightDiplomacyController::initializeViewEvents() {
    FightControler::initializeViewEvents();
    view()->addEventListener(FightView::EVENT_HERO_SELECTED, this, &FightDiplomacyController::onHeroSelected);
    view()->addEventListener(FightView::EVENT_START_FIGHT, this, &FightDiplomacyController::onStartFight);
}

void FightDiplomacyController::onHeroSelected(Event& event) {
    const std::string id = event.data.text();
    const auto selected = model()->heroSelected();
    if (selected && selected->id == id) return;
    // The model must wait for this callback: during the animation the view still reads the former
    // hero from it, to bring his card back among the candidates.
    view()->playHeroSelectedAnimation(id, guard(this, [this, id] {
                                          model()->select(id);
                                          view()->updateUI();
                                      }));
}

void FightDiplomacyController::onStartFight() {
    // A listed chapter, such as vey-1-5, makes this false, and engage then gets a null chapter.
    const bool warns = !contains(MISSIONS_WITHOUT_WARNING, model()->idChapterSelected);
    // Holds one hero or none, hence the test for empty before front() below.
    const auto team = model()->heroesVO();
    engage({.gameType = GlobalConstants::GAME_TYPE_DIPLOMACY,
            .team = team,
            .rivals = model()->rivals(),
            .chapter = warns ? model()->chapterTemplate : nullptr,
            .save =
                [id = team.empty() ? "" : team.front()->id](auto done, auto failed) {
                    gameManager().setSelectedHeroForDiplomacy(id, done, failed, false);
                },
            .leadOn = [] { showScreen(battleBundle(ScreensIds::GAME_DIPLOMACY)); }});
}
