/*
 * Draws one feat of a hero: a translated title and description, with a row of gems and their
 * numbers beneath. The type picks a row of FEATS, which decides the texts, the gems that count and
 * the badge on them. init() sizes the component and draws it once; after that a change of heroVO
 * shows when updateUI() copies the new damages into the existing gems.
 */
#include "game/screens/crew/FeatDescriptor.h"

#include "engine/text/KXGETextManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "localization/Locale.h"

namespace {

/// By the type.
const struct {
    // The rows must keep the order of FeatDescriptor::Type, because drawInitialUI() uses the type
    // as index: DIPLOMACY is 0, STARSHIP is 1.
    const char *title, *description;
    const GlobalConstants::Texts& gems;
    GemComponent::Type badge;
} FEATS[] = {
    {"character_detail_diplomacy_title", "character_detail_diplomacy_desc",
     GlobalConstants::CHARACTER_GAME_MODE_GEMS_LABELS, GemComponent::TYPE_DAMAGE},
    {"character_detail_starship_title", "character_detail_starship_desc",
     GlobalConstants::GEMS_DAMAGE_OR_SHIELD, GemComponent::TYPE_DAMAGE_IN_SHIP},
};

}

FeatDescriptor::FeatDescriptor(Type type, std::shared_ptr<lattice::AssetManager> assetManager,
                               KXGEHeroVOPtr hero)
    : LayoutGroup(controls::AnchorLayout()), heroVO(std::move(hero)), _type(type),
      _assetManager(std::move(assetManager)) {}

void FeatDescriptor::init() {
    LayoutGroup::init();
    setSize(WIDTH, HEIGHT);
    drawInitialUI();
}

void FeatDescriptor::drawInitialUI() {
    const auto& feat = FEATS[_type];
    const auto title = KXGETextManager::getLabel("exo_medium_26_white", "center");
    title->setText(translate(feat.title));
    addChild(title, {.top = 24, .horizontalCenter = 0});

    const auto description = KXGETextManager::getLabel("exo_medium_23_blue", "center");
    description->setWordWrap(true);
    description->setText(translate(feat.description));
    addChild(description, {.left = 20, .right = 20, .top = 70});

    const auto gems = make<controls::LayoutGroup>(controls::HorizontalLayout{.gap = 26});
    // The hero must not be null here. Its gems keep the order of damagePerGems(), and those that
    // don't count for this feat are left out.
    for (const KXGEGemDamageVO& damage : heroVO->damagePerGems()) {
        if (!core::contains(feat.gems, damage.id)) continue;
        _gems.push_back(make<GemComponent>(_assetManager, damage, feat.badge));
        gems->addChild(_gems.back());
    }
    addChild(gems, {.bottom = 40, .horizontalCenter = 0});
}

void FeatDescriptor::updateUI() {
    for (const KXGEGemDamageVO& damage : heroVO->damagePerGems())
        for (const auto& gem : _gems) {
            // Matches by id, so the new hero may list its damages in another order. No gems are
            // added or removed here.
            if (gem->gemDamage.id != damage.id) continue;
            gem->gemDamage = damage;
            gem->updateUI();
        }
}
