#pragma once

#include "game/base/navigator/NavigatorView.h"

class PackStoreView;

/// The pages fade into each other while they are turned. Only the one in view glitters.
class PackStoreNavigatorView : public NavigatorView {
public:
    void enterAnimation(Callback<> complete) override;

protected:
    Paths getApplicationAssetsPaths() const override { return {"assets/stores_pack"}; }
    void drawInitialUI() override;
    void onScrollStarted() override;
    void onScrollCompleted() override;

private:
    std::vector<std::shared_ptr<PackStoreView>> pages() const;
    void fadePages() const;
};
