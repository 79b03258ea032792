#include "game/screens/stores/PackStoreNavigatorController.h"

#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/rules/lookups.h"
#include "game/rules/templates/SectionPackTemplate.h"

void PackStoreNavigatorController::initModelWithExtraParams() {
    Screen::initModelWithExtraParams();
    const std::string wanted = toText(globalModel().getExtraParam(GlobalConstants::GP_SELECTED_PACK_ID));
    const Value& sections = (*extraParams)[NavigationManager::SECTION_PACKS];
    for (std::size_t i = 0; i < sections.size(); ++i)
        if (sections.at(i).object<SectionPackTemplate>()->id == wanted) model()->indexScroll = int(i);
}
