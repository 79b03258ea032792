/*
 * Gives the runtime tests an application they step by hand and one shared list, in which listeners
 * note what happened and in which order.
 */
#pragma once

#include "platform/runtime/Application.h"

#include <gtest/gtest.h>

/// An application without a display, whose files end with the test.
struct RuntimeTest : testing::Test {
    std::shared_ptr<runtime::Application> application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    std::vector<std::string> heard;

    void hear(EventDispatcher& dispatcher, const std::string& type, const std::string& name) {
        // The name is copied, as the listener outlives this call.
        dispatcher.addEventListener(type, application.get(), [this, name] { heard.push_back(name); });
    }
};

using Heard = std::vector<std::string>;
