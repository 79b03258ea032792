#pragma once

#include "game/base/navigator/NavigatorItemView.h"
#include "game/screens/stores/PackButton.h"
#include "game/screens/stores/PackStoreModel.h"

/// A page of the pack store. Event: "buyPackEvent" (data: the pressed PackButton).
class PackStoreView : public NavigatorItemView {
public:
    static constexpr auto BUY_PACK_EVENT = "buyPackEvent";

    void updateUI() override;

    // The navigator's entry: the content waits unseen, then its parts come one after the other
    void initShowAnimation();
    void playShowAnimation(Callback<> complete = {});

    void playAnimations();
    void stopAnimations();

protected:
    std::string getMainTitle() const override { return packStoreModel().pack->name; }
    void drawInitialUI() override;

    const PackStoreModel& packStoreModel() const { return modelAs<PackStoreModel>(); }

    std::vector<PackButtonPtr> _packButtons; // basic, normal, deluxe

private:
    lattice::ImagePtr addPicture(const lattice::TexturePtr& picture, double middleY);
    void showProbabilities();

    std::vector<lattice::DisplayObjectPtr> _parts; // in the order in which they come
    lattice::ImagePtr _image;
    KXGETextFieldPtr _description;
};
