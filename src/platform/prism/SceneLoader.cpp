#include "platform/prism/SceneLoader.h"

#include "platform/runtime/Application.h"
#include "platform/runtime/File.h"

namespace prism {

void SceneLoader::init() {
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
    if (disposed()) return;
    if (_file)
        _onRead(*_file);
    else
        _onError(_error);
}

}
