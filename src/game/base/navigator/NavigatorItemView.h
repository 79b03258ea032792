#pragma once

#include "game/base/BaseScreenView.h"

/// The view of a page. It takes its pictures from the navigator, and loads only what no other page needs.
class NavigatorItemView : public BaseScreenView {
public:
    std::shared_ptr<KXGECustomAssetManager> commonAssetsManager;

    /// The player has come to this page. It may be told more than once.
    virtual void onPageShown() {}
};
