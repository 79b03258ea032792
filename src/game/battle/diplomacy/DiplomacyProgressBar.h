#pragma once

#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/lattice/Sprite.h"

/// The score grows from the middle: to the right when the player is ahead, else to the left. A line on each
/// side tells where the battle ends.
class DiplomacyProgressBar : public lattice::Sprite {
public:
    struct Side {
        int maximum, threshold;
    };
    DiplomacyProgressBar(std::shared_ptr<lattice::AssetManager> assetManager, Side win, Side lose)
        : _assetManager(std::move(assetManager)), _win(win), _lose(lose) {}

    static constexpr double PROGRESS_BAR_WIDTH = 556, PROGRESS_BAR_HEIGHT = 46;

    /// Moves there.
    void setCurrentValue(int score);

protected:
    void init() override;

private:
    void drawWinSide();
    void drawLoseSide();
    /// In the middle of the bar's height.
    void add(const lattice::DisplayObjectPtr& part, double x);
    std::shared_ptr<lattice::Scale3Image> strip(const char* texture, double firstCap, double width) const;
    lattice::DisplayObjectPtr picture(const char* texture) const;

    std::shared_ptr<lattice::AssetManager> _assetManager;
    Side _win, _lose;
    std::shared_ptr<lattice::Scale3Image> _green, _red;
};
