/*
 * Stacks two buttons in a settings popup: one opens the achievements, the other signs in or out.
 * The sign-in state isn't kept here, so updateUI and signInOrOut each ask the services manager
 * afresh for the label and for the action. When the manager answers, the owner's button is
 * refreshed as well; after signing out the popup closes, after signing in it stays open and
 * changes its label.
 */
#include "game/screens/menu/PopupGooglePlayGameServices.h"

#include "engine/models/KXGEGameServicesManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"

PopupGooglePlayGameServices::PopupGooglePlayGameServices(std::shared_ptr<GameServicesButton> owner)
    : PopupBaseUserInterface(nullptr, TYPE_SETTINGS), _owner(std::move(owner)) {
    setPopUpHeight(480);
}

void PopupGooglePlayGameServices::drawInitialUI() {
    constexpr int BUTTON_WIDTH = 486;
    PopupBaseUserInterface::drawInitialUI();
    addChildToContainer(createTitle("GOOGLE PLAY"), {.top = 0, .horizontalCenter = 0});

    const auto achievements =
        make<ScaleButton>(ScaleButton::ACHIEVEMENT, translate("menu_achievements"), BUTTON_WIDTH);
    achievements->addChild(make<lattice::Image>(VXAssetsManager::getTextureFromGui("icon_achievements")),
                           {.left = 70, .verticalCenter = 0});
    achievements->addEventListener("triggered", this,
                                   [] { getModel<KXGEGameServicesManager>()->displayAchievementsUI(); });
    // Has no text yet: updateUI writes it from the sign-in state, and needs this button to exist
    // by then.
    _signButton = make<ScaleButton>(ScaleButton::BLUE, "", BUTTON_WIDTH);
    _signButton->addEventListener("triggered", this, &PopupGooglePlayGameServices::signInOrOut);

    const auto column = make<controls::LayoutGroup>(
        controls::VerticalLayout{.gap = 30, .horizontalAlign = controls::Align::CENTER});
    column->addChild(achievements);
    column->addChild(_signButton);
    addChildToContainer(column, {.top = 130, .horizontalCenter = 0});
}

void PopupGooglePlayGameServices::updateUI() {
    const bool isSignedIn = getModel<KXGEGameServicesManager>()->isSignedIn();
    _signButton->setText(translate(isSignedIn ? "sign_out" : "sign_up"));
}

void PopupGooglePlayGameServices::signInOrOut() {
    const auto services = getModel<KXGEGameServicesManager>();
    // The answer comes through a callback, so self holds the popup until then; without it, this
    // and _owner could be gone when the callback uses them.
    if (services->isSignedIn())
        services->signOut(guard(_owner, [this, self = shared(this)] {
            _owner->refreshLogOutGoogleBtn();
            requestClose();
        }));
    else
        services->signIn(guard(_owner, [this, self = shared(this)] {
            _owner->refreshLoginGoogleBtn();
            updateUI();
        }));
}
