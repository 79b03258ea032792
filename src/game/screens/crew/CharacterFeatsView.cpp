/*
 * Puts two feat descriptors, starship above diplomacy, into one box and keeps them for later
 * updates. drawInitialUI() builds them from the model's unit; updateUI() hands them the present
 * unit and has them refresh.
 */
#include "game/screens/crew/CharacterFeatsView.h"

#include "game/screens/units/UnitPageModel.h"

CharacterFeatsView::Paths CharacterFeatsView::getApplicationAssetsPaths() const {
    return ScreenAssets::getAssetsPathsForCharacterFeats();
}

void CharacterFeatsView::drawInitialUI() {
    const auto box = make<BoxDetail>();
    const auto column = make<controls::LayoutGroup>(
        controls::VerticalLayout{.gap = 10, .horizontalAlign = controls::Align::CENTER});
    for (const auto type : {FeatDescriptor::STARSHIP, FeatDescriptor::DIPLOMACY}) {
        // Puts the line between the descriptors: the list is still empty before the first.
        if (!_feats.empty())
            column->addChild(make<lattice::Image>(texture(VXAssetsManager::TEXTURE_NAME_BOX_PIXEL_LINE)));
        _feats.push_back(make<FeatDescriptor>(type, assetManager(), modelAs<UnitPageModel>().unit));
        column->addChild(_feats.back());
    }
    box->addIntoBox(column, {.horizontalCenter = 0, .verticalCenter = 0});
    addChild(box);
}

void CharacterFeatsView::updateUI() {
    for (const auto& feat : _feats) {
        // Must come before updateUI(), which reads its numbers from heroVO.
        feat->heroVO = modelAs<UnitPageModel>().unit;
        feat->updateUI();
    }
}
