#pragma once

#include "game/gui/popups/PopupBaseUserInterface.h"
#include "platform/controls/Label.h"

/// A framed popup with a title, texts below each other and buttons under them. Long texts make it taller.
class PopupMessage : public PopupBaseUserInterface {
public:
    using PopupBaseUserInterface::PopupBaseUserInterface;

    void drawInitialUI() override;

protected:
    void showTexts(const std::string& title, const std::string& subtitle, const std::string& message);
    void addButtons(const lattice::DisplayObjectPtr& buttons);
    /// Between the texts.
    virtual double gapContainerCenter() const { return 20; }

    controls::LayoutGroupPtr _containerCenter; // subtitle and message

private:
    void fitTexts();

    lattice::DisplayObjectPtr _title; // null until there are texts
    controls::LabelPtr _subtitleLabel, _textLabel;
    double _roomBelow = 0; // that buttons take
};
