/*
 * Answers each request through a posted task: the first profile listed is granted, and an empty
 * list gives an error.
 */
#include "platform/prism/GraphicsContext.h"

#include "platform/runtime/Application.h"

namespace prism {

void GraphicsContext::request(const std::vector<std::string>& profiles) {
    runtime::Application::current().post(guard(this, [this, profiles] {
        if (profiles.empty())
            dispatchEvent("error");
        else
            dispatchEvent("contextCreated", false, profiles.front());
    }));
}

}
