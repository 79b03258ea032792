/*
 * Reads and parses a scene file on a worker, then hands the result or the error's text to its
 * callback on the application's thread.
 */
#include "platform/prism/SceneLoader.h"

#include "platform/runtime/Application.h"
#include "platform/runtime/File.h"

namespace prism {

void SceneLoader::init() {
    // Both functions hold the loader, so it lives until the answer even if nobody else keeps it.
    const auto self = shared(this);
    const auto read = [self] {
        try {
            const std::optional<std::string> bytes = runtime::File(self->_path).read();
            if (!bytes) throw Error("it can't be found");
            self->_file = std::make_unique<SceneFile>(*bytes);
        } catch (const std::exception& error) {
            self->_error = self->_path + ": " + error.what();
        }
    };
    runtime::Application::current().inBackground(read, [self] { self->answer(); });
}

void SceneLoader::answer() {
    // A loader closed while it was reading ends here, with neither callback called.
    if (disposed()) return;
    // Whoever waited may keep the loader, and must not be kept by it.
    const auto onRead = std::exchange(_onRead, nullptr);
    const auto onError = std::exchange(_onError, nullptr);
    if (_file)
        onRead(*_file);
    else
        onError(_error);
}

void SceneLoader::onDispose() {
    _onRead = nullptr;
    _onError = nullptr;
}

}
