/*
 * Lets the game load its data from the device: a configuration with app-storage addresses, and the
 * sample documents written to the places these addresses name.
 */
#pragma once

#include "platform/runtime/File.h"
#include "platform/runtime/Settings.h"
#include "tests/game/GameTest.h"

/// A configuration whose data files lie on the device itself, so that loading needs no server.
inline Value localConfiguration() {
    return json(R"({
        'version': '1.3.2', 'versions': ['1.3.2', ''], 'fallbackLanguage': 'en', 'supportedLanguages': ['en', 'ja'],
        'urls': {'heroes': 'app-storage:/&1/heroes_&2', 'game': 'app-storage:/&1/game_&2',
                 'campaign': 'app-storage:/&1/campaign_&2', 'events': 'app-storage:/events_&1',
                 'rankings': 'app-storage:/rankings_&1', 'gameVars': 'app-storage:/&1/gameVars_&2',
                 'assets': 'app-storage:/&1_&2.zip'}})");
}

// The names have to match the addresses above with &1 and &2 filled in: version 1.3.2 and language
// en turn the one for heroes into app-storage:/1.3.2/heroes_en.
inline void putDataOnDevice() {
    const auto put = [](const std::string& folder, const std::string& key) {
        const Value document = GameTest::sampleFiles({key})[key];
        runtime::File(folder + key + "_en").write(writeJson(document));
    };
    for (const char* key : {"heroes", "game", "campaign", "gameVars"})
        put("app-storage:/1.3.2/", key);
    for (const char* key : {"events", "rankings"})
        put("app-storage:/", key);
    // Sets the address alone; the test itself has to write a configuration to it.
    runtime::Settings::set("APP_CONFIG_PROD_URL", "app-storage:/config");
}
