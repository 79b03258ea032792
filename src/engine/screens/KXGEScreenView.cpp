/*
 * Loads what a screen needs and holds its share of the global touch lock. loadAssets queues files
 * from the downloads, the alternative folder and the program, then goes on to texts and timeline
 * animations, each started by the callback of the one before. The callbacks are guarded by the
 * view, so one that arrives after its disposal does nothing. _locks mirrors the locks this view
 * holds in the screen manager, and onDispose gives them back.
 */
#include "engine/screens/KXGEScreenView.h"

#include "engine/screens/KXGEScreenManager.h"
#include "engine/utils/KXGETutorialManager.h"
#include "localization/Locale.h"
#include "utils/LatticeUtils.h"

using runtime::File;

void KXGEScreenView::loadAssets(Callback<> success, Callback<>) {
    const Callback<> loadRest = guard(this, [this, success] {
        loadTexts(guard(
            this, [this, success] { _timelineManager->convertAssets(getTimelinesAssetsKey(), success); }));
    });
    // With nothing queued there is no progress to wait for, so the texts follow directly.
    if (!enqueueAssets()) return loadRest();
    _assetManager->loadQueue(guard(this, [loadRest](double ratio) {
        // Called with the progress so far; only exactly 1 leads on.
        if (ratio == 1) loadRest();
    }));
}

bool KXGEScreenView::enqueueAssets() {
    const Paths general = getGeneralAssetsPaths(), storage = getStorageAssetsPaths(),
                application = getApplicationAssetsPaths();
    const File& alternative = KXGECustomAssetManager::alternativeStorageAssetPath;
    const auto enqueue = [&](const File& folder, const std::string& prefix, const Paths& paths) {
        for (const std::string& path : paths) {
            _assetManager->enqueue(folder.resolve(prefix + path));
            if (!alternative.url().empty()) _assetManager->enqueue(alternative.resolve(prefix + path));
        }
    };
    // The queue takes each file name once, so downloads come before the program's own files.
    const File downloads(LocalCacheLoader::assetsStorageDirectory()), program("app:/");
    enqueue(downloads, "", storage);
    enqueue(downloads, "", general);
    const File localized = findLocalizedFolder();
    if (localized.exists()) _assetManager->enqueue(localized);
    const std::string folder = getApplicationAssetsRelativePath();
    // With folder "ui" the prefix is "ui/" and "a.png" becomes "ui/a.png". An empty folder gets no
    // slash, as the path would otherwise begin with one.
    const std::string prefix = folder.empty() ? "" : folder + "/";
    enqueue(program, prefix, application);
    enqueue(program, prefix, general);
    // Tells whether anything was asked for, not whether the files exist.
    return !general.empty() || !storage.empty() || !application.empty() || localized.exists();
}

File KXGEScreenView::findLocalizedFolder() const {
    const std::string path = getLocalizedPath();
    if (path.empty()) return {};
    Locale& locale = Locale::instance();
    const File program("app:/");
    const std::string fallback = path + "/" + locale.getFallbackLanguage();
    // The first existing folder wins. For path "loc", language "es" and fallback "en" these are
    // loc/es and loc/en in the program, then loc/en in the alternative storage.
    for (const File& folder : {program.resolve(path + "/" + locale.language()), program.resolve(fallback),
                               KXGECustomAssetManager::alternativeStorageAssetPath.resolve(fallback)})
        if (folder.isFolder()) return folder;
    trace("No localized assets in " + path);
    return {};
}

void KXGEScreenView::loadTexts(Callback<> complete) const {
    const std::string path = getTextsPath();
    if (path.empty()) return complete();
    const File source = File("app:/").resolve(path);
    std::vector<Locale::TextFile> texts;
    for (const File& file : source.isFolder() ? source.list() : std::vector{source})
        if (file.exists() && !file.isFolder())
            texts.push_back({file.url(), file.name().substr(0, file.name().rfind('.'))});
    if (texts.empty()) {
        trace("No texts in " + path);
        return complete();
    }
    Locale::instance().loadJSONTextFileBundle(texts, complete);
}

void KXGEScreenView::initializeUIComponents(Callback<> complete) {
    drawInitialUI();
    // Comes second, because it fills the widgets that drawInitialUI has just built.
    updateUI();
    complete();
}

void KXGEScreenView::lockScreenView() {
    if (disposed()) return; // nobody would unlock it
    ++_locks;
    getModel<KXGEScreenManager>()->lock();
}

void KXGEScreenView::unlockScreenView() {
    // A surplus unlock is ignored; passed on, it would undo a lock that somebody else holds in the
    // manager.
    if (_locks == 0) return;
    --_locks;
    getModel<KXGEScreenManager>()->unlock();
}

bool KXGEScreenView::showTutorial(const std::string& tutorialKey, const KXGETutorialViewPtr& tutorial,
                                  Callback<> complete) {
    return getModel<KXGETutorialManager>()->show(tutorialKey, tutorial, shared(this), _assetManager,
                                                 std::move(complete));
}

double KXGEScreenView::stageWidth() const {
    // While no stage size is known, a default Point stands in.
    return LatticeUtils::stageSize().value_or(Point()).x;
}

double KXGEScreenView::stageHeight() const {
    return LatticeUtils::stageSize().value_or(Point()).y;
}

void KXGEScreenView::onDispose() {
    // Returns every lock still held, since a view that ends during its entry animation would
    // otherwise leave the whole program untouchable.
    while (_locks > 0)
        unlockScreenView();
    Sprite::onDispose();
    // Goes before the asset manager, with which it was constructed.
    _timelineManager->dispose();
    _assetManager->dispose();
}
