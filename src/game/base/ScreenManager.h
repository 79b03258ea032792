#pragma once

#include "engine/screens/ScreenBundleMVC.h"

class Header;

class ScreenManager : public KXGEScreenManager {
public:
    using KXGEScreenManager::KXGEScreenManager;

    /// Null before the first screen that shows it.
    std::shared_ptr<Header> header() const;
    /// As if the current screen's view asked for it.
    void showScreenByBundleMVC(const ScreenBundleMVCPtr& bundle);
    /// Where the player belongs: the next step of a guided first session, else the main menu, which asks for
    /// what is missing. Nothing leads back from there.
    void showHome();
    /// Back to the list of versus events, past the screens of one of them and of its battles.
    void leaveEvent();
    /// Without an account there is nothing but the log-in, and no story before the player has chosen a side.
    /// False when nothing is missing.
    static bool askWhatIsMissing();
    /// Nor is a page on its way, or an action under way.
    bool isResting() const override;
    bool isMenuOpen() const override;
    /// The device's back key closes the popup on top, if the player may close it, or leads to the screen
    /// before. A screen without a way back asks whether to leave the game; one without a header keeps the
    /// key.
    void onBackKey();

protected:
    void init() override;
    std::shared_ptr<KXGEHeaderFooter> createHeader() override;
    std::shared_ptr<KXGEBackBtn> createBackBtn() override;
    void checkHeaderAndFooter() override;
    lattice::DisplayObjectPtr createLoading() override;
    void onBackBtn() override;
    /// Opens the main menu. When that fails too, the player decides when to try again.
    void showScreenErrorRoutine() override;

    static constexpr int MARGIN_X = 14, MARGIN_Y = 10; // of header and back button

private:
    void onScreenShown();
    void exitApp();

    bool _isRecovering = false;
};
