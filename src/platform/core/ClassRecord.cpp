/*
 * Makes a type's name readable and keeps only what follows the last "::", so core::Object gives
 * "Object".
 */
#include "platform/core/ClassRecord.h"

#include <cxxabi.h>

#include <cstdlib>

namespace core {

std::string className(const std::type_info& type) {
    // The demangler allocates with malloc, hence free. When it fails it returns null, and the raw
    // name is used.
    const std::unique_ptr<char, decltype(&std::free)> readable(
        abi::__cxa_demangle(type.name(), nullptr, nullptr, nullptr), std::free);
    const std::string name = readable ? readable.get() : type.name();
    const std::size_t space = name.rfind("::");
    return space == std::string::npos ? name : name.substr(space + 2);
}

}
