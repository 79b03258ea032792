/*
 * Describes a store offer as a price and a list of parts, each pairing an item with an amount. The
 * total counts pieces, not parts.
 */
#pragma once

#include "engine/models/templates/KXGEItemTemplate.h"

/// So many of one item.
struct KXGEItemPackTemplate : Object {
    KXGEItemTemplatePtr item;
    int amount = 0;
    bool isPacket = false;
};
using KXGEItemPackTemplatePtr = std::shared_ptr<KXGEItemPackTemplate>;

/// An offer of the store.
struct KXGEPackTemplate : Object {
    std::string id;
    std::string name;
    std::string description;
    std::string typeCoin;
    int cost = 0;
    std::string typeOfferCoin;
    int offerCost = 0; // the former price
    bool visible = false;
    std::vector<KXGEItemPackTemplatePtr> items;

    int numTotalItems() const;
    // The former price must be strictly higher: 80 against 100 is an offer, 100 against 100 isn't.
    bool hasOffer() const { return cost < offerCost; }
};
using KXGEPackTemplatePtr = std::shared_ptr<KXGEPackTemplate>;
