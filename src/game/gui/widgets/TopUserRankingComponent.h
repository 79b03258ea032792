#pragma once

#include "game/gui/widgets/IComponentView.h"
#include "platform/controls/Label.h"
#include "platform/controls/LayoutGroup.h"

/// The player's own place in a versus event.
class TopUserRankingComponent : public controls::LayoutGroup, public IComponentView {
public:
    explicit TopUserRankingComponent(int fontSize = 26)
        : LayoutGroup(controls::AnchorLayout()), _fontSize(fontSize) {}

    // Seen after the next updateUI()
    std::string playerName;
    std::optional<int> playerPoints; // none while unknown
    int playerPosition = 0;          // 0 while unknown; seen by those who have points

    void drawInitialUI() override;
    void updateUI() override;

protected:
    void init() override;

private:
    controls::LabelPtr addLabel(const char* format, const controls::Anchors& anchors);

    int _fontSize;
    controls::LabelPtr _name, _points, _position;
};
