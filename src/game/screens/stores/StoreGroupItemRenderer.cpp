/*
 * Draws the card of one product: name, amount, picture and price on a coloured ground. initialize
 * builds the parts once, with the look that belongs to the card's type, and commitData fills them
 * whenever there is a product to show. A tap sends the card's current data upwards as BUY_ITEM.
 */
#include "game/screens/stores/StoreGroupItemRenderer.h"

#include "engine/models/templates/KXGEInAppTemplate.h"
#include "engine/text/KXGETextManager.h"
#include "game/catalogue/VXAssetsManager.h"
#include "localization/Locale.h"
#include "platform/lattice/Tap.h"

struct StoreGroupItemRenderer::Look {
    const char *ground, *strip, *icon;
    ScaleButton::Color button;
    const char* packs; // numbered from 1 on
};

// Indexed by Type, so the rows must stand in the order of the enum: coins first, then quarzine.
const StoreGroupItemRenderer::Look StoreGroupItemRenderer::LOOKS[] = {
    {"shape_coins", "rec_coin", VXAssetsManager::TEXTURE_NAME_ICON_COIN_SMALL, ScaleButton::YELLOW, "coins_"},
    {"shape_gems", "rec_gems", VXAssetsManager::TEXTURE_NAME_ICON_QUERZINE_SMALL, ScaleButton::PURPLE,
     "gems_"},
};

lattice::TexturePtr StoreGroupItemRenderer::texture(const std::string& name) const {
    return VXAssetsManager::getFallbackTexture(_assetManager, name);
}

void StoreGroupItemRenderer::initialize() {
    constexpr double NAME_TOP = 16, NAME_HEIGHT = 34, STRIP_TOP = 54, PACK_TOP = 90, BUTTON_BOTTOM = 22;
    constexpr int BUTTON_WIDTH = 250, BUTTON_HEIGHT = 76;
    ItemRenderer::initialize();
    setSize(WIDTH, HEIGHT);
    const Look& look = LOOKS[_type];
    addChild(make<lattice::Image>(texture(look.ground)));
    _name = KXGETextManager::getTextfield("exo_medium_23_white", "center", "center");
    _name->setSize(WIDTH, NAME_HEIGHT);
    _name->setTouchable(false);
    addChild(_name, {.top = NAME_TOP, .horizontalCenter = 0});
    addChild(_pack, {.top = PACK_TOP, .horizontalCenter = 0});
    _quantity = make<Quantity>("", texture(look.icon), texture(look.strip), "exo_semibold_28");
    addChild(_quantity, {.top = STRIP_TOP, .horizontalCenter = 0});
    _price = make<ScaleButton>(look.button, "", BUTTON_WIDTH, BUTTON_HEIGHT);
    addChild(_price, {.bottom = BUTTON_BOTTOM, .horizontalCenter = 0});
    // data() is read at the tap, not here, so a card that has been given another product sells
    // that one. The event has to bubble, since StoreController listens on the view and not on each
    // card.
    make<lattice::Tap>(shared(this), [this](lattice::Tap&) { dispatchEvent(BUY_ITEM, true, data()); });
}

void StoreGroupItemRenderer::commitData() {
    const auto product = data().object<KXGEInAppTemplate>();
    // A card without a product keeps what it showed before.
    if (!product) return;
    _name->setText(product->name);
    _quantity->setText(" " + toText(product->offer) + " ");
    // Until a price has been set, the button shows the word for loading.
    _price->setText(product->price.empty() ? translate("loading") : product->price);
    // Indices start at 0 and the pictures at 1, so the third coin card takes "coins_3". The
    // picture follows the position in the list, not the product.
    _pack->setTexture(texture(LOOKS[_type].packs + toText(index() + 1)));
}
