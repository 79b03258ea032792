#pragma once

#include "engine/screens/KXGEScreenView.h"
#include "platform/controls/ScrollContainer.h"
#include "platform/controls/TextInput.h"

/// A plain column of inputs and buttons, for games that have no screens of their own yet.
class KXGEFormView : public KXGEScreenView {
protected:
    using Input = std::shared_ptr<controls::TextInput>;

    void drawInitialUI() override;
    Input addInput(const std::string& caption, bool isPassword = false);
    /// A press raises the event, which bubbles.
    void addButton(const std::string& caption, const char* event, std::function<Value()> data = {});
    /// Shows the message of every such event.
    void addErrorLine(const char* event);

private:
    std::shared_ptr<controls::ScrollContainer> _column;
};
