#pragma once

#include "game/gui/popups/PopupGame.h"

/// The chances of heroes in the packs of a section of the store.
class PopupPackProbabilities : public PopupGame {
public:
    struct PackProbabilities {
        std::string id, name; // of the hero
        int tier = 0;
        double basicProbability = 0, normalProbability = 0, deluxeProbabilities = 0; // percent
    };
    PopupPackProbabilities(AssetManagerPtr assetManager, std::vector<PackProbabilities> packProbabilities,
                           std::string title);

    void drawInitialUI() override;

protected:
    void onContentPopupTouch() override {}

private:
    controls::LayoutGroupPtr createLine(const std::array<std::string, 4>& cells) const;
    controls::LayoutGroupPtr createItem(const PackProbabilities& hero) const;

    std::vector<PackProbabilities> _packProbabilities;
    std::string _title;
};
