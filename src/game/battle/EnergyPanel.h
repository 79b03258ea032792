#pragma once

#include "engine/match/KXGEGameVO.h"
#include "engine/text/KXGETextField.h"
#include "game/gui/widgets/IComponentView.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Sprite.h"

/// What a side has gathered of each gem. Hidden beyond its edge of the stage until it is asked for.
class EnergyPanel : public lattice::Sprite, public IComponentView {
public:
    static constexpr double WIDTH = 134;
    static constexpr int LEFT = KXPlayer::USER, RIGHT = KXPlayer::RIVAL;
    static constexpr double TRANSITION_TIME = 0.25, TIME_SHOWED = 2.5;

    /// Labels without a picture are left out.
    EnergyPanel(std::shared_ptr<lattice::AssetManager> assetManager, KXGEGameVOPtr game,
                std::vector<std::string> gems, int position = LEFT);

    const int position;

    void drawInitialUI() override;
    void updateUI() override;
    /// Without what is still to be seen.
    void updateNumber(const std::string& gem, int pending = 0);

    /// Until hide(), also when it would have left by itself.
    void show();
    void hide();
    void showAndHide();

    const std::vector<std::string>& gems() const { return _gems; }
    // Null for a label without a row
    lattice::ImagePtr getGemImage(std::string_view gem) const { return _rows[gem].image; }
    KXGETextFieldPtr getText(std::string_view gem) const { return _rows[gem].text; }
    /// Where the middle of a child lies on the stage while the panel is shown.
    Point placeWhenShown(const lattice::DisplayObjectPtr& child) const;

protected:
    void init() override {
        Sprite::init();
        drawInitialUI();
    }

private:
    struct Row {
        lattice::ImagePtr image;
        KXGETextFieldPtr text;
    };
    Row createRow(const std::string& gem) const;

    std::shared_ptr<lattice::AssetManager> _assetManager;
    KXGEGameVOPtr _game;
    std::vector<std::string> _gems;
    double _hiddenX, _shownX;
    Dictionary<Row> _rows;
    lattice::AnimationPtr _hiding; // while it waits to leave by itself
};
using EnergyPanelPtr = std::shared_ptr<EnergyPanel>;
