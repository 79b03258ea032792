/*
 * Shows a hero's name above the gems in a small fixed panel, with no powers and no energy.
 */
#include "game/gui/popups/battle/PopupGameCharacterDiplomacyInfo.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/TextureNames.h"
#include "game/gui/popups/units/UnitSheet.h"
#include "game/gui/util/fit.h"

PopupGameCharacterDiplomacyInfo::PopupGameCharacterDiplomacyInfo(AssetManagerPtr assetManager,
                                                                 KXGEHeroVOPtr hero)
    : PopupGame(std::move(assetManager)), _hero(std::move(hero)) {
    setPopUpWidth(560);
    setPopUpHeight(150);
}

void PopupGameCharacterDiplomacyInfo::drawInitialUI() {
    drawPanel(TextureNames::POPUP_BG_DAMAGE);
    const auto name = KXGETextManager::getLabel("exo_semibold_30_white", "center");
    name->setText(_hero->name());
    addChildToContainer(name, {.top = 10, .horizontalCenter = 0});
    // Comes after the text is set, since the width to fit depends on it. A long name gets at most
    // 560 - 80 = 480, which leaves 40 on either side.
    fitWidth(name, popUpWidth() - 80);
    addChildToContainer(UnitSheet::createGems(_assetManager, *_hero), {.bottom = 10, .horizontalCenter = 0});
    PopupGame::drawInitialUI();
}
