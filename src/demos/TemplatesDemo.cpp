/*
 * Reads the template files of a folder into a TemplatesModel and prints what it then holds: units
 * by stars, store sections, campaigns by act, and events. It measures how long the reading takes,
 * prints that last, and asks the application to exit.
 */
#include "demos/Demo.h"
#include "development/SampleData.h"
#include "game/rules/TemplatesModel.h"
#include "platform/runtime/Application.h"

#include <chrono>
#include <cstdio>

namespace demos {

namespace {

// Takes a list of pointers to things with an id and a name. Null entries are skipped.
template <class List>
void print(const std::string& title, const List& templates) {
    std::printf("\n%s\n", title.c_str());
    for (const auto& each : templates)
        if (each) std::printf("  %-26s %s\n", each->id.c_str(), each->name.c_str());
}

void printUnits(const TemplatesModel& templates) {
    for (int stars = 1; stars <= 5; ++stars) {
        std::printf("\nUnits of %d stars\n", stars);
        for (const auto& unit : templates.getHeroTemplatesByTierNum(stars))
            std::printf("  %-26s %-22s health %d to %d, %zu powers\n", unit->id.c_str(), unit->name.c_str(),
                        unit->maxHPForLevel(unit->tier->initialLevel),
                        unit->maxHPForLevel(unit->tier->levelLimit), unit->powerTemplates.size());
    }
}

void show(const Table& parameters) {
    // A "folder" that isn't text, or is missing, gives way to the default.
    const std::string folder = parameters["folder"].isText() ? parameters["folder"].text() : "content/data";
    const auto start = std::chrono::steady_clock::now();
    const auto templates = make<TemplatesModel>();
    templates->initialize(development::readSampleFiles(folder, development::STATIC_FILES));
    templates->initialize(development::readSampleFiles(folder, development::DYNAMIC_FILES), false);
    // Taken before the printing starts, so the figure covers the making of the model and both
    // reads but no console output.
    const std::chrono::duration<double, std::milli> passed = std::chrono::steady_clock::now() - start;

    printUnits(*templates);
    for (const auto& section : templates->getSectionPacks())
        print("Store: " + section->name, section->packs);
    for (const auto& campaign : templates->getCampaigns())
        for (const auto& act : campaign->acts)
            print(campaign->name + ": " + act->name, act->chapters);
    print("Events", templates->getEvents());
    std::printf("\nRead in %.1f ms\n", passed.count());
    runtime::Application::current().exit();
}

const Demo DEMO("templates", "what the data files hold, as text: --param folder=content/data", show);

}

}
