#pragma once

#include "game/main/StartUpPopup.h"

/// Tells that the start has failed. Event: "retryEvent".
class PreloadingErrorPopup : public StartUpPopup {
public:
    static constexpr auto RETRY_EVENT = "retryEvent";

    PreloadingErrorPopup(std::string title, std::string message, std::string buttonText)
        : _title(std::move(title)), _message(std::move(message)), _buttonText(std::move(buttonText)) {}

protected:
    void init() override {
        StartUpPopup::init();
        addButton(_buttonText, "btn_standar", [this] { dispatchEvent(RETRY_EVENT); });
        drawContent(_title, _message);
    }

private:
    std::string _title, _message, _buttonText;
};
