/*
 * Keeps one shared set of board settings, and makes the asset manager and the computer player only
 * when they are first asked for.
 */
#include "kxengine/KXGlobalModel.h"

#include "kxengine/KXEngineAI.h"
#include "kxengine/KXGem.h"

KXGlobalModel::KXGlobalModel()
    : gemClass([](Cell cell, const std::string& label, AssetManagerPtr assets) {
          return make<KXGem>(cell, label, std::move(assets));
      }),
      difficultyChances(KXEngineAILevels::DEFAULT_DIFFICULTY_CHANCES),
      _engineAIClass(ClassRecord::of<KXEngineAI>()) {}

KXGlobalModel& KXGlobalModel::instance() {
    static KXGlobalModel model;
    return model;
}

void KXGlobalModel::reset() {
    // The assignment below replaces every member, so the chances are moved aside first. The asset
    // manager and the computer player are dropped with the rest and made anew at their next use.
    auto chances = std::move(difficultyChances);
    *this = KXGlobalModel();
    difficultyChances = std::move(chances);
}

const AssetManagerPtr& KXGlobalModel::globalAssetsManager() {
    if (!_globalAssetsManager) _globalAssetsManager = make<lattice::AssetManager>();
    return _globalAssetsManager;
}

const std::shared_ptr<KXEngineAI>& KXGlobalModel::engineAI() {
    if (!_engineAI) _engineAI = _engineAIClass.create<KXEngineAI>();
    return _engineAI;
}

void KXGlobalModel::setEngineAIClass(ClassRecord engineAIClass) {
    _engineAIClass = engineAIClass;
    _engineAI.reset();
}
