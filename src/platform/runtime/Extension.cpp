/*
 * Keeps one table of factories by id, which provide changes and create looks in.
 */
#include "platform/runtime/Extension.h"

#include <map>

namespace runtime {

namespace {

std::map<std::string, Extension::Factory>& factories() {
    // Made at the first call, so provide also works while the static objects of other files are
    // still being set up.
    static std::map<std::string, Extension::Factory> all;
    return all;
}

}

std::shared_ptr<Extension> Extension::create(const std::string& id) {
    const auto found = factories().find(id);
    return found == factories().end() ? nullptr : found->second();
}

void Extension::provide(const std::string& id, Factory factory) {
    if (factory)
        factories()[id] = std::move(factory);
    else
        factories().erase(id);
}

}
