#pragma once

#include "platform/core/Core.h"

/// Something that the player does with units: the back end takes and gives coins and items, the game changes
/// the units that they are for. What was accepted stands in the save game until the back end has client data
/// with the delivery, so that every device can make it and nobody is left with half of it.
struct KXGETrade {
    // Kinds: what is paid for or sold …
    static constexpr auto LEVEL = "level";
    static constexpr auto EVOLUTION = "evolution";
    static constexpr auto HEALING = "healing";
    static constexpr auto WEAPON = "weapon";
    static constexpr auto SALE = "sale";
    static constexpr auto SALE_OF_CARDS = "saleOfCards";
    static constexpr auto PACK = "pack";   // the back end delivers it
    static constexpr auto RIVAL = "rival"; // in a versus event; likewise
    // … what the back end grants …
    static constexpr auto CARDS = "cards"; // from a pack
    static constexpr auto UNITS = "units"; // rewards: they join the crew while there is room
    // … and what the game does without it
    static constexpr auto RECRUITING = "recruiting";
    static constexpr auto EVOLUTION_BY_CARD = "evolutionByCard";
    static constexpr auto POWER = "power";

    std::string kind = {};
    std::vector<std::string> targets = {}; // units, cards, templates, a pack or an event
    int value = 0;                         // what the unit reaches
    std::string item = {};                 // or power
    bool isPaid = false;                   // it needs no answer any more
    double date = 0;                       // of the request, where there was one

    /// Else the back end delivers it alone.
    bool isForUnits() const { return !kind.empty() && kind != PACK && kind != RIVAL; }

    bool bringsUnits() const { return kind == CARDS || kind == UNITS; }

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
