/*
 * Adds to a versus event its generation, its kind of battle and a link to its section of packs.
 */
#include "game/rules/adapters/EventPVPAdapter.h"

#include "game/rules/templates/EventPVPTemplate.h"

KXGEEventPVPTemplatePtr EventPVPAdapter::modelFactory(const Value&) const {
    return make<EventPVPTemplate>();
}

void EventPVPAdapter::initModel(KXGEEventPVPTemplate& event, const Value& element, const std::string& id,
                                const KXGETemplates& templates) const {
    KXGEEventPVPAdapter::initModel(event, element, id, templates);
    auto& versus = static_cast<EventPVPTemplate&>(event);
    versus.generation = lowerCase(element["generation"].text());
    // Any type other than "ship_battle" is taken as a battle of characters.
    versus.gameType = element["type"].text() == "ship_battle" ? GlobalConstants::GAME_TYPE_STARSHIP
                                                              : GlobalConstants::GAME_TYPE_CHARACTERS;
    // Searches the sections read so far, so they must be in the templates before the events.
    const auto section =
        findBy(templates.sectionPacks, &KXGESectionPackTemplate::id, element["pack_section"].text());
    // Stays null when the section isn't found or isn't a SectionPackTemplate.
    versus.sectionPack = std::dynamic_pointer_cast<SectionPackTemplate>(section);
}
