/*
 * Builds one item and, if it is marked as a packet, links it to the packet that names it, so the
 * packets must already be in the templates.
 */
#include "engine/models/adapters/KXGEItemAdapter.h"

#include "platform/core/Json.h"
#include "platform/core/Trace.h"

namespace {

/// The file carries them as a JSON text. What isn't one leaves the item without parameters.
Value readParams(const Value& text) {
    try {
        // Empty text yields an empty value without parsing, so it leaves no trace message.
        return text.text().empty() ? Value() : parseJson(text.text());
    } catch (const Error& error) {
        trace(std::string("An item's parameters: ") + error.what());
        return {};
    }
}

const Fields<KXGEItemTemplate> ITEM{
    {"name", &KXGEItemTemplate::name},          {"description", &KXGEItemTemplate::description},
    {"type", &KXGEItemTemplate::type},          {"params", &KXGEItemTemplate::params, readParams},
    {"is_packet", &KXGEItemTemplate::isPacket},
};

}

KXGEItemTemplatePtr KXGEItemAdapter::modelFactory(const Value&) const {
    return make<KXGEItemTemplate>();
}

void KXGEItemAdapter::initModel(KXGEItemTemplate& item, const Value& element, const std::string& id,
                                const KXGETemplates& templates) const {
    ITEM.assign(item, element);
    item.id = id;
    if (!item.isPacket) return;
    // The link is stored on the packet's side, hence the search. If several packets name this
    // item, the last one visited is kept.
    for (const auto& [packetId, packet] : templates.packets)
        if (packet->item == id) item.packet = packet;
}
