/*
 * Decides whether a battle may begin and shows a popup for the first obstacle found. An ended
 * event comes before any fault of the team, as no other team would help then. The empty team is
 * checked before the single units, because all_of holds for an empty list and would let it
 * through.
 */
#include "game/screens/common/BattleGate.h"

#include "engine/gui/KXGEPopupManager.h"
#include "game/base/ScreenManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/BattleEntry.h"

bool BattleGate::isOpen(BaseScreenView& view, int gameType, const GameManager::Units& team) {
    if (const auto event = BattleEntry::endedEvent())
        showEventOver(*event);
    else if (team.empty())
        gameType == GlobalConstants::GAME_TYPE_STARSHIP ? view.showPopupSelectStarship()
                                                        : view.showPopupSelectHeroes();
    else if (!std::ranges::all_of(
                 team, [&](const KXGEHeroVOPtr& unit) { return BattleEntry::mayFight(*unit, gameType); }))
        view.showPopupCantPlay(gameType);
    else
        return true;
    return false;
}

void BattleGate::showEventOver(const KXGEEventTemplate& event) {
    const auto popup = make<PopupInfo>();
    // With overlay and exit closed off, the button is the way out, and it leaves the event.
    popup->closeOnOverlayTouch = false;
    popup->setShowExit(false);
    popup->title = translate("popup_event_expired_title");
    popup->message = translate("popup_event_expired_message", event.name);
    popup->buttonText = translate("popup_settings_continue");
    popup->buttonCallback = [] { getModel<ScreenManager>()->leaveEvent(); };
    KXGEPopupManager::get().addPopUp(popup);
    getModel<SavegameModel>()->updateSavegame(); // the answer brings what the event pays
}
