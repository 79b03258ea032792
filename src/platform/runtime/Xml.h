#pragma once

#include <pugixml.hpp>

#include <memory>
#include <string_view>

namespace runtime {

using XmlPtr = std::shared_ptr<const pugi::xml_document>;

/// Throws an Error that tells the place of a mistake.
XmlPtr parseXml(std::string_view text);

}
