#pragma once

#include "platform/runtime/Settings.h"

/// What is fixed when the game is built, or stands in its settings file.
class Constants {
public:
    static constexpr auto INSTALLATION_VERSION = "1.3.2";

    // The logical stage. Its height follows the screen's shape; below the default there are side bands.
    static constexpr int STAGE_WIDTH_DEFAULT = 640;
    static constexpr int STAGE_HEIGHT_DEFAULT = 960;
    static int getStageWidth() { return STAGE_WIDTH_DEFAULT; }
    static int getStageHeight();
    /// Of the 2D layer; 0 without one.
    static double stageHeight();
    /// Some screens then lay themselves out more tightly.
    static bool heightLowerThanIphone6() { return stageHeight() < 1136; }

    // Frames per second
    static constexpr int LOADING_FRAME_RATE = 36;        // until start-up is complete
    static constexpr int LOADING_SCREEN_FRAME_RATE = 24; // while a screen loads its assets
    static constexpr int FRAME_RATE = 60;

    // Tags by which the history finds screens again
    static constexpr auto TAG_FIGHT_SCREEN = "fight_screen";
    static constexpr auto TAG_RANKING_REWARDS_SCREEN = "ranking_rewards";
    static constexpr auto TAG_VERSUS_SCREEN = "versus_screen";

    static constexpr auto TEST_BUTTON = "rectBtn"; // the texture of buttons over drawn areas
    static constexpr auto TUTORIAL_EVENT_FINISHED = "tutorial_08_01_mission";
    /// Acts of the first generation that open the other one.
    static constexpr int NUM_OF_ACTS_TO_UNLOCK = 3;

    /// The server's dates name no zone. They mean the clock of the zone that is so many milliseconds ahead of
    /// UTC.
    static constexpr double SERVER_OFFSET_TIME = 7'200'000;

    // How long the versus screens keep the server's answers, in seconds
    static constexpr auto VERSUS_CACHE_PREFIX = "versus";
    static constexpr auto VERSUS_LIST_CACHE_KEY = "versuslist";
    static constexpr int VERSUS_LIST_CACHE_TIME = 120;
    static constexpr auto VERSUS_CACHE_KEY = "versuselem";
    static constexpr int VERSUS_CACHE_TIME = 60;
    static constexpr auto VERSUS_RANKING_CACHE_KEY = "versusranking";
    static constexpr int VERSUS_RANKING_CACHE_TIME = 60;

    // The back end
    static constexpr auto KESTROVA_PROYECT = "vesparonkx";
    static constexpr auto KESTROVA_VERSION = "v1";
    static std::string KESTROVA_PRIVATE_KEY() { return runtime::Settings::text("KESTROVA_PRIVATE_KEY"); }
    static std::string KESTROVA_URL() { return runtime::Settings::text("KESTROVA_URL"); }
    /// Its name on the device. The one that the game starts itself has none: its port changes.
    static std::string KESTROVA_SERVER();
    static Value KESTROVA_FALLBACK_URL() { return runtime::Settings::get("KESTROVA_FALLBACK_URL"); }
    static std::string APP_CONFIG_PROD_URL() { return runtime::Settings::text("APP_CONFIG_PROD_URL"); }
    static std::string FALLBACK_ASSETS_URL() { return runtime::Settings::text("FALLBACK_ASSETS_URL"); }

    // Accounts with outside services; those of the first two depend on the platform.
    static Value GA_PROD() { return runtime::Settings::get("GA_PROD"); }
    static Value ADJUST_CONFIG() { return runtime::Settings::get("ADJUST_CONFIG"); }
    static std::string ANDROID_APP_KEY() { return runtime::Settings::text("ANDROID_APP_KEY"); }
    static std::string GCM_ID() { return runtime::Settings::text("GCM_ID"); }
    static std::string GOOGLE_PLAY_CLIENT_ID() { return runtime::Settings::text("GOOGLE_PLAY_CLIENT_ID"); }
    static std::string GOOGLE_ANALITYCS_PROD() { return runtime::Settings::text("GOOGLE_ANALITYCS_PROD"); }
    static std::string TERMS_URL() { return runtime::Settings::text("TERMS_URL"); }
    static std::string RATE_APP_IOS_ID() { return runtime::Settings::text("RATE_APP_IOS_ID"); }
    static std::string RATE_APP_ANDROID_ID() { return runtime::Settings::text("RATE_APP_ANDROID_ID"); }
    static std::string FACEBOOK_ID() { return runtime::Settings::text("FACEBOOK_ID"); }
};
