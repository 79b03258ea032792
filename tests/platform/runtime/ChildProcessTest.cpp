#include "platform/runtime/ChildProcess.h"
#include "platform/runtime/File.h"
#include "tests/platform/runtime/RuntimeTest.h"

#include <unistd.h>

using namespace runtime;

using ChildProcessTest = RuntimeTest;

TEST_F(ChildProcessTest, GetsItsArgumentsAsTheyAreAndEndsWithItsObject) {
    const File output("app-storage:/output");
    ChildProcess echo({"/bin/echo", "$(id); 'x"}, output.path());
    while (echo.isRunning())
        usleep(1000);
    EXPECT_EQ(output.read(), "$(id); 'x\n");

    auto endless = std::make_unique<ChildProcess>(
        std::vector<std::string>{"/bin/sh", "-c", "echo $$; exec sleep 1000"}, output.path());
    while (output.read()->empty())
        usleep(1000);
    endless.reset();
    EXPECT_NE(kill(toInteger(output.read().value()), 0), 0);
    EXPECT_THROW(ChildProcess({"/no/program"}, output.path()), Error);
}
