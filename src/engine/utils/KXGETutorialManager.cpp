#include "engine/utils/KXGETutorialManager.h"

#include "engine/models/save/KXGESavegameModel.h"

namespace {

/// Null before the log-in and after the log-out.
KXGEClientDataVOPtr findPlayer() {
    const auto savegames = findModel<KXGESavegameModel>();
    return savegames && savegames->currentSaveGame ? savegames->currentSaveGame->clientData : nullptr;
}

}

void KXGETutorialManager::start(const std::string& tutorialKey) {
    _isRunning = true;
    _currentTutKey = tutorialKey;
}

bool KXGETutorialManager::isTutorialFinished(const std::string& tutorialKey) const {
    const auto player = findPlayer();
    return !player || player->isTutorialFinished(tutorialKey);
}

void KXGETutorialManager::markTutorialAsFinished(const std::string& tutorialKey) {
    _isRunning = false;
    _currentTutKey.clear();
    if (const auto player = findPlayer()) {
        player->markTutorialAsFinished(tutorialKey);
        getModel<KXGESavegameModel>()->updateSavegame({}, {}, false);
    }
}

void KXGETutorialManager::unmarkTutorial(const std::string& tutorialKey) {
    if (const auto player = findPlayer()) {
        player->unmarkTutorial(tutorialKey);
        getModel<KXGESavegameModel>()->updateSavegame({}, {}, false);
    }
}

void KXGETutorialManager::markCurrentTutorialAsFinished() {
    if (!_currentTutKey.empty()) markTutorialAsFinished(std::string(_currentTutKey));
}
