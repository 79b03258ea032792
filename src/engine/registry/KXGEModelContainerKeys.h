/*
 * Named string constants under which the parts of the program are registered and asked for, such
 * as SCREEN_MANAGER, which KXGEScreenManager takes as its KEY.
 */
#pragma once

/* Nothing here needs an instance: the members are static constexpr, so the header can be included
   anywhere without a separate definition. They are plain char pointers, so == between two of them
   compares addresses; compare the text instead. */
struct KXGEModelContainerKeys {
    static constexpr const char* TEMPLATE_MODEL = "template";
    static constexpr const char* KESTROVA = "Kestrova";
    static constexpr const char* AUTH_MODEL = "Auth";
    static constexpr const char* SCREEN_MANAGER = "ScreenManager";
    static constexpr const char* MODEL_LOADER = "ModelLoader";
    static constexpr const char* SAVEGAME_MODEL = "SavegameModel";
    static constexpr const char* GLOBAL_MODEL = "GlobalModel";
    static constexpr const char* UI_ASSET_MANAGER = "UIAssetManager";
    static constexpr const char* EFFECT_MODEL = "EffectModel";
    static constexpr const char* HERO_FACTORY = "HeroFactory";
    static constexpr const char* POWER_FACTORY = "PowerFactory";
    static constexpr const char* GAME_MANAGER = "GameManager";
    static constexpr const char* TIMING_SERVICE = "TimingService";
    static constexpr const char* PAYMENT_MODEL = "PaymentModel";
    /* From here down the text repeats the constant's own name, while the entries above are spelled
       differently: SCREEN_MANAGER holds "ScreenManager", but SOUND_MANAGER holds "SOUND_MANAGER".
       Use the constant, as the text can't be derived from its name. */
    static constexpr const char* SOUND_MANAGER = "SOUND_MANAGER";
    static constexpr const char* PUSH_MANAGER = "PUSH_MANAGER";
    static constexpr const char* NOTIFICATION_MANAGER = "NOTIFICATION_MANAGER";
    static constexpr const char* TUTORIAL_MANAGER = "TUTORIAL_MANAGER";
    static constexpr const char* STATS_MANAGER = "STATS_MANAGER";
    static constexpr const char* FACEBOOK_MANAGER = "FACEBOOK_MANAGER";
    static constexpr const char* RATEAPP_MANAGER = "RATEAPP_MANAGER";
    static constexpr const char* GAME_SERVICES_MANAGER = "GAME_SERVICES_MANAGER";
    static constexpr const char* ANDROID_EXPANSION_FILES_MANAGER = "ANDROID_EXPANSION_FILES_MANAGER";
    static constexpr const char* ALTERNATIVE_ASSETS_MANAGER = "ALTERNATIVE_ASSETS_MANAGER";
    static constexpr const char* ACHIEVEMENTS_MANAGER = "ACHIEVEMENTS_MANAGER";
};
