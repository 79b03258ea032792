/*
 * Shows a pack that can be bought or opened. init builds both faces, the prices and the "get"
 * button with its count, and updateUI chooses between them by the number held. The whole button
 * answers a tap with one event, whichever face is showing, and leaves the meaning to its listener.
 * The deluxe pack also has a looping light effect, which the owner starts and stops.
 */
#include "game/screens/stores/PackButton.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/gui/text/TextFormat.h"
#include "game/gui/text/textIn.h"
#include "localization/Locale.h"
#include "platform/lattice/Tap.h"
#include "platform/tween/Tweening.h"

namespace {

constexpr Rectangle MULTIPLIER{79, 83, 30, 84}, NUMBER{110, 90, 84, 84}, NAME{5, 190, 190, 26};
constexpr double FORMER_PRICE_Y = 216, PRICE_Y = 238;
constexpr Rectangle GET{30, 218, 140, 46};
constexpr double HELD_X = 158, HELD_Y = 4;

}

void PackButton::init() {
    Sprite::init();
    const bool isDeluxe = _packID == GlobalConstants::PACK_3_KEY;
    // Comes before the pack's picture, so the lights shine from behind it.
    if (isDeluxe) addLights();
    addChild(make<lattice::Image>(_assetManager->getTexture(_packID)));

    addGlowingText("dosis_semibold_30", MULTIPLIER, "right")->setText("x");
    _number = addGlowingText("dosis_semibold_60", NUMBER, "left");
    _name = addText(isDeluxe ? "exo_medium_23_white" : "exo_medium_23_blue", NAME);
    _formerPrice = addPrice(FORMER_PRICE_Y);
    _formerPrice->setStroked(true);
    _formerPrice->setScale(0.8);
    _price = addPrice(PRICE_Y);

    _get = make<VXScaleButton>(ScaleButton::YELLOW, translate("pack_get"), int(GET.width), int(GET.height));
    _get->setPosition(GET.x, GET.y);
    // This button is for show: touches pass it by and reach the tap on the whole pack.
    _get->setTouchable(false);
    addChild(_get);
    _held = make<CirclePendingComponent>(0, false);
    _held->setPosition(HELD_X, HELD_Y);
    _held->drawInitialUI();
    addChild(_held);
    make<lattice::Tap>(shared(this), guard(this, [this](lattice::Tap&) { dispatchEvent("triggered"); }));
}

KXGETextFieldPtr PackButton::addText(const char* format, const Rectangle& place) {
    const auto text = textIn(place, format);
    addChild(text);
    return text;
}

KXGETextFieldPtr PackButton::addGlowingText(const char* format, const Rectangle& place, const char* align) {
    const auto text = addText(format, place);
    // The glow and alignment go into a copy of the format, which takes effect when it is set on
    // the text again.
    lattice::TextFormat glowing = text->format();
    glowing.glow = TextFormat::FITER_GLOW_BLUE;
    glowing.align = align;
    glowing.verticalAlign = "bottom";
    text->setFormat(glowing);
    return text;
}

std::shared_ptr<Quantity> PackButton::addPrice(double y) {
    const auto price = make<Quantity>("");
    price->setY(y);
    price->setTouchable(false);
    addChild(price);
    return price;
}

// Has to follow init, which creates the fields it fills. The template must have at least one item,
// as the first one is read unchecked.
void PackButton::updateUI(const KXGEPackTemplatePtr& packTemplate, int held) {
    _packTemplate = packTemplate;
    const auto& packet = packTemplate->items.front()->item->packet;
    const Dictionary<int> usual{{GlobalConstants::PACK_1_KEY, 1},
                                {GlobalConstants::PACK_2_KEY, 5},
                                {GlobalConstants::PACK_3_KEY, 10}};
    // The packet's own number wins; the usual sizes step in when the template's item carries no
    // packet.
    _number->setText(toText(packet ? packet->numHeroes : usual[_packID]));
    _name->setText(packTemplate->description);

    // Both prices are in the same coin, so one icon serves them.
    const Badge coin = Badge::price({packTemplate->typeCoin, packTemplate->cost});
    for (const auto& [price, amount] :
         {std::pair(_formerPrice, packTemplate->offerCost), std::pair(_price, packTemplate->cost)}) {
        price->setIcon(coin.icon);
        price->setText(toText(amount));
        price->setVisible(held == 0);
        // The new text changes the width, so the layout is brought up to date before centring. A
        // price 80 wide then goes to (200 - 80) / 2 = 60.
        controls::layoutNow(price);
        price->setX((WIDTH - price->width()) / 2);
    }
    if (!packTemplate->hasOffer()) {
        _formerPrice->setVisible(false);
        _price->setY((FORMER_PRICE_Y + PRICE_Y) / 2);
    }
    // The opposite of the prices' condition: a player who holds the pack sees the button and the
    // count, not a price.
    _get->setVisible(held > 0);
    _held->setVisible(held > 0);
    _held->numPendings = held;
    _held->updateUI();
}

void PackButton::addLights() {
    constexpr double PULSE = 0.8, WIDEN = 1.2, PAUSE = 0.6;
    const auto addLight = [this](const char* name) {
        const auto light = make<lattice::Image>(_assetManager->getTexture(name));
        light->centerPivot();
        light->setPosition(WIDTH / 2, HEIGHT / 2);
        light->setAlpha(0);
        light->setTouchable(false);
        addChild(light);
        return light;
    };
    const auto glow = addLight("pack3_glow_animation"), circle = addLight("pack3_circle_animation");
    circle->setScale(0.5);
    _lights = make<tween::Timeline>();
    // Paused from the start, so the lights stay dark until playAnimations.
    _lights->pause();
    _lights->setOwner(this);
    // The number after each tween is its start within the run. The glow rises until 0.8 and is
    // gone at 1.6.
    _lights->add(tween::to(glow, PULSE, {{lattice::ALPHA, 1}}, {.ease = "sineInOut"}), 0);
    _lights->add(tween::to(glow, PULSE, {{lattice::ALPHA, 0}}, {.ease = "sineInOut"}), PULSE);
    // The circle grows for 1.2 seconds. Meanwhile it reaches its full 0.8 alpha at 0.4, holds it
    // until 0.6 and fades out as the growth ends.
    _lights->add(tween::to(circle, WIDEN / 3, {{lattice::ALPHA, 0.8}}), 0);
    _lights->add(tween::to(circle, WIDEN, {{lattice::SCALE, 1.6}}), 0);
    _lights->add(tween::to(circle, WIDEN / 2, {{lattice::ALPHA, 0}}), WIDEN / 2);
    _lights->runs = 0;
    // With the 1.6 seconds of the glow, a new pulse starts every 2.2 seconds.
    _lights->runDelay = PAUSE;
}

void PackButton::playAnimations() {
    if (_lights) _lights->restart();
}

void PackButton::stopAnimations() {
    // Goes back to the start of the run, where both lights are invisible, so none stays half lit.
    if (_lights) _lights->rewind();
}
