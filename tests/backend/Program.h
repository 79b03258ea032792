/*
 * Runs the back end as a child process and gives out players who talk to it over HTTP. The
 * constructor returns once the program has said which port it listens on, so requests can follow
 * at once. The object owns the process: it is killed and reaped at the latest in the destructor. A
 * test can also kill it earlier, or wait until it ends by itself.
 */
#pragma once

#include "Player.h"

#include <csignal>
#include <filesystem>
#include <httplib.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

// The back end as the game starts it: a program of its own on a free port.
class Program {
public:
    Program(const std::filesystem::path& data, const std::filesystem::path& storage,
            pid_t parent = getpid()) {
        // Looked for beside the running test program, whatever the working directory is.
        const std::filesystem::path program =
            std::filesystem::read_symlink("/proc/self/exe").parent_path() / "vesparon-backend";
        const std::string arguments[] = {program,  "--port",       "0",
                                         "--data", data,           "--storage",
                                         storage,  "--parent-pid", std::to_string(parent)};
        // The list must end with a null pointer. It points into the strings above, which have to
        // live until the process is started.
        std::vector<char*> pointers;
        for (const std::string& argument : arguments)
            pointers.push_back(const_cast<char*>(argument.c_str()));
        pointers.push_back(nullptr);

        int output[2];
        if (pipe(output) != 0) throw std::runtime_error("no pipe");
        // Lies beside the storage folder, not in it, and is appended to, so a second start on the
        // same storage keeps the first one's messages.
        const std::string log = storage.string() + ".log";
        posix_spawn_file_actions_t files;
        posix_spawn_file_actions_init(&files);
        posix_spawn_file_actions_adddup2(&files, output[1], STDOUT_FILENO);
        posix_spawn_file_actions_addclose(&files, output[0]);
        posix_spawn_file_actions_addopen(&files, STDERR_FILENO, log.c_str(), O_WRONLY | O_CREAT | O_APPEND,
                                         0600);
        const int failed = posix_spawn(&_id, pointers[0], &files, nullptr, pointers.data(), environ);
        posix_spawn_file_actions_destroy(&files);
        // Without this the pipe would keep a writer here, and read() would wait forever for a
        // program that ended without a word.
        close(output[1]);

        char line[64] = {};
        // Port 0 lets the system choose, so the number comes from this line. One byte stays free
        // for the closing zero that sscanf needs.
        const bool isListening = !failed && read(output[0], line, sizeof line - 1) > 0 &&
                                 sscanf(line, "listening on %d", &_port) == 1;
        close(output[0]);
        if (!isListening) throw std::runtime_error("the back end didn't start: see " + log);
    }

    ~Program() { killAtOnce(); }

    void killAtOnce() {
        // After the end the id is 0, and kill() with 0 would hit the test's own process group.
        if (_id) kill(_id, SIGKILL);
        waitForEnd();
    }

    // Blocks until the process ends, and reaps it; a second call does nothing.
    void waitForEnd() {
        if (_id) waitpid(_id, nullptr, 0);
        _id = 0;
    }

    int port() const { return _port; }

    // Its requests throw when the connection breaks.
    Player newPlayer() const {
        // Shared, as a Player can be copied: the copies use one connection.
        auto client = std::make_shared<httplib::Client>("127.0.0.1", _port);
        client->set_keep_alive(true);
        client->set_tcp_nodelay(true);
        return Player([client](const std::string& data, const std::string& hash,
                               const std::string& socialToken) -> std::optional<std::string> {
            const auto answer =
                client->Post("/api/vesparonkx/v1/",
                             httplib::Params{{"data", data}, {"hash", hash}, {"access_token", socialToken}});
            if (!answer) throw std::runtime_error("no answer");
            // Any other status counts as a refusal, which Player turns into null.
            return answer->status == 200 ? std::optional(answer->body) : std::nullopt;
        });
    }

private:
    pid_t _id = 0;
    int _port = 0;
};
