/*
 * Parses text with pugixml into a shared, read-only document, or throws an Error with the reason
 * and the line.
 */
#include "platform/runtime/Xml.h"

#include "platform/core/Error.h"

#include <algorithm>

namespace runtime {

XmlPtr parseXml(std::string_view text) {
    auto document = std::make_shared<pugi::xml_document>();
    const auto result = document->load_buffer(text.data(), text.size());
    if (!result) {
        const auto before = text.substr(0, static_cast<std::size_t>(result.offset));
        throw core::Error("XML: " + std::string(result.description()) + " in line " +
                          std::to_string(std::count(before.begin(), before.end(), '\n') + 1));
    }
    return document;
}

}
