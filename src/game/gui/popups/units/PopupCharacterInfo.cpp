/*
 * Serves as a loading popup, a failure notice or a finished hero sheet, as isSheet() tells. Gems
 * and powers are added to a sheet alone, and both move down by blockHeight(), which lets a
 * subclass put a block of its own above them.
 */
#include "game/gui/popups/units/PopupCharacterInfo.h"

#include "game/gui/popups/units/UnitSheet.h"

namespace {

constexpr double HEIGHT_POPUP = 280; // without powers
constexpr double POWER_GROUP_TOP = 200;

}

void PopupCharacterInfo::init() {
    PopupLoading::init();
    setSheetHeight();
}

void PopupCharacterInfo::setSheetHeight() {
    // A hero with three learned powers and no block gets 280 plus three times
    // SkillDescriptor::HEIGHT.
    setPopUpHeight(HEIGHT_POPUP + blockHeight() +
                   SkillDescriptor::HEIGHT * static_cast<double>(UnitSheet::learnedPowers(*_hero).size()));
}

PopupLoading::Texts PopupCharacterInfo::defaultTexts() const {
    return isSheet() ? Texts{.title = _hero->name()} : PopupLoading::defaultTexts();
}

void PopupCharacterInfo::drawInitialUI() {
    if (isSheet()) setSheetHeight(); // while it loaded it may have needed more
    PopupLoading::drawInitialUI();
    if (!isSheet()) return;
    addChildToContainer(UnitSheet::createGems(_assetManager, *_hero),
                        {.top = GEM_GROUP_TOP + blockHeight(), .horizontalCenter = 0});
    addChildToContainer(UnitSheet::createPowers(_assetManager, _hero),
                        {.top = POWER_GROUP_TOP + blockHeight(), .horizontalCenter = 0});
}
