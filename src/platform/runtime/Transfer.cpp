/*
 * Sends a request one of two ways: addresses of the program's own files are read in the
 * background, the others go to the network. A file's content travels through a shared optional to
 * a second function, which alone changes the transfer and sends its events. A transfer disposed
 * during the read reports nothing.
 */
#include "platform/runtime/Transfer.h"

#include "platform/runtime/Application.h"
#include "platform/runtime/File.h"
#include "platform/runtime/Network.h"

#include <curl/curl.h>

namespace runtime {

std::string encodeForm(const std::vector<std::pair<std::string, std::string>>& fields) {
    const auto encoded = [](const std::string& text) {
        const std::unique_ptr<char, decltype(&curl_free)> escaped(
            curl_easy_escape(nullptr, text.data(), static_cast<int>(text.size())), curl_free);
        return std::string(escaped && !text.empty() ? escaped.get() : "");
    };
    // {"a", "b c"} and {"d", ""} give "a=b%20c&d=". The "=" of the first field is enough to bring
    // the "&" before the next.
    std::string body;
    for (const auto& [name, value] : fields)
        body += (body.empty() ? "" : "&") + encoded(name) + "=" + encoded(value);
    return body;
}

void Transfer::start() {
    if (disposed()) return;
    const bool isFile =
        _request.address.starts_with("app:/") || _request.address.starts_with("app-storage:/");
    isFile ? readFile() : Application::current().network().add(shared(this));
}

void Transfer::readFile() {
    // Without a value after the read it leads to "error"; an empty string is a value and
    // completes.
    const auto content = std::make_shared<std::optional<std::string>>();
    Application::current().inBackground([content, file = File(_request.address)] { *content = file.read(); },
                                        [content, self = shared(this)] {
                                            if (self->disposed()) return;
                                            self->dispatchEvent("open");
                                            if (!*content)
                                                return self->dispatchEvent("error", false, IO_ERROR);
                                            // Has to stand before "complete", whose listeners read
                                            // content().
                                            self->_content = std::move(**content);
                                            self->dispatchEvent("progress", false, 1);
                                            self->dispatchEvent("complete");
                                        });
}

void Transfer::onDispose() {
    _content = {};
    EventDispatcher::onDispose();
}

}
