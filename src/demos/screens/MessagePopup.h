/*
 * One class serves for questions and for messages; the callback given to the constructor makes the
 * difference.
 */
#pragma once

#include "engine/gui/KXGEPopupBase.h"

namespace demos {

/// A question, or without an answer to it a message.
class MessagePopup : public KXGEPopupBase {
public:
    // A null onYes is allowed and gives a message with a single button.
    MessagePopup(std::string title, std::string message, Callback<> onYes)
        : _title(std::move(title)), _message(std::move(message)), _onYes(std::move(onYes)) {}

    bool showExit() const override { return true; }
    void resetAnimation() override;
    void showAnimation(Callback<> complete) override;
    void hideAnimation(Callback<> complete) override;

protected:
    void initializeContent() override;

private:
    void addText(const std::string& format, const std::string& text, double y);
    void addButton(const std::string& color, const std::string& text, double x, Callback<> onTriggered);

    std::string _title, _message;
    // Has to be tested before use, since it is null for a message.
    Callback<> _onYes;
};

}
