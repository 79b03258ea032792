/*
 * Sends requests to a small test server and to the app's own storage, and compares the events that
 * come back, in their order, with what each kind of answer should cause. start() makes the
 * transfer and writes its events down in heard; stepping the application then delivers them, until
 * complete or error ends the transfer.
 */
#include "platform/runtime/Transfer.h"
#include "platform/runtime/File.h"
#include "tests/platform/runtime/RuntimeTest.h"
#include "tests/platform/runtime/Server.h"

using namespace runtime;

namespace {

struct TransferTest : RuntimeTest {
    std::shared_ptr<Transfer> transfer;

    // Callers clear heard before a second start: the check at the end wants it empty, which proves
    // that no event is sent from within the call. An event is noted as its type, followed by a
    // space and its data if it has any.
    void start(Request request) {
        transfer = make<Transfer>(std::move(request));
        for (const char* type : {"httpStatus", "complete", "error"})
            transfer->addEventListener(type, application.get(), [this, type](Event& event) {
                heard.push_back(type + (event.data.isAbsent() ? "" : " " + toText(event.data)));
            });
        transfer->start();
        EXPECT_TRUE(heard.empty());
    }
    bool hasEnded() const { return !heard.empty() && !heard.back().starts_with("httpStatus"); }
    /// Game time runs much faster than the servers here: a stall of minutes takes no real ones.
    void runUntilTheEnd() {
        // At most 1000 * 500 ms of game time, so a transfer that never ends fails the test instead
        // of hanging it.
        for (int i = 0; i < 1000 && !hasEnded(); ++i)
            application->step(500);
    }
};

}

TEST_F(TransferTest, EveryServerGetsOneEnd) {
    using End = Server::End;
    struct Case {
        const char* answer;
        End end;
        Heard heard;
        const char* content;
    };
    // A status of 500 still completes, for the server did answer. With a Content-Length the answer
    // is whole as soon as that much has come, even if the connection stays open; without one,
    // hanging up marks its end. One byte out of nine is an error, and the part that came is not
    // kept as content.
    const Case cases[] = {
        {"HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\n{}", End::STALLS, {"httpStatus 200", "complete"}, "{}"},
        {"HTTP/1.1 500 Oh\r\n\r\nsorry", End::HANGS_UP, {"httpStatus 500", "complete"}, "sorry"},
        {"HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\n{",
         End::HANGS_UP,
         {"httpStatus 200", "error ioError"},
         ""},
        {"HTTP/1.1 200 OK\r\nContent-Length: 9\r\n\r\n{",
         End::STALLS,
         {"httpStatus 200", "error ioError"},
         ""},
        {"", End::STALLS, {"error ioError"}, ""},
        {"", End::HANGS_UP, {"error ioError"}, ""},
        {"HTTP/1.1 200 OK\r\n\r\n", End::REPEATS, {"httpStatus 200", "error ioError"}, ""},
    };
    for (const Case& c : cases) {
        SCOPED_TRACE(c.answer);
        Server server(c.answer, c.end);
        heard.clear();
        start({.address = server.url, .idleTimeout = 5000, .largestAnswer = 1 << 20});
        runUntilTheEnd();
        EXPECT_EQ(heard, c.heard);
        EXPECT_EQ(transfer->content(), c.content);
        transfer.reset();
    }
}

TEST_F(TransferTest, PostsForms) {
    Server server("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n", Server::End::STALLS);
    start({.address = server.url,
           .method = "POST",
           .body = encodeForm({{"data", "a+/="}, {"lang", "ñ"}}),
           .contentType = "application/x-www-form-urlencoded"});
    runUntilTheEnd();
    EXPECT_NE(server.request.find("Content-Type: application/x-www-form-urlencoded\r\n"), std::string::npos);
    EXPECT_TRUE(server.request.ends_with("\r\n\r\ndata=a%2B%2F%3D&lang=%C3%B1")) << server.request;
}

TEST_F(TransferTest, APostIsSentOnceEvenWhenAKeptConnectionBreaks) {
    Server server("HTTP/1.1 200 OK\r\nContent-Length: 0\r\n\r\n", Server::End::KEEPS);
    // One GET and one POST make two requests. A third would mean that one of them was sent again.
    for (const char* method : {"GET", "POST"}) {
        heard.clear();
        start({.address = server.url, .method = method});
        runUntilTheEnd();
    }
    EXPECT_EQ(server.requests, 2);
}

TEST_F(TransferTest, CancelsAndClosesInTheMiddle) {
    Server server("HTTP/1.1 200 OK\r\n\r\n", Server::End::REPEATS);
    start({.address = server.url});
    while (heard.empty())
        application->step(10);
    transfer->cancel();
    // Counted right after cancel(), so that even a minute of further game time may not add an
    // event.
    const auto count = heard.size();
    application->step(10);
    application->step(60'000);
    EXPECT_EQ(heard.size(), count);

    heard.clear();
    start({.address = server.url});
    application->step(10);
    application->exit();
    application.reset(); // the server still sends
}

TEST_F(TransferTest, LoadsFilesTheSameWay) {
    File("app-storage:/a").write("x");
    // No HTTP is involved, so no httpStatus comes before the end.
    start({.address = "app-storage:/a"});
    application->step(1);
    EXPECT_EQ(heard, (Heard{"complete"}));
    EXPECT_EQ(transfer->content(), "x");

    heard.clear();
    // A path that climbs out of the storage fails with an event, while the addresses below throw
    // from start() itself.
    start({.address = "app-storage:/../a"});
    application->step(1);
    EXPECT_EQ(heard, (Heard{"error ioError"}));
    for (const char* address : {"ftp://host/", "http://", "nonsense"})
        EXPECT_THROW(make<Transfer>(Request{.address = address})->start(), Error) << address;
}
