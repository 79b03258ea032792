#pragma once

#include "engine/text/KXGETextField.h"
#include "game/base/BaseScreenView.h"
#include "game/base/navigator/SubsContainer.h"
#include "game/gui/lists/CustomHorizontalScrollContainer.h"

/// A title, the pages' names and the pages.
class NavigatorView : public BaseScreenView {
public:
    void updateUI() override;
    void onAnimationFinished() override;
    bool isMoving() const override;
    const std::shared_ptr<CustomHorizontalScrollContainer>& horizontalScrollContainer() const {
        return _horizontalScrollContainer;
    }

protected:
    void drawInitialUI() override;
    void initTitleComponent() override {} // the title stands above the pages' names
    virtual void onScrollStarted() {}
    virtual void onScrollCompleted() {}

    // For entry animations. The first hides everything and jumps to the page `scrollLength`; the second fades
    // all in while the pages scroll to `scrollIndex`.
    void initScrollShowAnimation(int scrollLength = 2);
    void playScrollShowAnimation(int scrollIndex = 0, Callback<> complete = {});
    void playScrollHideAnimation(Callback<> complete = {});

private:
    struct Appearance {
        lattice::DisplayObjectPtr part;
        double showDelay, hideDelay;
    };
    std::vector<Appearance> appearances() const;
    void onScrollChanged();
    void tellPage();

    std::shared_ptr<CustomHorizontalScrollContainer> _horizontalScrollContainer;
    std::shared_ptr<SubsContainer> _subsContainer;
    KXGETextFieldPtr _mainTitle;
};
