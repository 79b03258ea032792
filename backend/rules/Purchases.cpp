/*
 * Sells packs for the game's currencies and credits products bought with money. A receipt is
 * recorded as the hash of what identifies it, so the same purchase is credited once.
 */
#include "backend/rules/Purchases.h"

#include "backend/Crypto.h"

namespace backend {
namespace {

// Google Play sells each purchase under a token, and gives its receipt in more than one form.
std::string identity(const std::string& receipt) {
    try {
        const Json document = parse(receipt);
        // The signed data is JSON written as a text inside JSON, hence the second parse. Whatever
        // doesn't have this form is identified by its whole text.
        const Json bought = parse(text(member(document, "receipt"), "signedData"));
        if (const std::string token = text(bought, "purchaseToken"); !token.empty()) return token;
    } catch (const std::exception&) {
    }
    return receipt;
}

}

void purchase(World& world, SaveGame& game, const Params& params) {
    const Pack& pack = known(world.catalogue.packs, params.text("keyItem"));
    game.pay(pack.price);
    for (const Element& part : pack.parts)
        game.add(part);
}

void purchaseInApp(World& world, SaveGame& game, const Params& params) {
    const auto& products = known(world.catalogue.products, params.text("platform"));
    const Price& product = known(products, params.text("inAppId"));
    Rows added =
        world.database.query("INSERT INTO receipts (receipt) VALUES (?) ON CONFLICT DO NOTHING RETURNING 1",
                             sha256(identity(params.text("receipt"))));
    // A row comes back only if the receipt was new; a known one adds nothing and is no error.
    if (added.next()) game.add(product);
}

}
