#include "engine/utils/KXGETutorialManager.h"

#include "engine/models/save/KXGESavegameModel.h"

void KXGETutorialManager::start(const std::string& tutorialKey) {
    _isRunning = true;
    _currentTutKey = tutorialKey;
}

bool KXGETutorialManager::isTutorialFinished(const std::string& tutorialKey) const {
    return getModel<KXGESavegameModel>()->currentSaveGame->clientData->isTutorialFinished(tutorialKey);
}

void KXGETutorialManager::markTutorialAsFinished(const std::string& tutorialKey) {
    const auto savegames = getModel<KXGESavegameModel>();
    savegames->currentSaveGame->clientData->markTutorialAsFinished(tutorialKey);
    savegames->updateSavegame({}, {}, false);
    _isRunning = false;
    _currentTutKey.clear();
}

void KXGETutorialManager::unmarkTutorial(const std::string& tutorialKey) {
    const auto savegames = getModel<KXGESavegameModel>();
    savegames->currentSaveGame->clientData->unmarkTutorial(tutorialKey);
    savegames->updateSavegame({}, {}, false);
}

void KXGETutorialManager::markCurrentTutorialAsFinished() {
    if (!_currentTutKey.empty()) markTutorialAsFinished(std::string(_currentTutKey));
}
