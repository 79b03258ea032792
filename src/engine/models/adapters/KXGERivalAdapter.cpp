/*
 * Builds one rival from its element, storing its hero and powers as ids without looking them up,
 * which is why the templates go unused.
 */
#include "engine/models/adapters/KXGERivalAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"

namespace {

const Fields<KXGERivalTemplate> RIVAL{
    {"hero", &KXGERivalTemplate::heroTemplateId},
    {"extra_parameters", &KXGERivalTemplate::extraParams},
    {"pxs", &KXGERivalTemplate::pxs},
};

}

KXGERivalTemplatePtr KXGERivalAdapter::modelFactory(const Value&) const {
    return make<KXGERivalTemplate>();
}

void KXGERivalAdapter::initModel(KXGERivalTemplate& rival, const Value& element, const std::string&,
                                 const KXGETemplates&) const {
    RIVAL.assign(rival, element);
    forEachElement(element, "powers", [&](const Value& power, const std::string&) {
        // A power "fire" with level 3 is stored as fire -> 3.
        rival.powersTemplatesIdAndLevel.set(power["power"].text(), toInteger(power["level"]));
    });
}
