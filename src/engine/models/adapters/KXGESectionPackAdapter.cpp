/*
 * Builds one shop section and turns its list of pack names into the pack templates themselves, so
 * the packs must be loaded before any section.
 */
#include "engine/models/adapters/KXGESectionPackAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"

namespace {

// KXGEGameAdapter sorts the sections by "order" once all are read.
const Fields<KXGESectionPackTemplate> SECTION{
    {"name", &KXGESectionPackTemplate::name},
    {"order", &KXGESectionPackTemplate::order, leadingInteger},
    {"type", &KXGESectionPackTemplate::type},
    {"description", &KXGESectionPackTemplate::description},
};

}

KXGESectionPackTemplatePtr KXGESectionPackAdapter::modelFactory(const Value&) const {
    return make<KXGESectionPackTemplate>();
}

void KXGESectionPackAdapter::initModel(KXGESectionPackTemplate& section, const Value& element,
                                       const std::string& id, const KXGETemplates& templates) const {
    SECTION.assign(section, element);
    // The field table has no entry for the id, which comes from the caller.
    section.id = id;
    // An unknown pack keeps its place: prices and pages go by it.
    section.packs = mapped(fromValue<std::vector<std::string>>(element["packs"]),
                           [&](const std::string& pack) { return templates.packs[pack]; });
}
