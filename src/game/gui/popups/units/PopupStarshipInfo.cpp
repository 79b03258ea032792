/*
 * Adds the crew's faces and the items' pictures to the hero sheet, between the title and the gems.
 * blockHeight() tells the base how much room they take, and the base uses it for the popup's
 * height and for placing gems and powers. chargeExtraAssetsPaths() fills _extraAssetManager, from
 * which both rows take their pictures, so it has to finish before the sheet is drawn.
 */
#include "game/gui/popups/units/PopupStarshipInfo.h"

#include "engine/utils/KXGEAssetsData.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/cards/HeroPopupView.h"
#include "game/gui/cards/data/HeroPopupDamageData.h"
#include "platform/lattice/Image.h"

using controls::Align, controls::HorizontalLayout;

namespace {

constexpr double ROW_HEIGHT = 100;

}

double PopupStarshipInfo::blockHeight() const {
    // Each comparison counts as 0 or 1: crew and items together make 200, one of them 100, neither
    // 0.
    return ROW_HEIGHT * (!ship().crew.empty() + !ship().items.empty());
}

void PopupStarshipInfo::drawInitialUI() {
    PopupCharacterInfo::drawInitialUI();
    // The base also draws the states without a sheet, and those get no rows. A ship with neither
    // crew nor items needs no block.
    if (!isSheet() || blockHeight() == 0) return;
    const auto block = make<controls::LayoutGroup>(
        controls::VerticalLayout{.horizontalAlign = Align::CENTER, .verticalAlign = Align::CENTER});
    block->setHeight(blockHeight());
    if (!ship().crew.empty()) block->addChild(createCrew());
    if (!ship().items.empty()) block->addChild(createItems());
    addChildToContainer(block, {.top = GEM_GROUP_TOP, .horizontalCenter = 0});
}

controls::LayoutGroupPtr PopupStarshipInfo::createCrew() const {
    const auto row = make<controls::LayoutGroup>(HorizontalLayout{.gap = 40, .verticalAlign = Align::CENTER});
    row->setHeight(ROW_HEIGHT);
    for (const auto& member : ship().crew) {
        const auto face = make<HeroPopupView>(HeroView::TYPE_POPUP_GEM_INFO_DIPLOMACY, _extraAssetManager);
        // The data must be set before updateUI(), which fills the view.
        face->data = make<HeroPopupDamageData>(member);
        face->updateUI();
        row->addChild(face);
    }
    return row;
}

controls::LayoutGroupPtr PopupStarshipInfo::createItems() const {
    const auto row = make<controls::LayoutGroup>(HorizontalLayout{.gap = 20, .verticalAlign = Align::CENTER});
    row->setHeight(ROW_HEIGHT);
    for (const auto& [key, item] : ship().items) {
        // The picture depends on the key of the compartment, not on the item stored under it.
        const auto picture =
            make<lattice::Image>(_extraAssetManager->getTexture(VXAssetsManager::itemCompartmentName(key)));
        picture->setSize(80, 74);
        row->addChild(picture);
    }
    return row;
}

void PopupStarshipInfo::chargeExtraAssetsPaths(Callback<> onResourcesLoaded) {
    for (const auto& paths : {VXAssetsManager::itemsCompartmentAssetPath(ship().items),
                              VXAssetsManager::heroesFaceFrontAssetPath(ship().crew)})
        for (const std::string& path : paths)
            _extraAssetManager->enqueue(KXGEAssetsData::getAssetFirstExistingAbsolutePath(path));
    // The callback is copied into the handler, because loading can outlast this call. It runs when
    // the ratio reaches 1, with faces and items in one queue.
    _extraAssetManager->loadQueue(guard(this, [onResourcesLoaded](double ratio) {
        if (ratio >= 1) onResourcesLoaded();
    }));
}

void PopupStarshipInfo::onDispose() {
    PopupCharacterInfo::onDispose();
    _extraAssetManager->dispose();
}
