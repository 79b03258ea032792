#pragma once

#include "engine/screens/ScreenViewMVC.h"
#include "game/gui/buttons/VXScaleButton.h"
#include "game/gui/widgets/TitleComponent.h"
#include "platform/controls/List.h"

#include <map>

/// The base of the game's screen views: has a title, fades in and out, offers bands between header and lower
/// edge, and waits for the back end.
class BaseScreenView : public ScreenViewMVC {
public:
    void loadAssets(Callback<> success, Callback<> error) override;
    void initializeUIComponents(Callback<> complete) override;
    void enterAnimation(Callback<> complete) override;
    void exitAnimation(Callback<> complete) override;

    /// Nothing takes touches until the answer comes. When it takes long, something turns.
    void lockScreenViewWithRequest();
    void unlockScreenViewWithRequest();

    // Popups that any screen may need
    /// What loads on top of the screen becomes the error. Without a message it is the general one.
    void showError(const std::optional<std::string>& message = {}, Callback<> onComplete = {},
                   bool blocker = true);
    /// Leads to the store.
    void showNoEnoughCoins();
    void showConectionErrorPopup(Callback<> onRetry);
    void showLoadingSimple(Callback<> onComplete = {});
    /// Only a blocker can't be closed by the player.
    void showLoadingInfo(Callback<> onComplete, bool blocker = false);
    void removeLoading(Callback<> onComplete = {});
    /// The answers' texts are keys.
    void showConfirmationPopup(const std::string& title, const std::string& message,
                               Callback<bool> onComplete, const std::string& textAccept,
                               const std::string& textCancel);

protected:
    static constexpr int DEFAULT_BUTTON_MARGING_BOTTOM = 95;

    void init() override;

    // The title. A screen that learns it later sets it in the component.
    virtual std::string getMainTitle() const { return {}; }
    virtual std::string getSubTitle() const { return {}; }
    virtual lattice::TexturePtr getIconTitle() const { return nullptr; }
    virtual void initTitleComponent();
    const std::shared_ptr<TitleComponent>& titleComponent() const { return _titleComponent; }

    // What the bands leave free above and below
    virtual int topFrontier() const { return 110; }
    virtual int bottomFrontier() const { return 110; }
    /// One of several bands, from 1; of equal height unless shares are given. The first request makes it.
    controls::LayoutGroupPtr getFloatingAnchorLayoutGroup(int position, int total,
                                                          const std::vector<double>& percent = {});

    // Each makes something, places it, adds it and gives it back
    KXGETextFieldPtr addText(const std::string& format, const std::string& text, const Rectangle& area,
                             const std::string& hAlign = "center", const std::string& vAlign = "center");
    lattice::ImagePtr addImage(std::string_view textureName, double x, double y);
    std::shared_ptr<VXScaleButton> addButton(ScaleButton::Color color, const std::string& text,
                                             const Rectangle& area, Callback<> onTriggered,
                                             VXButtonContent content = {});
    /// Of the interface or of this screen.
    lattice::TexturePtr texture(std::string_view name) const {
        return VXAssetsManager::getFallbackTexture(_assetManager, name);
    }

    void showStore();

    /// Brings the first item that is meant into view, or the last one with a direction below 0. Tells its
    /// index, or −1.
    void scrollToItemPosition(const std::shared_ptr<controls::List>& list,
                              const std::function<bool(const Value&)>& isMeant, Callback<int> complete = {},
                              int direction = 1);

private:
    void endRequest();

    controls::LayoutGroupPtr _floatingContainer = make<controls::LayoutGroup>(controls::AnchorLayout());
    std::map<int, controls::LayoutGroupPtr> _floatingGroups;
    std::shared_ptr<TitleComponent> _titleComponent;
    lattice::SpritePtr _loading;
    lattice::AnimationPtr _delayedCallShowLoading;
};
