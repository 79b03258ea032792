/*
 * Adds the generation to a section of packs after the base class has read the rest.
 */
#include "game/rules/adapters/SectionPackAdapter.h"

#include "game/rules/templates/SectionPackTemplate.h"

KXGESectionPackTemplatePtr SectionPackAdapter::modelFactory(const Value&) const {
    return make<SectionPackTemplate>();
}

void SectionPackAdapter::initModel(KXGESectionPackTemplate& section, const Value& element,
                                   const std::string& id, const KXGETemplates& templates) const {
    KXGESectionPackAdapter::initModel(section, element, id, templates);
    // Put in lower case, as EventPVPAdapter does with the generation of an event.
    static_cast<SectionPackTemplate&>(section).generation = lowerCase(element["generation"].text());
}
