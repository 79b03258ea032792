#pragma once

#include "game/base/BaseScreenPopups.h"
#include "game/base/RequestLock.h"
#include "game/gui/buttons/VXScaleButton.h"
#include "game/gui/widgets/TitleComponent.h"
#include "platform/controls/List.h"

#include <map>

/// The base of the game's screen views: has a title, fades in and out, offers bands between header and lower
/// edge, and waits for the back end.
class BaseScreenView : public BaseScreenPopups {
public:
    void loadAssets(Callback<> success, Callback<> error) override;
    void initializeUIComponents(Callback<> complete) override;
    void enterAnimation(Callback<> complete) override;
    void exitAnimation(Callback<> complete) override;
    /// The unit on the screen has gained a level.
    virtual void playLevelUpAnimation(Callback<> complete) { complete(); }

    /// An action is under way until the screen shows what came of it. A tap would mean what is gone already,
    /// so nothing else is asked for or offered; ways to other pages and screens stay open.
    bool isActing() const { return _actions > 0; }
    void beginAction() { ++_actions; }
    void endAction() { --_actions; }
    /// What an action has changed is shown step by step. Until all of it stands the view takes no touches,
    /// and its buttons look so. The bar above it stays open.
    void setChanging(bool isChanging);

    /// Its pages are on their way.
    virtual bool isMoving() const { return false; }

    /// Nothing takes touches while the lock is held, until the last request's answer has come. When that
    /// takes long, something turns.
    [[nodiscard]] RequestLock lockScreenViewWithRequest();

    /// Scrolls to the first item for which isMeant is true or, with a direction below 0, to the last.
    /// Completes with its index, or with −1 when there is none.
    void scrollToItemPosition(const std::shared_ptr<controls::List>& list,
                              const std::function<bool(const Value&)>& isMeant, Callback<int> complete = {},
                              int direction = 1);

protected:
    static constexpr int DEFAULT_BUTTON_MARGING_BOTTOM = 95;

    void init() override;

    // The title. A screen that learns it later sets it in the component.
    virtual std::string getMainTitle() const { return {}; }
    virtual std::string getSubTitle() const { return {}; }
    virtual lattice::TexturePtr getIconTitle() const { return nullptr; }
    virtual void initTitleComponent();
    const std::shared_ptr<TitleComponent>& titleComponent() const { return _titleComponent; }

    // Pixels at the stage's upper and lower edge that the bands below leave free
    virtual int topFrontier() const { return 110; }
    virtual int bottomFrontier() const { return 110; }
    /// A band for widgets across the stage, counted from 1. All are equally high unless `percent` gives each
    /// one's share (0.4 for 40 %). Later requests for the same position return the same band.
    controls::LayoutGroupPtr getFloatingAnchorLayoutGroup(int position, int total,
                                                          const std::vector<double>& percent = {});

    // Each creates a widget, adds it to this view at its place, and returns it
    KXGETextFieldPtr addText(const std::string& format, const std::string& text, const Rectangle& area,
                             const std::string& hAlign = "center", const std::string& vAlign = "center");
    lattice::ImagePtr addImage(std::string_view textureName, double x, double y);
    std::shared_ptr<VXScaleButton> addButton(ScaleButton::Color color, const std::string& text,
                                             const Rectangle& area, Callback<> onTriggered,
                                             VXButtonContent content = {});
    /// Looked up among the interface's textures, then among this screen's own.
    lattice::TexturePtr texture(std::string_view name) const {
        return VXAssetsManager::getFallbackTexture(_assetManager, name);
    }

private:
    friend class RequestLock;
    void unlockScreenViewWithRequest();
    void removeSpinner();

    controls::LayoutGroupPtr _floatingContainer = make<controls::LayoutGroup>(controls::AnchorLayout());
    std::map<int, controls::LayoutGroupPtr> _floatingGroups;
    std::shared_ptr<TitleComponent> _titleComponent;
    int _actions = 0;
    std::vector<std::weak_ptr<SkinButton>> _restingButtons;
    int _requests = 0;
    lattice::SpritePtr _loading;
    lattice::AnimationPtr _delayedCallShowLoading;
};
