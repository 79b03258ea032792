#pragma once

#include "platform/core/Core.h"

/// Something that the player buys or sells: the back end takes and gives coins and items, the game changes
/// the units that they are for. A note of it is stored before the back end is asked, and kept until the back
/// end holds client data with the delivery, so that nobody is left with half of it.
struct KXGETrade {
    // Kinds
    static constexpr auto LEVEL = "level";
    static constexpr auto EVOLUTION = "evolution";
    static constexpr auto HEALING = "healing";
    static constexpr auto WEAPON = "weapon";
    static constexpr auto SALE = "sale";
    static constexpr auto SALE_OF_CARDS = "saleOfCards";
    static constexpr auto PACK = "pack";   // the back end delivers it
    static constexpr auto RIVAL = "rival"; // in a versus event; likewise

    std::string kind = {};
    std::vector<std::string> targets = {}; // units, cards, a pack or an event
    int value = 0;                         // what the unit reaches
    std::string item = {};
    bool isPaid = false; // the back end has done its part

    bool operator==(const KXGETrade&) const = default;

    static const Fields<KXGETrade> FIELDS;
};

template <>
struct core::FieldType<KXGETrade> {
    static KXGETrade read(const Value& value) {
        KXGETrade trade;
        KXGETrade::FIELDS.assign(trade, value);
        return trade;
    }
    static Value write(const KXGETrade& trade) {
        const auto table = std::make_shared<Table>();
        KXGETrade::FIELDS.write(trade, *table);
        return table;
    }
};
