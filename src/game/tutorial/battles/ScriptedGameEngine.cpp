/*
 * Plays a board by its script: the layout is dealt first, then each new gem is looked up by the
 * current step and its cell. The step starts at 1 and goes on when a refill marked as last is
 * drawn. A cell that no refill fits, or a new grid in a later step, puts the step past the end,
 * and from then on the plain engine decides. Swaps are limited only while a lesson is taught.
 */
#include "game/tutorial/battles/ScriptedGameEngine.h"

void ScriptedGameEngine::generateGrid(Callback<> onComplete) {
    // A new grid while step 1 still runs deals the same layout again.
    _isDealing = _step == 1;
    if (!_isDealing) endScript(); // a power has shuffled the board
    // The flag holds for this call only, so the layout serves just the gems asked for before it
    // returns.
    GameEngine::generateGrid(std::move(onComplete));
    _isDealing = false;
}

std::string ScriptedGameEngine::getNewGemType(Cell cell) {
    // Rows come first: the cell with x 2 and y 3 takes letter 2 of row 3.
    if (_isDealing) return _script.label(_script.layout[std::size_t(cell.y)][std::size_t(cell.x)]);
    if (!isScripted()) return GameEngine::getNewGemType(cell);
    const auto isMeant = [&](const BoardScript::Refill& refill) {
        const auto fits = [](int wanted, int place) { return wanted == BoardScript::ANY || wanted == place; };
        return refill.step == _step && fits(refill.cell.x, cell.x) && fits(refill.cell.y, cell.y);
    };
    // The first entry that fits wins, so one for an exact cell has to stand before one with ANY.
    const auto refill = std::ranges::find_if(_script.refills, isMeant);
    if (refill == _script.refills.end()) {
        endScript();
        return GameEngine::getNewGemType(cell);
    }
    // Gems asked for after this one are looked up in the next step, so the last refill must really
    // be drawn last.
    if (refill->isLast) ++_step;
    return _script.label(refill->gem);
}

bool ScriptedGameEngine::gridIsValid(bool ignoreSpecialGems) {
    const bool isValid = GameEngine::gridIsValid(ignoreSpecialGems);
    if (!isValid || !isScripted()) return isValid;
    // The rival gets just the first move, whatever the rules say. A valid grid is taken to have at
    // least one.
    if (turn() == KXTurn::AI_TURN) {
        _availableMoves.erase(_availableMoves.begin() + 1, _availableMoves.end());
        return true;
    }
    // Filtered in a copy: if no move is left, the script ends and the full list stays.
    KXMoves allowed = _availableMoves;
    std::erase_if(allowed, [this](const KXMove& move) { return !isAllowed(move.position, move.target()); });
    if (allowed.empty())
        endScript();
    else
        _availableMoves = std::move(allowed);
    return true;
}

void ScriptedGameEngine::interchangeFinished(const KXGemPtr& gem1, const KXGemPtr& gem2) {
    // The gems go back before the base hears of the swap, so it has no effect.
    if (turn() == KXTurn::PLAYER_TURN && !isAllowed(gem1->pos(), gem2->pos()))
        return restorePosition(gem1, gem2);
    GameEngine::interchangeFinished(gem1, gem2);
}

bool ScriptedGameEngine::isAllowed(Cell first, Cell second) const {
    if (!isTaught) return true;
    const auto rule = std::ranges::find(_script.rules, _step, &BoardScript::Rule::step);
    if (rule == _script.rules.end()) return true;
    // A rule with both a column and a row is judged by its column alone.
    if (rule->column != BoardScript::ANY) return first.x == rule->column && second.x == rule->column;
    if (rule->row != BoardScript::ANY) return first.y == rule->row && second.y == rule->row;
    const auto isSpecial = [this](Cell cell) {
        return gemAt(cell)->metaType() == KXGEGem::META_TYPE_SPECIAL;
    };
    const auto isWanted = [&](Cell cell) { return grid().at(cell) == _script.label(rule->withSpecial); };
    // Two ordinary gems may always be swapped here. A special one passes only if either gem is the
    // wanted one.
    return !(isSpecial(first) || isSpecial(second)) || isWanted(first) || isWanted(second);
}
