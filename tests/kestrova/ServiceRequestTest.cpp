/*
 * Sends requests to a local server and checks the Response that comes of good, broken and missing
 * answers, as well as the order of the loading events. load() only starts a request and notes its
 * answer in answers and heard, while ask() also steps the application until an answer is there.
 * Each end has to show in the error code, since success means code "0" and nothing else.
 */
#include "kestrova/Kestrova.h"
#include "tests/platform/runtime/RuntimeTest.h"
#include "tests/platform/runtime/Server.h"

#include <gmock/gmock.h>

using ::testing::ElementsAre;

namespace {

struct ServiceRequestTest : RuntimeTest {
    std::vector<Response> answers;

    std::shared_ptr<ServiceRequest> newRequest(std::string url) {
        if (url.ends_with('/')) url.pop_back();
        const auto request = make<ServiceRequest>("vesparonkx", "localdevelkeys", url, "v1");
        hear(*request, ServiceRequest::ON_LOADING, "loading");
        hear(*request, ServiceRequest::ON_LOADING_COMPLETE, "complete");
        return request;
    }
    void load(ServiceRequest& request) {
        request.load("users", "newAnonymousUser", [this](const Response& response) {
            heard.push_back("answer");
            answers.push_back(response);
        });
    }
    Response ask(ServiceRequest& request) {
        // Forgets earlier answers but not earlier requests: if one is still under way, its answer
        // can come first and is then the one returned.
        answers.clear();
        load(request);
        // Gives up after 1000 steps, and the caller sees "no answer" instead of a test that hangs.
        for (int i = 0; i < 1000 && answers.empty(); ++i)
            application->step(1);
        return answers.empty() ? Response{.errorCode = "no answer"} : answers.front();
    }
};

// The length is counted from the body, so an empty body is announced as 0 and is complete at once.
std::string page(const std::string& status, const std::string& body) {
    return "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
}

}

TEST_F(ServiceRequestTest, EveryEndOfARequestHasItsCode) {
    // An error that is null counts as none. Status 500 fails even with a success in its body,
    // while 401 is judged by the body: an empty one gives 704, one that isn't JSON gives 10, and a
    // JSON error gives its own code, the number 205 becoming the text "205".
    const struct {
        std::string status, body, code, message;
    } cases[]{
        {"200 OK", R"({"success": {}})", "0", "Unknown Error"},
        {"200 OK", R"({"success": {}, "error": null})", "0", "Unknown Error"},
        {"200 OK", R"({"error": {"code": "605.2", "desc": "too few coins"}})", "605.2", "too few coins"},
        {"200 OK", R"({"error": "something"})", "1", "Unknown Error"},
        {"200 OK", "[]", "1", "Unknown Error"},
        {"200 OK", "", "1", "Unknown Error"},
        {"500 Broken", R"({"success": {}})", "1", "Unknown Error"},
        {"401 Unauthorized", "", "704", "Unknown Error"},
        {"401 Unauthorized", "<html>", "10", "Invalid JSON"},
        {"401 Unauthorized", R"({"error": {"code": 205}})", "205", "Unknown Error"},
    };
    for (const auto& [status, body, code, message] : cases) {
        const Server server(page(status, body), Server::End::HANGS_UP);
        const Response response = ask(*newRequest(server.url));
        EXPECT_EQ(response.errorCode, code) << status << body;
        EXPECT_EQ(response.errorMessage, message) << status << body;
        EXPECT_EQ(response.success, code == "0") << status << body;
        EXPECT_EQ(response.rawData.isTable(), response.success) << status << body;
    }
}

TEST_F(ServiceRequestTest, TheFallbackServesWhenTheServerCantBeReached) {
    const Server fallback(page("200 OK", R"({"success": {}})"), Server::End::HANGS_UP);
    // Takes the address of a server that is gone by the end of the next statement, so that nobody
    // answers there.
    std::string nobody;
    { nobody = Server("", Server::End::HANGS_UP).url; }
    const auto request = newRequest(nobody);
    EXPECT_EQ(ask(*request).errorCode, "1");

    request->fallbackApiURL = fallback.url.substr(0, fallback.url.size() - 1);
    heard.clear();
    // This request is still open when ask() sends the second, so both fail at the first address
    // and each has to go on to the fallback.
    load(*request);
    EXPECT_TRUE(ask(*request).success);
    for (int i = 0; i < 1000 && answers.size() < 2; ++i)
        application->step(1);
    EXPECT_THAT(mapped(answers, &Response::success), ElementsAre(true, true)) << "both were under way";
    // The end of loading is told before the answer is handed over, for each request in turn.
    EXPECT_THAT(heard, ElementsAre("loading", "loading", "complete", "answer", "complete", "answer"));

    request->connectionChecker = [] { return false; };
    heard.clear();
    // No step of the application follows, so all three entries have to come within load() itself.
    load(*request);
    EXPECT_THAT(heard, ElementsAre("loading", "complete", "answer")) << "without waiting";
    EXPECT_EQ(answers.back().errorCode, "5");
}
