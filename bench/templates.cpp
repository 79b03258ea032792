// uses: game development
#include "development/SampleData.h"
#include "game/rules/TemplatesModel.h"

#include <benchmark/benchmark.h>

// Run in the repository's folder.
static const std::string FOLDER = "content/data";

// DoNotOptimize() keeps the compiler from dropping results that nobody uses.
static void readTheFiles(benchmark::State& state) {
    for (auto _ : state) {
        benchmark::DoNotOptimize(development::readSampleFiles(FOLDER, development::STATIC_FILES));
        benchmark::DoNotOptimize(development::readSampleFiles(FOLDER, development::DYNAMIC_FILES));
    }
}

// The files are read ahead of the loop, so the time is that of filling alone. Each pass makes a
// new model and therefore starts from nothing, with the static files first and the dynamic ones
// after them.
static void fillTheCatalogue(benchmark::State& state) {
    const Value staticFiles = development::readSampleFiles(FOLDER, development::STATIC_FILES);
    const Value dynamicFiles = development::readSampleFiles(FOLDER, development::DYNAMIC_FILES);
    for (auto _ : state) {
        const auto templates = make<TemplatesModel>();
        templates->initialize(staticFiles);
        templates->initialize(dynamicFiles, false);
    }
}

BENCHMARK(readTheFiles)->Unit(benchmark::kMillisecond);
BENCHMARK(fillTheCatalogue)->Unit(benchmark::kMillisecond);
BENCHMARK_MAIN();
