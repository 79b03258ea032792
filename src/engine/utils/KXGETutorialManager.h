#pragma once

#include "engine/registry/KXGEModelContainer.h"
#include "engine/screens/tutorial/KXGETutorialView.h"

/// Knows which tutorials the player has finished, and looks after those that are on the screen.
///
/// A lesson begins when what it is about rests: no action, popup, open menu, moving page or change of screens
/// is in the way. Until then, and while what it has led to plays, it keeps touches off without a picture. A
/// popup that comes over it hides it. It goes with its screen, page or popup, and is finished only when the
/// player has done or read what it asks for.
class KXGETutorialManager : public Object {
public:
    static constexpr auto KEY = KXGEModelContainerKeys::TUTORIAL_MANAGER;

    bool enabled = true; // only developers switch all tutorials off

    /// For a screen's view, a page's or a popup, which is ready for it. False when the player has finished
    /// this one already; then it is complete at once.
    bool show(const std::string& tutorialKey, const KXGETutorialViewPtr& lesson,
              const lattice::DisplayObjectPtr& owner, std::shared_ptr<KXGECustomAssetManager> assets,
              Callback<> complete = {});
    /// The player learns something now, or is about to.
    bool isRunning() const;
    /// Nothing takes touches, since a lesson runs or leads on by itself.
    bool keepsScreen() const;
    /// Those that aren't finished come back when their moment does.
    void removeAll();

    /// The scripted opening of the first session is behind the player.
    virtual bool isEndedSynchronousTutorial() const { return true; }
    /// Without a player there is nobody to teach.
    bool isTutorialFinished(const std::string& tutorialKey) const;
    /// Saved on the device only.
    virtual void markTutorialAsFinished(const std::string& tutorialKey);
    /// The player has done what a lesson teaches, whether or not it shows.
    void learn(const std::string& tutorialKey);
    /// It will be shown again.
    void unmarkTutorial(const std::string& tutorialKey);

private:
    struct Lesson {
        std::weak_ptr<KXGETutorialView> view;
        std::weak_ptr<lattice::DisplayObject> owner;

        /// Null once it is over or its place is gone.
        KXGETutorialViewPtr shown() const;
    };
    void attend(const Lesson& lesson);
    void finish(const Lesson& lesson, const Callback<>& complete);

    std::vector<Lesson> _lessons;
};
