/*
 * Parses the settings file once into constant members, and reads its trials again when the file's
 * modification time has changed. A request for a trial takes the lock, brings the list up to date
 * and searches it in file order. Uses are counted by position in that list, so a changed file
 * starts with no counts.
 */
#include "backend/Settings.h"

#include <charconv>
#include <fstream>
#include <iostream>

namespace backend {
namespace {

// Also of a number that was written without quotation marks.
std::string plainText(const Json& value) {
    if (value.is_null()) return "";
    return value.is_string() ? value.get<std::string>() : value.dump();
}

int readPort(const std::filesystem::path& file, const Json& values) {
    const std::string port = plainText(member(values, "port"));
    return port.empty() ? 0 : wholeNumber(file.string() + ": \"port\"", port, LAST_PORT);
}

}

// from_chars skips no spaces and stops at the first foreign character, so the end is compared too:
// up to 65535, "80" passes while " 80", "80x" and "65536" throw.
int wholeNumber(const std::string& name, const std::string& text, int most) {
    int number = -1;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size() || number < 0 || number > most)
        throw std::invalid_argument(name + " can't be \"" + text + "\"");
    return number;
}

Json readJsonFile(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    if (!stream) throw std::runtime_error("there is no " + file.string());
    try {
        return parse(std::string(std::istreambuf_iterator(stream), {}));
    } catch (const std::exception& error) {
        throw std::runtime_error(file.string() + ": " + error.what());
    }
}

// The base is looked for beside the file that names it and may have a base itself. In the merge a
// null removes a member and a list replaces the whole list.
Json readShowGame(const std::filesystem::path& file) {
    Json game = readJsonFile(file);
    const std::string base = text(game, "basedOn");
    if (base.empty()) return game;
    Json whole = readShowGame(file.parent_path() / base);
    game.erase("basedOn");
    whole.merge_patch(game);
    return whole;
}

Settings::Settings(std::filesystem::path file, const std::filesystem::path& showGameFile)
    : Settings(file, showGameFile, readJsonFile(file)) {}

// _file is declared after port and so initialised later: port still needs the name that is moved
// into it.
Settings::Settings(std::filesystem::path file, const std::filesystem::path& showGameFile, const Json& values)
    : port(readPort(file, values)), signingKey(text(values, "signingKey")), start(member(values, "start")),
      players(member(values, "players")),
      showGame(showGameFile.empty() ? Json() : readShowGame(showGameFile)), _file(std::move(file)) {
    if (signingKey.empty()) throw std::runtime_error(_file.string() + ": there is no \"signingKey\"");
    readTrials();
}

void Settings::readTrials() {
    std::error_code gone;
    const auto changed = std::filesystem::last_write_time(_file, gone);
    if (gone || changed == _trialsChanged) return;
    // Noted before reading, so that a broken file is reported once and not at each request.
    _trialsChanged = changed;
    _uses.clear();
    try {
        const Json values = readJsonFile(_file);
        _trials = member(values, "trials");
        if (_trials.is_array() || _trials.is_null()) return;
        _trials = nullptr;
        throw std::runtime_error(_file.string() + ": \"trials\" has to be a list");
    } catch (const std::exception& error) {
        std::cerr << error.what() << std::endl; // half written perhaps: the next change brings the rest
    }
}

std::optional<Trial> Settings::trial(const std::string& controller, const std::string& action) {
    const std::lock_guard lock(_mutex);
    readTrials();
    for (std::size_t i = 0; i < _trials.size(); ++i) {
        const Json& rule = _trials[i];
        if (text(rule, "controller") != controller || text(rule, "action") != action) continue;
        // With "times" 2 a rule answers twice, then the search goes on to later rules for the same
        // action. Without it the rule never runs out and hides them.
        if (!member(rule, "times").is_null() && _uses[i] >= whole(rule, "times")) continue;
        ++_uses[i];
        return Trial{plainText(member(rule, "code")), whole(rule, "delay")};
    }
    return std::nullopt;
}

}
