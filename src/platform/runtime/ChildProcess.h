#pragma once

#include <string>
#include <vector>

#include <sys/types.h>

namespace runtime {

/// Another program, started without a shell. It ends with its object.
class ChildProcess {
public:
    /// The program's path and its arguments. Throws an Error when it can't start.
    explicit ChildProcess(const std::vector<std::string>& command);
    ~ChildProcess();
    ChildProcess(const ChildProcess&) = delete;

    bool isRunning();
    /// As a crash would end it.
    void kill();
    /// Waits for the first line that it prints, or for all that it printed before its end.
    std::string readLine(int longestWait);

private:
    void end();

    pid_t _process = 0;
    int _output = -1;
    bool _hasEnded = false;
};

}
