#pragma once

#include "engine/registry/KXGEModelContainer.h"

/// Knows which tutorials the player has finished, and which one is on the screen.
class KXGETutorialManager : public Object {
public:
    static constexpr auto KEY = KXGEModelContainerKeys::TUTORIAL_MANAGER;

    bool enabled = true; // only developers switch all tutorials off

    bool isRunning() const { return _isRunning; }
    const std::string& currentTutKey() const { return _currentTutKey; }
    /// The scripted opening of the first session is behind the player.
    virtual bool isEndedSynchronousTutorial() const { return true; }
    void start(const std::string& tutorialKey);

    /// Without a player there is nobody to teach.
    bool isTutorialFinished(const std::string& tutorialKey) const;
    /// Saved on the device only. Ends what runs.
    virtual void markTutorialAsFinished(const std::string& tutorialKey);
    /// It will be shown again.
    void unmarkTutorial(const std::string& tutorialKey);
    /// Harmless when none runs.
    void markCurrentTutorialAsFinished();

private:
    bool _isRunning = false;
    std::string _currentTutKey;
};
