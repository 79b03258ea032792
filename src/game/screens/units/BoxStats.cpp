/*
 * Shows a unit's card, gems, health and level, with buttons to heal it and to raise its level, and
 * plays the effects for those changes. updateUI brings everything in line with the model's unit,
 * while the level-up and upgrade effects read the new values from currentUnit. The timing service
 * refreshes the health at each tick, except while _isHealthAnimated says that an effect owns the
 * bar. A pending unit has no heal controls, so _healBtn and _itemsHeal stay null for it.
 */
#include "game/screens/units/BoxStats.h"

#include "engine/text/KXGETextManager.h"
#include "engine/utils/KXGESoundManager.h"
#include "game/catalogue/SoundNames.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/bars/showRecovery.h"
#include "game/gui/effects/HeroParticles.h"
#include "game/gui/effects/ParticleFX.h"
#include "game/gui/util/fit.h"
#include "game/rules/TimingService.h"
#include "game/rules/lookups.h"
#include "localization/Locale.h"
#include "platform/lattice/ColorFilter.h"
#include "platform/tween/Tweening.h"

using controls::Align, controls::HorizontalLayout, controls::VerticalLayout;
using lattice::ALPHA, lattice::SCALE;
using Names = VXAssetsManager;

namespace {

constexpr double MARGIN = 24;
constexpr double HEAL_TOP = 392, HEAL_WIDTH = 218;
constexpr double LEVEL_UP_TOP = 520, INFO_TOP = 616;
constexpr double BURST_SECONDS = 3; // until the last spark is gone
constexpr auto LEVEL_FORMAT = "dosis_semibold_100", INFO_FORMAT = "exo_medium_20_white";

std::string infoOf(const KXGEHeroVO& unit) {
    return translate("info_upgrade") + toText(unit.numEvolutions()) + "/" + toText(unit.maxEvolutions()) +
           translate("info_max_level") + toText(unit.maxLevel()) + translate("info_limit_level") +
           toText(unit.levelLimit());
}

void playSparks(const lattice::SpritePtr& holder, const ParticleFXData& recipe, double scale = 1,
                double delay = 0) {
    const auto sparks = make<ParticleFX>(nullptr, recipe);
    sparks->setScale(scale);
    sparks->delay = delay;
    // The delay counts as part of the lifetime: sparks that wait 1 second are removed after 4.
    sparks->timeToKill = delay + BURST_SECONDS;
    holder->addChild(sparks);
    sparks->start();
}

/// Unseen, in the holder's middle.
lattice::DisplayObjectPtr addCopy(const lattice::SpritePtr& holder, const std::string& text,
                                  const std::string& format) {
    const auto copy = KXGETextManager::getTextfield(format, "center", "center");
    copy->setAutoSize("bothDirections");
    copy->setText(text);
    // The pivot depends on the size, and the size on the text, so this comes after both.
    copy->centerPivot();
    copy->setPosition(0, 0);
    copy->setAlpha(0);
    holder->addChild(copy);
    return copy;
}

/// Grows and fades away.
tween::TimelinePtr rise(const lattice::DisplayObjectPtr& copy) {
    // Takes one second in two halves. The copy comes from addCopy with an alpha of 0, so it first
    // appears up to 0.5 while it grows, and then fades as it grows on to double size.
    const auto rising = make<tween::Timeline>();
    rising->add(tween::to(copy, 0.5, {{ALPHA, 0.5}, {SCALE, 1.5}}, {.ease = "linear"}));
    rising->add(tween::to(copy, 0.5, {{ALPHA, 0}, {SCALE, 2}}));
    return rising;
}

}

void BoxStats::drawInitialUI() {
    BoxDetail::drawInitialUI();
    _card = drawCard();
    drawGems();
    drawHealth();
    drawLevel();
    drawLevelUp();
    getModel<TimingService>()->addEventListener(TimingService::TICK_EVENT, this, &BoxStats::updateHealth);
}

controls::LayoutGroupPtr BoxStats::addGems(controls::Layout layout, const std::vector<std::string>& gemIds) {
    const auto group = make<controls::LayoutGroup>(std::move(layout));
    for (const KXGEGemDamageVO& damage : _model->unit->damagePerGems()) {
        if (!core::contains(gemIds, damage.id)) continue;
        // _gems collects the gems of each call, across all groups. Updates and animations run
        // through it, so the order of the calls is also the order in which the gems appear.
        _gems.push_back(make<GemComponent>(_assetManager, damage));
        group->addChild(_gems.back());
    }
    return group;
}

void BoxStats::drawHealth() {
    _healthBar = make<BarHealComponent>(nullptr, HEAL_WIDTH);
    addIntoBox(_healthBar, {.left = MARGIN, .top = LOWER_PART_TOP});
    _healthTime = KXGETextManager::getLabel("exo_medium_20_white");
    addIntoBox(_healthTime, {.left = MARGIN + HEAL_WIDTH + 12, .top = LOWER_PART_TOP + 4});
    // What follows is for units that can be healed. Code that uses the heal controls must check
    // for null or for isPending first.
    if (_model->isPending) return;

    const auto [caption, icon, sound] = healLook();
    const auto kit = Names::getTextureFromGui(icon);
    _healBtn = make<HealButton>(translate(caption), kit, int(HEAL_WIDTH));
    _healBtn->buttonSoundName = sound;
    _healBtn->addEventListener("triggered", this, [this] { onRecoverHealth(); });
    addIntoBox(_healBtn, {.left = MARGIN, .top = HEAL_TOP});
    _itemsHeal = make<Quantity>("", kit);
    addIntoBox(_itemsHeal, {.left = MARGIN + HEAL_WIDTH + 12, .top = HEAL_TOP + 26});
}

void BoxStats::drawLevel() {
    _levelGroup = make<controls::LayoutGroup>(VerticalLayout{.gap = -14, .horizontalAlign = Align::END});
    const auto word = KXGETextManager::getLabel("exo_medium_24_blue");
    word->setText(translate("level"));
    _levelGroup->addChild(word);
    _level = KXGETextManager::getLabel(LEVEL_FORMAT);
    _levelGroup->addChild(_level);
    const auto stars = make<controls::LayoutGroup>(HorizontalLayout());
    // One star for each tier. They are drawn once and not touched by updateUI.
    for (int i = 0; i < _model->unit->tierNum(); ++i)
        stars->addChild(make<lattice::Image>(Names::getTextureFromGui(Names::STAR)));
    _levelGroup->addChild(stars);
    addIntoBox(_levelGroup, {.right = MARGIN, .top = LOWER_PART_TOP});
}

void BoxStats::drawLevelUp() {
    _levelUpBtn = make<VXScaleButton>(
        ScaleButton::BLUE, translate("level_up"), int(BOX_DETAIL_WIDTH - 2 * MARGIN),
        ScaleButton::DEFAULT_HEIGHT,
        VXButtonContent{
            .iconTx = Names::getFallbackTexture(_commonAssetManager, Names::TEXTURE_NAME_BUTTON_BLUE_ARROW),
            .badge = Badge::basic(""),
            .glowTexture = Names::getTextureFromGui(Names::TEXTURE_NAME_BUTTON_BLUE_GLOW)});
    _levelUpBtn->addEventListener("triggered", this, [this] { onLevelUp(); });
    addIntoBox(_levelUpBtn, {.left = MARGIN, .top = LEVEL_UP_TOP});
    _info = KXGETextManager::getLabel(INFO_FORMAT, "center");
    addIntoBox(_info, {.top = INFO_TOP, .horizontalCenter = 0});
}

void BoxStats::updateUI() {
    const KXGEHeroVO& unit = *_model->unit;
    showInfo(unit);
    offerNextLevel(unit);
    _level->setText(toText(unit.currentLevel()));
    for (const auto& gem : _gems) {
        // Also keeps the number on show, which playLevelUpAnimation later compares with the new
        // one to find the gems that changed.
        gem->gemDamage.damage = unit.damageForType(gem->gemDamage.id);
        gem->updateUI();
    }
    updateItemsHeal();
    updateHealth();
    _card->data = viewData();
    _card->updateUI();
}

void BoxStats::showInfo(const KXGEHeroVO& unit) {
    _info->setText(infoOf(unit));
    fitWidth(_info, BOX_DETAIL_WIDTH - 2 * MARGIN);
}

void BoxStats::offerNextLevel(const KXGEHeroVO& unit) {
    _levelUpBtn->updateQuantity(toText(unit.pxForNextLevel()));
    // The limit is that of the last evolution, not of the present one. A unit that has reached the
    // limit of its present evolution still sees the button; one at the very top, or a pending one,
    // doesn't.
    _levelUpBtn->setVisible(!_model->isPending &&
                            unit.currentLevel() < unit.getMaxLevelByEvolution(unit.maxEvolutions()));
}

void BoxStats::updateItemsHeal() {
    if (_itemsHeal) _itemsHeal->setText("+" + toText(_model->itemsHealHero()));
}

void BoxStats::updateHealth() {
    // A tick during an effect would set the bar to its final value and cut the movement short.
    if (_isHealthAnimated) return;
    const KXGEHeroVO& unit = *_model->unit;
    // A pending unit is shown with full health. Returning here also keeps the line below from
    // using the heal button, which such a unit lacks.
    if (_model->isPending) return _healthBar->showHealth(unit.maxHP(), unit.maxHP());
    _healthTime->setText(showRecovery(unit, *_healthBar, *_healBtn));
}

void BoxStats::onDispose() {
    // Looks the service up with findModel and checks the result, since there may be none when the
    // box goes away.
    if (const auto timing = findModel<TimingService>()) timing->removeCountdownToRecuperateHealth();
    BoxDetail::onDispose();
}

/// For effects: in the middle of something, above all else.
lattice::SpritePtr BoxStats::addHolderAt(const lattice::DisplayObjectPtr& place) {
    // Measured in the container's own coordinates, because the holder becomes its child. An area
    // at x 100 with a width of 60 puts the holder at 130.
    const Rectangle area = place->bounds(_boxContainer.get());
    const auto holder = make<lattice::Sprite>();
    holder->setTouchable(false);
    holder->setPosition(area.x + area.width / 2, area.y + area.height / 2);
    addIntoBox(holder);
    // Keeps the layout from moving the holder away from the position set above.
    _boxContainer->setInLayout(holder, false);
    return holder;
}

void BoxStats::playLevelUpAnimation(Callback<> complete) {
    // An earlier run is brought to its end first. Both use the same flag, and the older one would
    // otherwise clear it in the middle of the new run.
    if (_levelUp) _levelUp->finish();
    const auto raised = _model->currentUnit();
    // Without a current unit there is nothing to show, but the caller still gets its answer.
    if (!raised) return complete();
    _isHealthAnimated = true;
    offerNextLevel(*raised); // a finger that comes down during the animation pays what it sees
    _level->setText(toText(raised->currentLevel()));
    _boxContainer->validate(); // a narrower number stands elsewhere, and the effects stand over it
    _card->playLevelUpAnimation();
    // Health that has grown past the maximum is cut to it: 130 of 120 is shown as 120.
    const int health = std::min(raised->maxHP(), gameManager().getHeroHealthUpdated(raised->id));
    _healthBar->animateToValue(health, raised->maxHP(), true);

    const auto holder = addHolderAt(_level);
    playSparks(holder, HeroLevelUpExplosionParticleFXData(0.05), 0.5);
    const auto white = addCopy(holder, _level->text(), LEVEL_FORMAT);
    const auto bright = make<lattice::ColorFilter>();
    // Full brightness turns the copy white. Lying over the number in the same format, it makes the
    // number flash as it fades in and out.
    bright->adjustBrightness(1);
    white->setFilter(bright);

    _levelUp = make<tween::Timeline>();
    _levelUp->setOwner(this);
    _levelUp->add({rise(addCopy(holder, _level->text(), LEVEL_FORMAT)), tween::to(white, 0.5, {{ALPHA, 1}})},
                  0);
    _levelUp->add(tween::to(white, 0.5, {{ALPHA, 0}}), 0.5);
    // The gems still show what they did before.
    double moment = 0.5;
    // Gems whose damage is unchanged take no time. If two of three change, they play at 0.5 and
    // 0.7, and complete is called at 0.9.
    for (const auto& gem : _gems) {
        const double damage = raised->damageForType(gem->gemDamage.id);
        if (damage == gem->gemDamage.damage) continue;
        _levelUp->call([gem, damage] { gem->playNewValueAnimation(int(damage)); }, moment);
        moment += 0.2;
    }
    // This can come before the end of the timeline: with no changed gem it is at 0.5, while the
    // rising copy needs a full second. Cleaning up is therefore left to onComplete.
    _levelUp->call(complete, moment);
    _levelUp->onComplete = [this, holder] {
        holder->dispose();
        _isHealthAnimated = false;
        // Shows at once what the ticks were kept from showing during the effect.
        updateHealth();
    };
}

void BoxStats::playUpgrateAnimation(Callback<> complete) {
    constexpr double FLASH = 1, END = 2.5;
    const auto sparks = addHolderAt(_card);
    playSparks(sparks, HeroLevelUpChargeParticleFXData(0.5));
    // The charge begins at once, and this burst waits for the moment at which the card and the
    // text play theirs.
    playSparks(sparks, HeroLevelUpExplosionParticleFXData(0.2), 1, FLASH);
    KXGESoundManager::playEffect(SoundNames::SFX_UPGRADE_HERO);
    // Must come before the holder and the copy below, which take their place and their words from
    // the new text.
    if (const auto evolved = _model->currentUnit()) showInfo(*evolved);
    const auto text = addHolderAt(_info);

    const auto evolution = make<tween::Timeline>();
    evolution->setOwner(this);
    evolution->call([card = _card] { card->playUpgrateAnimation(); }, FLASH);
    evolution->add(rise(addCopy(text, _info->text(), INFO_FORMAT)), FLASH);
    // The rising text starts at 1 and lasts a second, so it is over before its holder is removed
    // at 2.5.
    evolution->call(
        [=] {
            sparks->dispose();
            text->dispose();
            complete();
        },
        END);
}

void BoxStats::playRecoverHealthAnimation(Callback<> complete) {
    _isHealthAnimated = true;
    const int maximum = _model->unit->maxHP();
    _healthBar->animateToValue(maximum, maximum);
    // The card's animation decides when the bar is released. From then on a tick or updateUI sets
    // the health again.
    _card->playHealAnimation(guard(this, [this, complete] {
        _isHealthAnimated = false;
        complete();
    }));
}

// Prepares the entry and has to be followed by playShowAnimation, which brings back what is hidden
// here.
void BoxStats::initShowAnimation() {
    _backgroundImage->setAlpha(0);
    _card->setScale(0);
    for (const auto& gem : _gems)
        gem->initShowAnimation();
    for (const auto& part : laterParts())
        part->setAlpha(0);
}

void BoxStats::playShowAnimation(Callback<> complete) {
    const auto show = make<tween::Timeline>();
    show->setOwner(this);
    // All times below run one and a half times as fast: a fade of 0.3 takes 0.2 seconds.
    show->timeScale = 1.5;
    show->onComplete = std::move(complete);
    show->add({tween::to(_backgroundImage, 0.3, {{ALPHA, 1}}, {.ease = "linear"}),
               tween::to(_card, 0.3, {{SCALE, 1}}, {.ease = "sineOut"})},
              0);
    // The moment runs on from the gems to the other parts. With three gems these start at 0, 0.1
    // and 0.2, and the health bar follows at 0.3.
    double moment = 0;
    for (const auto& gem : _gems) {
        show->call([gem] { gem->playShowAnimation(); }, moment);
        moment += 0.1;
    }
    for (const auto& part : laterParts()) {
        show->add(tween::to(part, 0.2, {{ALPHA, 1}}, {.ease = "linear"}), moment);
        moment += 0.1;
    }
}

// Used both to hide the parts and to show them, so the two always cover the same ones. The order
// is that of their appearance.
std::vector<lattice::DisplayObjectPtr> BoxStats::laterParts() const {
    std::vector<lattice::DisplayObjectPtr> parts{_healthBar};
    // The heal controls are made together or not at all, so one check covers both and keeps null
    // pointers out of the list.
    if (_healBtn) parts.insert(parts.end(), {_healBtn, _itemsHeal});
    parts.insert(parts.end(), {_levelGroup, _levelUpBtn, _info});
    return parts;
}
