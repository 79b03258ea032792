#include "game/main/MainController.h"

#include "engine/factories/KXGEPowerFactory.h"
#include "engine/gui/KXGEPopupManager.h"
#include "engine/utils/APKExpansionFilesManager.h"
#include "engine/utils/AlternativeAssetManager.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "engine/utils/text/NumberShorter.h"
#include "game/base/PreloadingErrorPopup.h"
#include "game/base/Prism3DManager.h"
#include "game/base/ScreenManager.h"
#include "game/base/TutorialManager.h"
#include "game/battle/effects/EffectModel.h"
#include "game/catalogue/Constants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/popups/PopupLoading.h"
#include "game/gui/text/TextFormat.h"
#include "game/main/ConfigurablePopup.h"
#include "game/main/Main.h"
#include "game/main/StartUpLook.h"
#include "game/rules/ModelLoader.h"
#include "game/rules/StatsManager.h"
#include "game/rules/TemplatesModel.h"
#include "game/rules/TimingService.h"
#include "game/rules/factories/HeroFactory.h"
#include "game/rules/factories/ShipFactory.h"
#include "localization/Locale.h"
#include "platform/lattice/Bitmap.h"
#include "platform/runtime/Application.h"
#include "utils/LatticeUtils.h"

namespace {

constexpr auto TITLE = "Vesparon: The Gloamshard";

using Progress = KXGEModelLoader::Progress;

struct Step {
    const char* id; // names its message, once there are texts
    void (*run)(KXGEModelLoader& loader, Callback<> success, Callback<> error, Progress progress);
};

/// Before anything else the configuration may have something to tell.
void showPopupConfigurable(const KXGEModelLoader& loader, const Callback<>& onContinue) {
    const auto config = std::static_pointer_cast<AppConfigVO>(loader.appConfigVO());
    if (!ConfigurablePopup::isDue(*config)) return onContinue();
    KXGEPopupManager::get().addPopUp(make<ConfigurablePopup>(config, onContinue));
}

constexpr Step STEPS[] = {
    {"appconfig",
     [](auto& loader, auto success, auto error, auto) {
         loader.loadAppConfig([&loader, success] { showPopupConfigurable(loader, success); }, error);
     }},
    {"text_formats",
     [](auto&, auto success, auto, auto) {
         TextFormat::registerFormats();
         success();
     }},
    {"common_texts",
     [](auto& loader, auto success, auto, auto) {
         loader.loadCommonTexts([success] {
             NumberShorter::decimalsPerAbbr = 2;
             NumberShorter::millionSign = translate("million_abbr");
             NumberShorter::thousandSign = translate("thousand_abbr");
             success();
         });
     }},
    {"first_launch_assets", [](auto& loader, auto success, auto error,
                               auto progress) { loader.copyFirstLaunchAssets(success, error, progress); }},
    {"download_assets", [](auto& loader, auto success, auto error,
                           auto progress) { loader.downloadAssetsIfNeeded(success, error, progress); }},
    {"load_common_assets",
     [](auto& loader, auto success, auto, auto progress) {
         loader.loadCommonAssets(success, [progress](double ratio) {
             progress({LCLProgress::READING_STEP, "", ratio});
         });
     }},
    {"templates", [](auto& loader, auto success, auto error, auto) { loader.loadTemplates(success, error); }},
    {"event_assets", [](auto& loader, auto success, auto error,
                        auto progress) { loader.downloadEventAssetsIfNeeded(success, error, progress); }},
    {"global_model",
     [](auto& loader, auto success, auto error, auto) { loader.loadGlobalModel(success, error); }},
};

/// "42%", or "Decompressing - 42%" once the file has arrived.
std::string progressLine(const LCLProgress& progress) {
    const std::string percent = toText(std::clamp(roundHalfUp(progress.progress * 100), 0.0, 100.0)) + "%";
    const bool isArriving =
        progress.step == LCLProgress::DOWNLOADING_STEP || progress.step == LCLProgress::READING_STEP;
    return isArriving ? percent : translate("progress_uncompressing_file") + " - " + percent;
}

template <class Model, class... Arguments>
void registerModel(const Arguments&... arguments) {
    KXGEModelContainer::instance().setModel(Model::KEY, make<Model>(arguments...));
}

}

void MainController::init() {
    Sprite::init();
    addEventListener("addedToStage", this, [this] {
        KXGEPopupManager::get().overlayAlpha = 0.7;
        KXGEPopupManager::get().loadingClass = ClassRecord::of<PopupLoading>();
        KXGEPopupManager::get().initialize(shared(this));
        start();
    });
}

void MainController::start() {
    if (!bgImage) {
        const auto texture = lattice::Texture::fromPicture(VXAssetsManager::LoadingBackgroundImage);
        texture->setRestore([raw = texture.get()] {
            raw->upload(*lattice::Bitmap::decode(VXAssetsManager::LoadingBackgroundImage));
        });
        bgImage = make<lattice::Image>(texture);
        bgImage->setScale(Constants::getStageWidth() / bgImage->width());
        bgImage->setBlendMode(lattice::BlendMode::NONE);
        addChildAt(bgImage, 0);
        Prism3DManager::instance().background = bgImage;
    }
    if (_preloader) _preloader->playHideAnimation();
    _preloader = make<PreloadingView>();
    _preloader->setMessage(TITLE);
    const Point centre = *LatticeUtils::stageCenter();
    _preloader->setPosition(centre.x, centre.y);
    addChild(_preloader);
    initModels();
    runStep(0);
    Main::instance()->removeSplash();
}

void MainController::reset() {
    KXGEPopupManager::get().disposeAll();
    getModel<ScreenManager>()->disposeAll(guard(this, [this] { restart(); }));
}

void MainController::restart() {
    for (const auto& child : std::vector(children()))
        if (child != bgImage) child->dispose();
    _preloader = nullptr;
    start();
}

void MainController::initModels() {
    registerModel<TemplatesModel>();
    registerModel<ModelLoader>();
    registerModel<KXGECustomAssetManager>();
    StartUpLook::provide();
    registerModel<HeroFactory>();
    registerModel<ShipFactory>();
    registerModel<KXGEPowerFactory>();
    registerModel<EffectModel>();
    registerModel<StatsManager>();
    registerModel<APKExpansionFilesManager>();
    registerModel<AlternativeAssetManager>(Constants::FALLBACK_ASSETS_URL(), Constants::INSTALLATION_VERSION);
    registerModel<KXGESoundManager>();
    registerModel<TutorialManager>();
    if (const auto screens = findModel<ScreenManager>()) screens->dispose();
    registerModel<ScreenManager>(shared(this));
    if (findModel<TimingService>()) return;
    registerModel<TimingService>();
    getModel<TimingService>()->initialize();
}

void MainController::runStep(std::size_t number) {
    if (number == std::size(STEPS)) return onLoadComplete();
    const Step& step = STEPS[number];
    const std::string message = translate(std::string("loading_message_") + step.id);
    if (message != " ") _preloader->setMessage(message);
    _preloader->setProgress(static_cast<unsigned>(100 * (number + 1) / std::size(STEPS)));
    step.run(*getModel<ModelLoader>(),
             guard(this,
                   [this, number] {
                       _preloader->setProgressMessage("");
                       runStep(number + 1);
                   }),
             guard(this, [this] { onLoadError(); }), guard(this, [this](const LCLProgress& progress) {
                 _preloader->setProgressMessage(progressLine(progress));
             }));
}

void MainController::onLoadComplete() {
    runtime::Application::current().stage()->setFrameRate(Constants::FRAME_RATE);
    _preloader->playHideAnimation();
    _preloader = nullptr;
    _showFirstScreen(shared(this));
}

void MainController::onLoadError() {
    _preloader->showProgressBar(false);
    _preloader->setMessage("Error");
    PreloadingErrorPopup::open(guard(this, [this] { start(); }));
}

void MainController::onDispose() {
    if (bgImage) bgImage->texture()->dispose();
    Sprite::onDispose();
}
