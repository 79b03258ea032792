#pragma once

#include "engine/gui/KXGEPopupBase.h"
#include "engine/screens/tutorial/KXGETutorialView.h"
#include "engine/utils/KXGECustomAssetManager.h"
#include "game/gui/widgets/IComponentView.h"
#include "platform/controls/LayoutGroup.h"

/// The base of the game's popups. A popup is shown once:
///
///     const auto popup = make<PopupInfo>();
///     popup->message = translate("popup_error");
///     KXGEPopupManager::get().addPopUp(popup);
class PopupBase : public KXGEPopupBase, public IComponentView {
public:
    using AssetManagerPtr = std::shared_ptr<lattice::AssetManager>;
    /// The queue of the screen that opens the popup, for pictures that only this screen has.
    explicit PopupBase(AssetManagerPtr assetManager = nullptr) : _assetManager(std::move(assetManager)) {}

    std::string id; // lets a caller recognise the popup on the stack
    Callback<> onExitCallback;

    void drawInitialUI() override {}
    void updateUI() override {}
    /// One that is asked to close while it still opens does so as soon as it is open.
    void requestClose() override;
    void exit() override;
    void reposition() override;

    /// Guides through the popup, above everything, once it is open. False for a guide that is finished
    /// already: only the callback is called, at once.
    bool showTutorial(const std::string& tutorialKey, const KXGETutorialViewPtr& tutorialView,
                      Callback<> onComplete = {});

protected:
    void init() override;
    void initializeContent() override;
    virtual void addChildToContainer(const lattice::DisplayObjectPtr& child,
                                     const controls::Anchors& anchors);
    bool isShown() const { return _isShown; } // completely
    virtual void playShowSound();
    virtual void playHideSound();

    /// Calls at once, or when a connection is found: the player is asked to try again until then.
    static void checkInternetConnection(Callback<> callback);

    lattice::TexturePtr texture(std::string_view name) const;

    AssetManagerPtr _assetManager;
    controls::LayoutGroupPtr _containerPopup = make<controls::LayoutGroup>(controls::AnchorLayout());

private:
    void onShown();

    bool _isShown = false, _closesWhenShown = false;
};
