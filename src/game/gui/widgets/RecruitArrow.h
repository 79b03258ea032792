#pragma once

#include "platform/controls/LayoutGroup.h"

/// The hint in place of an empty list: a text and an arrow that bobs towards the buttons below. Add it with
/// anchors that fill the list's room, and show it while the list is empty.
class RecruitArrow : public controls::LayoutGroup {
public:
    explicit RecruitArrow(std::string text, bool showArrow = true)
        : LayoutGroup(controls::AnchorLayout()), _emptyString(std::move(text)), _showArrow(showArrow) {}

protected:
    void init() override;

private:
    std::string _emptyString;
    bool _showArrow;
};
