#pragma once

#include "game/base/TutorialManager.h"
#include "game/battle/GameController.h"
#include "game/tutorial/battles/ScriptedGameEngine.h"
#include "game/tutorial/screens/places.h"

/// A swap that the tutorial asks for.
struct BoardLesson {
    const char* key;
    Rectangle cells; // columns and rows that stay bright
    HandSide hand;
};

/// A battle that teaches. A lesson about a swap lasts until something matches.
template <class Battle>
class BattleWithLessons : public Battle {
protected:
    void onGemsMatched(Event& event) override {
        if (const auto lesson = std::exchange(_lesson, nullptr)) lesson->nextAction();
        if (auto* board = scriptedBoard()) board->isTaught = false;
        Battle::onGemsMatched(event);
    }
    /// What a gem does would be told behind the lesson.
    void onGemSelected(Event& event) override {
        if (!_lesson) Battle::onGemSelected(event);
    }

    /// Null once the player has made a first battle of this kind, or has left its script.
    ScriptedGameEngine* findScript() const {
        auto* board = scriptedBoard();
        if (!board) return nullptr;
        board->isTaught = true;
        board->gridIsValid(); // notices that the player can't follow any more
        board->isTaught = _lesson != nullptr;
        return board->isScripted() ? board : nullptr;
    }
    ScriptedGameEngine* scriptedBoard() const {
        return dynamic_cast<ScriptedGameEngine*>(this->kxEngine().get());
    }

    KXGETutorialBound boundOf(const Rectangle& cells, HandSide hand) const {
        constexpr double CORNER = 10;
        const KXGEEngine& board = *this->kxEngine();
        const double size = board.gemSize(), rows = board.grid().rows();
        return {.place = {cells.x * size, this->baseView()->stageHeight() - (rows - cells.y) * size,
                          cells.width * size, cells.height * size},
                .radious = CORNER,
                .direction = hand};
    }

    /// Its texts are about these places before they come to the swap.
    void showLesson(const BoardLesson& lesson, std::vector<TutorialBounds::Step> placesBefore = {}) {
        placesBefore.push_back({boundOf(lesson.cells, lesson.hand)});
        const auto tutorial = makeTutorial(lesson.key, tutorialBounds(std::move(placesBefore)));
        if (this->baseView()->showTutorial(lesson.key, tutorial)) begin(tutorial);
    }
    /// None when the player has finished it before.
    void begin(const KXGETutorialViewPtr& lesson) {
        _lesson = lesson;
        if (auto* board = scriptedBoard()) board->isTaught = lesson != nullptr;
    }

private:
    KXGETutorialViewPtr _lesson; // waits for a match
};
