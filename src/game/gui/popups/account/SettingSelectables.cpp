/*
 * Draws one switch per row of a table, so that sound, music and notifications share the same code.
 * Each row names the skin, the caption and the KXGELocalSettings members that read and flip the
 * setting, and carries a function that hands the new state to the running game. A tap goes through
 * them in order: flip, read back, apply, redraw the button, tell the stats.
 */
#include "game/gui/popups/account/SettingSelectables.h"

#include "engine/models/KXGENotificationManager.h"
#include "engine/text/KXGETextManager.h"
#include "engine/utils/KXGELocalSettings.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/popups/PopupBaseUserInterface.h"
#include "game/rules/StatsManager.h"
#include "localization/Locale.h"
#include "platform/controls/Button.h"
#include "platform/lattice/Image.h"

// The member pointers let createSwitch handle a setting without knowing which one it is. The name
// goes to the stats with each change, while skin and caption only serve the display.
struct SettingSelectables::Option {
    const char *name, *skin, *caption;
    bool (KXGELocalSettings::*isOn)() const;
    void (KXGELocalSettings::*toggle)();
    void (*apply)(bool isOn);
};

// The order here is the order on screen. Three columns of 120 with two gaps of 40 take 440; a
// fourth would take 600, more than the 560 of PopupGameSettings.
const SettingSelectables::Option SettingSelectables::OPTIONS[] = {
    {"sound", "btn_sound", "popup_settings_sound", &KXGELocalSettings::soundEnabled,
     &KXGELocalSettings::toggleSoundEnabled,
     [](bool isOn) { getModel<KXGESoundManager>()->setSoundEnabled(isOn); }},
    {"music", "btn_music", "popup_settings_music", &KXGELocalSettings::musicEnabled,
     &KXGELocalSettings::toggleMusicEnabled,
     [](bool isOn) { getModel<KXGESoundManager>()->setMusicEnabled(isOn); }},
    {"notifications", "btn_notification", "popup_settings_notifications",
     &KXGELocalSettings::notificationsEnabled, &KXGELocalSettings::toggleNotificationEnabled,
     [](bool isOn) {
         // The notification manager may be absent, unlike the sound manager, which is fetched
         // without a check. The setting is still flipped then.
         if (const auto notifications = findModel<KXGENotificationManager>()) notifications->enabled = isOn;
     }},
};

// Drawing starts from here, so a popup only has to add this group and doesn't call drawInitialUI
// itself.
void SettingSelectables::init() {
    LayoutGroup::init();
    drawInitialUI();
}

void SettingSelectables::drawInitialUI() {
    constexpr double SWITCHES_TOP = 120, LINE_TOP = 290;

    addChild(PopupBaseUserInterface::createTitle(translate("popup_settings_title")),
             {.top = 0, .horizontalCenter = 0});

    const auto row = make<controls::LayoutGroup>(controls::HorizontalLayout{.gap = 40});
    for (const Option& option : OPTIONS)
        row->addChild(createSwitch(option));
    addChild(row, {.top = SWITCHES_TOP, .horizontalCenter = 0});

    const auto line = make<lattice::Image>(VXAssetsManager::getTextureFromGui("pixel_pop_up"));
    line->setSize(480, 2);
    addChild(line, {.top = LINE_TOP, .horizontalCenter = 0});
}

controls::LayoutGroupPtr SettingSelectables::createSwitch(const Option& option) {
    constexpr double WIDTH = 120;
    const std::string skin = option.skin;
    const auto button = make<controls::Button>();
    button->setSkin(make<lattice::Image>(VXAssetsManager::getTextureFromGui(skin + "_off")));
    button->setSkin(make<lattice::Image>(VXAssetsManager::getTextureFromGui(skin + "_on")),
                    controls::states::SELECTED);
    button->setSelected((KXGELocalSettings::instance().*option.isOn)());
    // The option may be captured by reference because it lives in the static table. The button is
    // captured as a raw pointer, as a shared one inside its own listener would keep it alive
    // forever.
    button->addEventListener("triggered", button.get(), [&option, button = button.get()] {
        KXGELocalSettings settings = KXGELocalSettings::instance();
        (settings.*option.toggle)();
        // Read back after the flip, so that game, button and stats all get the same value. With
        // sound on, a tap gives false: the sound stops, the button shows its "_off" skin and the
        // stats get "sound" with false.
        const bool isOn = (settings.*option.isOn)();
        option.apply(isOn);
        button->setSelected(isOn);
        getModel<StatsManager>()->changeSettings(option.name, isOn);
    });

    const auto caption = KXGETextManager::getLabel("exo_medium_26_white", "center");
    caption->setText(translate(option.caption));
    const auto column = make<controls::LayoutGroup>(
        controls::VerticalLayout{.gap = 10, .horizontalAlign = controls::Align::CENTER});
    column->setWidth(WIDTH);
    column->addChild(button);
    column->addChild(caption);
    return column;
}
