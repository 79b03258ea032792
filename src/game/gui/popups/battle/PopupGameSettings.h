#pragma once

#include "game/gui/popups/PopupGame.h"

/// The pause of a battle: the switches, and the way out. Events: "close" once it is gone;
/// EventType::FORCE_GAME_FINISHED, which bubbles from the battle's view, for a player who leaves.
class PopupGameSettings : public PopupGame {
public:
    PopupGameSettings(AssetManagerPtr assetManager, std::shared_ptr<EventDispatcher> gameView,
                      bool showLeaveButton = true);

    /// The player has given the battle up.
    bool leaveGame = false;

    void drawInitialUI() override;

protected:
    void init() override;
    void onContentPopupTouch() override {}

private:
    void onLeaveGame();
    void onRemoved();

    std::shared_ptr<EventDispatcher> _gameView;
    bool _showLeaveButton;
};
