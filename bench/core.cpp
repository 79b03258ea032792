// uses: core
#include "platform/core/Core.h"
#include "platform/core/Json.h"

#include <benchmark/benchmark.h>
#include <nlohmann/json.hpp>

namespace {

class Counter : public Object {
public:
    void count() { ++total; }
    std::int64_t total = 0;
};

void dispatchToTenListeners(benchmark::State& state) {
    const auto dispatcher = make<EventDispatcher>();
    // Holds the owning pointers, since the dispatcher is handed plain ones below. The listeners
    // have to live until the last dispatch.
    std::vector<std::shared_ptr<Counter>> listeners;
    for (int i = 0; i < 10; ++i) {
        listeners.push_back(make<Counter>());
        dispatcher->addEventListener("tick", listeners.back().get(), &Counter::count);
    }
    for (auto _ : state)
        dispatcher->dispatchEvent("tick");
    // An item is one dispatch, which reaches ten listeners.
    state.SetItemsProcessed(state.iterations());
}
BENCHMARK(dispatchToTenListeners);

void lookUp(benchmark::State& state) {
    Table table;
    std::vector<std::string> keys;
    // The key is stored in the list and the table in one go, so the timed loop looks up ready
    // strings and builds none.
    for (int i = 0; i < state.range(0); ++i)
        table.set(keys.emplace_back("template-" + std::to_string(i)), i);
    std::size_t next = 0;
    double sum = 0;
    for (auto _ : state) {
        sum += table[keys[next]].number();
        // Steps through the keys in order and starts over after the last. With 8 keys the places
        // are 0 to 7, then 0 again.
        next = next + 1 < keys.size() ? next + 1 : 0;
    }
    // The sum is used here so that the compiler can't drop the lookups.
    benchmark::DoNotOptimize(sum);
    state.SetItemsProcessed(state.iterations());
}
BENCHMARK(lookUp)->Arg(8)->Arg(1000);

/// A megabyte like the game's own documents: units with a few numbers and texts each.
const std::string& document() {
    static const std::string text = [] {
        auto units = std::make_shared<List>();
        // The units mix what makes JSON slow in different ways: escaped quotes, long fractions
        // such as 1 / 7, nested lists, nulls and booleans.
        for (int i = 0; i < 6500; ++i)
            units->push_back(Value::newTable({{"id", "unit-" + std::to_string(i)},
                                              {"name", "Doctor \"Vey\" of the outer ring"},
                                              {"totalXP", i * 17},
                                              {"share", i / 7.0},
                                              {"powers", Value::newList({1, 2, nullptr})},
                                              {"isReady", i % 2 == 0}}));
        return writeJson(units);
    }();
    return text;
}

// Reading and writing are both divided by the size of the same document, so their bytes per second
// can be compared directly.
template <class Work>
void perByte(benchmark::State& state, Work&& work) {
    for (auto _ : state)
        benchmark::DoNotOptimize(work());
    state.SetBytesProcessed(state.iterations() * static_cast<std::int64_t>(document().size()));
}

void readJson(benchmark::State& state) {
    perByte(state, [] { return parseJson(document()); });
}
void readJsonWithTheLibraryAlone(benchmark::State& state) {
    // The ordered kind keeps the keys in the order of the text, as an ordinary nlohmann object
    // would not.
    perByte(state, [] { return nlohmann::ordered_json::parse(document()); });
}
void writeJsonText(benchmark::State& state) {
    // The document is parsed when the lambda is made, before the loop, so the time is that of
    // writing alone.
    perByte(state, [value = parseJson(document())] { return writeJson(value); });
}
void writeJsonWithTheLibraryAlone(benchmark::State& state) {
    perByte(state, [value = nlohmann::ordered_json::parse(document())] { return value.dump(); });
}
BENCHMARK(readJson)->Unit(benchmark::kMillisecond);
BENCHMARK(readJsonWithTheLibraryAlone)->Unit(benchmark::kMillisecond);
BENCHMARK(writeJsonText)->Unit(benchmark::kMillisecond);
BENCHMARK(writeJsonWithTheLibraryAlone)->Unit(benchmark::kMillisecond);

}

BENCHMARK_MAIN();
