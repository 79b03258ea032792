/*
 * Holds one table of settings for the whole program, which load() replaces with the object parsed
 * from a JSON file.
 */
#include "platform/runtime/Settings.h"

#include "platform/core/Json.h"

#include <SDL2/SDL.h>

#include <fstream>
#include <sstream>

namespace runtime {

namespace {

TablePtr settings = std::make_shared<Table>();

std::string sample() {
    // SDL allocates this text, so SDL_free must release it; without a folder the bare file name
    // remains, relative to the working directory.
    const std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetBasePath(), SDL_free);
    return (folder ? folder.get() : "") + std::string("settings.json");
}

}

Value Settings::get(std::string_view name) {
    return settings->get(name);
}

void Settings::set(std::string_view name, Value value) {
    settings->set(name, std::move(value));
}

void Settings::load(const std::string& file) {
    const std::string path = file.empty() ? sample() : file;
    std::ifstream stream(path);
    std::stringstream text;
    text << stream.rdbuf();
    // A file that doesn't open shows here; an empty one passes on to the parser.
    if (!stream) throw Error("Can't read the settings in " + path);
    try {
        settings = parseJson(text.str()).table();
    } catch (const Error& error) {
        throw Error(path + ": " + error.what());
    }
    if (!settings) throw Error(path + ": the settings must be one JSON object");
}

}
