#include "platform/runtime/ChildProcess.h"

#include "platform/core/Error.h"

#include <cstring>

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace runtime {

ChildProcess::ChildProcess(const std::vector<std::string>& command, const std::string& outputFile) {
    std::vector<char*> arguments;
    for (const std::string& argument : command)
        arguments.push_back(const_cast<char*>(argument.c_str()));
    arguments.push_back(nullptr);

    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addopen(&files, 0, "/dev/null", O_RDONLY, 0);
    posix_spawn_file_actions_addopen(&files, 1, outputFile.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    posix_spawn_file_actions_adddup2(&files, 1, 2);
    const int error = posix_spawn(&_process, arguments[0], &files, nullptr, arguments.data(), environ);
    posix_spawn_file_actions_destroy(&files);
    if (error) throw core::Error(command[0] + " can't be started: " + std::strerror(error));
}

ChildProcess::~ChildProcess() {
    if (!isRunning()) return;
    kill(_process, SIGTERM);
    for (int i = 0; i < 100 && isRunning(); ++i)
        usleep(10'000);
    if (!isRunning()) return;
    kill(_process, SIGKILL);
    waitpid(_process, nullptr, 0);
}

bool ChildProcess::isRunning() {
    if (!_hasEnded) _hasEnded = waitpid(_process, nullptr, WNOHANG) != 0;
    return !_hasEnded;
}

}
