/*
 * Draws the card of a unit in two steps. drawParts() builds the parts that the card's CardType
 * asks for and keeps those that change in _parts; updateUI() then writes the current data into
 * them and skips what wasn't drawn. changeType() throws the parts away and draws again, so
 * updateUI() has to follow before the new parts show the data. Ground, portrait and corners go
 * into _cardContainer, which has the frame's size, while stars, name, countdown and arrow are
 * children of the card itself and can lie outside the frame. Ticks of the timing service refresh
 * the countdown.
 */
#include "game/gui/cards/HeroView.h"

#include "engine/models/timing/KXGETimingService.h"
#include "engine/text/KXGETextManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/bars/BarPendingHeroComponent.h"
#include "game/gui/buttons/skinnedButton.h"
#include "game/gui/cards/SlotLook.h"
#include "game/gui/cards/StarshipGemsDamageByCharacterAboard.h"
#include "game/gui/cards/data/HeroViewData.h"
#include "game/gui/effects/AnimationUtils.h"
#include "game/gui/effects/DistorsionImage.h"
#include "game/gui/effects/HeroParticles.h"
#include "game/gui/effects/ParticleFX.h"
#include "game/gui/util/cutBox.h"
#include "game/gui/util/fit.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "platform/lattice/ColorFilter.h"
#include "platform/lattice/Scale3Image.h"
#include "platform/lattice/Scale9Image.h"
#include "platform/lattice/Shape.h"
#include "platform/tween/Tweening.h"

using controls::Align, controls::HorizontalLayout, controls::VerticalLayout;
using Names = VXAssetsManager;

namespace {

constexpr int MAX_TIER = 5, MAX_POWERS = 3;

// Indexed by CardType::Ground, so the rows keep the order BLUE, WAITING, RED, LOST. A null picture
// stands for groundName(). LOST has no blink, so a type with that ground must not have BLINKING.
constexpr struct {
    const char *picture, *blink;
} GROUNDS[] = {
    {nullptr, "rec_crew_animation"}, // each class has its own
    {"rec_unassigned_crew.9", "rec_unassigned_crew_animation.9"},
    {Names::TEXTURE_NAME_MISSION_REC_RIVAL_RED, "rec_chapter_starship_animation_sc3"},
    {Names::BG_CHARACTER_LOSE, nullptr},
};

/// Its corners keep their shape. Those of tiny cards shrink with them.
lattice::DisplayObjectPtr stretched(const lattice::TexturePtr& texture, const Rectangle& place) {
    constexpr double CORNER = 23, NARROWEST = 150;
    // The part between the corners stretches. Without a texture there is nothing to measure, so it
    // stays empty.
    const Rectangle centre =
        texture ? Rectangle{CORNER, CORNER, texture->width() - 2 * CORNER, texture->height() - 2 * CORNER}
                : Rectangle();
    const auto image = make<lattice::Scale9Image>(texture, centre);
    // Below a width of 150 the image is laid out larger and scaled down: for 75 the scale is 0.5,
    // so it is set to 150 wide and its corners of 23 show as 11.5.
    const double scale = std::min(1.0, place.width / NARROWEST);
    image->setSize(place.width / scale, place.height / scale);
    image->setScale(scale);
    return image;
}

}

HeroView::HeroView(int type, AssetManagerPtr assetManager)
    : LayoutGroup(controls::AnchorLayout()), _assetManager(std::move(assetManager)), _type(type) {}

void HeroView::init() {
    LayoutGroup::init();
    drawInitialUI();
    if (const auto timing = findModel<KXGETimingService>())
        timing->addEventListener(KXGETimingService::TICK_EVENT, this, &HeroView::onTick);
}

void HeroView::drawInitialUI() {
    const Point size = measures(look().card).card;
    // Set before the parts are drawn, since frame() and nameAnchors() read the width back through
    // explicitWidth().
    setSize(size.x, size.y);
    drawParts();
}

void HeroView::changeType(int newType) {
    // Only the parts are drawn anew; the card's own size stays as drawInitialUI() set it.
    if (newType == _type) return;
    _type = newType;
    drawParts();
}

Rectangle HeroView::frame() const {
    constexpr double INSET_TOP = 20;
    const Point size = measures(look().frame).frame;
    // A frame 140 wide in a card of 200 starts at (200 - 140) / 2 = 30.
    if (look().isInset) return {(*explicitWidth() - size.x) / 2, INSET_TOP, size.x, size.y};
    // A left of 20 also narrows the frame by 20, so its right edge stays at size.x.
    return {look().left, 0, size.x - look().left, size.y};
}

void HeroView::drawParts() {
    // The container is used again, so it leaves the card before the card's children are disposed,
    // and its own children go separately. Then _parts is cleared, so that no pointer to a disposed
    // part remains.
    _cardContainer->removeFromParent();
    disposeChildren();
    _cardContainer->disposeChildren();
    _parts = {};
    const Rectangle place = frame();
    _cardContainer->setSize(place.width, place.height);
    addChild(_cardContainer, {.left = place.x, .top = place.y});

    // Later parts lie over earlier ones in the container, so the order of these calls is the order
    // of depth. HeroPopupView::drawCorners() counts on it too: it needs the ground at index 0 and
    // the portrait already there.
    const CardType& type = look();
    drawGround();
    if (type.has(CardType::POWERFUL)) drawPowerful();
    if (type.has(CardType::PORTRAIT)) drawImage();
    if (type.has(CardType::FREE)) drawEmptySlot();
    if (type.has(CardType::BUY)) drawBuyButton();
    if (type.level != CardType::NO_LEVEL) drawLevel();
    if (type.has(CardType::CORNERS)) drawCorners();
    if (type.has(CardType::POWERS)) drawPowers();
    if (type.has(CardType::FREE_PLACE))
        SlotLook::addFree(_cardContainer, make<lattice::Image>(texture(Names::HERO_AVAILABLE_ICON)));
    if (type.has(CardType::CLOSED_PLACE)) SlotLook::addClosed(_cardContainer);
    if (type.has(CardType::LOCKED)) SlotLook::addLocked(_cardContainer, translate("locked"));
    if (type.hasStars()) drawStars();
    if (type.name != CardType::NO_NAME) drawName();
    if (type.has(CardType::COUNTDOWN)) drawCountdown();
    if (type.has(CardType::LEVEL_UP)) {
        _parts.levelUp = make<LevelUpArrow>();
        addChild(_parts.levelUp, {.right = 0, .top = 10});
    }
}

void HeroView::drawGround() {
    const auto& [picture, blink] = GROUNDS[look().ground];
    // Only the width and height of frame() count here, as the container already stands at its
    // corner.
    _cardContainer->addChild(stretched(texture(picture ? picture : groundName()), frame()));
    if (!look().has(CardType::BLINKING)) return;
    _parts.blink = stretched(texture(blink), frame());
    // The flag lives outside _parts, so it outlasts a redraw, and enableStarshipAnimation() can be
    // called before there is a blink.
    _parts.blink->setVisible(_isStarshipAnimated);
    _cardContainer->addChild(_parts.blink);
    AnimationUtils::blinkingInfinitelyWithAcceleration(_parts.blink);
}

void HeroView::enableStarshipAnimation(bool enabled) {
    _isStarshipAnimated = enabled;
    if (_parts.blink) _parts.blink->setVisible(enabled);
}

void HeroView::drawPowerful() {
    constexpr double MARGIN = 8, SECONDS = 4;
    const Rectangle place = frame();
    const auto window = make<lattice::Sprite>();
    window->setClipRect(Rectangle{MARGIN, MARGIN, place.width - 2 * MARGIN, place.height - 2 * MARGIN});
    const auto band = make<lattice::Scale3Image>(texture(Names::REC_POTENTIAL_ANIMATION_SC3), 2, 8);
    band->setWidth(place.width);
    // The band starts just below the frame and rises until it is out at the top: in a frame 200
    // high, one of 60 travels from 200 to -60 in each run, and the window cuts off what is
    // outside.
    band->setY(place.height);
    window->addChild(band);
    _cardContainer->addChild(window);
    tween::to(band, SECONDS, {{lattice::Y, -band->height()}}, {.runs = 0});

    if (!look().has(CardType::PARTICLES)) return;
    const auto particles = make<ParticleFX>(_assetManager, PowerfulParticleData(ParticleVO::ENDLESS, 0, 0));
    const bool isSmall = look().frame == CardType::SMALL;
    particles->setPosition(place.width / 2 + (isSmall ? 30 : 0), place.height / 2 + (isSmall ? 20 : 0));
    particles->setScale(isSmall ? 0.49 : 1);
    _cardContainer->addChild(particles);
    particles->start();
}

void HeroView::drawImage() {
    // Comes before the portrait, so that the damage lies behind it.
    if (look().has(CardType::DAMAGED)) drawDamage();
    // Both images stay empty until setSource() gives them the same texture and size; the copy
    // starts hidden.
    _parts.portrait = make<lattice::Image>(nullptr);
    _parts.portraitCopy = make<lattice::Image>(nullptr);
    _parts.portraitCopy->setVisible(false);
    for (const auto& image : {_parts.portrait, _parts.portraitCopy})
        _cardContainer->addChild(image, portraitAnchors());
}

void HeroView::drawDamage() {
    // The table has DAMAGED on two rows, a ship's on BLUE and a character's on LOST, so the ground
    // tells which effect fits.
    const bool isHero = look().ground == CardType::LOST;
    const auto damage =
        make<lattice::Image>(texture(isHero ? Names::EFFECT_LOSE_CHARACTER : Names::EFFECT_LOSE_STARSHIP));
    const Rectangle place = frame();
    damage->setSize(place.width, place.height);
    constexpr double EDGE = 3, CUT = 15; // of the ground
    const auto window = make<lattice::Sprite>();
    window->setMask(
        lattice::polygonMask(cutBox({EDGE, EDGE, place.width - 2 * EDGE, place.height - 2 * EDGE}, CUT)));
    window->addChild(damage);
    _cardContainer->addChild(window);
}

controls::Anchors HeroView::portraitAnchors() const {
    return {.bottom = look().frame == CardType::FULL ? 9 : 7, .horizontalCenter = 0};
}

void HeroView::drawEmptySlot() {
    const auto picture = make<DistorsionImage>(texture(emptySlotName()));
    picture->setScale(0.75);
    _cardContainer->addChild(picture, {.horizontalCenter = 0, .verticalCenter = -20});
    const auto text = KXGETextManager::getLabel("exo_light_23_blue", "center");
    text->setText(translate(GlobalConstants::SLOT_AVAILABLE));
    _cardContainer->addChild(text, {.bottom = 20, .horizontalCenter = 0});
    fitWidth(text, frame().width - 20);
}

void HeroView::drawBuyButton() {
    const auto button = skinnedButton(Names::BUTTON_BUY, _assetManager);
    button->addEventListener("triggered", this, &HeroView::onBuySlot);
    _cardContainer->addChild(button, {.horizontalCenter = 0, .verticalCenter = 0});
}

void HeroView::drawLevel() {
    const bool isRed = look().ground == CardType::RED, isLong = look().level == CardType::LONG_LEVEL;
    // Added first, so that it lies behind the texts.
    if (const auto badge = createLevelBadge()) _cardContainer->addChild(badge, {.right = 5, .bottom = 5});

    const auto row = make<controls::LayoutGroup>(HorizontalLayout{.gap = 4, .verticalAlign = Align::END});
    const auto word = KXGETextManager::getLabel(isRed ? "exo_medium_24_white" : "exo_medium_24_blue");
    word->setText(translate(isLong ? "level" : "level_short"));
    // The row aligns its children at the lower end; the padding lifts the word 6 above the line on
    // which the number stands.
    const auto holder = make<controls::LayoutGroup>(VerticalLayout{.paddingBottom = 6});
    holder->addChild(word);
    row->addChild(holder);
    _parts.level = KXGETextManager::getLabel(isRed ? "dosis_semibold_48_white" : "dosis_semibold_48_blue");
    row->addChild(_parts.level);
    for (const auto& text : {word, _parts.level})
        text->renderer()->setNativeFilters({{.color = 0x001E3A}}); // a ship's stand over its hull

    const auto column = make<controls::LayoutGroup>(VerticalLayout{.horizontalAlign = Align::END});
    column->setTouchable(false);
    if (look().has(CardType::GENERATION)) {
        _parts.generation = make<lattice::Image>(nullptr);
        column->addChild(_parts.generation);
    }
    column->addChild(row);
    _cardContainer->addChild(column, {.right = 15, .bottom = 4});
}

lattice::DisplayObjectPtr HeroView::createLevelBadge() const {
    if (look().ground == CardType::RED)
        return make<lattice::Image>(texture(Names::TEXTURE_NAME_MISSION_RIVAL_LEVEL));
    const bool isLong = look().level == CardType::LONG_LEVEL;
    return make<lattice::Image>(texture(isLong ? Names::REC_LEVEL : Names::REC_LEVEL_SMALL));
}

void HeroView::drawCorners() {
    constexpr double PULSE_SIZE = 128, GROWTH = 5, SECONDS = 1.2;
    const bool isRed = look().ground == CardType::RED;
    const Rectangle place = frame();
    const auto corners = _parts.corners = make<lattice::Scale9Image>(
        texture(isRed ? Names::TEXTURE_NAME_MISSION_CORNER_RED : Names::TEXTURE_NAME_IMG_CORNER),
        Rectangle{34, 33, 1, 1});
    corners->setTouchable(false);
    if (!look().has(CardType::BUY)) {
        corners->setSize(place.width, place.height);
        _cardContainer->addChild(corners);
        return;
    }
    // In a frame 148 wide x is 10. The pulse widens 128 to 138 while x goes to 5, so the middle
    // stays at 74.
    const double x = (place.width - PULSE_SIZE) / 2, y = (place.height - PULSE_SIZE) / 2;
    corners->setSize(PULSE_SIZE, PULSE_SIZE);
    corners->setPosition(x, y);
    corners->setAlpha(0.3);
    _cardContainer->addChild(corners);
    tween::to(corners, SECONDS,
              {{lattice::ALPHA, 1},
               {lattice::WIDTH, PULSE_SIZE + 2 * GROWTH},
               {lattice::HEIGHT, PULSE_SIZE + 2 * GROWTH},
               {lattice::X, x - GROWTH},
               {lattice::Y, y - GROWTH}},
              {.ease = "cubicOut", .runs = 0, .alternate = true});
}

void HeroView::drawPowers() {
    addPowers(VerticalLayout{.gap = 7}, {.left = -10, .top = 40});
}

void HeroView::addPowers(controls::Layout layout, const controls::Anchors& anchors) {
    const auto group = make<controls::LayoutGroup>(std::move(layout));
    // There are three circles whatever the unit has learned; updatePowers() decides what each
    // shows.
    for (int i = 0; i < MAX_POWERS; ++i) {
        _parts.powers.push_back(make<CirclePowerComponent>());
        group->addChild(_parts.powers.back());
    }
    _cardContainer->addChild(group, anchors);
}

void HeroView::drawStars() {
    const Rectangle place = frame();
    _parts.stars = make<controls::LayoutGroup>(HorizontalLayout{.horizontalAlign = Align::END});
    _parts.stars->setWidth(place.width);
    for (int i = 0; i < MAX_TIER; ++i)
        _parts.stars->addChild(make<lattice::Image>(texture(Names::STAR)));
    addChild(_parts.stars, {.left = place.x, .top = place.bottom()});
    // No star shows until updateUI() brings the tier.
    setTier(0);
}

void HeroView::setTier(int tier) {
    // Stars fill up from the right: for tier 2 only i = 3 and 4 show. Tier 0 hides all, and 5 or
    // more shows all.
    for (int i = 0; i < MAX_TIER; ++i)
        _parts.stars->childAt(i)->setVisible(i >= MAX_TIER - tier);
}

void HeroView::drawName() {
    const Rectangle place = frame();
    if (look().name == CardType::TITLE) {
        _parts.name = KXGETextManager::getLabel("exo_semibold_28_blue", "center");
        addChild(_parts.name, {.top = place.bottom(), .horizontalCenter = 0});
        return;
    }
    _parts.name = KXGETextManager::getLabel("exo_medium_23_white");
    addChild(_parts.name, nameAnchors());
}

controls::Anchors HeroView::nameAnchors() const {
    const Rectangle place = frame();
    // The name ends 2 within the frame: with a card of 200 and a frame that ends at 180, right is
    // 22. The 25 below the frame leave room for the stars.
    return {.right = *explicitWidth() - place.right() + 2, .top = place.bottom() + 25};
}

void HeroView::drawCountdown() {
    constexpr double BAR_TOP = 33; // below the name's upper edge
    const double barWidth = frame().width;
    _parts.countdown = make<BarPendingHeroComponent>(barWidth, 32);
    // The bar hangs on the name's top, so nameAnchors() must set one: with the frame's bottom at
    // 150 it is 150 + 25 + 33 = 208.
    addChild(_parts.countdown, {.top = *nameAnchors().top + BAR_TOP, .horizontalCenter = 0});
    _parts.add = skinnedButton(Names::BUTTON_ADD, _assetManager);
    addChild(_parts.add, {.right = -30, .top = -10});
}

lattice::TexturePtr HeroView::texture(std::string_view name) const {
    return Names::getFallbackTexture(_assetManager, name);
}

void HeroView::updateUI() {
    // Comes before the test for data, since the portrait's filter is set with or without it; the
    // calls after the test read data.
    updateImage();
    if (!data) return;
    updatePowers();
    updateLevelUp();
    if (_parts.level) _parts.level->setText(toText(data->currentLevel()));
    if (_parts.generation) {
        const bool isVey = lowerCase(data->generation()) == GlobalConstants::CAMPAING_TYPE_VEY;
        _parts.generation->setTexture(texture(isVey ? Names::ICON_VEY : Names::ICON_ZOR));
    }
    if (_parts.stars) setTier(data->tier());
    updateName();
    updateCountdown();
    updateGemsAboard();
}

void HeroView::updateImage() {
    if (!_parts.portrait) return;
    _parts.portrait->setFilter(nullptr);
    // Without data the portrait keeps its texture; with data but no asset manager it loses it.
    if (data) setSource(_assetManager ? _assetManager->getTexture(data->textureName()) : nullptr);
    if (!look().has(CardType::DAMAGED)) return;
    const auto grey = make<lattice::ColorFilter>();
    grey->adjustSaturation(-1);
    _parts.portrait->setFilter(grey);
}

void HeroView::setSource(const lattice::TexturePtr& texture) {
    const Point size = measures(look().frame).portrait;
    for (const auto& image : {_parts.portrait, _parts.portraitCopy}) {
        image->setTexture(texture);
        image->setSize(size.x, size.y);
    }
}

void HeroView::updatePowers() {
    const auto powers = data->powers();
    for (std::size_t i = 0; i < _parts.powers.size(); ++i) {
        // A power that is missing or at level 0 empties its circle, so that one from former data
        // doesn't stay.
        const bool isLearned = i < powers.size() && powers[i]->level > 0;
        // Mirrored, the powers 0, 1 and 2 go to the circles 2, 1 and 0.
        const auto& circle = _parts.powers[look().has(CardType::MIRRORED) ? MAX_POWERS - 1 - i : i];
        circle->powerVO = isLearned ? powers[i] : nullptr;
        circle->updateUI();
    }
}

void HeroView::updateLevelUp() {
    if (!_parts.levelUp) return;
    // The order matters: saveGame() is read only when there is one. Without it the arrow hides.
    const bool canPay = hasSaveGame() && data->pxForNextLevel() < saveGame().basicCoins;
    data->canLevelUp() && canPay ? _parts.levelUp->show() : _parts.levelUp->hide();
}

void HeroView::updateName() {
    if (!_parts.name) return;
    const CardType::Name name = look().name;
    _parts.name->setText(name == CardType::FULL_NAME ? data->name()
                         : name == CardType::TITLE   ? upperCase(data->shortName())
                                                     : data->shortName());
    fitWidth(_parts.name, frame().width);
}

void HeroView::updateCountdown() {
    constexpr double EXPIRED_ALPHA = 0.3;
    if (!_parts.countdown) return;
    const auto timing = findModel<KXGETimingService>();
    // A tick can come before the card has data, so both are tested.
    const auto countdown =
        timing && data ? timing->getCountdown(RESERVE_PLAYER_COUNTDOWN_ID_PREFIX + data->id()) : nullptr;
    if (countdown) {
        // A tick after the end would give a negative time: with the end at 100 and the tick at
        // 103, 0 is shown.
        const double left = std::max(0.0, countdown->endTime - countdown->lastTickTime);
        const auto time = KXGETimingService::timeToObject(left);
        _parts.countdown->setTimeLeft(left);
        _parts.countdown->customText = translate("expire", time.days, time.hours, time.minutes, time.seconds);
    } else {
        _parts.countdown->customText = translate("expired");
    }
    // Once the countdown is gone the button can't be pressed, and it fades to show that.
    _parts.add->setEnabled(countdown != nullptr);
    _parts.add->setAlpha(countdown ? 1 : EXPIRED_ALPHA);
    _parts.countdown->updateUI();
}

void HeroView::onTick() {
    if (!_parts.countdown) return;
    // A card with a countdown that has left its parent stops listening at the next tick; the
    // update below still runs for that one.
    if (!parent())
        getModel<KXGETimingService>()->removeEventListener(KXGETimingService::TICK_EVENT, this,
                                                           &HeroView::onTick);
    updateCountdown();
}

void HeroView::updateGemsAboard() {
    if (!look().has(CardType::GEMS_ABOARD)) return;
    // Made anew at each update, as the part takes its unit when it is made. The member is null
    // before the old part is disposed, and stays null if the data isn't a HeroViewData.
    if (_parts.gemsAboard) std::exchange(_parts.gemsAboard, nullptr)->dispose();
    const auto unit = std::dynamic_pointer_cast<HeroViewData>(data);
    if (!unit) return;
    _parts.gemsAboard = make<StarshipGemsDamageByCharacterAboard>(_assetManager, unit->hero);
    addChild(_parts.gemsAboard, {.left = -13, .top = 35});
}
