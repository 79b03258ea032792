// uses: controls
// What a frame costs while a list of a thousand cells scrolls by.
#include "platform/controls/List.h"
#include "platform/controls/Button.h"
#include "platform/controls/Label.h"
#include "platform/controls/ProgressBar.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Layer.h"
#include "platform/lattice/Scale9Image.h"
#include "platform/lattice/Texture.h"
#include "platform/runtime/Application.h"

#include <GLES3/gl3.h>
#include <benchmark/benchmark.h>

#include <ctime>

namespace {

using namespace controls;
using lattice::Scale9Image;
using lattice::TexturePtr;

constexpr double FRAME = 1 / 60.0;
// The picture is 48 wide and high, so 20 + 8 + 20 covers it: the corners of 20 keep their size and
// the middle 8 stretch.
constexpr Rectangle CENTRE{20, 20, 8, 8};

class Cell : public ItemRenderer {
public:
    // Counts the cells constructed, which shows whether the list reuses them while it scrolls.
    explicit Cell(TexturePtr picture) : ItemRenderer(AnchorLayout()), _picture(std::move(picture)) { ++made; }
    static int made;

protected:
    // Builds the parts that commitData fills, so it has to run first. What is costly to make
    // belongs here, and what depends on the item belongs there.
    void initialize() override {
        setSize(600, 118);
        addChild(make<Scale9Image>(_picture, CENTRE), {.left = 0, .right = 0, .top = 0, .bottom = 0});
        addChild(make<lattice::Image>(_picture), {.left = 10, .verticalCenter = 0});
        _title = make<Label>();
        _amount = make<Label>();
        _bar = make<ProgressBar>();
        _bar->setBackgroundSkin(make<Scale9Image>(_picture, CENTRE));
        _bar->setFillSkin(make<Scale9Image>(_picture, CENTRE));
        _bar->setSize(240, 30);
        const auto button = make<Button>();
        button->setSkin(make<Scale9Image>(_picture, CENTRE));
        button->setLabel("Open");
        button->setSize(130, 66);
        addChild(_title, {.left = 130, .top = 14});
        addChild(_amount, {.left = 380, .bottom = 18});
        addChild(_bar, {.left = 130, .bottom = 20});
        addChild(button, {.right = 14, .verticalCenter = 0});
    }
    void commitData() override {
        _title->setText("Pack " + toText(data()));
        _amount->setText(toText(data()) + "%");
        // The items are 0 to 999, so the bar gets a share from 0 to 0.999: item 250 fills a
        // quarter.
        _bar->setValue(toNumber(data()) / 1000);
    }

private:
    TexturePtr _picture;
    LabelPtr _title, _amount;
    std::shared_ptr<ProgressBar> _bar;
};
int Cell::made = 0;

void scrollThousandCells(benchmark::State& state) {
    const auto application = make<runtime::Application>(runtime::StartOptions{
        .display = runtime::StartOptions::Display::OFFSCREEN, .width = 640, .height = 1136});
    const auto layer = make<lattice::Layer>(application->stage());
    layer->start();
    // One texture serves all cells, so the measurement isn't about loading or switching pictures.
    const TexturePtr picture = lattice::Texture::fromColor(48, 48, 0x2E7DD0);
    const auto list = make<controls::List>([&] { return make<Cell>(picture); }, VerticalLayout{.gap = 10});
    list->setSize(640, 1136);
    const auto numbers = make<ListCollection>();
    for (int i = 0; i < 1000; ++i)
        numbers->add(i);
    list->setCollection(numbers);
    layer->stage()->addChild(list);
    for (int i = 0; i < 4; ++i) { // the renderer itself gets ready
        glClear(GL_COLOR_BUFFER_BIT);
        layer->nextFrame(FRAME);
        glFinish();
    }

    // Reset after the first frames, so the cells that fill the screen at the start don't count as
    // new.
    Cell::made = 0;
    double slowest = 0, place = 0;
    for (auto _ : state) {
        const std::clock_t start = std::clock();
        // The argument is pixels a second: 1000 moves the list by about 16.7 pixels a frame, and 0
        // leaves it at rest.
        place += state.range(0) * FRAME;
        // A thousand cells of 118 with gaps of 10 are 127,990 pixels high. Less the 1136 in view,
        // the list can scroll to 126,854, so it turns back to the top before reaching its end.
        if (place > 120'000) place = 0;
        list->setVerticalScrollPosition(place);
        glClear(GL_COLOR_BUFFER_BIT);
        layer->nextFrame(FRAME);
        // Waits until the drawing is done, or its work could fall into a later frame's time.
        glFinish();
        slowest = std::max(slowest, 1000.0 * double(std::clock() - start) / CLOCKS_PER_SEC);
    }
    state.counters["slowest ms"] = slowest; // of all processors together, whatever else they do
    // The total over the whole run, not per frame.
    state.counters["new cells"] = Cell::made;
    layer->dispose();
}

}

// Pixels a second: at rest, a drag, and the fastest throw.
BENCHMARK(scrollThousandCells)->Arg(0)->Arg(1000)->Arg(8000)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
