/*
 * Builds a page of the pack store from three rows: a picture on a shine, a description with an
 * info button, and the pack buttons. drawInitialUI makes the parts once and updateUI fills them
 * from the model, so the latter needs the former. Each part is also put into _parts, whose order
 * drives the entry: initShowAnimation makes them transparent and playShowAnimation fades them in.
 * A pressed pack button is passed on as an event, for the controller to act on.
 */
#include "game/screens/stores/PackStoreView.h"

#include "animations/shortcuts.h"
#include "engine/gui/KXGEPopupManager.h"
#include "engine/text/KXGETextManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "platform/lattice/Juggler.h"

namespace {

constexpr double TOP = 150, BOTTOM = 24; // of the stage, free of content
constexpr double IMAGE_HEIGHT = 300, TEXT_HEIGHT = 80, MARGIN = 30, INFO_SIZE = 60;
constexpr double BUTTON_GAP = 6;
constexpr double PART_SECONDS = 0.2, PART_DELAY = 0.13;

}

void PackStoreView::drawInitialUI() {
    // What is left of the height goes between the three rows.
    const double gap = (stageHeight() - TOP - BOTTOM - IMAGE_HEIGHT - TEXT_HEIGHT - PackButton::HEIGHT) / 3;
    // Half a gap stands above the picture, a whole one under it, half a one above the buttons and
    // the rest below them. With a gap of 40 the middle lies at 150 + 20 + 150 = 320.
    const double imageMiddle = TOP + gap / 2 + IMAGE_HEIGHT / 2;
    const auto shine = addPicture(commonAssetsManager->getTexture("shine"), imageMiddle);
    shine->setScale(2);
    _image = addPicture(commonAssetsManager->getTexture("image_starships_pack"), imageMiddle);

    const double textTop = imageMiddle + IMAGE_HEIGHT / 2 + gap;
    const auto info = make<lattice::Sprite>();
    addChild(info);
    _description = KXGETextManager::getTextfield("exo_medium_20_white", "left", "center");
    // The three margins are those at the left, between text and button, and at the right. On a
    // stage 640 wide the text gets 640 - 90 - 60 = 490.
    _description->setSize(stageWidth() - 3 * MARGIN - INFO_SIZE, TEXT_HEIGHT);
    _description->setPosition(MARGIN, textTop);
    info->addChild(_description);
    const auto button = make<VXButton>("btn_info", "");
    button->setPosition(stageWidth() - MARGIN - INFO_SIZE, textTop + (TEXT_HEIGHT - INFO_SIZE) / 2);
    button->addEventListener("triggered", this, &PackStoreView::showProbabilities);
    info->addChild(button);
    _parts = {shine, _image, info};

    // Centres the row for three buttons and the two gaps between them, so it depends on PACK_KEYS
    // having three entries.
    double x = (stageWidth() - 3 * PackButton::WIDTH - 2 * BUTTON_GAP) / 2;
    for (const std::string& key : GlobalConstants::PACK_KEYS) {
        const auto pack = make<PackButton>(commonAssetsManager, key);
        pack->setPosition(x, textTop + TEXT_HEIGHT + gap / 2);
        // The raw pointer keeps the button from owning a listener that owns the button. A shared
        // one is made only for the event.
        pack->addEventListener("triggered", this, [this, pack = pack.get()] {
            dispatchEvent(BUY_PACK_EVENT, false, shared(pack));
        });
        addChild(pack);
        _packButtons.push_back(pack);
        _parts.push_back(pack);
        x += PackButton::WIDTH + BUTTON_GAP;
    }
}

lattice::ImagePtr PackStoreView::addPicture(const lattice::TexturePtr& picture, double middleY) {
    const auto image = make<lattice::Image>(picture);
    image->centerPivot();
    image->setPosition(stageWidth() / 2, middleY);
    image->setTouchable(false);
    addChild(image);
    return image;
}

void PackStoreView::updateUI() {
    const auto& section = *packStoreModel().pack;
    titleComponent()->title = section.name;
    titleComponent()->updateUI();
    // Without a texture for this section the picture set before stays.
    if (const auto picture = _assetManager->getTexture(AssetPaths::packBackgroundAssetName(section.id))) {
        _image->setTexture(picture);
        // The pivot was computed for the former texture; one of another size would stand off
        // centre without this.
        _image->centerPivot();
    }
    _description->setText(section.description);
    // Button and pack are matched by position, so the section needs at least as many packs as
    // there are buttons, in the same order.
    for (std::size_t i = 0; i < _packButtons.size(); ++i)
        _packButtons[i]->updateUI(section.packs[i], packStoreModel().getItemPacks(*section.packs[i]));
}

void PackStoreView::showProbabilities() {
    KXGEPopupManager::get().addPopUp(make<PopupPackProbabilities>(
        _assetManager, packStoreModel().packProbabilities, packStoreModel().pack->name));
}

void PackStoreView::initShowAnimation() {
    for (const auto& part : _parts)
        part->setAlpha(0);
}

void PackStoreView::playShowAnimation(Callback<> complete) {
    double delay = 0;
    // Each fade begins before the last one ends. Six parts start between 0 and 0.65 seconds, the
    // last is done at 0.85, and complete follows at 0.78 + 0.2 = 0.98.
    for (const auto& part : _parts) {
        fadeAnimation(part, PART_SECONDS, 1, {.delay = delay});
        delay += PART_DELAY;
    }
    lattice::juggler().delayCall(this, delay + PART_SECONDS, [complete] { complete(); });
}

void PackStoreView::playAnimations() {
    for (const auto& pack : _packButtons)
        pack->playAnimations();
}

void PackStoreView::stopAnimations() {
    for (const auto& pack : _packButtons)
        pack->stopAnimations();
}
