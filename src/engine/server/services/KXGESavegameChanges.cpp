/*
 * Sends an action and settles the save game that the response brings before the caller hears of
 * success or refusal.
 */
#include "engine/server/services/KXGESavegameChanges.h"

#include "engine/models/save/KXGESavegameModel.h"
#include "engine/registry/KXGEModelContainer.h"

void KXGESavegameChanges::change(const std::string& action, const Value& params, Callback<> onSuccess,
                                 OnError onError) {
    makeRequest(action, params, [=](const Response& response) {
        const auto savegames = getModel<KXGESavegameModel>();
        if (response.success)
            return savegames->updateSavegameFromResponse(response, onSuccess, [onError] { onError({}); });
        const auto refuse = [=] { onError(response.errorCode); };
        // What another device has changed is there before the player hears of it.
        if (!response.savegame.isTable()) return refuse();
        // Passed for both outcomes: whether or not the save game could be stored, the caller gets
        // the back end's code.
        savegames->updateSavegameFromResponse(response, refuse, refuse);
    });
}
