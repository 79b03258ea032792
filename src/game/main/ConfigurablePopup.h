#pragma once

#include "game/main/StartUpPopup.h"

/// What the remote configuration tells every player at the start: an announcement, or that a new version is
/// out.
class ConfigurablePopup : public StartUpPopup {
public:
    /// An empty text leaves its button out; without the one to continue nobody gets past the popup.
    struct Content {
        std::string title, message;
        std::string buttonText, buttonTextHref; // opens a page
        std::string buttonContinueText;
        Callback<> onContinueCallback;
    };
    explicit ConfigurablePopup(Content content) : _content(std::move(content)) {}

protected:
    void init() override;

private:
    Content _content;
};
