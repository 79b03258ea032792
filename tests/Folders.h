#pragma once

#include <string>

/// Where the tests find the repository and the built application folder.
namespace folders {

std::string source();
std::string application();

}
