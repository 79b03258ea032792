#pragma once

#include "engine/screens/tutorial/KXGETutorialView.h"
#include "game/catalogue/TutorialKeys.h"
#include "game/gui/tutorial/GemSwap.h"
#include "game/gui/tutorial/TutorialBounds.h"

/// What is special about a step of the tutorial. Its key leads to its texts.
struct TutorialStep {
    const char* key;
    int texts;
    /// Of the text box, on the stage: one for each text. The first stands in for those that are missing.
    std::vector<double> tops = {};
    /// The texts, counted from 1, that stay until the player has done what they ask for. A tap ends the
    /// others.
    std::vector<int> waiting = {};
    std::vector<ShownGem> gems = {}; // a move that the first text explains
};

/// Explains one thing of the game: darkens the screen but for what it is about, points at that, and tells.
class Tutorial : public KXGETutorialView {
public:
    /// A screen is ready for a step. Data: its TutorialBounds.
    static constexpr auto EVENT_READY_FOR_TUTORIAL = "ready_for_tutorial";
    static constexpr auto TITLE_SUFIX_KEY = "title";              // after the step's key
    static constexpr double TEXT_BLOCK_Y = 170, TEXT_WIDTH = 550; // where a step says nothing else

    explicit Tutorial(TutorialStep step, TutorialBoundsPtr bounds = nullptr, double textWidth = TEXT_WIDTH)
        : _step(std::move(step)), _bounds(std::move(bounds)), _textWidth(textWidth) {}

protected:
    void init() override;
    lattice::DisplayObjectPtr createTextContainer(const KXGETutorialStep& step) override;
    void baseStep(bool clickable) override;
    void addIndicator(const KXGETutorialBound& bound) override;

private:
    /// False when there is no room beside it.
    bool keepOff(const Rectangle& area);

    TutorialStep _step;
    TutorialBoundsPtr _bounds;
    double _textWidth;
    lattice::DisplayObjectPtr _box; // with the text that is shown
};

/// A step by its key. Tops in place of the usual ones are for boxes that would cover what they explain.
std::shared_ptr<Tutorial> makeTutorial(std::string_view key, TutorialBoundsPtr bounds = nullptr,
                                       std::vector<double> tops = {});
