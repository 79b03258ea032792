/*
 * Builds the opposing units from a chapter's rival records, with the ship factory for starship
 * chapters and the hero factory for others.
 */
#include "game/rules/factories/Rivals.h"

#include "engine/registry/KXGEModelContainer.h"
#include "game/rules/factories/HeroFactory.h"
#include "game/rules/factories/ShipFactory.h"

std::vector<KXGEHeroVOPtr> makeRivals(const ChapterTemplate& chapter, int firstNumber) {
    const bool ships = chapter.type == ChapterTemplate::TYPE_STARSHIP;
    std::vector<KXGEHeroVOPtr> rivals;
    int number = firstNumber;
    for (const auto& record : chapter.rivals) {
        KXGEHeroVOPtr rival;
        if (ships)
            rival = getModel<ShipFactory>()->createFromRivalTemplate(*record);
        else
            rival = getModel<HeroFactory>()->createFromRivalTemplate(*record);
        if (rival) {
            rival->id += std::to_string(ships ? firstNumber : number);
            rivals.push_back(rival);
        }
        // Counts records that gave no rival too: if the second of three heroes can't be made, the
        // others get 1 and 3.
        ++number;
    }
    return rivals;
}
