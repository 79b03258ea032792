/*
 * Carries out a game action described by a Rule: ask the back end if there is a request, change
 * the local game, save, then report. A trade without a request gets an id of its own, by which a
 * later look at the client data tells whether it has survived. Failures come back as the rule's
 * own error codes. The remaining methods are lookups shared by such actions: the save game, the
 * time, prices, units and achievements.
 */
#include "engine/models/KXGEGameManager.h"

#include "engine/globals/KXGEGlobalData.h"
#include "engine/models/achievements/KXGEAchievementsManager.h"
#include "engine/models/save/KXGESavegameModel.h"
#include "engine/models/timing/KXGETimingService.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/server/KXGEKestrova.h"

void KXGEGameManager::run(const Rule& rule, const Done& onSuccess, const Failed& onError) {
    const auto course = [rule, self = shared(this)](const Done& done, const Failed& failed) {
        self->carryOut(rule, done, failed);
    };
    const bool isAsked = rule.request && rule.trade;
    // Only a trade that the back end is asked about goes through runOnce(); the rest start
    // directly.
    isAsked ? runOnce(*rule.trade, course, onSuccess, onError) : course(onSuccess, onError);
}

void KXGEGameManager::carryOut(const Rule& rule, const Done& onSuccess, const Failed& onError) {
    const auto refuse = [=](const std::string& code) {
        // Passed on untranslated, so callers can tell it from the rule's own errors and from
        // SERVICE_ERROR.
        if (code == CHANGED_ELSEWHERE_ERROR) return onError(code);
        onError(rule.errors.has(code) ? rule.errors[code] : SERVICE_ERROR);
    };
    const auto finish = [=] {
        if (rule.report) rule.report();
        onSuccess();
    };
    const auto apply = [=, self = shared(this)] { self->apply(rule, finish, refuse); };
    const auto onAnswer = [=](const std::string& code) {
        // Only a refusal by the back end runs the rule's refused step, whose result is saved
        // without anyone waiting for it. The caller gets the error in either case.
        if (rule.refused && ErrorCode::isRefusal(code)) {
            rule.refused();
            getModel<KXGESavegameModel>()->updateSavegame({}, {}, false);
        }
        refuse(code);
    };
    rule.request ? rule.request(apply, onAnswer) : apply();
}

void KXGEGameManager::apply(const Rule& rule, const Done& finish, const Failed& refuse) {
    // Delivery and change both come before the save below, which has to carry them.
    const std::string deed = rule.trade && !rule.request ? newId() : std::string();
    if (!deed.empty()) deliverOnce(deed, *rule.trade);
    if (rule.change) rule.change();

    const auto savegames = getModel<KXGESavegameModel>();
    const auto fail = [=] { refuse({}); };
    // What was accepted, or needs nobody's word, has happened: the back end hears of it with the next save.
    const auto keep = [=, self = shared(this), game = saveGame().id] {
        // The game's id was taken before the save began. If another game has been loaded since,
        // the deed isn't noted in it.
        if (!deed.empty() && saveGame().id == game) self->noteDone(deed, *rule.trade);
        savegames->updateSavegame(finish, fail, false);
    };
    const auto onSaved = [=](bool isReplaced) {
        // An earlier answer may have brought the other device's client data already.
        const bool isKept = deed.empty() ? !isReplaced : contains(clientData().delivered, deed);
        // A deed found among the delivered ones is done, even if the client data was replaced. A
        // plain change that was replaced is lost, and the caller hears CHANGED_ELSEWHERE_ERROR.
        // After an accepted request the data is saved once more, and the action succeeds whatever
        // comes of that save.
        if (isKept) return finish();
        // Only what the back end took part in has outlived them, and goes up with them.
        rule.request ? savegames->updateSavegame(finish, finish) : refuse(CHANGED_ELSEWHERE_ERROR);
    };
    // A rule that does nothing but save has failed when the save fails. With any other rule
    // something has happened already, so keep tries to finish it.
    const bool isOnlySave = !rule.request && !rule.change && deed.empty();
    savegames->updateSavegame(onSaved, isOnlySave ? Done(fail) : Done(keep), rule.remoteSync);
}

template <>
KXGEGameService& KXGEGameManager::service() {
    return *getModel<KXGEKestrova>()->game();
}

template <>
KXGEPurchaseService& KXGEGameManager::service() {
    return *getModel<KXGEKestrova>()->purchases();
}

void KXGEGameManager::getRankingWithTarget(const std::string& stageType, const KXGEEventTemplate& event,
                                           int numElemsRanking, int numElemsTarget,
                                           Callback<KXGERankingWithTargetVOPtr> onSuccess, Failed onError,
                                           std::optional<int> numElemsTop) const {
    getModel<KXGEKestrova>()->rankings()->getRankingWithTarget(stageType, saveGame().id, event.id,
                                                               event.ranking, numElemsRanking, numElemsTarget,
                                                               numElemsTop, onSuccess, onError);
}

KXGESaveGameVO& KXGEGameManager::saveGame() {
    // Needs a loaded game, which hasSaveGame() tells.
    return *getModel<KXGESavegameModel>()->currentSaveGame;
}

bool KXGEGameManager::hasSaveGame() {
    return getModel<KXGESavegameModel>()->currentSaveGame != nullptr;
}

double KXGEGameManager::now() {
    return getModel<KXGETimingService>()->getTime();
}

bool KXGEGameManager::canPay(const KXGECoinValueVO& price) {
    // The exact amount is enough, and a price in any other coin can't be paid.
    if (price.coinType == KXGEGlobalData::BASIC_COIN_KEY) return saveGame().basicCoins >= price.amount;
    return price.coinType == KXGEGlobalData::PREMIUM_COIN_KEY && saveGame().premiumCoins >= price.amount;
}

KXGEHeroVOPtr KXGEGameManager::getUnit(std::string_view id) const {
    // The rosters are searched in their order, and the first unit of that id wins.
    for (const KXGERoster* roster : rosters())
        if (const auto unit = roster->getUnit(id)) return unit;
    return nullptr;
}

void KXGEGameManager::unlockAchievement(const std::string& key) {
    // Without an achievements model the call does nothing, so actions needn't check for one.
    if (const auto achievements = findModel<KXGEAchievementsManager>()) achievements->unlockAchievement(key);
}

void KXGEGameManager::increaseAchievement(const std::string& prefix) {
    if (const auto achievements = findModel<KXGEAchievementsManager>())
        achievements->increaseAchievementWithPrefix(prefix);
}
