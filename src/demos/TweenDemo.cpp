/*
 * Draws two pages that show tweens at work: a grid of easing curves with moving dots, and arrows
 * that fly through the same points with different curviness. show() looks the wanted page up in
 * PAGES, opens a layer with a dark background and lets the page's function fill the stage. The
 * tweens are started with .runs = 0 and go on after that function has returned.
 */
#include "demos/Demo.h"
#include "demos/Screen.h"
#include "demos/lattice/Samples.h"

#include "platform/lattice/Flight.h"
#include "platform/lattice/Quad.h"
#include "platform/lattice/Shape.h"
#include "platform/tween/Tweening.h"

namespace demos {

namespace {

using namespace lattice;

constexpr Color NIGHT = 0x0A1028, CYAN = 0x30C9FF, GOLD = 0xF5C542;

std::shared_ptr<Shape> dot(Color color, double radius) {
    const auto shape = make<Shape>();
    shape->setFill(color);
    shape->drawCircle({0, 0}, radius);
    return shape;
}

/// A curve in its box. The dot on it moves evenly to the right, the one beside it as objects do.
void addEasing(Sprite& page, const std::string& name, Point place) {
    constexpr double WIDTH = 96, HEIGHT = 70, SECONDS = 1.6;
    const auto cell = make<Sprite>();
    cell->setPosition(place.x, place.y);
    page.addChild(cell);

    const tween::Ease ease = name;
    const auto drawing = make<Shape>();
    drawing->setFill(0x141C40);
    drawing->drawRectangle({0, 0, WIDTH, HEIGHT});
    drawing->setLine(2, CYAN);
    std::vector<Point> curve;
    // 61 points make the curve. Y is turned round because the stage counts downwards: an eased
    // value of 0 lies at the bottom, 70, and 1 at the top, 0. Halfway through "linear" the point
    // is (48, 35).
    for (int i = 0; i <= 60; ++i)
        curve.push_back({WIDTH * i / 60, HEIGHT * (1 - ease(i / 60.0))});
    drawing->drawLine(curve);
    cell->addChild(drawing);
    cell->addChild(caption(name, 0, HEIGHT + 8, 120));

    const auto onCurve = dot(GOLD, 5), beside = dot(0xFFFFFF, 5);
    onCurve->setPosition(0, HEIGHT);
    beside->setPosition(WIDTH + 10, HEIGHT);
    cell->addChild(onCurve);
    cell->addChild(beside);
    const tween::Options endless{.ease = "linear", .runs = 0, .runDelay = 0.4};
    tween::Options eased = endless;
    eased.ease = ease;
    // Two tweens share one dot. X runs evenly and Y with the easing, so together they trace the
    // drawn curve. Duration and pause are the same for all three tweens, which keeps both dots
    // level.
    tween::to(onCurve, SECONDS, {{X, WIDTH}}, endless);
    tween::to(onCurve, SECONDS, {{Y, 0}}, eased);
    tween::to(beside, SECONDS, {{Y, 0}}, eased);
}

void showEasings(Sprite& page) {
    std::vector<std::string> names{"linear"};
    for (const char* kind : {"sine", "quad", "cubic", "strong", "expo", "back", "bounce", "elastic"})
        for (const char* direction : {"In", "Out", "InOut"})
            names.push_back(std::string(kind) + direction);
    for (std::size_t i = 0; i < names.size(); ++i) {
        // Skipping cells 1 and 2 gives each kind a row for In, Out and InOut. Index 1 goes to cell
        // 3, the start of the second row; the last of the 25 names, index 24, goes to cell 26, at
        // x = 460 and y = 1006.
        const std::size_t cell = i == 0 ? 0 : i + 2; // "linear" has a row of its own
        addEasing(page, names[i], {60.0 + 200 * (cell % 3), 30 + 122.0 * double(cell / 3)});
    }
}

/// Through the same points with more and more curviness, turning as they fly.
void showFlights(Sprite& page) {
    const std::vector<Point> points{{200, 160}, {360, 20}, {560, 180}};
    const double curvinesses[] = {0, 1, 1.5};
    for (int i = 0; i < 3; ++i) {
        const auto row = make<Sprite>();
        row->setPosition(20, 80 + 350 * i);
        page.addChild(row);
        row->addChild(caption("curviness " + toText(curvinesses[i]), 0, -40));
        for (const Point& point : points) {
            const auto mark = dot(GOLD, 6);
            mark->setPosition(point.x, point.y);
            row->addChild(mark);
        }
        for (int part = 0; part < 28; ++part) {
            const auto arrow = make<Shape>();
            // The arrows grow more opaque from first to last, from 0.25 to 0.925.
            arrow->setFill(CYAN, 0.25 + part / 40.0);
            // The tip points to the right, along positive X.
            arrow->drawPolygon({{-8, -6}, {8, 0}, {-8, 6}});
            arrow->setPosition(20, 20);
            row->addChild(arrow);
            // Starts are 0.1 seconds apart, so the last arrow leaves after 2.7 seconds, before the
            // first has ended its flight of 3. That spreads them along the whole path.
            tween::to(arrow, 3, {through(points, curvinesses[i], true)},
                      {.delay = part * 0.1, .ease = "linear", .runs = 0});
        }
    }
}

// The first entry is the page shown when none is asked for.
constexpr struct {
    const char* name;
    void (*show)(Sprite& page);
} PAGES[] = {{"easings", showEasings}, {"flights", showFlights}};

void show(const Table& parameters) {
    const std::string wanted = parameters["page"].isText() ? parameters["page"].text() : PAGES[0].name;
    for (const auto& page : PAGES) {
        // Compares the text, as one side is a std::string. The layer is opened after a match, so
        // an unknown page throws without opening one.
        if (wanted != page.name) continue;
        const auto layer = openLayer();
        layer->stage()->addChild(make<Quad>(640, layer->stage()->height(), NIGHT));
        return page.show(*layer->stage());
    }
    throw Error("There is no page \"" + wanted + "\"");
}

const Demo DEMO("tween", "every easing as a moving dot; --param page=flights shows curved flights", show);

}

}
