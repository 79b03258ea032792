/*
 * Stacks a line with a gem picture and a number for those of a hero's damages that count aboard a
 * ship. The lines are made once, in init(), from the hero given to the constructor, which must not
 * be null.
 */
#include "game/gui/cards/StarshipGemsDamageByCharacterAboard.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/VXAssetsManager.h"
#include "platform/lattice/Image.h"

void StarshipGemsDamageByCharacterAboard::init() {
    LayoutGroup::init();
    setTouchable(false);
    for (const KXGEGemDamageVO& damage : _hero->damagePerGems()) {
        // Other damages get no line, so a hero without a listed gem leaves the group empty.
        if (!core::contains(GlobalConstants::GEMS_DAMAGE_OR_SHIELD, damage.id)) continue;
        const auto line = make<controls::LayoutGroup>(
            controls::HorizontalLayout{.gap = 3, .verticalAlign = controls::Align::CENTER});
        // The gem's id doubles as its texture name.
        const auto gem = make<lattice::Image>(VXAssetsManager::getFallbackTexture(_assetManager, damage.id));
        gem->setScale(0.4);
        line->addChild(gem);
        const auto value = KXGETextManager::getLabel("exo_semibold_20_white");
        value->renderer()->setNativeFilters({{.color = 0x001E3A}}); // it stands over the portrait
        value->setText(toText(damage.damageInShip));
        line->addChild(value);
        addChild(line);
    }
}
