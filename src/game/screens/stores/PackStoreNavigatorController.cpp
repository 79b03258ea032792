/*
 * Chooses the page on which the pack store begins. A section id in the global parameters decides;
 * if that text is empty, the packets in the save game do. The result goes into the model's
 * indexScroll.
 */
#include "game/screens/stores/PackStoreNavigatorController.h"

#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/lookups.h"
#include "game/rules/templates/SectionPackTemplate.h"

namespace {

/// One of its packs waits to be opened.
bool isHeld(const SectionPackTemplate& section) {
    return std::ranges::any_of(section.packs, [](const KXGEPackTemplatePtr& pack) {
        return findBy(saveGame().packets, &KXGEPacketVO::itemTemplateId, pack->items.front()->item->id) !=
               nullptr;
    });
}

}

void PackStoreNavigatorController::initModelWithExtraParams() {
    Screen::initModelWithExtraParams();
    const std::string wanted = toText(globalModel().getExtraParam(GlobalConstants::GP_SELECTED_PACK_ID));
    const Value& sections = (*extraParams)[NavigationManager::SECTION_PACKS];
    // Runs backwards so that the lowest match is written last and wins: with matches at 3 and 1,
    // indexScroll becomes 3 and then 1. Without a match it keeps its value.
    for (std::size_t i = sections.size(); i-- > 0;) {
        const auto section = sections.at(i).object<SectionPackTemplate>();
        if (wanted.empty() ? isHeld(*section) : section->id == wanted) model()->indexScroll = int(i);
    }
}
