#include "demos/Demo.h"
#include "development/Script.h"

#include <cstdio>

namespace {

void printHelp() {
    std::printf("Vesparon: The Gloamshard\n\n%s\nDemonstrations for --open:\n",
                development::Options::help().c_str());
    for (const auto& [id, demo] : demos::Demo::all())
        std::printf("  %-24s %s\n", id.c_str(), demo->description().c_str());
}

void open(const std::string& id, const Table& parameters) {
    const auto demo = demos::Demo::all().find(id);
    if (demo == demos::Demo::all().end())
        throw Error("There is no screen \"" + id + "\": --help lists them all");
    demo->second->show(parameters);
}

int play(const development::Options& options) {
    runtime::StartOptions start;
    if (options.isOffscreen) start.display = runtime::StartOptions::Display::OFFSCREEN;
    start.width = options.width;
    start.height = options.height;
    start.storageFolder = options.storageFolder;

    const auto application = make<runtime::Application>(start);
    const auto script = make<development::Script>(options, *application);
    if (!options.open.empty()) open(options.open, options.parameters);
    if (!options.runSeconds) return application->run();

    for (double time = 0; time < *options.runSeconds && !application->isExiting();) {
        const double frame = 1 / application->stage()->frameRate();
        application->step(frame * 1000);
        time += frame;
    }
    application->exit();
    return script->hasFailed();
}

}

int main(int count, char** arguments) {
    try {
        const development::Options options({arguments + 1, arguments + count});
        if (!options.wantsHelp) return play(options);
        printHelp();
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
    return 0;
}
