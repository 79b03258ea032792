/*
 * Tests the back end mostly as a real process: killed under load, sent broken or stalled requests,
 * started with bad options, and left alone by its game. The fixture lays out a data folder and a
 * storage path, which a Program gets as arguments. A second Program on the same storage shows what
 * outlived the first. Well-formed requests go through Player, malformed ones through a bare
 * socket. Two tests need no process and use the database and server classes directly.
 */
#include "Program.h"
#include "BackendTest.h"
#include "backend/HttpServer.h"

#include <arpa/inet.h>
#include <atomic>
#include <fstream>
#include <thread>

namespace {

class ProgramTest : public testing::Test {
protected:
    ProgramTest() {
        std::filesystem::create_directories(data / "assets");
        // The repository's game data is linked in, while the assets are made up here.
        std::filesystem::create_directory_symlink(SOURCE / "content" / "data", data / "data");
        std::ofstream(data / "assets" / "bundle.zip") << "bundle";
        // Lies in the data folder but outside the two folders that are served; a request that gets
        // out of those would find it.
        std::ofstream(data / "secret.txt") << "secret";
    }

    TemporaryFolder folder;
    // Built from the folder above, so it must be declared after it.
    const std::filesystem::path data = folder.path / "server";
    const std::filesystem::path storage = folder.path / "storage";
};

// Sends bytes just as they are given, for requests an HTTP library would refuse to build.
class RawConnection {
public:
    explicit RawConnection(int port) : _socket(socket(AF_INET, SOCK_STREAM, 0)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_port = htons(static_cast<std::uint16_t>(port));
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        if (connect(_socket, reinterpret_cast<sockaddr*>(&address), sizeof address) != 0)
            throw std::runtime_error("no connection");
    }
    ~RawConnection() { close(_socket); }

    // The server may answer and close before a large body is through; without the flag the signal
    // for that would end the test program.
    void write(const std::string& text) { send(_socket, text.data(), text.size(), MSG_NOSIGNAL); }

    // Returns when the other side closes, so the request has to ask for "Connection: close".
    std::string readToEnd() {
        std::string answer;
        char part[4096];
        for (ssize_t size; (size = recv(_socket, part, sizeof part, 0)) > 0;)
            answer.append(part, static_cast<std::size_t>(size));
        return answer;
    }

private:
    int _socket;
};

std::string content(const std::filesystem::path& file) {
    std::ifstream stream(file, std::ios::binary);
    return {std::istreambuf_iterator(stream), {}};
}

}

// Several players at once, and the program killed in the middle: what was answered is there afterwards.
TEST_F(ProgramTest, KeepsWhatItHasAnsweredWhenItIsKilled) {
    struct Load {
        Player player;
        int wins = 0;
        int sales = 0;
    };
    std::vector<Load> loads;
    // Each round starts on the storage the last one was killed on, and first checks that one's
    // players; the first round has none to check.
    for (int round = 0; round < 3; ++round) {
        Program program(data, storage);
        for (Load& load : loads) {
            Player reader = program.newPlayer();
            // The old token is used on purpose: sessions have to outlive the kill as well.
            reader.token = load.player.token;
            reader.savegame = load.player.savegame;
            const backend::Json game = reader.document();
            const int wins = game["campaign"]["vey"]["vey-1"]["vey-1-1"]["numCompleted"];
            // A player starts with 500 coins and gets 20 per sale, so 560 coins mean 3 sales.
            const int sales = (game["coins"]["coins"].get<int>() - 500) / 20;
            // At the kill one request per player may be stored but not yet answered. With 7 wins
            // and 6 sales counted here, 13 or 14 are right; less would be a lost answer.
            EXPECT_THAT(wins + sales, testing::AnyOf(load.wins + load.sales, load.wins + load.sales + 1));
            EXPECT_GE(wins, load.wins);
            EXPECT_GE(sales, load.sales);
        }
        loads.clear();
        // The list is filled before the first thread starts, because the threads hold references
        // into it and growing would move the players.
        for (int i = 0; i < 8; ++i) {
            loads.push_back({program.newPlayer()});
            loads.back().player.start();
        }
        std::atomic answered = 0;
        std::vector<std::thread> threads;
        for (Load& load : loads)
            threads.emplace_back([&load, &answered] {
                try {
                    for (;; ++answered) {
                        // Throws once the connection breaks, which ends the loop; the counts go up
                        // after an answer and so hold nothing unconfirmed.
                        load.player.get("game/resolveGame", win("vey-1-1", load.wins));
                        ++load.wins;
                        load.player.get("game/sellHero", {{"heroKey", "dovan-1"}, {"heroLevel", 1}});
                        ++load.sales;
                    }
                } catch (const std::exception&) { // killed
                }
            });
        // One count is a win and a sale together, so at least 400 requests were answered before
        // the kill.
        while (answered < 200)
            std::this_thread::yield();
        program.killAtOnce();
        for (std::thread& thread : threads)
            thread.join();
    }
}

TEST_F(ProgramTest, BrokenRequestsDoNoHarm) {
    Program program(data, storage);
    const std::string end = " HTTP/1.1\r\nConnection: close\r\n";
    const std::string post = "POST /api/vesparonkx/v1/" + end;
    const std::string form = "Content-Type: application/x-www-form-urlencoded\r\n";
    // 5 << 20 is 5242880 bytes, the length announced below and, as 500000 in hexadecimal, the size
    // of the chunk.
    const std::string tooMuch(5 << 20, 'a');
    // The paths try to leave the served folders plainly and with escaped dots or slashes. The body
    // that is too large comes once with its length and once in chunks, where no length is known
    // beforehand.
    const std::pair<std::string, const char*> REQUESTS[] = {
        {"GET /assets/bundle.zip" + end + "\r\n", " 200 "},
        {"GET /data/1.3.9/heroes_de.json" + end + "\r\n", " 200 "},
        {"GET /data/nothing_en.json" + end + "\r\n", " 404 "},
        {"GET /assets/../secret.txt" + end + "\r\n", " 404 "},
        {"GET /assets/%2e%2e/secret.txt" + end + "\r\n", " 404 "},
        {"GET /data/..%2fsecret.txt" + end + "\r\n", " 404 "},
        {"GET /secret.txt" + end + "\r\n", " 404 "},
        {post + form + "Content-Length: 9\r\n\r\ndata=%%%&", " 401 "},
        {post + form + "Content-Length: 5242880\r\n\r\n" + tooMuch, " 413 "},
        {post + form + "Transfer-Encoding: chunked\r\n\r\n500000\r\n" + tooMuch + "\r\n0\r\n\r\n", " 413 "},
        {post + "Content-Type: multipart/form-data; boundary=b\r\nContent-Length: 5\r\n\r\n--b--", " 400 "},
    };
    for (const auto& [request, status] : REQUESTS) {
        RawConnection connection(program.port());
        connection.write(request);
        const std::string answer = connection.readToEnd();
        // "HTTP/1.1 200 " has 13 characters; the spaces around the number keep it from matching
        // anything but the status.
        EXPECT_THAT(answer.substr(0, 13), testing::HasSubstr(status)) << request.substr(0, 120);
        EXPECT_THAT(answer, testing::Not(testing::HasSubstr("secret")));
    }
    // One announces 900 bytes and sends 8, the other is no HTTP. Each connection closes at once
    // without reading an answer.
    for (const std::string& cut :
         {post + form + "Content-Length: 900\r\n\r\ndata=cut", std::string("nonsense\r\n\r\n")})
        RawConnection(program.port()).write(cut);
    // After all that, a new player can still start a game.
    program.newPlayer().start();
}

TEST_F(ProgramTest, ClientsThatStallHoldUpNobody) {
    Program program(data, storage);
    // Held by pointer, since a copied connection would close the same socket twice. They stay open
    // to the end of the test.
    std::vector<std::unique_ptr<RawConnection>> stalled;
    for (int i = 0; i < 100; ++i) {
        stalled.push_back(std::make_unique<RawConnection>(program.port()));
        stalled.back()->write("POST /api/vesparonkx/v1/ HT");
    }
    const auto start = std::chrono::steady_clock::now();
    // Four requests, which have to get through while a hundred others hang in their first line.
    program.newPlayer().start();
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(4));
}

TEST_F(ProgramTest, NoSecretIsStoredOrLogged) {
    Program program(data, storage);
    Player player = program.newPlayer();
    player.start();
    player.ask("users/login", {{"provider", "facebook"}}, "social-identity");
    player.ask("accounts/register",
               {{"username", "Kess"}, {"email", "k@example.org"}, {"password", "six bolts"}});
    player.ask("users/login", {{"email", "k@example.org"}, {"password", "seven bolts"}});
    // Ended first, so that nothing is written any more while the files are read.
    program.killAtOnce();

    std::string kept = content(storage.string() + ".log");
    for (const auto& file : std::filesystem::directory_iterator(storage))
        kept += content(file);
    // Shows that the search reaches the stored data; otherwise finding no secret would mean
    // nothing.
    EXPECT_THAT(kept, testing::HasSubstr("k@example.org"));
    for (const std::string& secret : {player.token, std::string("social-identity"), std::string("six bolts"),
                                      std::string("seven bolts"), std::string("localdevelkeys")})
        EXPECT_THAT(kept, testing::Not(testing::HasSubstr(secret))) << secret;
}

TEST_F(ProgramTest, WhatKeepsItFromStartingIsNamed) {
    const std::string program =
        std::filesystem::read_symlink("/proc/self/exe").parent_path() / "vesparon-backend";
    const auto file = [this](const char* settings) {
        std::ofstream(storage.string() + ".json") << settings;
        return " --settings " + storage.string() + ".json";
    };
    // Runs the program through the shell with its error output joined in, and returns the first
    // line it says. It must end by itself with a status other than 0.
    const auto startWith = [&](const std::string& options) {
        FILE* output = popen(
            (program + " --data " + data.string() + " --storage " + storage.string() + options + " 2>&1")
                .c_str(),
            "r");
        char said[400] = {};
        EXPECT_TRUE(fgets(said, sizeof said, output));
        EXPECT_NE(pclose(output), 0);
        return std::string(said);
    };
    using testing::HasSubstr;
    // Above 65535, the highest port; a number with a tail; no number; and below 0.
    for (const std::string value : {"70000", "80x", "abc", "-1"})
        EXPECT_THAT(startWith(" --port " + value), HasSubstr("--port can't be \"" + value + "\""));
    EXPECT_THAT(startWith(file(R"({"signingKey": "key", "port": 99999})")),
                HasSubstr("\"port\" can't be \"99999\""));
    // The start settings are checked against the game data before anything is served.
    EXPECT_THAT(
        startWith(file(R"({"signingKey": "key", "start": {"rewards": [{"hero": "nobody", "amount": 1}]}})")),
        HasSubstr("\"nobody\""));
}

TEST_F(BackendTest, ADamagedDatabaseIsNamedAtTheStart) {
    constexpr int PAGE = 4096;
    const std::filesystem::path file = folder.path / "damaged.sqlite";
    {
        backend::Database fine(file);
        // 40 names of 1024 bytes fill at least ten pages of 4096, so the page overwritten below
        // lies well inside the file.
        for (int i = 0; i < 40; ++i)
            fine.run("INSERT INTO accounts (name, lastLogin) VALUES (?, 0)", std::string(PAGE / 4, 'n'));
        fine.emptyLog();
    }
    // An fstream opens without emptying the file. One page is overwritten 12288 bytes before the
    // end, and the size stays the same.
    std::fstream(file).seekp(-3 * PAGE, std::ios::end) << std::string(PAGE, '\xFF');
    EXPECT_THAT([&] { backend::Database damaged(file); },
                testing::ThrowsMessage<std::runtime_error>(testing::AllOf(
                    testing::HasSubstr(file.string()), testing::HasSubstr("the game starts anew"))));
}

TEST_F(BackendTest, APortServesOneProgram) {
    const backend::HttpServer first(api, files, folder.path, 0);
    // The first server got a free port by asking for 0; a second one on that port must fail, not
    // share it.
    EXPECT_THROW(backend::HttpServer(api, files, folder.path, first.port()), std::runtime_error);
}

TEST_F(ProgramTest, EndsWithTheGame) {
    // The child merely stands in for the game and waits for a signal. _exit() keeps it from
    // running the test's own cleanup.
    const pid_t game = fork();
    if (game == 0) {
        pause();
        _exit(0);
    }
    Program program(data, storage, game);
    Player player = program.newPlayer();
    player.start();
    kill(game, SIGKILL);
    // Returns if the program ends by itself, as nothing here kills it. The dead game is reaped
    // afterwards, so its process number can't pass to another process in the meantime.
    program.waitForEnd();
    waitpid(game, nullptr, 0);
    EXPECT_THROW(program.newPlayer().start(), std::runtime_error);

    // After an orderly end the main file has to be enough; the next program gets nothing else of
    // the database.
    std::filesystem::remove(storage / "backend.sqlite-wal");
    Program next(data, storage);
    Player again = next.newPlayer();
    again.token = player.token;
    EXPECT_EQ(again.get("users/me")["savegames"][0]["_id"], player.savegame) << "one file holds everything";
}
