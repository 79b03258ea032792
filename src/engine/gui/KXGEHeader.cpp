/*
 * Fills the sliding bar with a row of energy drinks, both currencies and a shop button. The base
 * class's init calls draw, which creates the labels; only then does this init subscribe to the
 * save game, whose updates rewrite the numbers through updateCoins. Requests to the back end reach
 * the onLoading and onLoadingComplete hooks, which do nothing here and are left to subclasses.
 */
#include "engine/gui/KXGEHeader.h"

#include "engine/globals/KXGEGlobalData.h"
#include "engine/globals/KXGEScreensTags.h"
#include "engine/models/save/KXGESavegameModel.h"
#include "engine/screens/KXGEScreenManager.h"
#include "engine/server/KXGEKestrova.h"
#include "engine/text/KXGETextManager.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "platform/controls/Button.h"
#include "platform/lattice/Image.h"
#include "utils/LatticeUtils.h"

namespace {

constexpr double ICON_SCALE = 0.7, SHOP_SCALE = 0.8;

lattice::ImagePtr headerImage(const char* texture, double scale = 1) {
    const auto image = make<lattice::Image>(getModel<KXGECustomAssetManager>()->getTexture(texture));
    image->setScale(scale);
    return image;
}

}

void KXGEHeader::init() {
    // Must come first: it builds the labels that updateCoins writes to without checking them.
    KXGEHeaderFooter::init();
    const auto& requests = getModel<KXGEKestrova>()->serviceRequest();
    requests->addEventListener(ServiceRequest::ON_LOADING, this, &KXGEHeader::onLoading);
    requests->addEventListener(ServiceRequest::ON_LOADING_COMPLETE, this, &KXGEHeader::onLoadingComplete);
    getModel<KXGESavegameModel>()->addEventListener(KXGESavegameEvent::SAVEGAME_UPDATED, this,
                                                    &KXGEHeader::updateCoins);
}

void KXGEHeader::draw() {
    _background = headerImage("header_bg");
    // Stays hidden until setHasBG asks for it.
    _background->setVisible(false);
    addChild(_background);
    const auto row = make<controls::LayoutGroup>(controls::HorizontalLayout{
        .gap = 5, .horizontalAlign = controls::Align::END, .verticalAlign = controls::Align::CENTER});
    // The row spans the stage's width, so that aligning to the end puts its content at the right.
    // Without a known stage size the width is 0.
    row->setSize(LatticeUtils::stageSize().value_or(Point()).x, params().height);
    _energyDrinks = addCounter(row, "header_drink");
    _premiumCoins = addCounter(row, "header_premium");
    _basicCoins = addCounter(row, "header_coin");
    addShopButton(row);
    addChild(row);
    // Later updates come only with a save game event, so the first numbers are filled in here.
    updateCoins();
}

// Puts the icon before its number and returns the label, which the caller keeps for later updates.
controls::LabelPtr KXGEHeader::addCounter(const controls::LayoutGroupPtr& row, const char* icon) {
    row->addChild(headerImage(icon, ICON_SCALE));
    const auto count = KXGETextManager::getLabel(params().textFormatID);
    row->addChild(count);
    return count;
}

void KXGEHeader::addShopButton(const controls::LayoutGroupPtr& row) {
    const auto shop = make<controls::Button>();
    shop->setIcon(headerImage("header_shop", SHOP_SCALE));
    shop->setPaddings(5, 16, 5, 0);
    shop->addEventListener("triggered", this,
                           [] { getModel<KXGEScreenManager>()->showScreen(KXGEScreensTags::IAPS); });
    row->addChild(shop);
}

// Without a save game all three show 0. A negative amount of drinks also shows as 0, so -1 never
// reaches the label.
void KXGEHeader::updateCoins() {
    const auto player = getModel<KXGESavegameModel>()->currentSaveGame;
    const int drinks = player ? player->getItemAmount(KXGEGlobalData::ENERGY_DRINK_KEY) : 0;
    _energyDrinks->setText(toText(std::max(drinks, 0)));
    _premiumCoins->setText(toText(player ? player->premiumCoins : 0));
    _basicCoins->setText(toText(player ? player->basicCoins : 0));
}
