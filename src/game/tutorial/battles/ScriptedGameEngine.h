#pragma once

#include "game/battle/board/GameEngine.h"
#include "game/tutorial/battles/BoardScript.h"

/// The board of a first battle. As soon as somebody plays something else than the script expects, or the
/// script has ended, it is a board like any other.
class ScriptedGameEngine : public GameEngine {
public:
    ScriptedGameEngine(int gameType, const BoardScript& script) : GameEngine(gameType), _script(script) {}

    /// A lesson about the step's swap shows: no other one counts. Without it the player is free.
    bool isTaught = false;
    bool isScripted() const { return _step <= _script.steps(); }

    /// Offers only what the script allows: so do the hints, and the rival takes the first swap there is.
    bool gridIsValid(bool ignoreSpecialGems = false) override;

protected:
    void generateGrid(Callback<> onComplete) override;
    std::string getNewGemType(Cell cell) override;
    void interchangeFinished(const KXGemPtr& gem1, const KXGemPtr& gem2) override;

private:
    void endScript() { _step = _script.steps() + 1; }
    bool isAllowed(Cell first, Cell second) const;

    const BoardScript& _script;
    int _step = 1;
    bool _isDealing = false;
};
