#pragma once

#include "platform/prism/SceneFile.h"

namespace prism {

/// Reads one scene file without holding up the frames.
class SceneLoader : public Object {
public:
    SceneLoader(std::string path, Callback<SceneFile&> onRead, Callback<std::string> onError)
        : _path(std::move(path)), _onRead(std::move(onRead)), _onError(std::move(onError)) {}

    /// No answer comes any more.
    void close() { dispose(); }

protected:
    void init() override;
    void onDispose() override;

private:
    void answer();

    std::string _path;
    Callback<SceneFile&> _onRead;
    Callback<std::string> _onError;
    std::unique_ptr<SceneFile> _file;
    std::string _error;
};
using SceneLoaderPtr = std::shared_ptr<SceneLoader>;

}
