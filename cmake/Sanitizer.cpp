// Part of every program that is built with the sanitizers. The graphics driver never frees what it keeps
// for the whole run; our own leaks are still told.

extern "C" {

const char* __lsan_default_suppressions() {
    return "leak:_dri.so\nleak:libLLVM\nleak:libEGL\nleak:libSDL2\n";
}

/// Undefined behaviour is told as an illegal instruction, with its stack.
const char* __asan_default_options() {
    return "handle_sigill=1";
}

/// A driver that stays loaded can be told by its name.
int dlclose(void*) {
    return 0;
}
}
