/*
 * Prepares the opening of a pack and returns to the former screen afterwards.
 * runSynchronousProcess reads the parameters, finds the player's packet and collects its units in
 * the model, then has the packet consumed; success is reported once that has worked. The view's
 * exit event leads back.
 */
#include "game/screens/stores/OpenBoosterController.h"

#include "game/base/ScreenManager.h"
#include "game/base/TutorialManager.h"
#include "game/catalogue/AssetPaths.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/TutorialKeys.h"
#include "game/rules/lookups.h"
#include "game/rules/templates/ShipTemplate.h"

void OpenBoosterController::runSynchronousProcess(Callback<> success, Callback<> error) {
    model()->packID = (*extraParams)[GlobalConstants::PACK_ID_PARAM_KEY].text();
    model()->sectionPackID = (*extraParams)[GlobalConstants::SECTION_PACK_ID_PARAM_KEY].text();
    const auto kind = (*extraParams)[GlobalConstants::PACK_TEMPLATE_PARAM_KEY].object<KXGEPackTemplate>();
    const auto packet = kind ? saveGame().getPacketByTemplateId(kind->items.front()->item->id) : nullptr;
    // Checked before anything is consumed: a missing template or packet ends in error and costs
    // the player nothing.
    if (!packet) return error();
    for (const std::string& id : packet->heroesTemplateId) {
        const auto unit = templates().getHeroTemplateByID(id);
        if (!unit) continue; // of a newer version of the game
        // An id that occurs twice gives two units, and so two cards.
        model()->units.push_back(unit);
        model()->storageAssetsPaths.push_back(AssetPaths::getHeroAssetPathFromTemplate(id));
    }
    // If no unit is known the packet stays unconsumed, and the view can rely on having at least
    // one card.
    if (model()->units.empty()) return error();
    const auto opened = guard(this, [success] {
        for (const char* hint : {TutorialKeys::TUTORIAL_OPEN_A_PACK, TutorialKeys::TUTORIAL_PACK_STORE})
            getModel<TutorialManager>()->markTutorialAsFinished(hint);
        success();
    });
    gameManager().consumeHeroPacket(packet, opened, error);
}

void OpenBoosterController::initializeViewEvents() {
    Screen::initializeViewEvents();
    view()->addEventListener(OpenBoosterView::EXIT_EVENT, this, [this] {
        // Set before going back, so that the choice is already there when the former screen
        // returns.
        globalModel().setExtraParam(GlobalConstants::GP_SELECTED_PACK_ID, model()->sectionPackID);
        getModel<ScreenManager>()->back();
    });
}
