#include "game/screens/versus/VersusListController.h"

#include "engine/server/KXGEKestrova.h"
#include "game/catalogue/Constants.h"
#include "game/rules/CacheManager.h"
#include "game/rules/TimingService.h"

namespace {

constexpr double DAY_IN_MS = 86'400'000;

}

void VersusListController::initModelWithTemplateModel() {
    const double now = getModel<TimingService>()->getNormalizedTime();
    const ClientDataVO& client = clientData();
    for (const auto& event : templates().getEventsPVP()) {
        const auto versus = std::static_pointer_cast<EventPVPTemplate>(event);
        const bool isOpen = !client.generationLocked || versus->generation == client.seletedGenerationOnStart;
        if (!isOpen || now >= versus->endDate + DAY_IN_MS) continue;
        const auto card = make<VersusElementModel>();
        card->event = versus;
        card->isFinished = versus->endDate < now;
        card->isCommingSoon = versus->initDate > now;
        model()->eventsPVP.push_back(card);
        model()->storageAssetsPaths.push_back(VXAssetsManager::eventPVPCoverPath(versus->id));
    }
}

void VersusListController::initialize(const lattice::SpritePtr& container, Callback<> success,
                                      Callback<> error) {
    const auto show = guard(this, [this, success] {
        success();
        askForPositions();
    });
    Screen::initialize(container, show, std::move(error));
}

void VersusListController::askForPositions() {
    const Value known = CacheManager::instance().getCache(Constants::VERSUS_LIST_CACHE_KEY,
                                                          Constants::VERSUS_LIST_CACHE_TIME);
    if (!known.isNone()) return showPositions(known);
    getModel<KXGEKestrova>()->game()->getEventsInfo(
        saveGame().id, "eventspvp", guard(this, [this](const Value& eventsInfo) {
            CacheManager::instance().setCache(Constants::VERSUS_LIST_CACHE_KEY, eventsInfo);
            showPositions(eventsInfo);
        }));
}

void VersusListController::showPositions(const Value& eventsInfo) {
    for (const auto& card : model()->eventsPVP) {
        const Value& info = eventsInfo[card->event->id];
        if (info.isNone()) continue;
        const auto progress = saveGame().getEventProgressById(card->event->id);
        card->numRivals = progress ? progress->numRivals : 0;
        card->numPlayers = toInteger(toNumber(info["totalUsers"]));
        card->playerPosition.reset();
        if (progress && progress->rankingPoints != 0)
            card->playerPosition = toInteger(toNumber(info["userRank"]));
    }
    if (view()) view()->updateUI();
}
