/*
 * Checks that a child process gets its arguments without a shell in between and dies with its
 * object.
 */
#include "platform/runtime/ChildProcess.h"
#include "platform/runtime/File.h"
#include "tests/platform/runtime/RuntimeTest.h"

#include <unistd.h>

using namespace runtime;

using ChildProcessTest = RuntimeTest;

TEST_F(ChildProcessTest, GetsItsArgumentsAsTheyAreAndEndsWithItsObject) {
    ChildProcess echo({"/bin/echo", "$(id); 'x"});
    EXPECT_EQ(echo.readLine(5000), "$(id); 'x");
    EXPECT_EQ(echo.readLine(5000), "") << "it has ended";

    // exec keeps the process number that echo has printed.
    auto endless =
        std::make_unique<ChildProcess>(std::vector<std::string>{"/bin/sh", "-c", "echo $$; exec sleep 1000"});
    const int process = std::stoi(endless->readLine(5000));
    endless.reset();
    // Signal 0 only asks whether the process exists.
    EXPECT_NE(kill(process, 0), 0);
    EXPECT_THROW(ChildProcess({"/no/program"}), Error);
}
