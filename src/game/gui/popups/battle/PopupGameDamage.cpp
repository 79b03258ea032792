/*
 * Explains a selected gem: a picture of it with its effect, then for a ship the crew, the items
 * and the total. The constructor decides which rows appear and sizes the popup by that, and
 * drawInitialUI follows the same two flags. A missing unit, a hero and a ship take different paths
 * through the texts, and a special gem has a text of its own.
 */
#include "game/gui/popups/battle/PopupGameDamage.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "game/gui/cards/HeroPopupView.h"
#include "game/gui/cards/data/HeroPopupDamageData.h"
#include "game/gui/popups/units/UnitSheet.h"
#include "localization/Locale.h"
#include "platform/lattice/RenderTexture.h"

using controls::Align, controls::HorizontalLayout, controls::VerticalLayout;
using Names = VXAssetsManager;

namespace {

constexpr double GEM_LINE_HEIGHT = 170, SNAPSHOT_SIZE = 120, TEXT_WIDTH = 400;
constexpr double CREW_TOP = 150, ROW_HEIGHT = 110;

/// Short texts are as wide as they are, so that the line stands in the middle.
controls::LabelPtr wrapped(const char* format, const std::string& text) {
    // Measures the label before any wrapping. Up to 400 it keeps its natural width; beyond that it
    // is fixed at 400 and breaks into lines.
    const auto label = KXGETextManager::getLabel(format);
    label->setText(text);
    if (label->width() <= TEXT_WIDTH) return label;
    label->setWordWrap(true);
    label->setWidth(TEXT_WIDTH);
    return label;
}

}

// The order of the members in the header matters: _ship is cast from _hero, and both flags read
// _ship and _gem, the second through items(). Moving a flag above them would read members that
// aren't set yet.
PopupGameDamage::PopupGameDamage(AssetManagerPtr assetManager, KXGEHeroVOPtr hero, KXGEGemPtr gem,
                                 int numGemsAcumulated)
    : PopupGame(std::move(assetManager)), _hero(std::move(hero)),
      _ship(std::dynamic_pointer_cast<ShipVO>(_hero)), _gem(std::move(gem)),
      _numGemsAcumulated(numGemsAcumulated),
      _showsCrew(_ship && !_ship->crew.empty() &&
                 core::contains(GlobalConstants::GEMS_DAMAGE_OR_SHIELD, _gem->type())),
      _showsItems(!items().empty()) {
    setPopUpWidth(WIDTH_POPUP);
    // Both rows need 460, either one 340, and the gem line alone 180.
    setPopUpHeight(_showsCrew && _showsItems ? 460 : _showsCrew || _showsItems ? 340 : 180);
}

// Empty for a unit that isn't a ship, so _showsItems also implies that _ship is set.
std::vector<ItemVOPtr> PopupGameDamage::items() const {
    std::vector<ItemVOPtr> forGem;
    if (!_ship) return forGem;
    for (const auto& [key, item] : _ship->items)
        if (item->idGem == _gem->type()) forGem.push_back(item);
    return forGem;
}

void PopupGameDamage::drawInitialUI() {
    drawPanel(_showsCrew && _showsItems ? Names::POPUP_BG_DAMAGE_TOTAL : Names::POPUP_BG_DAMAGE);
    addChildToContainer(createGemLine(), {.top = 5, .horizontalCenter = 0});
    if (_showsCrew) addChildToContainer(createCrew(), {.top = CREW_TOP, .horizontalCenter = 0});
    // The items go below the crew at 150 + 110 = 260, or take its place at 150 when there is no
    // crew row.
    if (_showsItems)
        addChildToContainer(createItems(),
                            {.top = CREW_TOP + (_showsCrew ? ROW_HEIGHT : 0), .horizontalCenter = 0});
    // Either flag implies a ship, which drawTotal relies on.
    if (_showsCrew || _showsItems) drawTotal();
    PopupGame::drawInitialUI();
}

controls::LayoutGroupPtr PopupGameDamage::createGemLine() {
    const auto line = make<controls::LayoutGroup>(HorizontalLayout{.gap = 5, .verticalAlign = Align::CENTER});
    line->setHeight(GEM_LINE_HEIGHT);
    const auto snapshot = make<lattice::RenderTexture>(SNAPSHOT_SIZE, SNAPSHOT_SIZE);
    // Draws the gem into a texture of its own, with its origin at the middle (60, 60), so the gem
    // itself needn't be moved into the popup.
    snapshot->draw(*_gem, {SNAPSHOT_SIZE / 2, SNAPSHOT_SIZE / 2});
    _snapshot = snapshot;
    line->addChild(make<lattice::Image>(snapshot));

    const auto texts = make<controls::LayoutGroup>(VerticalLayout{.gap = 6});
    if (_gem->type() == GlobalConstants::GEM_ID_SPECIAL) {
        texts->addChild(wrapped("exo_medium_23_white", translate("popup_special")));
    } else {
        texts->addChild(wrapped("exo_semibold_30_white", effectText()));
        // At most one extra line follows the effect, and a modifier goes before the collected
        // count. Ships are left out of the count here, as effectText gives theirs.
        if (_gem->hasModifier())
            texts->addChild(wrapped("exo_medium_18_white", modifierText()));
        else if (_hero && !_ship && isPowerGem())
            texts->addChild(
                wrapped("exo_medium_23_white", format(translate("popup_collected"), _numGemsAcumulated)));
    }
    line->addChild(texts);
    return line;
}

// Reads _hero without a check, so callers must rule out a missing unit first. Passive powers don't
// count, as they aren't launched with energy.
bool PopupGameDamage::isPowerGem() const {
    return std::ranges::any_of(UnitSheet::learnedPowers(*_hero), [this](const KXGEPowerVOPtr& power) {
        return power->type() == _gem->type() &&
               power->powerTemplate()->powerType != KXGEPowerTemplate::PASSIVE;
    });
}

// For a ship, a gem outside GEMS_DAMAGE_OR_SHIELD does no damage: it is either collected for an
// active power, with the count so far, or has no effect. In all other cases the unit's value is
// shown, worded as shield or as damage.
std::string PopupGameDamage::effectText() const {
    const std::string& gem = _gem->type();
    if (!_hero) return translate("popup_without_effect");
    if (_ship && !core::contains(GlobalConstants::GEMS_DAMAGE_OR_SHIELD, gem))
        return isPowerGem() ? format(translate("popup_only_collected"), _numGemsAcumulated)
                            : translate("popup_without_effect");
    return format(translate(gem == GlobalConstants::GEM_ID_ESCUDO ? "popup_shield_recharge" : "popup_damage"),
                  _hero->damageForType(gem));
}

// A counter describes the power it carries, or gives an empty text without one. The other kinds
// build a key from kind and side, such as "popup_modifier_attack_rival"; an unknown kind gives an
// empty text.
std::string PopupGameDamage::modifierText() const {
    const auto& modifier = _gem->modifier();
    if (const auto counter = std::dynamic_pointer_cast<KXGECounterModifier>(modifier))
        return counter->powerVO ? counter->powerVO->specificDescription() : "";
    const char* kind = std::dynamic_pointer_cast<KXGELifeModifier>(modifier)      ? "life"
                       : std::dynamic_pointer_cast<KXGEAttackModifier>(modifier)  ? "attack"
                       : std::dynamic_pointer_cast<KXGEDefenseModifier>(modifier) ? "defense"
                                                                                  : nullptr;
    if (!kind) return {};
    const std::string side = modifier->playerType == KXPlayer::USER ? "_user" : "_rival";
    // Harm counts below 0. Only the text on life tokens tells the sign, as they may heal, too.
    const bool isSigned = std::dynamic_pointer_cast<KXGELifeModifier>(modifier) != nullptr;
    // A value of -3 reads as 3 for attack or defense, but stays -3 for life.
    return format(translate("popup_modifier_" + std::string(kind) + side),
                  isSigned ? modifier->value : std::abs(modifier->value));
}

controls::LayoutGroupPtr PopupGameDamage::createCrew() const {
    const auto row = make<controls::LayoutGroup>(HorizontalLayout{.gap = 40});
    for (const auto& member : _ship->crew) {
        const auto card = make<HeroPopupView>(HeroView::TYPE_POPUP_DAMAGE_GEM, _assetManager, _gem->type());
        // The card draws from its data, so this must be set before updateUI.
        card->data = make<HeroPopupDamageData>(member);
        card->updateUI();
        row->addChild(card);
    }
    return row;
}

controls::LayoutGroupPtr PopupGameDamage::createItems() const {
    const auto row = make<controls::LayoutGroup>(HorizontalLayout{.gap = 20});
    for (const auto& item : items()) {
        const auto cell = make<controls::LayoutGroup>(VerticalLayout{.horizontalAlign = Align::CENTER});
        const auto picture = make<lattice::Image>(texture(Names::itemCompartmentName(item->templateID())));
        picture->setSize(80, 74);
        cell->addChild(picture);
        const auto numbers = make<controls::LayoutGroup>(HorizontalLayout{.gap = 4});
        // An item with 12 damage and 3 pieces reads "+12" in white, then "(x3)" in yellow.
        for (const auto& [format, text] :
             {std::pair{"exo_medium_24_white", "+" + toText(item->damagePerItem)},
              {"exo_medium_24_yellow", "(x" + toText(item->numElems) + ")"}}) {
            const auto number = KXGETextManager::getLabel(format);
            number->setText(text);
            numbers->addChild(number);
        }
        cell->addChild(numbers);
        row->addChild(cell);
    }
    return row;
}

// Needs a ship. The total is the ship's own figure for this gem, not a sum of the rows above.
void PopupGameDamage::drawTotal() {
    addChildToContainer(make<lattice::Image>(texture(Names::POPUP_LINE)),
                        {.bottom = 72, .horizontalCenter = 0});
    const auto total = KXGETextManager::getLabel("exo_semibold_30_white", "center");
    total->setText(format(translate("popup_total"), _ship->totalDamageForType(_gem->type())));
    addChildToContainer(total, {.bottom = 20, .horizontalCenter = 0});
}

void PopupGameDamage::onDispose() {
    PopupGame::onDispose();
    // The snapshot belongs to this popup, so it is released here. It is null if the popup was
    // never drawn.
    if (_snapshot) _snapshot->dispose();
}
