#pragma once

#include "engine/screens/KXGEScreenView.h"

/// One showing of a screen. The screen manager makes it, takes it through three steps and drops it; going
/// back makes a new one.
///
///     preinitialize   view, model and assets; the widgets stand ready beside the screen
///     initialize      onto the screen, with the entry animation; touches count from its end
///     finalize        the exit animation, and a save for screens that ask for one; then all is disposed
///
/// Screens override the protected hooks, which run in the order in which they stand.
class KXGEScreenController : public Object {
public:
    static constexpr auto UNKNOWN_TAG = "unknown";

    // Set in the constructor
    bool hasHeader = true, hasFooter = true, hasBackBtn = true;
    bool needsUpdateSavegameOnExit = false;
    std::string tag = UNKNOWN_TAG; // the group by which the history finds it

    // Set before the first step, never null
    TablePtr extraParams = std::make_shared<Table>(); // kept in the history, with all that is put into it
    TablePtr result = std::make_shared<Table>();      // what the screen that was left hands back

    /// What the screen is about still exists. Asked before the screen is made ready and shown, and later
    /// whenever the player's data have changed: without it the player comes one step back.
    virtual bool hasSubject() const { return true; }

    // Each calls back once. An error that a step raises counts as its failure.
    virtual void preinitialize(Callback<> success, Callback<> error);
    virtual void initialize(const lattice::SpritePtr& container, Callback<> success, Callback<> error);
    virtual void finalize(Callback<> success, Callback<> error);

    virtual void onBackBtn(const TablePtr& resultForPrevious = nullptr);
    /// The player was away for a while.
    virtual void updateOnActivateCallback(Callback<> success, Callback<>) { success(); }
    /// What the player reads while the screen loads. By default nothing.
    virtual std::vector<std::string> loadingTips() const { return {}; }

    const KXGEScreenViewPtr& view() const { return _view; }

protected:
    virtual KXGEScreenViewPtr createView() = 0;
    virtual void initializeViewEvents() {}
    virtual void initializeModels(Callback<> success, Callback<>) { success(); }
    virtual void assetsLoaded(Callback<> next, Callback<>) { next(); }

    void onDispose() override;

private:
    Callback<> step(std::function<void()> work, Callback<> error);

    KXGEScreenViewPtr _view;
};
using KXGEScreenControllerPtr = std::shared_ptr<KXGEScreenController>;
