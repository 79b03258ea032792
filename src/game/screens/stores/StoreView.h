/*
 * Declares the shop screen, which keeps both of its lists as members because hiding and animating
 * them happens in later calls than making them.
 */
#pragma once

#include "game/base/BaseScreenView.h"
#include "game/screens/stores/StoreGroupItemRenderer.h"
#include "game/screens/stores/StoreModel.h"

/// A row of cards for each of the two currencies.
class StoreView : public BaseScreenView {
public:
    void initializeUIComponents(Callback<> complete) override;
    // Counts on initializeUIComponents having hidden the title and the lists.
    void enterAnimation(Callback<> complete) override;

protected:
    Paths getApplicationAssetsPaths() const override { return {"assets/stores_store"}; }
    std::string getMainTitle() const override;
    int bottomFrontier() const override { return 40; }
    void drawInitialUI() override;

private:
    using Products = std::vector<KXGEInAppTemplatePtr>;
    // Makes one list and places it; band is its row, counted from 1.
    std::shared_ptr<controls::List> addList(int band, StoreGroupItemRenderer::Type type,
                                            const Products& products);

    std::shared_ptr<controls::List> _listCoin, _listQuarzine;
};
