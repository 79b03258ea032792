/*
 * Turns the game data into the templates for what players own and buy, and into the starting
 * configuration. Field tables pair the names in the data with template members, some through a
 * converter that cleans up or rescales the value. initModel applies them in a fixed order, because
 * links are made while reading: a step looks up what an earlier one has put into the same
 * templates object.
 */
#include "engine/models/adapters/KXGEGameAdapter.h"

#include "engine/models/adapters/KXGEAdapterUtil.h"
#include "engine/utils/KXGEPlatformUtils.h"

namespace {

const Fields<KXGECoinTemplate> COIN{{"name", &KXGECoinTemplate::name}};

// Either "id" or "key" can supply the gem's id, as both entries write the same member.
const Fields<KXGEGemTemplate> GEM{
    {"id", &KXGEGemTemplate::id},
    {"key", &KXGEGemTemplate::id},
    {"name", &KXGEGemTemplate::name},
};

const Fields<KXGEPacketTemplate> PACKET{
    {"item", &KXGEPacketTemplate::item},
    {"num_heroes", &KXGEPacketTemplate::numHeroes},
};

const Fields<KXGEProbabilityPackTemplate> PROBABILITY{
    {"key", &KXGEProbabilityPackTemplate::key},   {"probability", &KXGEProbabilityPackTemplate::probability},
    {"min", &KXGEProbabilityPackTemplate::min},   {"max", &KXGEProbabilityPackTemplate::max},
    {"type", &KXGEProbabilityPackTemplate::type},
};

const Fields<KXGEPackTemplate> PACK{
    {"name", &KXGEPackTemplate::name},
    {"description", &KXGEPackTemplate::description},
    {"cost", &KXGEPackTemplate::cost},
    {"coin", &KXGEPackTemplate::typeCoin},
    {"offer_cost", &KXGEPackTemplate::offerCost},
    {"offer_coin", &KXGEPackTemplate::typeOfferCoin},
    {"visible", &KXGEPackTemplate::visible},
};

const Fields<KXGEItemPackTemplate> PACK_PART{
    {"amount", &KXGEItemPackTemplate::amount},
    {"is_packet", &KXGEItemPackTemplate::isPacket},
};

const Fields<KXGEInAppTemplate> PRODUCT{
    {"sku", &KXGEInAppTemplate::sku},
    {"name", &KXGEInAppTemplate::name},
    {"description", &KXGEInAppTemplate::description},
    {"coin", &KXGEInAppTemplate::coinType},
    {"amount", &KXGEInAppTemplate::amount, leadingInteger},
    {"offer", &KXGEInAppTemplate::offer, leadingInteger},
    {"price", &KXGEInAppTemplate::priceAprox, leadingReal},
};

// A scene needs at least one place and one picture.
int atLeastOne(const Value& value) {
    // A 0 or a negative number becomes 1, while 3 stays 3.
    return std::max(1, leadingInteger(value));
}

const Fields<KXGESceneTypeTemplate> SCENE_TYPE{
    {"num_positions", &KXGESceneTypeTemplate::numPositions, atLeastOne},
    {"num_resources", &KXGESceneTypeTemplate::numResources, atLeastOne},
};

std::vector<KXGEInAppTemplatePtr> readProducts(const Value& data) {
    std::vector<KXGEInAppTemplatePtr> products;
    // Only the products listed under the current data platform are read.
    forEachElement(data, KXGEPlatformUtils::dataPlatform(), [&](const Value& element, const std::string& id) {
        if (id.empty()) throw DataError("ID cannot be null.");
        const auto product = make<KXGEInAppTemplate>();
        PRODUCT.assign(*product, element);
        // The id comes with the element and not from the field table, so it has to be set
        // separately.
        product->id = id;
        products.push_back(product);
    });
    return products;
}

// Converts minutes to milliseconds: 5 becomes 5 * 60 * 1000 = 300000.
double minutes(const Value& value) {
    return toNumber(value) * 60 * 1000;
}

const Fields<KXGERefillItemInfo> REFILL{
    {"item", &KXGERefillItemInfo::itemID},
    {"refill_time", &KXGERefillItemInfo::refillTime, minutes},
    {"refill_amount", &KXGERefillItemInfo::maxRefillAmount},
};

KXGEConfigurationTemplatePtr readConfiguration(const Value& data) {
    const auto configuration = make<KXGEConfigurationTemplate>();
    configuration->initialNumItems = fromValue<Dictionary<int>>(data["savegame"]["items"]);
    // A refill with a time of zero or less is left out, so whoever reads refillItems finds
    // positive intervals under each item's id.
    for (const auto& refill : elements(REFILL, data, "refill_items"))
        if (refill->refillTime > 0) configuration->refillItems.set(refill->itemID, refill);
    // Without a table under "update_rival", refreshRival keeps the value it was made with.
    if (const auto price = data["update_rival"].table()) configuration->refreshRival = *price;
    return configuration;
}

}

void KXGEGameAdapter::initModel(KXGETemplates& templates, const Value& data) const {
    // Items look for their packets, packs for their items and sections for their packs.
    templates.coins = dictionary(COIN, data, "coins");
    templates.gems = dictionary(GEM, data, "gems");
    templates.packets = dictionary(PACKET, data, "packets", [](auto& packet, const Value& element) {
        packet.probabilities = elements(PROBABILITY, element, "probabilities");
    });
    templates.items = dictionary(*_itemAdapter, templates, data, "items");
    templates.packs = dictionary(PACK, data, "packs", [&](auto& pack, const Value& element) {
        pack.items = elements(PACK_PART, element, "items", [&](auto& part, const Value& row) {
            part.item = templates.items[row["item"].text()];
        });
    });
    // Sections are appended one by one below, so without this a second load would list them twice.
    // The other members are assigned whole and need no clearing.
    templates.sectionPacks.clear();
    forEachElement(data, "packs_sections", [&](const Value& element, const std::string& id) {
        templates.sectionPacks.push_back(_sectionAdapter->execute(element, checkedId(id), templates));
    });
    // Being stable, the sort keeps sections of equal order as they were read: A with 2, B with 1
    // and C with 1 end up as B, C, A.
    std::ranges::stable_sort(templates.sectionPacks, {}, &KXGESectionPackTemplate::order);
    templates.inapps = readRequired(data, "inapps", readProducts);
    templates.sceneTypes = dictionary(SCENE_TYPE, data, "scene_types");
    templates.configuration = readRequired(data, "configuration", readConfiguration);
}
