#pragma once

#include "engine/screens/ScreenModelMVC.h"
#include "game/rules/GameManager.h"

/// The player's units of one kind, and the cards of those that wait to be recruited. A generation that is
/// still closed to the player is left out.
class RosterModel : public ScreenModelMVC {
public:
    GameManager::Units units; // the highest level first
    GameManager::Cards cards;
    int slots = 0;
    std::string recruitedPendingId; // the card that the detail screen has decided on; none is empty

    /// Of the cards that haven't expired, which are those that can be sold.
    int sellAllPrice() const;
    /// Of that card in the list; the first one without it.
    int recruitedPendingPosition() const;
};
