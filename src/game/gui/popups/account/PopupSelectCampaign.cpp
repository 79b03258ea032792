/*
 * Offers the campaigns as picture buttons and reports the chosen one to the current screen.
 * drawInitialUI() shows the title and description at once and starts loading the pictures;
 * addCampaigns() adds the buttons when they are there. A press and a removal because the offer has
 * lapsed both end in choose(), which uses the popup's touchable state to let only the first choice
 * through.
 */
#include "game/gui/popups/account/PopupSelectCampaign.h"

#include "animations/shortcuts.h"
#include "engine/text/KXGETextManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/buttons/skinnedButton.h"
#include "game/gui/popups/account/AccountEvents.h"
#include "game/gui/text/coverWord.h"
#include "game/gui/util/fit.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"

PopupSelectCampaign::PopupSelectCampaign() {
    setPopUpHeight(700);
    setShowExit(false);
    closeOnOverlayTouch = false;
    offer = make<Offer>([] { return clientData().isCampaignSelectedOnStart(); });
}

void PopupSelectCampaign::init() {
    PopupBaseUserInterface::init();
    addEventListener(REMOVE_EVENT, this, [this] { // by itself when the player has chosen on another device
        // If a button was pressed here before, choose() returns at once, so the choice isn't
        // reported twice.
        if (!Offer::holds(offer)) choose(clientData().seletedGenerationOnStart);
    });
}

void PopupSelectCampaign::drawInitialUI() {
    constexpr double TOP = 110, MARGIN = 20;
    PopupBaseUserInterface::drawInitialUI();
    addChildToContainer(createTitle(translate("popup_select_campaign")), {.top = 0, .horizontalCenter = 0});
    _column = make<controls::LayoutGroup>(
        controls::VerticalLayout{.gap = 25, .horizontalAlign = controls::Align::CENTER});
    _column->setWidth(FRAME_WIDTH);
    const auto description = KXGETextManager::getLabel("exo_medium_23_white", "center");
    description->setWordWrap(true);
    description->setWidth(FRAME_WIDTH - 2 * MARGIN);
    description->setText(translate("popup_select_campaign_description"));
    _column->addChild(description);
    addChildToContainer(_column, {.top = TOP, .horizontalCenter = 0});

    _pictures->enqueue(runtime::File("app:/assets/select_campaign"));
    _pictures->loadQueue(guard(this, [this](double ratio) {
        // The callback also receives the progress before the end, when the textures for the
        // buttons may still be missing.
        if (ratio == 1) addCampaigns();
    }));
}

void PopupSelectCampaign::addCampaigns() {
    constexpr double NAME_SIZE = 62, NAME_ROOM = 118;
    constexpr Point NAME_PLACE{188, 94}; // between the emblem and the ship
    std::vector<KXGETextFieldPtr> names;
    for (const std::string generation :
         {GlobalConstants::CAMPAING_TYPE_VEY, GlobalConstants::CAMPAING_TYPE_ZOR}) {
        const auto campaign = templates().getCampaignById(generation);
        // A campaign that the templates don't know gets no button; the other one is still offered.
        if (!campaign) continue;
        const auto button = skinnedButton("btn_" + generation, _pictures);
        button->addEventListener("triggered", this, [this, generation] { choose(generation); });
        names.push_back(coverWord(campaign->name, NAME_SIZE, NAME_ROOM, NAME_PLACE));
        button->addChild(names.back());
        // The buttons come whenever loading ends, perhaps long after the popup has opened, so they
        // fade in instead of jumping into view.
        button->setAlpha(0);
        fadeAnimation(button, 1, 1);
        _column->addChild(button);
    }
    // Takes all the names together, so it has to wait until the loop has collected them.
    fitTogether(names);
}

void PopupSelectCampaign::choose(const std::string& generation) {
    if (!touchable()) return;
    // Switched off before anything else, because closing removes the popup and the listener in
    // init() may then call this method again.
    setTouchable(false);
    requestClose();
    AccountEvents::ask(AccountEvents::EVENT_CAMPAIGN_SELECTED, generation);
}

void PopupSelectCampaign::onDispose() {
    PopupBaseUserInterface::onDispose();
    // Releases the pictures loaded in drawInitialUI(). The campaign buttons draw from them and
    // mustn't be used after this.
    _pictures->dispose();
}
