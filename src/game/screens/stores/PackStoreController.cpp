/*
 * Runs one page of the pack store: it takes the page's section from the shared parameters, counts
 * the packs that the player holds, and reacts to the pack buttons. A press reaches onBuyPack,
 * which opens a held pack after a connection check and otherwise asks for a purchase. Both ways
 * end in open, which hands the section's id, the pack's id and its template to the next screen.
 */
#include "game/screens/stores/PackStoreController.h"

#include "engine/utils/KXGESoundManager.h"
#include "game/base/navigator/NavigationManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/catalogue/SoundNames.h"
#include "game/rules/lookups.h"
#include "game/screens/stores/OpenBoosterController.h"

void PackStoreController::initModelWithExtraParams() {
    Screen::initModelWithExtraParams();
    const auto section = (*extraParams)[NavigationManager::SECTION_PACKS]
                             .at(std::size_t(pageIndex))
                             .object<SectionPackTemplate>();
    if (!section) throw Error("This page of the pack store has no packs");
    // This has to come before the next two steps: the asset path is built from the id of the
    // section that setPack stores.
    model()->setPack(section);
    model()->storageAssetsPaths.push_back(AssetPaths::packBackgroundAssetPath(model()->pack->id));
    updateModel();
}

void PackStoreController::updateModel() {
    // addItemPack only counts upwards, so without this a second update would add the same packets
    // again and show 4 for 2 held packs.
    model()->clearItemPacks();
    for (const auto& packet : saveGame().packets)
        model()->addItemPack(packet->itemTemplateId);
}

void PackStoreController::initializeViewEvents() {
    Screen::initializeViewEvents();
    view()->addEventListener(PackStoreView::BUY_PACK_EVENT, this, &PackStoreController::onBuyPack);
}

void PackStoreController::onBuyPack(Event& event) {
    const auto pack = event.data.object<PackButton>();
    const KXGEPackTemplatePtr kind = pack->packTemplate();
    const std::string packet = kind->items.front()->item->id;
    // The id is copied in, and the save game is searched anew at each call, so the same test
    // serves here and later in the offer.
    const auto isHeld = [packet] { return saveGame().getPacketByTemplateId(packet) != nullptr; };
    if (isHeld()) return checkInternetConnection(guard(this, [this, pack] { open(*pack); }));
    ask({.rule = [kind](auto done, auto failed) { gameManager().purchasePacket(kind, done, failed); },
         .offer = make<Offer>(isHeld), // one may have been paid for
         .onSuccess = [] { KXGESoundManager::playEffect(SoundNames::SFX_BUY_PACKET); },
         .onRefreshed = [this, pack] { open(*pack); },
         .refusals = {{GameManager::NOT_ENOUGH_RESOURCES_ERROR, [this] { view()->showNoEnoughCoins(); }}}});
}

void PackStoreController::open(const PackButton& pack) {
    const auto opening = make<ScreenBundleMVC>(
        ScreensIds::OPEN_BOOSTER, Table{{GlobalConstants::SECTION_PACK_ID_PARAM_KEY, model()->pack->id},
                                        {GlobalConstants::PACK_ID_PARAM_KEY, pack.packID()},
                                        {GlobalConstants::PACK_TEMPLATE_PARAM_KEY, pack.packTemplate()}});
    opening->options.historyEnabled = false;
    showScreen(opening);
}
