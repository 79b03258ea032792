#pragma once

#include "platform/controls/Button.h"
#include "platform/controls/LayoutGroup.h"
#include "platform/lattice/TextureAtlas.h"

/// The frame of the popups that start-up can show before any asset is there: a title, a message and a row of
/// buttons.
class StartUpPopup : public controls::LayoutGroup {
protected:
    StartUpPopup() = default;
    void init() override;
    void onDispose() override;

    /// With a picture by name. Add all before the texts, which take the room that is left.
    void addButton(const std::string& text, const std::string& skin, Callback<> onTriggered);
    void drawContent(const std::string& title, const std::string& message);

private:
    lattice::TextureAtlasPtr _atlas;
    controls::LayoutGroupPtr _buttons;
};
