#pragma once

#include "engine/screens/tutorial/KXGETutorialView.h"
#include "engine/utils/TimelineAssetsManager.h"
#include "platform/lattice/Sprite.h"

/// What a screen shows, with the assets that it alone needs. They are loaded before the widgets are built and
/// go with the view.
class KXGEScreenView : public lattice::Sprite {
public:
    using Paths = std::vector<std::string>;

    /// The entry animation has ended.
    bool animationFinished = false;

    /// Assets, then texts, then timeline animations. An asset that can't be loaded is simply not there.
    virtual void loadAssets(Callback<> success, Callback<> error);
    /// Most screens only draw. One that has to wait for something calls back by itself.
    virtual void initializeUIComponents(Callback<> complete);
    /// Shows what the model holds now.
    virtual void updateUI() {}

    virtual void enterAnimation(Callback<> complete) { complete(); }
    virtual void exitAnimation(Callback<> complete) { complete(); }
    /// Comes once, right before the screen takes touches.
    virtual void onAnimationFinished() {}

    /// Takes touches or refuses them, for this screen alone.
    void enable(bool isEnabled) { setTouchable(isEnabled); }
    /// Keeps touches from everything, also from header and popups. Each lock is undone by itself, at the
    /// latest by the view's end.
    void lockScreenView();
    void unlockScreenView();

    /// Above all screens, as soon as this one rests. False when the player has finished this one already;
    /// then it is complete at once.
    bool showTutorial(const std::string& tutorialKey, const KXGETutorialViewPtr& tutorial,
                      Callback<> complete = {});

    double stageWidth() const;
    double stageHeight() const;
    const std::shared_ptr<KXGECustomAssetManager>& assetManager() const { return _assetManager; }

protected:
    void onDispose() override;

    /// Builds the widgets, once for each showing. updateUI() follows.
    virtual void drawInitialUI() {}

    // What to load; by default nothing
    virtual Paths getStorageAssetsPaths() const { return {}; }     // from what was downloaded
    virtual Paths getApplicationAssetsPaths() const { return {}; } // from the program's own files
    virtual Paths getGeneralAssetsPaths() const { return {}; }     // from both; what was downloaded counts
    /// The application folder in which the paths of the last two lie.
    virtual std::string getApplicationAssetsRelativePath() const { return {}; }
    /// An application folder with a folder for each language.
    virtual std::string getLocalizedPath() const { return {}; }
    /// An application file, or a folder with a file for each language.
    virtual std::string getTextsPath() const { return {}; }
    virtual std::vector<TimelineDao> getTimelinesAssetsKey() const { return {}; }

    std::shared_ptr<KXGECustomAssetManager> _assetManager = make<KXGECustomAssetManager>();
    std::shared_ptr<TimelineAssetsManager> _timelineManager = make<TimelineAssetsManager>(_assetManager);

private:
    bool enqueueAssets();
    runtime::File findLocalizedFolder() const;
    void loadTexts(Callback<> complete) const;

    int _locks = 0;
};
using KXGEScreenViewPtr = std::shared_ptr<KXGEScreenView>;
