/*
 * Carries out the start-up steps: it fetches the configuration, puts shipped and downloaded assets
 * in place and reads the data files into the models. The network and copying steps share one cache
 * loader, whose settings each of them writes through prepare just before using it, so they are
 * meant to run one after the other. The configuration has to come first, because it supplies the
 * addresses and versions; later steps that need it throw without it. A store on the device
 * remembers which assets are installed and thereby decides what is copied or downloaded. Mistakes
 * in a document end in the step's error callback.
 */
#include "engine/models/KXGEModelLoader.h"

#include "engine/globals/KXGEGlobalData.h"
#include "engine/models/KXGETemplatesModel.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/utils/APKExpansionFilesManager.h"
#include "engine/utils/KXGEAssetsData.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "engine/utils/KXGEPlatformUtils.h"
#include "localization/LocaleID.h"
#include "platform/runtime/Store.h"
#include "utils/core/StringUtils.h"

using namespace KXGEGlobalData;

namespace {

constexpr auto INSTALLED_VERSION = "installedVersion";
constexpr auto LANGUAGE = "soLanguage"; // that of the latest bundles: a store and its key
constexpr int DATA_CONNECTIONS = 4;

std::shared_ptr<runtime::Store> store() {
    return runtime::Store::open("___loader___");
}

/// A new package asks for every event's assets again.
std::string installedKeyOf(const KXGEEventTemplate& event) {
    // Package 1.2 and event 7 give "EventPVP_1.2_7"; package 1.3 looks for another key and finds
    // nothing.
    return "EventPVP_" + KXGEPlatformUtils::appVersion() + "_" + event.id;
}

/// Reads a document; a mistake in it is an error of the step.
void readOrFail(const std::function<void()>& read, const Callback<>& success, const Callback<>& error) {
    try {
        read();
    } catch (const Error& mistake) {
        trace(mistake.what());
        return error();
    }
    // Stands outside the try, so that an exception from the following step is not taken for a
    // mistake in the document and answered with error as well.
    success();
}

/// Bundles hold pictures with words: those that are here may have come in another language.
bool hasLanguageChanged() {
    const std::string ofBundles = runtime::Store::open(LANGUAGE)->get(LANGUAGE).text();
    // With nothing recorded yet there is no earlier language to differ from, so the answer is
    // false.
    return !ofBundles.empty() && ofBundles != KXGEModelLoader::getBestLanguageForConfig();
}

// Called when the event bundles have arrived, not already after the application's own. Recorded
// earlier, the change would be invisible to downloadEventAssetsIfNeeded, and the event pictures
// would stay in the old language.
void rememberLanguage() {
    const auto store = runtime::Store::open(LANGUAGE);
    store->set(LANGUAGE, KXGEModelLoader::getBestLanguageForConfig());
    store->flush();
}

// Strictly later: a version equal to the installed one does not count, so it is not fetched again.
// The comparison takes the older one first.
bool isLater(std::string_view version, std::string_view than) {
    return KXGEPlatformUtils::compareNumericVersions(than, version) > 0;
}

}

// Values are filled in by position, so each caller has to keep the order its address expects:
// version before language, or event id, platform and language for event bundles.
template <class... Values>
std::string KXGEModelLoader::addressOf(std::string_view key, const Values&... values) const {
    return parseText(_appConfig->extraConfigURLs[key], values...);
}

void KXGEModelLoader::init() {
    _loader->compareErrorAction = LocalCacheLoader::COMPARE_ERROR_ACTION_PREFER_LOCAL;
}

// The configuration's own version stands in when it lists no available ones.
std::string KXGEModelLoader::getApplicationVersion() const {
    const std::string last = _appConfig->lastAvailableVersion();
    return last.empty() ? _appConfig->version : last;
}

const std::string& KXGEModelLoader::getBestLanguageForConfig() {
    return Locale::instance().language();
}

// Writes all four settings every time, so that nothing lingers from the step before. Whoever wants
// to deviate, as downloadBundles does, has to do it after this call.
void KXGEModelLoader::prepare(const Download& download) {
    _loader->forceRemote = !download.isKept;
    _loader->saveToCache = download.isKept;
    _loader->maxConnections = download.connections;
    _loader->archivesOverlap = download.archivesOverlap;
}

void KXGEModelLoader::loadAppConfig(Callback<> success, Callback<> error) {
    prepare({});
    const auto read = [this, success, error](const Value& document, const std::string& failure) {
        if (!failure.empty()) return error();
        const auto fill = [&] {
            const auto config = getConfigVO();
            getAppConfigAdapter()->initModel(*config, document);
            if (config->supportedLanguages.empty() && config->fallbackLanguage.empty())
                throw Error("The configuration names no language");
            // Taken over only after the document has been read and checked; a faulty one leaves
            // the former configuration in use.
            _appConfig = config;
            _isConfigLoaded = true;
        };
        readOrFail(fill, success, error);
    };
    _loader->loadConfigFile({getAppConfigURL()}, read);
}

void KXGEModelLoader::requireConfig() const {
    if (!_isConfigLoaded) throw Error("Application config must be loaded before calling this method.");
}

void KXGEModelLoader::loadCommonTexts(Callback<> success) {
    std::vector<Locale::TextFile> files;
    // The best language comes first, then the fallback. "de" with fallback "en" gives two files,
    // "en" with "en" just one.
    for (const std::string& language : {getBestLanguageForConfig(), Locale::instance().getFallbackLanguage()})
        if (!language.empty() && (files.empty() || files.front().localeID != language))
            files.push_back(
                {parseText(KXGEAssetsData::ASSETS_TEXTS_COMMON_ABSOLUTE_PATH, language), language});
    Locale::instance().loadJSONTextFileBundle(files, std::move(success));
}

void KXGEModelLoader::setInstalledFirstLaunchAssetsVersion(Value version) {
    store()->set(INSTALLED_VERSION, std::move(version));
    store()->flush();
}

void KXGEModelLoader::copyFirstLaunchAssets(Callback<> success, Callback<> error, Progress progress) {
    const std::string installed = store()->get(INSTALLED_VERSION).text(), version = getInstallationVersion();
    // With 1.1 installed, a program of version 1.1 copies nothing and 1.2 copies again. The
    // expansion files are still looked up, because their folder is kept in memory only and has to
    // be set in each run.
    if (!installed.empty() && !isLater(version, installed))
        return initExpansionFilesManager(success, error, progress);

    const auto copy = guard(this, [=, this] {
        if (findModel<APKExpansionFilesManager>()) return initExpansionFilesManager(success, error, progress);
        const auto files = firstLaunchFiles();
        const auto finish = [=, this](const auto&, const LocalCacheLoader::Errors& errors) {
            if (!errors.empty()) return error();
            // Recorded only when every file has arrived, so that a copy that failed or was
            // interrupted is repeated at the next start.
            setInstalledFirstLaunchAssetsVersion(version);
            success();
        };
        // Having nothing to copy counts as done and records the version too.
        if (files.empty()) return finish(LocalCacheLoader::Results(), LocalCacheLoader::Errors());
        prepare({});
        _loader->loadAssetsFileBundle(files, finish, progress, true);
    });
    // The old files go first. The copy follows whether or not the removal succeeded.
    _loader->removeStorageDirectory(copy, copy);
}

std::vector<LCLURL> KXGEModelLoader::firstLaunchFiles() const {
    std::vector<LCLURL> files;
    for (const std::string& address :
         {std::string(KXGEAssetsData::ASSETS_FIRST_LAUNCH_COMMON_DIRECTORY_ABSOLUTE_PATH),
          parseText(KXGEAssetsData::ASSETS_FIRST_LAUNCH_LOCALE_FILE_ABSOLUTE_PATH,
                    getBestLanguageForConfig())}) {
        const runtime::File folder(address);
        for (const runtime::File& file : folder.listAll()) {
            // Keeps the folder structure below the root: for folder "app:/a" and file
            // "app:/a/b/c.png", the path is "b/c.png" and the target "b/". The 1 skips the slash;
            // a file directly in the folder gets an empty target.
            const std::string path = file.url().substr(folder.url().size() + 1);
            const std::size_t nameSize = file.name().size();
            files.push_back({.sourceURL = file.url(),
                             .version = getInstallationVersion(),
                             .targetSubPath = path.substr(0, path.size() - nameSize)});
        }
    }
    return files;
}

void KXGEModelLoader::initExpansionFilesManager(Callback<> success, Callback<> error, Progress progress) {
    const auto files = findModel<APKExpansionFilesManager>();
    if (!files) return success();
    const auto take = [this, success](const std::string& root) {
        KXGECustomAssetManager::alternativeStorageAssetPath = runtime::File(root);
        setInstalledFirstLaunchAssetsVersion(getInstallationVersion());
        success();
    };
    const auto follow = [progress](const Value& info) {
        // The percentage becomes a ratio: 45 gives 0.45.
        progress({LCLProgress::DOWNLOADING_STEP, "", leadingReal(info["percent"]) / 100});
    };
    files->initialize(take, error, follow);
}

void KXGEModelLoader::downloadAssetsIfNeeded(Callback<> success, Callback<> error, Progress progress) {
    requireConfig();
    const std::string installed = store()->get(INSTALLED_VERSION).text();
    std::vector<LCLURL> bundles;
    for (const std::string& version : _appConfig->availableVersions) {
        // With 1.1 installed and 1.0 to 1.3 available, the bundles of 1.2 and 1.3 remain, in the
        // configuration's order. The download does not raise the installed version, so the next
        // start lists them again and relies on the kept copies.
        if (!isLater(version, installed)) continue;
        const std::string address = addressOf(APP_CONFIG_ASSETS_TAG, version, getBestLanguageForConfig());
        bundles.push_back({address, version, StringUtils::getFileNameFromPath(address)});
    }
    prepare({.isKept = true, .archivesOverlap = true});
    downloadBundles(bundles, success, error, progress);
}

void KXGEModelLoader::downloadBundles(const std::vector<LCLURL>& bundles, const Callback<>& success,
                                      const Callback<>& error, const Progress& progress) {
    const auto finish = [=, this](const auto&, const LocalCacheLoader::Errors& errors) {
        for (const auto& [address, failure] : errors)
            trace("No assets from " + address + ": " + failure);
        if (!errors.empty()) return error();
        // Set for an empty list as well, since finish is then called directly. After a failure it
        // keeps its value, and loadCommonAssets goes on throwing if nothing was downloaded before.
        _areAssetsDownloaded = true;
        success();
    };
    if (bundles.empty()) return finish(LocalCacheLoader::Results(), LocalCacheLoader::Errors());
    // A kept bundle of the right version may still hold the old language, so it must not be used.
    // This has to follow the caller's prepare, which would reset it.
    if (hasLanguageChanged()) _loader->forceRemote = true;
    _loader->loadAssetsCompressedFileBundle(bundles, finish, progress);
}

void KXGEModelLoader::loadCommonAssets(Callback<> success, Callback<double> progress) {
    requireConfig();
    if (!_areAssetsDownloaded) throw Error("Assets must be downloaded and uncompressed first");
    const auto queue = getModel<KXGECustomAssetManager>();
    queue->enqueue(runtime::File(getCommonAssetsPath()));
    queue->loadQueue([success, progress](double ratio) {
        progress(ratio);
        // The end is known only from a ratio of exactly 1; progress hears of it before success
        // does.
        if (ratio == 1) success();
    });
}

void KXGEModelLoader::loadTemplates(Callback<> success, Callback<> error) {
    requireConfig();
    const std::string version = getApplicationVersion(), language = getBestLanguageForConfig();
    DataFiles files;
    // The language is part of the file name, so that the kept files of two languages do not
    // replace each other.
    for (const std::string& key : {APP_CONFIG_HEROES_TAG, APP_CONFIG_GAME_TAG, APP_CONFIG_CAMPAIGN_TAG})
        files.push_back({key, {addressOf(key, version, language), version, key + "_" + language}});
    prepare({.isKept = true, .connections = DATA_CONNECTIONS});
    loadDataFiles(
        files, true, [this, success, error] { loadDynamicTemplates(success, error); }, error);
}

void KXGEModelLoader::loadDynamicTemplates(Callback<> success, Callback<> error) {
    // If three callers ask during one download, the first starts it and all three get its answer.
    _onDynamicTemplates.emplace_back(std::move(success), std::move(error));
    if (_onDynamicTemplates.size() > 1) return; // a second download would end the first one unanswered
    const auto answer = [this](bool isLoaded) {
        // The list is emptied before the calls, so a callback that asks again starts a new
        // download instead of changing the list that is being walked.
        for (const auto& [loaded, failed] : std::exchange(_onDynamicTemplates, {}))
            isLoaded ? loaded() : failed();
    };
    DataFiles files;
    for (const std::string& key :
         {APP_CONFIG_EVENTS_TAG, APP_CONFIG_RANKINGS_TAG, APP_CONFIG_DAILY_REWARDS_TAG}) {
        const std::string address = addressOf(key, getBestLanguageForConfig());
        // Daily rewards may be missing from the configuration and are then left out; the other two
        // files are requested in any case.
        const bool isOptional = key == APP_CONFIG_DAILY_REWARDS_TAG;
        if (!address.empty() || !isOptional) files.push_back({key, {address}});
    }
    prepare({.connections = DATA_CONNECTIONS});
    loadDataFiles(
        files, false, [answer] { answer(true); }, [answer] { answer(false); });
}

void KXGEModelLoader::loadDataFiles(const DataFiles& files, bool isNewCatalogue, const Callback<>& success,
                                    const Callback<>& error) {
    const auto read = [=, this](const LocalCacheLoader::Results& results,
                                const LocalCacheLoader::Errors& errors) {
        if (!errors.empty()) return error();
        // Results come by address, but the templates want them by key. One failed file ends the
        // step before this point, so the templates are not filled from a partial set.
        const Value documents = Value::newTable();
        for (const auto& [key, file] : files)
            documents.table()->set(key, results[file.sourceURL]);
        const auto fail = [this, error] {
            _loader->clearConfigFiles(); // else a mistake would come back at every start
            error();
        };
        readOrFail([&] { getModel<KXGETemplatesModel>()->initialize(documents, isNewCatalogue); }, success,
                   fail);
    };
    _loader->loadConfigFileBundle(mapped(files, [](const auto& file) { return file.second; }), read);
}

void KXGEModelLoader::downloadEventAssetsIfNeeded(Callback<> success, Callback<> error, Progress progress) {
    constexpr auto PLATFORM = "ios"; // one bundle serves every platform

    requireConfig();
    const auto events = getModel<KXGETemplatesModel>()->getEvents();
    std::vector<LCLURL> bundles;
    for (const auto& event : events) {
        const std::string installed = store()->get(installedKeyOf(*event)).text();
        // Any difference counts, so an event going back to an older version is fetched as well. An
        // event that names no version and was never installed asks for nothing.
        if (installed != event->assetsVersion || (!installed.empty() && hasLanguageChanged()))
            bundles.push_back(
                {addressOf(APP_CONFIG_EVENTS_ASSETS_TAG, event->id, PLATFORM, getBestLanguageForConfig()),
                 event->assetsVersion});
    }
    // Runs only if every bundle arrived; a single failure leaves all of them unrecorded. It keeps
    // the list the bundles were chosen from, so a catalogue loaded meanwhile does not alter which
    // events are marked.
    const auto remember = [events, success] {
        for (const auto& event : events)
            store()->set(installedKeyOf(*event), event->assetsVersion);
        store()->flush();
        rememberLanguage();
        success();
    };
    prepare({.isKept = true, .connections = DATA_CONNECTIONS}); // each event has a folder of its own
    downloadBundles(bundles, remember, error, progress);
}

void KXGEModelLoader::loadGlobalModel(Callback<> success, Callback<> error) {
    requireConfig();
    const std::string language = Locale::instance().isOdd() ? LocaleID::ENGLISH : getBestLanguageForConfig();
    const auto read = [this, success, error](const Value& document, const std::string& failure) {
        if (!failure.empty()) return error();
        const auto fill = [&] {
            const auto model = getGlobalModel();
            getGlobalModelAdapter()->initModel(*model, document);
            // Registered only once it is filled, so a faulty document leaves the container's
            // present model in place.
            KXGEModelContainer::instance().setModel(KXGEGlobalModel::KEY, model);
        };
        readOrFail(fill, success, error);
    };
    prepare({});
    _loader->loadConfigFile({addressOf(APP_CONFIG_GAME_VARS_TAG, getApplicationVersion(), language)}, read);
}

// Without an installed version on record, the next copyFirstLaunchAssets copies everything again.
// The language of the bundles is in a store of its own and stays.
void KXGEModelLoader::disposeStorageFiles() {
    store()->clear(); // also what it knows of the events' bundles
    store()->flush();
    _loader->removeStorageDirectory();
    _loader->clearCache();
}
