#include "demos/Demo.h"

#include <cstdio>

int main() {
    for (const auto& [id, demo] : demos::Demo::all())
        std::printf("%s: %s\n", id.c_str(), demo->description().c_str());
    return 0;
}
