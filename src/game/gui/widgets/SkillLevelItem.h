#pragma once

#include "game/gui/widgets/IComponentView.h"
#include "platform/controls/LayoutGroup.h"

/// One level of a power in its row: empty, reached, or the one that can be bought next.
class SkillLevelItem : public controls::LayoutGroup, public IComponentView {
public:
    SkillLevelItem(std::string templateId, int numLevels, int levelOrder)
        : LayoutGroup(controls::AnchorLayout()), powerTemplateId(std::move(templateId)), order(levelOrder),
          _numLevels(numLevels) {}

    std::string powerTemplateId;
    int order; // from 0
    // Seen after the next updateUI()
    bool evolved = false;   // reached
    bool evolvable = false; // next

    void drawInitialUI() override;
    void updateUI() override;
    /// The level is reached with a burst.
    void setPowerAnimation(Callback<> complete);

protected:
    void init() override;

private:
    void addFill();
    void addHighlight();

    int _numLevels;
    controls::LayoutGroupPtr _fill, _highlight; // null while they aren't shown
};
using SkillLevelItemPtr = std::shared_ptr<SkillLevelItem>;
