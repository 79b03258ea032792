/*
 * Keeps the table of tutorial steps and builds the view that shows one of them. A step is looked
 * up by key and copied into the view, which registers its texts, makes a box for the text that is
 * shown, and darkens the screen around the places given for it. Hands, arrows and lit places come
 * from the bounds, while texts, heights and gems come from the table. The box has to exist before
 * the places are handled, because they may push it up or down.
 */
#include "game/gui/tutorial/Tutorial.h"

#include "game/gui/tutorial/HandComponent.h"
#include "game/gui/tutorial/TutorialArrow.h"
#include "game/gui/tutorial/TutorialComponent.h"
#include "localization/Locale.h"
#include "utils/LatticeUtils.h"

#include <algorithm>

namespace {

using Keys = TutorialKeys;

// Fields left out have a meaning: without tops the box stands at TEXT_BLOCK_Y, without waiting
// each text ends with a tap, without gems there is no picture. The order of the gems matters, as
// the first two change places. In the first row blue leaves column 2 for column 3, and the
// "disparo_fuerte" from there completes a row of three in columns 0 to 2.
const TutorialStep STEPS[] = {
    // The first battle
    {.key = Keys::TUTORIAL_01_01_FIRST_MATCH_3,
     .texts = 1,
     .tops = {40},
     .waiting = {1},
     .gems = {{"blue", 2}, {"disparo_fuerte", 3}, {"disparo_fuerte", 0}, {"disparo_fuerte", 1}}},
    {.key = Keys::TUTORIAL_01_02_FIRST_RIVAL_TURN, .texts = 1, .tops = {80}},
    {.key = Keys::TUTORIAL_01_03_FIRST_MATCH_4,
     .texts = 1,
     .tops = {40},
     .waiting = {1},
     .gems = {{"disparo_debil", 2, 0},
              {"purple", 2, 1},
              {"disparo_debil", 0, 1},
              {"disparo_debil", 1, 1},
              {"disparo_debil", 3, 1}}},
    {.key = Keys::TUTORIAL_01_04_FIRST_JOIN_SPECIAL_4,
     .texts = 1,
     .tops = {40},
     .waiting = {1},
     .gems = {{"disparo_debil", 2, 0, ShownGem::LINE},
              {"orange", 2, 1},
              {"disparo_debil", 0, 1},
              {"disparo_debil", 1, 1}}},
    {.key = Keys::TUTORIAL_01_05_FIRST_MATCH_5,
     .texts = 1,
     .tops = {40},
     .waiting = {1},
     .gems = {{"escudo", 2, 0},
              {"disparo_debil", 2, 1},
              {"escudo", 0, 1},
              {"escudo", 1, 1},
              {"escudo", 3, 1},
              {"escudo", 4, 1}}},
    {.key = Keys::TUTORIAL_01_06_FIRST_JOIN_SPECIAL_5,
     .texts = 1,
     .tops = {40},
     .waiting = {1},
     .gems = {{"special", 0, 0, ShownGem::SPECIAL}, {"orange", 1}}},
    {.key = Keys::TUTORIAL_STARSHIP_POWER_FILL, .texts = 1, .tops = {90}, .waiting = {1}},

    // From its rewards to the second one
    {.key = Keys::TUTORIAL_02_01_FIRST_REWARDS, .texts = 1, .tops = {250}, .waiting = {1}},
    {.key = Keys::TUTORIAL_03_01_STARDOCK, .texts = 1, .tops = {150}, .waiting = {1}},
    {.key = Keys::TUTORIAL_04_01_DETAIL_SHIP_FEATURES, .texts = 1, .tops = {200}, .waiting = {1}},
    {.key = Keys::TUTORIAL_04_02_DETAIL_SHIP_STATS,
     .texts = 3,
     .tops = {200, 500, 500}, // the last below the open menu
     .waiting = {1, 2, 3}},
    {.key = Keys::TUTORIAL_05_01_MAIN_MENU, .texts = 1, .tops = {500}, .waiting = {1}},
    {.key = Keys::TUTORIAL_06_01_STORYLINES, .texts = 1, .tops = {200}, .waiting = {1}},
    {.key = Keys::TUTORIAL_07_01_ACT, .texts = 1, .waiting = {1}},
    {.key = Keys::TUTORIAL_08_01_MISSION,
     .texts = 3,
     .tops = {450, Tutorial::TEXT_BLOCK_Y, 450},
     .waiting = {3}},

    // Diplomacy
    {.key = Keys::TUTORIAL_10_01_FIGHT_DIPLOMACY, .texts = 1, .tops = {500}},
    {.key = Keys::TUTORIAL_GAME_DIPLOMACY_03_01,
     .texts = 5,
     .tops = {300, 100, 555, 555, 400},
     .waiting = {5}},
    {.key = Keys::TUTORIAL_GAME_DIPLOMACY_03_02, .texts = 1, .waiting = {1}},
    {.key = Keys::TUTORIAL_GAME_DIPLOMACY_03_03, .texts = 1, .tops = {300}, .waiting = {1}},
    {.key = Keys::TUTORIAL_GAME_DIPLOMACY_03_04,
     .texts = 2,
     .tops = {40, Tutorial::TEXT_BLOCK_Y},
     .waiting = {2}},
    {.key = Keys::TUTORIAL_GAME_DIPLOMACY_03_05, .texts = 1, .waiting = {1}},

    // Battles of heroes
    {.key = Keys::TUTORIAL_CHARACTER_GAME_INIT, .texts = 2, .tops = {120}},
    {.key = Keys::TUTORIAL_CHARACTER_POWER_FILL, .texts = 1, .tops = {690}, .waiting = {1}},
    {.key = Keys::TUTORIAL_CHARACTER_POWER_LAUNCH, .texts = 1, .tops = {400}, .waiting = {1}},
    {.key = Keys::TUTORIAL_CHARACTER_RIVAL_SELECT, .texts = 1, .tops = {400}, .waiting = {1}},

    // Hints
    {.key = Keys::TUTORIAL_REPAIR_STARSHIP, .texts = 1, .tops = {200}, .waiting = {1}},
    {.key = Keys::TUTORIAL_HEAL_CHARACTER, .texts = 1, .tops = {200}, .waiting = {1}},
    {.key = Keys::TUTORIAL_SHIP_COMPARTMENTS, .texts = 1, .tops = {200}, .waiting = {1}},
    {.key = Keys::TUTORIAL_COUNTER_GEM, .texts = 1, .tops = {200}, .waiting = {1}},
    {.key = Keys::TUTORIAL_ATTACK_GEM, .texts = 1, .tops = {200}, .waiting = {1}},
    {.key = Keys::TUTORIAL_DEFENSE_GEM, .texts = 1, .tops = {200}, .waiting = {1}},
    {.key = Keys::TUTORIAL_LIFE_MODIFIER_GEM, .texts = 1, .tops = {200}, .waiting = {1}},
    {.key = Keys::TUTORIAL_OPEN_A_PACK, .texts = 2, .tops = {200, 500}, .waiting = {1, 2}},
    {.key = Keys::TUTORIAL_PACK_STORE, .texts = 1, .waiting = {1}},
};

}

// Keys are compared by their characters, and an unknown one throws. The row is copied, so other
// tops change this tutorial alone. They replace the whole list: a single top given for a step with
// three texts holds for all three.
std::shared_ptr<Tutorial> makeTutorial(std::string_view key, TutorialBoundsPtr bounds,
                                       std::vector<double> tops) {
    const auto* found = std::ranges::find(STEPS, key, &TutorialStep::key);
    if (found == std::end(STEPS)) throw Error("There is no tutorial " + std::string(key));
    TutorialStep step = *found;
    if (!tops.empty()) step.tops = std::move(tops);
    return make<Tutorial>(std::move(step), std::move(bounds));
}

void Tutorial::init() {
    KXGETutorialView::init();
    addTextsByPrefix(_step.key, _step.texts);
    // The action itself is empty, as the step has nothing to run here. The numbers count from 1,
    // like currentStep().
    for (const int text : _step.waiting)
        addAction(text, [] {});
}

// Makes the box for the current text and keeps it in _box, so that keepOff() moves the latest one.
// Only the first text gets the gems, and the hint to tap is left out where the text waits for the
// player to do something.
lattice::DisplayObjectPtr Tutorial::createTextContainer(const KXGETutorialStep& step) {
    const auto index = std::size_t(currentStep() - 1);
    const bool showsGems = index == 0 && !_step.gems.empty();
    const bool endsWithTap = !core::contains(_step.waiting, currentStep());
    _box = make<TutorialComponent>(translate(std::string(_step.key) + TITLE_SUFIX_KEY), step.text, _textWidth,
                                   showsGems ? make<GemSwap>(_assetManager, _step.gems) : nullptr,
                                   endsWithTap ? translate("tutorial_tap") : "");
    // A step with two texts and the single top 120 shows both at 120, since index 1 is past the
    // end of the list and falls back to the first.
    const double top = _step.tops.empty()          ? TEXT_BLOCK_Y
                       : index < _step.tops.size() ? _step.tops[index]
                                                   : _step.tops[0];
    // Centred across the stage: a box 550 wide on a stage 640 wide starts at 45.
    _box->setPosition((LatticeUtils::stageSize().value_or(Point()).x - _textWidth) / 2, top);
    return _box;
}

void Tutorial::baseStep(bool clickable) {
    const auto index = std::size_t(currentStep() - 1);
    // The places are looked up anew for each text, because a screen may add those of a later step
    // while an earlier one shows. A step without places gets no mask here.
    if (!_bounds || index >= _bounds->steps.size() || _bounds->steps[index].empty()) return;
    const TutorialBounds::Step& places = _bounds->steps[index];
    // The single mask below takes only the first place. It is for an arrow, or for a lone place
    // that has no event and isn't clickable; anything else goes to the mask for several places
    // with the whole list.
    const bool isForTheScreen = places[0].direction == TutorialBounds::ARROW ||
                                (places.size() == 1 && places[0].eventId.empty() && !clickable);
    // A place with an indicator is left to addIndicator(), which knows where the hand lies as
    // well.
    for (const KXGETutorialBound& place : places)
        if (!place.hasIndicator()) keepOff(place.place); // it is lit to be read
    if (!isForTheScreen) return createDisablerMultiMask(places, clickable);
    createDisablerMask(places[0].place, false, true, clickable);
    if (places[0].hasIndicator()) addIndicator(places[0]);
}

// ARROW is 360, not an angle to turn a hand to, so it has to be sorted out before the hand is
// made. The hand is measured only after it has been added, because its bounds are wanted in this
// view's coordinates.
void Tutorial::addIndicator(const KXGETutorialBound& bound) {
    if (bound.direction == TutorialBounds::ARROW) return addToPlaces(TutorialArrow::pointingAt(bound.place));
    const auto hand = HandComponent::pointingAt(bound.place, bound.direction);
    addToPlaces(hand);
    const Rectangle pointing = hand->bounds(this);
    // At best the box clears both the hand and its place. Where there is no room for that, it
    // clears the hand alone, and if that fails too it stays where it was.
    if (!keepOff(pointing.united(bound.place))) keepOff(pointing);
}

/// Where a lit place lies and a hand points depends on the stage's height, the box's usual place doesn't.
bool Tutorial::keepOff(const Rectangle& area) {
    constexpr double GAP = 10;
    const Rectangle box = _box->bounds(this);
    if (box.intersected(area).isEmpty()) return true;
    // The box goes to the side where its middle already lies, and the other side isn't tried. With
    // an area from 300 to 400, a box 150 high at 200 has its middle at 275, above 350, so it moves
    // up to 300 - 10 - 150 = 140. At 350 it would move down to 410.
    const bool isBelow = box.y + box.height / 2 > area.y + area.height / 2;
    const double top = isBelow ? area.bottom() + GAP : area.y - GAP - box.height;
    // The box hasn't been moved yet at this point, so a caller can try again with a smaller area.
    if (top < 0 || top + box.height > LatticeUtils::stageSize().value_or(Point()).y) return false;
    _box->setY(top);
    return true;
}
