#include "game/base/TutorialManager.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/rules/lookups.h"

namespace {

constexpr const char* MODIFIER_GEM_HINTS[] = {"tutorial_counter_gem", "tutorial_attack_gem",
                                              "tutorial_defense_gem", "tutorial_life_modifier_gem"};

}

bool TutorialManager::isEndedSynchronousTutorial() const {
    if (!enabled) return true;
    const std::string& generation = clientData().seletedGenerationOnStart;
    const std::string act = generation + "-1";
    return contains(GlobalConstants::GENERATION_TYPES, generation) &&
           saveGame().getNumCompletedChapter(generation, act, act + "-2") > 0;
}

bool TutorialManager::isEndedModifierGemsTutorial() const {
    return std::ranges::all_of(MODIFIER_GEM_HINTS,
                               [this](const char* hint) { return isTutorialFinished(hint); });
}
