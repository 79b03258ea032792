#include "backend/rules/Purchases.h"

#include "backend/Crypto.h"

namespace backend {

std::string purchase(World& world, SaveGame& game, const Params& params) {
    const Pack& pack = known(world.catalogue.packs, params.text("keyItem"));
    game.pay(pack.price);
    for (const Element& part : pack.parts)
        game.add(part);
    return NOTHING;
}

std::string purchaseInApp(World& world, SaveGame& game, const Params& params) {
    const auto& products = known(world.catalogue.products, params.text("platform"));
    const Price& product = known(products, params.text("inAppId"));
    Rows added =
        world.database.query("INSERT INTO receipts (receipt) VALUES (?) ON CONFLICT DO NOTHING RETURNING 1",
                             sha256(params.text("receipt")));
    if (added.next()) game.add(product);
    return NOTHING;
}

}
