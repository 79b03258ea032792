#pragma once

#include <string>
#include <vector>

#include <sys/types.h>

namespace runtime {

/// Another program, started without a shell. It ends with its object.
class ChildProcess {
public:
    /// The program's path and its arguments; a file takes what it prints. Throws an Error when it can't
    /// start.
    ChildProcess(const std::vector<std::string>& command, const std::string& outputFile);
    ~ChildProcess();
    ChildProcess(const ChildProcess&) = delete;

    bool isRunning();

private:
    pid_t _process = 0;
    bool _hasEnded = false;
};

}
