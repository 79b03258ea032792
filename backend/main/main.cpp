/*
 * Starts the back end and keeps it running until a signal comes or the parent process ends. The
 * options lead to the settings, the data files and the database, which the world ties together for
 * the rules; the server then answers on the main thread while a second thread waits for the end.
 * End signals have to be blocked before any thread starts. An exception during the start is
 * printed and gives exit code 1.
 */
#include "backend/HttpServer.h"

#include <chrono>
#include <climits>
#include <csignal>
#include <fcntl.h>
#include <iostream>
#include <poll.h>
#include <sys/signalfd.h>
#include <sys/stat.h>
#include <sys/syscall.h>
#include <thread>
#include <unistd.h>

using namespace backend;

namespace {

constexpr auto HELP = R"(The local back end: keeps players' progress and serves the game's data files.

  --port N          the port on 127.0.0.1; 0 takes a free one (default: the settings')
  --data DIR        the folder "server" that the content builder fills (default: beside this program)
  --storage DIR     where players' progress is kept (default: "storage" beside this program)
  --settings FILE   (default: vesparon-backend.json beside this program)
  --show-game FILE  gives every new account that game, of those in "players"
  --seed N          packs are filled in the same way each time
  --clock FILE      two numbers of eight bytes that may change: its time in milliseconds and 0, or how far it is
                    ahead of this machine's and 1
  --parent-pid PID  ends with that process
)";

struct Options {
    // The defaults below are built from home, so it has to stay the first member. Taken from the
    // running program's own path, it doesn't depend on the working directory.
    std::filesystem::path home = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    std::filesystem::path data = home / "server";
    std::filesystem::path storage = home / "storage";
    std::filesystem::path settings = home / "vesparon-backend.json";
    std::filesystem::path showGame, clock;
    // Optional, because 0 is a valid value for both and differs from an option that wasn't given.
    std::optional<int> port, seed;
    pid_t parent = 0;

    Options(int count, char** arguments) {
        using Set = std::function<void(const std::string&)>;
        const std::map<std::string, Set> names = {
            {"--port", [this](const std::string& value) { port = wholeNumber("--port", value, LAST_PORT); }},
            {"--data", [this](const std::string& value) { data = value; }},
            {"--storage", [this](const std::string& value) { storage = value; }},
            {"--settings", [this](const std::string& value) { settings = value; }},
            {"--show-game", [this](const std::string& value) { showGame = value; }},
            {"--clock", [this](const std::string& value) { clock = value; }},
            {"--seed", [this](const std::string& value) { seed = wholeNumber("--seed", value, INT_MAX); }},
            {"--parent-pid",
             [this](const std::string& value) { parent = wholeNumber("--parent-pid", value, INT_MAX); }},
        };
        // Names and values come in pairs, so a name in last place has no value and is refused like
        // an unknown one.
        for (int i = 1; i < count; i += 2) {
            const auto option = names.find(arguments[i]);
            if (option == names.end() || i + 1 == count)
                throw std::invalid_argument("can't use \"" + std::string(arguments[i]) + "\": see --help");
            option->second(arguments[i + 1]);
        }
    }
};

// From now on they only arrive here, whatever threads begin later.
int catchEndSignals() {
    sigset_t signals;
    sigemptyset(&signals);
    sigaddset(&signals, SIGTERM);
    sigaddset(&signals, SIGINT);
    // Threads inherit this mask. One started earlier could still receive a signal in the usual way
    // and end the program before the log is emptied.
    pthread_sigmask(SIG_BLOCK, &signals, nullptr);
    return signalfd(-1, &signals, SFD_CLOEXEC);
}

// Ends when it is told to, or with the parent. Every answer is on the disk before it leaves, so that nothing
// is lost when it can't come to this.
void waitForEnd(int signals, pid_t parent, Database& database) {
    pollfd ends[] = {{signals, POLLIN, 0}, {-1, POLLIN, 0}};
    // This descriptor becomes readable when the process ends. Unlike a number checked again and
    // again, it can't come to mean a later process with the same number.
    if (parent) ends[1].fd = static_cast<int>(syscall(SYS_pidfd_open, parent, 0));
    // Without a parent the second entry stays at -1, which poll ignores. If the parent can't be
    // opened, perhaps because it has already ended, there is no waiting at all.
    if (!parent || ends[1].fd >= 0) poll(ends, std::size(ends), -1);
    try {
        database.emptyLog();
    } catch (const std::exception& error) {
        std::cerr << "the log stays beside the database: " << error.what() << std::endl;
    }
    // The main thread may still be answering requests, so this leaves without destroying the
    // objects that it uses.
    std::quick_exit(0);
}

// The game reads what is said until the port is known.
void logInto(const std::filesystem::path& file) {
    int log = open(file.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0600);
    // Without a log file the messages are dropped, but standard error stays a valid descriptor.
    if (log < 0) log = open("/dev/null", O_WRONLY);
    dup2(log, STDERR_FILENO);
    close(log);
}

// Else each new player would begin without it.
void checkStart(const Settings& settings, const Catalogue& catalogue) {
    for (const Element& element : readElements(member(settings.start, "rewards")))
        if (!catalogue.has(element))
            throw std::runtime_error("the settings' \"start\" names \"" + element.key +
                                     "\", which the data files don't have");
}

std::function<Time()> clockOf(const std::filesystem::path& file) {
    // Opened once for the whole run: changes have to be written into this same file, since a new
    // file put in its place would not be noticed.
    const int given = file.empty() ? -1 : open(file.c_str(), O_RDONLY | O_CLOEXEC);
    return [given] {
        using namespace std::chrono;
        struct {
            std::int64_t milliseconds, isRunning;
        } clock;
        // Reading at a fixed offset shares no file position between calls. Without a readable
        // clock file pread fails, and 0 ahead of the system's clock is simply the system's time.
        if (pread(given, &clock, sizeof clock, 0) != sizeof clock) clock = {0, 1};
        milliseconds now(clock.milliseconds);
        // With 3600000 and 1 the time is an hour ahead of this machine's; with 3600000 and 0 it
        // stands still at second 3600.
        if (clock.isRunning) now += floor<milliseconds>(system_clock::now().time_since_epoch());
        return static_cast<Time>(floor<seconds>(now).count());
    };
}

// The world, the server and the waiting thread hold references to these locals, so each has to be
// created after what it uses. A mistake in the settings or data files is found before the storage
// folder is created.
int run(const Options& options) {
    const int signals = catchEndSignals();
    Settings settings(options.settings, options.showGame);
    const DataFiles files(options.data / "data");
    const Catalogue catalogue(files);
    checkStart(settings, catalogue);
    std::filesystem::create_directories(options.storage);
    Database database(options.storage / "backend.sqlite");

    World world{settings, database, catalogue, clockOf(options.clock)};
    if (options.seed) world.random.seed(static_cast<std::uint64_t>(*options.seed));
    Api api(world);
    HttpServer server(api, files, options.data, options.port.value_or(settings.port));
    std::thread(waitForEnd, signals, options.parent, std::ref(database)).detach();
    // The port is asked of the server, as 0 lets the system choose it. endl flushes, so that a
    // waiting reader gets the line at once.
    std::cout << "listening on " << server.port() << std::endl;
    if (options.parent) logInto(options.storage / "log.txt");
    server.run();
    // The regular end is the waiting thread's quick_exit with 0, so coming back from the server
    // counts as a failure.
    return 1;
}

}

int main(int count, char** arguments) {
    if (count > 1 && std::string_view(arguments[1]) == "--help") {
        std::cout << HELP;
        return 0;
    }
    umask(077); // accounts concern nobody else on this machine
    try {
        return run(Options(count, arguments));
    } catch (const std::exception& error) {
        std::cerr << "vesparon-backend: " << error.what() << std::endl;
        return 1;
    }
}
