#pragma once

#include <stdexcept>
#include <string>

namespace core {

/// Every error that this program raises itself. Some callers catch it and read the text.
class Error : public std::runtime_error {
public:
    explicit Error(const std::string& message) : std::runtime_error(message) {}
};

}
