#pragma once

#include "engine/gui/KXGEBackBtn.h"
#include "engine/gui/KXGEHeaderFooter.h"
#include "engine/registry/KXGEModelContainer.h"
#include "engine/screens/history/KXGEScreenHistory.h"

/// How a screen is asked for.
struct KXGEShowScreenOptions {
    /// Counts when the player goes back from this very screen: false also passes over those below it that
    /// were shown with false; true leads to the one right below.
    bool historyEnabled = true;
    TablePtr extraParams = nullptr;
    bool refreshCurrentScreen = false; // also when a screen of this kind is shown already
    bool showLoading = true;
};

/// Changes the screens. The old one leaves completely before the new one is made ready:
///
///     showScreen → finalize the old → loading overlay → preinitialize the new → initialize it → shown
///
/// Nobody can navigate meanwhile. A screen whose subject is gone is passed over, to the one before it. A
/// failure on the way forgets the history and opens the main menu. Every event carries the tag of the screen
/// concerned.
class KXGEScreenManager : public EventDispatcher {
public:
    static constexpr auto KEY = KXGEModelContainerKeys::SCREEN_MANAGER;
    // "screenLoad" comes twice: for the new screen when the change begins, for the old one when it has left.
    static constexpr auto SCREEN_LOAD_EVENT = "screenLoad";
    static constexpr auto SCREEN_LOADED_EVENT = "screenLoaded";   // the new screen is ready, but not visible
    static constexpr auto SCREEN_SHOWN_EVENT = "screenShown";     // the new screen takes touches
    static constexpr auto SCREEN_REMOVE_EVENT = "screenRemove";   // the old screen's exit begins
    static constexpr auto SCREEN_REMOVED_EVENT = "screenRemoved"; // the old screen has been replaced

    explicit KXGEScreenManager(lattice::SpritePtr mainView) : _mainView(std::move(mainView)) {}

    template <class Screen>
    void addScreen(const std::string& screenId) {
        static_assert(std::is_default_constructible_v<Screen>, "each showing makes a new controller");
        _screenClasses.set(screenId, ClassRecord::of<Screen>());
    }
    /// Throws for an id that nobody has added. Nothing happens when a screen of this class is shown already
    /// or while another change runs; with refreshCurrentScreen the screen is shown anew, after that change.
    virtual void showScreen(const std::string& screenId, const KXGEShowScreenOptions& options = {});
    /// To the screen before or, with a tag, to the one before the whole group. False when there is none.
    bool back(const std::string& tag = "", const TablePtr& result = nullptr);
    /// The same screen anew, without its parameters.
    void reloadCurrentScreen();

    /// Below the first screen, for the way back.
    void addScreenToHistory(const std::string& screenId) {
        _history.push({.screenClass = screenClass(screenId)});
    }
    KXGEScreenHistory& history() { return _history; }

    /// Null before the first screen, and the old one while screens change.
    const KXGEScreenControllerPtr& currentScreen() const { return _currentScreen; }
    /// During a change the screen that is being made ready, else the current one.
    const KXGEScreenControllerPtr& newScreen() const { return _newScreen; }
    std::string currentScreenId() const;
    const Dictionary<ClassRecord>& screenClasses() const { return _screenClasses; }
    bool navigationEnabled() const { return _navigationEnabled; }
    /// Touches, keys and bars ask it: no while screens change, and as long as anybody locks.
    bool mayPlayerAct() const { return _navigationEnabled && _locks == 0; }
    /// Keeps touches from everything, also from header and popups, until as many have unlocked.
    void lock() { setLocks(_locks + 1); }
    void unlock() { setLocks(_locks - 1); }
    /// The player may act, and nothing else asks for attention. Lessons and messages that come by themselves
    /// begin only then.
    virtual bool isResting() const;
    /// The bar's, over the screen.
    virtual bool isMenuOpen() const { return false; }

    const lattice::SpritePtr& mainView() const { return _mainView; }
    const lattice::SpritePtr& tutorialLayer() const { return _tutorialLayer; }

    /// Plays the current screen's exit, then ends the manager with all screens.
    void disposeAll(Callback<> complete);

protected:
    void init() override;
    void onDispose() override;

    // What surrounds the screens. The bars and the button are made when they are first needed.
    virtual std::shared_ptr<KXGEHeaderFooter> createHeader() { return nullptr; }
    virtual std::shared_ptr<KXGEHeaderFooter> createFooter() { return nullptr; }
    virtual std::shared_ptr<KXGEBackBtn> createBackBtn() { return nullptr; }
    virtual lattice::DisplayObjectPtr createLoading() { return nullptr; }
    virtual void onBackBtn();
    /// A screen could not be shown, and there is none.
    virtual void showScreenErrorRoutine() = 0;
    /// For developers; the player sees nothing of it.
    static void showError(const std::string& error);

    const std::shared_ptr<KXGEHeaderFooter>& header() const { return _header; }
    virtual void checkHeaderAndFooter();

private:
    using Element = KXGEScreenHistoryElement;

    const ClassRecord& screenClass(const std::string& screenId) const;
    void changeScreen(Element element, const TablePtr& result = nullptr, bool showLoading = true);
    void makeNewScreen(Element element, const TablePtr& result);
    void leaveCurrentScreen(bool showsLoading);
    void prepareNewScreen();
    void showNewScreen();
    void passOverNewScreen();
    void onNewScreenShown();
    void onChangeFailed();
    void showLoading();
    void hideLoading();
    void setLocks(int locks);
    /// While screens change, neither they nor the bars take touches. Popups do: a screen that loads may have
    /// to ask.
    void enableNavigation(bool isEnabled);
    void tell(const char* event, const KXGEScreenControllerPtr& screen) {
        dispatchEvent(event, false, screen->tag);
    }

    lattice::SpritePtr _mainView;
    // From below
    lattice::SpritePtr _loadingLayer = make<lattice::Sprite>(), _screensLayer = make<lattice::Sprite>(),
                       _topLayer = make<lattice::Sprite>(), _tutorialLayer = make<lattice::Sprite>();
    lattice::DisplayObjectPtr _loadingScreen;
    std::shared_ptr<KXGEHeaderFooter> _header, _footer;
    std::shared_ptr<KXGEBackBtn> _backBtn;

    Dictionary<ClassRecord> _screenClasses;
    KXGEScreenHistory _history;
    KXGEScreenControllerPtr _currentScreen, _newScreen;
    ClassRecord _currentClass;
    Element _newElement; // the history's next one
    std::function<void()> _nextChange;
    bool _navigationEnabled = true;
    int _locks = 0;
};
