/*
 * Gives the game's popups their common frame: building and placing the content, closing, sounds,
 * tutorials and the connection check. A close asked for before the popup is on the stage is kept
 * and carried out once it has been added.
 */
#include "game/gui/popups/PopupBase.h"

#include "engine/utils/KXGESoundManager.h"
#include "engine/utils/KXGETutorialManager.h"
#include "game/catalogue/SoundNames.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/popups/ConnectionErrorPopup.h"
#include "game/rules/GameManager.h"
#include "utils/LatticeUtils.h"

void PopupBase::init() {
    KXGEPopupBase::init();
    addEventListener(ADDED_EVENT, this, &PopupBase::onShown);
}

void PopupBase::initializeContent() {
    // The order matters to subclasses: drawInitialUI finds the size set, and updateUI finds the
    // parts that drawInitialUI has made.
    _containerPopup->setSize(popUpWidth(), popUpHeight());
    drawInitialUI();
    updateUI();
    _contentContainer->addChild(_containerPopup);
}

void PopupBase::addChildToContainer(const lattice::DisplayObjectPtr& child,
                                    const controls::Anchors& anchors) {
    _containerPopup->addChild(child, anchors);
}

void PopupBase::reposition() {
    const Point centre = *LatticeUtils::stageCenter();
    // A vertical offset other than 0 replaces centring. A popup 386 high has its pivot at 193 on
    // the stage's centre; with an offset of 40 its upper edge lies at 40 instead. The horizontal
    // offset is added in both cases.
    const bool hangs = positionOffsetY != 0;
    setPivot(popUpWidth() / 2, hangs ? 0 : popUpHeight() / 2);
    setPosition(centre.x + positionOffsetX, hangs ? positionOffsetY : centre.y);
}

void PopupBase::requestClose() {
    if (_isShown) return KXGEPopupBase::requestClose();
    // Too early to close: the wish is noted, and touches are shut off until onShown carries it
    // out.
    _closesWhenShown = true;
    setTouchable(false);
}

void PopupBase::onShown() {
    // Set before requestClose, which would otherwise only postpone the close again.
    _isShown = true;
    if (_closesWhenShown) requestClose();
}

void PopupBase::exit() {
    KXGESoundManager::playEffect(SoundNames::SFX_BUTTON_BACK);
    // Copied while the popup is still open, as the call comes after the close.
    const auto callback = onExitCallback;
    requestClose();
    callback();
}

bool PopupBase::showTutorial(const std::string& tutorialKey, const KXGETutorialViewPtr& tutorialView,
                             Callback<> onComplete) {
    return getModel<KXGETutorialManager>()->show(
        tutorialKey, tutorialView, shared(this),
        std::dynamic_pointer_cast<KXGECustomAssetManager>(_assetManager), std::move(onComplete));
}

void PopupBase::playShowSound() {
    KXGESoundManager::playEffect(SoundNames::SFX_POPUP_OPEN);
}

void PopupBase::playHideSound() {
    KXGESoundManager::playEffect(SoundNames::SFX_POPUP_CLOSE);
}

void PopupBase::checkInternetConnection(Callback<> callback) {
    if (getModel<GameManager>()->hasInternetConnection()) return callback();
    // Each retry checks again, so the callback runs only once there is a connection. The retry
    // holds the callback alone and doesn't need the popup that asked.
    ConnectionErrorPopup::open([callback] { checkInternetConnection(callback); });
}

lattice::TexturePtr PopupBase::texture(std::string_view name) const {
    return VXAssetsManager::getFallbackTexture(_assetManager, name);
}
