#pragma once

#include "engine/text/KXGETextField.h"
#include "platform/controls/ItemRenderer.h"

/// A RankingRow. On a new page the rows appear one after the other.
class CustomRankingItemRenderer : public controls::ItemRenderer {
public:
    static constexpr double POSITION_X = 40, PLAYER_X = 140, POINTS_RIGHT = 40;

protected:
    void initialize() override;
    void commitData() override;

private:
    void appear();

    lattice::DisplayObjectPtr _highlight; // of the player's own row
    KXGETextFieldPtr _position, _player, _points;
};
