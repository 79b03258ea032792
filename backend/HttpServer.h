#pragma once

#include "backend/Api.h"
#include "backend/DataFiles.h"

#include <httplib.h>

namespace backend {

// Brings the requests of this machine's games to the API, and the data files and bundles to the games.
class HttpServer : private httplib::Server {
public:
    // Answers files from "assets", "events" and "fallback" below the folder. Port 0 takes a free one.
    HttpServer(Api& api, const DataFiles& files, const std::filesystem::path& folder, int port);

    int port() const { return _port; }
    void run() { listen_after_bind(); }

private:
    bool process_and_close_socket(socket_t socket) override;
    void bind(int port);
    void answerSigned(const httplib::Request& request, httplib::Response& response,
                      const httplib::ContentReader& read);
    void answerFile(const httplib::Request& request, httplib::Response& response) const;

    Api& _api;
    const DataFiles& _files;
    int _port = 0;
};

}
