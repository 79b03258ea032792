/*
 * Shows one view from the start-up phase: the progress display, the tips screen or a popup. show()
 * opens a layer, puts a background and a root sprite on it, and then calls the function that a
 * table holds for the "view" parameter. The first two functions add their view to that root. The
 * popup function takes its way through the popup manager, which show() has initialized with the
 * same root.
 */
#include "demos/Demo.h"
#include "demos/Screen.h"

#include "game/base/PreloadingErrorPopup.h"
#include "game/base/PreloadingScreen.h"
#include "game/gui/util/spaceBackground.h"
#include "game/main/ConfigurablePopup.h"
#include "game/main/PreloadingView.h"
#include "game/main/StartUpLook.h"
#include "utils/LatticeUtils.h"

namespace demos {

namespace {

using Show = void (*)(const lattice::SpritePtr& stage, const Table& parameters);

void showProgress(const lattice::SpritePtr& stage, const Table& parameters) {
    const auto view = make<PreloadingView>();
    const Point centre = *LatticeUtils::stageCenter();
    view->setPosition(centre.x, centre.y);
    view->setMessage("Loading starships and characters...");
    // "percent" has to be 0 or more, because the cast turns a negative number into a huge one. The
    // message below is fixed text and doesn't follow it.
    view->setProgress(static_cast<unsigned>(toInteger(parameters["percent"])));
    view->setProgressMessage("Decompressing - 42%");
    stage->addChild(view);
}

void showTips(const lattice::SpritePtr& stage, const Table& parameters) {
    const auto screen = make<PreloadingScreen>();
    // Any value of "tips" sets these messages; without it the screen keeps what it starts with.
    if (!parameters["tips"].isAbsent())
        screen->setMessages(
            {"Match four gems of a colour, and the line that they leave destroys a whole row.",
             "A shield recharges by itself. A hull doesn't.", "Heal your heroes before a long night."});
    stage->addChild(screen);
}

// The stage stays unnamed because the popups reach it through KXGEPopupManager.
void showPopup(const lattice::SpritePtr&, const Table& parameters) {
    const std::string& text = parameters["text"].text();
    const auto config = make<AppConfigVO>();
    config->popupTitle = "New version";
    config->popupDescription = "A newer version is out. It has fewer of the old mistakes.";
    config->popupButtonText = "Get it";
    config->popupContinueButtonText = "Later";
    // "long" replaces just the description, while "ja" further down replaces all four texts.
    // Another value keeps the English ones.
    if (text == "long")
        config->popupDescription =
            "Tonight from eight to nine the docks are closed: the station gets a new reactor, and nobody "
            "wants to "
            "be on board when it is switched on. Your crews are safe, your ships stay where they are, and "
            "everyone "
            "who had a battle running finds it again in the morning, together with a pack for the wait.";
    if (text == "ja") {
        config->popupTitle = "新しいバージョン";
        config->popupDescription = "新しいバージョンが出ました。前より間違いが減りました。";
        config->popupButtonText = "入手する";
        config->popupContinueButtonText = "あとで";
    }
    KXGEModelContainer::instance().setModel(KXGECustomAssetManager::KEY, make<KXGECustomAssetManager>());
    StartUpLook::provide();
    // The error popup doesn't use the config, so the function leaves before the configurable one
    // is made.
    if (text == "error") return PreloadingErrorPopup::open({});
    KXGEPopupManager::get().addPopUp(make<ConfigurablePopup>(config, nullptr));
}

void show(const Table& parameters) {
    static const Dictionary<Show> VIEWS{{"progress", showProgress}, {"tips", showTips}, {"popup", showPopup}};
    const auto layer = openLayer();
    const auto root = make<lattice::Sprite>();
    root->addChild(spaceBackground());
    layer->stage()->addChild(root);
    // Has to come before the call below, since showPopup() adds to this manager.
    KXGEPopupManager::get().initialize(root);
    const std::string& name = parameters["view"].text();
    // A missing or unknown name falls back to "progress", so the table is asked just for keys it
    // has.
    VIEWS[VIEWS.has(name) ? name : "progress"](root, parameters);
}

const Demo DEMO("start",
                "what start-up shows: --param view=progress (percent=0 to 100), tips (tips=1) or popup "
                "(text=long, ja, error)",
                show);

}

}
