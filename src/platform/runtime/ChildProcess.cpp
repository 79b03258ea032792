/*
 * Starts a program, listens to it through a pipe and sees to it that it ends. The constructor sets
 * the process id and the pipe's reading end; readLine takes the text from there byte by byte.
 * isRunning, kill and end share _hasEnded, which stops further signals once waitpid has collected
 * the process, because the system may then give its id to another one.
 */
#include "platform/runtime/ChildProcess.h"

#include "platform/core/Error.h"

#include <algorithm>
#include <chrono>
#include <cstring>

#include <fcntl.h>
#include <poll.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace runtime {

ChildProcess::ChildProcess(const std::vector<std::string>& command) {
    std::vector<char*> arguments;
    for (const std::string& argument : command)
        arguments.push_back(const_cast<char*>(argument.c_str()));
    // posix_spawn finds the end of the list by this null.
    arguments.push_back(nullptr);

    int ends[2];
    if (pipe2(ends, O_CLOEXEC) != 0) throw core::Error(command[0] + " can't be heard");
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addopen(&files, 0, "/dev/null", O_RDONLY, 0);
    posix_spawn_file_actions_adddup2(&files, ends[1], 1);
    posix_spawn_file_actions_adddup2(&files, ends[1], 2);
    const int error = posix_spawn(&_process, arguments[0], &files, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&files);
    // Without this the pipe would keep a writer here, and read would not report the end when the
    // child has gone.
    close(ends[1]);
    _output = ends[0];
    // A constructor that throws gets no destructor call, so the failing way below closes the pipe
    // itself.
    if (!error) return;
    close(_output);
    throw core::Error(command[0] + " can't be started: " + std::strerror(error));
}

ChildProcess::~ChildProcess() {
    end();
    close(_output);
}

void ChildProcess::end() {
    if (!isRunning()) return;
    ::kill(_process, SIGTERM);
    // Up to 100 waits of 10 ms give the program about a second to end by itself.
    for (int i = 0; i < 100 && isRunning(); ++i)
        usleep(10'000);
    kill();
}

void ChildProcess::kill() {
    if (!isRunning()) return;
    ::kill(_process, SIGKILL);
    // Waits until the process is collected; otherwise it would stay behind as a zombie.
    waitpid(_process, nullptr, 0);
    _hasEnded = true;
}

std::string ChildProcess::readLine(int longestWait) {
    using Steady = std::chrono::steady_clock;
    const auto end = Steady::now() + std::chrono::milliseconds(longestWait);
    std::string line;
    for (char next = 0;; line += next) {
        // Counted anew for each byte, so longestWait limits the whole line and not each wait.
        const auto left = std::chrono::duration_cast<std::chrono::milliseconds>(end - Steady::now()).count();
        pollfd output{_output, POLLIN, 0};
        if (poll(&output, 1, std::max(0, int(left))) <= 0 || read(_output, &next, 1) <= 0 || next == '\n')
            return line;
    }
}

bool ChildProcess::isRunning() {
    // With WNOHANG, 0 means that it still runs; its id, or -1 for a process that can't be waited
    // for, counts as ended.
    if (!_hasEnded) _hasEnded = waitpid(_process, nullptr, WNOHANG) != 0;
    return !_hasEnded;
}

}
