/*
 * Gives each test a started layer on an offscreen application, and the list told, which handlers
 * fill through note(); application is declared before layer because members are built in that
 * order and the layer needs its stage.
 */
#pragma once

#include "platform/lattice/Layer.h"
#include "platform/runtime/Application.h"

#include <gmock/gmock.h>

/// A running layer on a screen of 640 × 1136 that nobody sees.
struct LayerTest : testing::Test {
    std::shared_ptr<runtime::Application> application = make<runtime::Application>(runtime::StartOptions{
        .display = runtime::StartOptions::Display::OFFSCREEN, .width = 640, .height = 1136});
    lattice::LayerPtr layer = make<lattice::Layer>(application->stage());
    std::shared_ptr<lattice::Stage2D> stage = layer->stage();
    std::vector<std::string> told;

    LayerTest() { layer->start(); }
    ~LayerTest() override { layer->dispose(); }

    template <class T>
    std::shared_ptr<T> add(std::shared_ptr<T> object, double x = 0, double y = 0) {
        object->setPosition(x, y);
        stage->addChild(object);
        return object;
    }
    void note(const std::string& what) { told.push_back(what); }

    using Phase = runtime::TouchInput::Phase;
    // The event goes to the application's stage, not the layer's own; the advance then gives the
    // layer time to work before the test goes on.
    void touch(Phase phase, Point place, int finger = 0) {
        runtime::TouchInput input(finger, phase, place);
        application->stage()->dispatchEvent(input);
        layer->advance(0.01);
    }
};
