/*
 * When a touch ends on HTML text, finds the character under it, reads the address from the tag
 * before that character and dispatches it as "triggered".
 */
#include "engine/utils/text/HyperlinkTextFieldTextRenderer.h"

namespace {

/// The address of an opening link mark; empty for any other.
std::string addressOf(const std::string& tag) {
    // The space after the "a" keeps out marks such as "abbr"; a closing "/a" fails on its first
    // character.
    if (tag.size() < 2 || tag[0] != 'a' || !std::isspace(static_cast<unsigned char>(tag[1]))) return "";
    // Either quote may enclose the address. One that is never closed gives no address.
    for (const char quote : {'"', '\''}) {
        const std::string opening = std::string("href=") + quote;
        const std::size_t start = tag.find(opening);
        if (start == std::string::npos) continue;
        const std::size_t first = start + opening.size(), end = tag.find(quote, first);
        return end == std::string::npos ? "" : tag.substr(first, end - first);
    }
    return "";
}

}

void HyperlinkTextFieldTextRenderer::init() {
    TextRenderer::init();
    setHTML(true);
    addEventListener("touch", this, &HyperlinkTextFieldTextRenderer::touchHandler);
}

void HyperlinkTextFieldTextRenderer::touchHandler(lattice::TouchEvent& event) {
    if (event.phase != lattice::TouchPhase::ENDED || !isHTML()) return;
    const int character = characterAt(event.position(this));
    const std::string address = character < 0 ? "" : addressOf(tagBefore(character));
    if (!address.empty()) dispatchEvent("triggered", false, address);
}
