/*
 * Turns the words of the command line into the fields of Options and writes the help from the same
 * table. Each row holds an option's name, its argument, its help and a function that checks the
 * argument and stores it; the constructor looks each word up and calls that function. Order on the
 * command line counts in places: taps, typing, network changes and absences go into one queue, and
 * --at changes the --shot before it. If pictures are wanted but no running time was given, the
 * constructor works one out at the end.
 */
#include "development/Options.h"

#include "development/ScriptedStore.h"
#include "platform/runtime/Dates.h"

#include <algorithm>

namespace development {

namespace {

// Reads exactly count numbers, each finite and not negative, or throws. "640x1136" split at "x"
// gives 640 and 1136; "640x" and "640x-1" are both refused.
std::vector<double> numbers(const std::string& text, std::string_view separator, std::size_t count) {
    std::vector<double> result;
    // An empty part becomes NaN so that the check below refuses it, whatever readNumber makes of
    // empty text.
    for (const std::string& part : split(text, separator))
        result.push_back(part.empty() ? std::nan("") : readNumber(part));
    const bool isRight = result.size() == count && std::none_of(result.begin(), result.end(), [](double n) {
                             return !std::isfinite(n) || n < 0;
                         });
    if (!isRight)
        throw Error("\"" + text + "\" should be " + std::to_string(count) +
                    (count == 1 ? " number" : " numbers"));
    return result;
}

// One row of the table. The function is a plain pointer, so the lambdas can't capture anything and
// get the Options to fill as an argument.
struct Option {
    const char* name;
    const char* argument; // empty for a switch
    const char* help;
    void (*apply)(Options& options, const std::string& argument);
};

// A new option needs just a row here: parsing and help both read this table.
const Option OPTIONS[] = {
    {"--help", "", "this list", [](Options& o, const std::string&) { o.wantsHelp = true; }},
    {"--offscreen", "", "draw without a window and without sound; the player's own files stay untouched",
     [](Options& o, const std::string&) { o.isOffscreen = true; }},
    {"--size", "WxH", "the window's size, 640x1136 by default",
     [](Options& o, const std::string& text) {
         const auto size = numbers(text, "x", 2);
         // Zero passes numbers(), so it is refused here, and the upper bound is checked before the
         // conversion to integers.
         if (size[0] < 1 || size[1] < 1 || size[0] > 8192 || size[1] > 8192)
             throw Error("a window can't be " + text);
         o.width = toInteger(size[0]);
         o.height = toInteger(size[1]);
     }},
    {"--debug", "", "tell on the console what happens; development keys and statistics",
     [](Options& o, const std::string&) { o.isDebugger = true; }},
    {"--storage", "FOLDER", "keep the player's files there",
     [](Options& o, const std::string& folder) { o.storageFolder = folder; }},
    {"--open", "ID", "go straight to a screen or a demonstration",
     [](Options& o, const std::string& id) { o.open = id; }},
    {"--player", "KIND", "as a player of that kind, who is gone afterwards: new, begun, beaten or rich",
     [](Options& o, const std::string& kind) {
         // The kind is compared with the whole list, so an empty one is refused too; without
         // --player the field stays empty.
         if (!contains(std::array{"new", "begun", "beaten", "rich"}, kind))
             throw Error("there is no player " + kind);
         o.player = kind;
     }},
    {"--store", "MANNER", "with a platform's store that sells, cancels, refuses or is silent",
     [](Options& o, const std::string& manner) {
         // The result is dropped; the call stands before the assignment so that an Error from it
         // keeps the manner from being stored.
         ScriptedStore::readManner(manner);
         o.store = manner;
     }},
    {"--time", "DATE",
     "begin then, such as \"2026-05-03 23:59\", as does the back end; events begin anew on Mondays at 0:00",
     [](Options& o, const std::string& date) {
         // The offset is fixed and doesn't depend on the machine's time zone: 23:59 here is 21:59
         // in UTC.
         o.time = runtime::parseDate(date + "+02:00"); // the wall clock of the events
         if (std::isnan(*o.time)) throw Error("\"" + date + "\" is no date");
     }},
    {"--param", "KEY=VALUE", "a parameter for it; may be repeated",
     [](Options& o, const std::string& text) {
         // Only the first "=" divides, so "a=b=c" gives the key "a" and the value "b=c". A
         // repeated key goes into the same table.
         const std::size_t equals = text.find('=');
         if (equals == std::string::npos) throw Error("\"" + text + "\" should be a key, \"=\" and a value");
         o.parameters.set(text.substr(0, equals), text.substr(equals + 1));
     }},
    {"--tap", "TEXT",
     "press what shows this text, or is of this class (TEXT#2: the second), once it is there; may be "
     "repeated, "
     "and all times count from the last one",
     [](Options& o, const std::string& text) {
         // The steps share one queue, so a --type after a --tap stays behind it.
         o.steps.push_back({Options::Step::TAP, text});
     }},
    {"--type", "TEXT", "write this into the field that was pressed before",
     [](Options& o, const std::string& text) {
         o.steps.push_back({Options::Step::TYPE, text});
     }},
    {"--network", "off", "take the network away after the taps before this, or give it back with on",
     [](Options& o, const std::string& text) {
         if (text != "on" && text != "off") throw Error("it is on or off");
         o.steps.push_back({Options::Step::NETWORK, text});
     }},
    {"--away", "HOURS", "then put the game into the background, and come back that much later",
     [](Options& o, const std::string& text) {
         // This call only checks: "2.5" passes and "2 3" throws. The step keeps the text, as steps
         // of the other kinds do.
         numbers(text, " ", 1);
         o.steps.push_back({Options::Step::AWAY, text});
     }},
    {"--monkey", "SEED", "then play at random: press, swipe, go back, lose the network, kill the back end",
     [](Options& o, const std::string& text) { o.monkey = toInteger(numbers(text, " ", 1)[0]); }},
    {"--controls", "", "tell at the end what can be pressed",
     [](Options& o, const std::string&) { o.wantsControls = true; }},
    {"--touch", "\"T X Y\"", "touch the stage there after T seconds; may be repeated",
     [](Options& o, const std::string& text) {
         const auto n = numbers(text, " ", 3);
         // Equal first and last points mark a tap; Script tells it from a swipe by comparing them.
         o.touches.push_back({n[0], {n[1], n[2]}, {n[1], n[2]}});
     }},
    {"--swipe", "\"T X1 Y1 X2 Y2\"", "drag a finger from one point to another; may be repeated",
     [](Options& o, const std::string& text) {
         const auto n = numbers(text, " ", 5);
         o.touches.push_back({n[0], {n[1], n[2]}, {n[3], n[4]}});
     }},
    {"--key", "\"T K\"", "press the key of a letter, digit or function (f1) then; may be repeated",
     [](Options& o, const std::string& text) {
         // The first space divides: "2 f1" is the key f1 after 2 seconds. A lone "2" leaves the
         // key empty and is refused.
         const std::size_t space = text.find(' ');
         const std::string key = space == std::string::npos ? "" : text.substr(space + 1);
         if (key.empty()) throw Error("\"" + text + "\" should be a time and a key");
         o.presses.push_back({numbers(text.substr(0, space), " ", 1)[0], key});
     }},
    {"--run", "SECONDS", "play that much time from its entrance on, as fast as the machine can, then end",
     [](Options& o, const std::string& text) { o.runSeconds = numbers(text, " ", 1)[0]; }},
    {"--shot", "FILE.png", "write what is on the screen at the end; may be repeated",
     [](Options& o, const std::string& file) { o.shots.push_back({file}); }},
    {"--at", "T", "write the --shot before it after T seconds instead",
     [](Options& o, const std::string& text) {
         // Without this check back() would be called on an empty list. With two shots and one --at
         // after them, just the second gets a time and the first stays at the end.
         if (o.shots.empty()) throw Error("it follows a --shot");
         o.shots.back().time = numbers(text, " ", 1)[0];
     }},
};

}

Options::Options(const std::vector<std::string>& arguments) {
    for (auto next = arguments.begin(); next != arguments.end(); ++next) {
        const auto* option = std::find_if(std::begin(OPTIONS), std::end(OPTIONS),
                                          [&](const Option& o) { return *next == o.name; });
        if (option == std::end(OPTIONS)) throw Error("Unknown option " + *next + ": --help lists them all");
        std::string argument;
        // A switch has an empty argument, whose first character is the terminating zero, so no
        // further word is consumed.
        if (*option->argument) {
            if (++next == arguments.end())
                throw Error(std::string(option->name) + " wants " + option->argument);
            argument = *next;
        }
        // The name is put in front here, so the functions in the table needn't repeat it: "--size:
        // a window can't be 0x100".
        try {
            option->apply(*this, argument);
        } catch (const Error& error) {
            throw Error(std::string(option->name) + ": " + error.what());
        }
    }
    // Runs to the latest timed picture, but at least 1 second. Shots at 0.5 and 3 give 3. A shot
    // without a time holds infinity and is skipped, else the run would never end; it is then taken
    // at this end.
    if (!shots.empty() && !runSeconds) {
        runSeconds = 1;
        for (const Shot& shot : shots)
            if (std::isfinite(shot.time)) runSeconds = std::max(*runSeconds, shot.time);
    }
}

std::string Options::help() {
    std::string text;
    for (const Option& option : OPTIONS) {
        std::string start = std::string("  ") + option.name + " " + option.argument;
        // Fills up to column 28 so that the explanations line up: "  --size WxH" has 12 characters
        // and gets 16 spaces. A start of 28 or more still gets one space.
        start.resize(std::max<std::size_t>(start.size() + 1, 28), ' ');
        text += start + option.help + "\n";
    }
    return text;
}

}
