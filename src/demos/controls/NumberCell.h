#pragma once

#include "demos/controls/Gui.h"

#include "platform/controls/List.h"
#include "platform/controls/ProgressBar.h"

namespace demos {

/// A record's number with a picture, a bar and a button.
class NumberCell : public controls::ItemRenderer {
public:
    explicit NumberCell(std::shared_ptr<Gui> gui)
        : ItemRenderer(controls::AnchorLayout()), _gui(std::move(gui)) {}

    /// As many as wanted, one below the other.
    static std::shared_ptr<controls::List> list(Gui& gui, int count, double width, double height);

protected:
    void initialize() override;
    void commitData() override;

private:
    std::shared_ptr<Gui> _gui;
    lattice::ImagePtr _picture;
    controls::LabelPtr _title, _amount;
    std::shared_ptr<controls::ProgressBar> _bar;
};

}
