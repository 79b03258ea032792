/*
 * Runs three kinds of screen under a screen manager, with the models and the popup manager set up
 * around them. show() builds the root sprite, hands it to the popup manager and the screen
 * manager, and puts the models into the shared container under their keys. The screens are
 * registered after that, and the main menu opens last, when the models, the player and the other
 * screens are in place.
 */
#include "demos/Demo.h"
#include "demos/controls/Gui.h"
#include "demos/screens/CrewScreen.h"
#include "demos/screens/DockScreen.h"
#include "demos/screens/MemberPage.h"
#include "demos/screens/MembersScreen.h"

#include "engine/globals/KXGEScreensTags.h"
#include "engine/gui/KXGEHeader.h"
#include "engine/gui/KXGEPopupManager.h"
#include "engine/server/KXGEKestrova.h"
#include "engine/utils/KXGETutorialManager.h"
#include "game/base/ScreenManager.h"
#include "game/gui/text/TextFormat.h"
#include "game/gui/util/spaceBackground.h"
#include "game/rules/GlobalModel.h"
#include "game/rules/SavegameModel.h"
#include "game/rules/save/ClientDataVO.h"
#include "platform/runtime/Application.h"

namespace demos {

namespace {

/// With the engine's own header.
class Screens : public ScreenManager {
public:
    using ScreenManager::ScreenManager;

protected:
    // Overrides the factory method of ScreenManager, so the base class gets this header with its
    // background switched on.
    std::shared_ptr<KXGEHeaderFooter> createHeader() override {
        const auto bar = make<KXGEHeader>(KXGEHeaderFooterParams{.textFormatID = "exo_semibold_28"});
        bar->setHasBG(true);
        return bar;
    }
};

/// Somebody who has seen no tutorial yet.
void addPlayer() {
    auto& models = KXGEModelContainer::instance();
    models.setModel(Kestrova::KEY, make<KXGEKestrova>(make<ServiceRequest>("", "", "", "")));
    const auto savegames = make<SavegameModel>();
    // SavegameModel, its save game and the client data are nested, and each level is created here,
    // so a reader of the model finds no gap on the way down.
    savegames->currentSaveGame = make<SaveGameVO>();
    savegames->currentSaveGame->clientData = make<ClientDataVO>();
    models.setModel(SavegameModel::KEY, savegames);
}

void show(Gui& gui) {
    const auto root = make<lattice::Sprite>();
    // Added first, so it lies behind what is added to the root later.
    root->addChild(spaceBackground());
    gui.stage().addChild(root);

    TextFormat::registerFormats();
    KXGEPopupManager::get().overlayAlpha = 0.7;
    KXGEPopupManager::get().initialize(root);
    const auto screens = make<Screens>(root);
    auto& models = KXGEModelContainer::instance();
    models.setModel(KXGETutorialManager::KEY, make<KXGETutorialManager>());
    models.setModel(GlobalModel::KEY, make<GlobalModel>());
    models.setModel(ScreenManager::KEY, screens);
    addPlayer();
    // The back key is passed on to the screen manager; other keys are ignored. The handler takes a
    // raw pointer, while the shared one goes to the model container above.
    runtime::Application::current().stage()->addEventListener(
        "keyDown", screens.get(), [screens = screens.get()](Event& event) {
            if (static_cast<runtime::KeyEvent&>(event).code == runtime::KeyEvent::BACK) screens->onBackKey();
        });

    screens->addScreen<DockScreen>(KXGEScreensTags::MAIN_MENU);
    screens->addScreen<CrewScreen>("crew");
    // The shop's tag gets a crew screen, so a link to the shop still finds a registered screen.
    screens->addScreen<CrewScreen>(KXGEScreensTags::IAPS); // there is nothing for sale
    screens->addScreen<MembersScreen>("members");
    screens->addScreen<MemberPage>("member");
    screens->showScreen(KXGEScreensTags::MAIN_MENU);
}

const Demo DEMO("screens", "three screens that lead to each other, with a guide and popups over them",
                [](const Table&) { Gui::open(show); });

}

}
