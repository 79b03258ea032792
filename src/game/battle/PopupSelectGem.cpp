/*
 * Shows a plate with a text that is put together from the request for gems: the effect's name
 * picks the sentence, and its parameters fill in numbers and translated words. The request is
 * shared with whoever made it and is read only while the popup is drawn, so later changes to it
 * don't show.
 */
#include "game/battle/PopupSelectGem.h"

#include "engine/match/KXGEEffectTargets.h"
#include "engine/text/KXGETextManager.h"
#include "game/battle/effects/EffectModel.h"
#include "localization/Locale.h"
#include "platform/lattice/Scale3Image.h"

namespace {

constexpr double TEXT_MARGIN = 15, TEXT_TOP = 50;

}

PopupSelectGem::PopupSelectGem(AssetManagerPtr assetManager,
                               std::shared_ptr<KXGEEffectRequiredGems> requiredGems)
    : PopupGame(std::move(assetManager)), _requiredGems(std::move(requiredGems)) {
    setPopUpWidth(WIDTH_POPUP);
    setPopUpHeight(HEIGHT_POPUP);
}

void PopupSelectGem::drawInitialUI() {
    addChildToContainer(make<lattice::Scale3Image>(texture("rec_total_damage"), 13, 2),
                        {.left = 0, .right = 0, .top = 0, .bottom = 0});
    // The plate is already in place, so what the base class adds here comes after it.
    PopupGame::drawInitialUI();
    const auto text = KXGETextManager::getTextfield("exo_semibold_30_white", "center", "center");
    text->setSize(WIDTH_POPUP - 2 * TEXT_MARGIN, HEIGHT_POPUP - 2 * TEXT_TOP);
    text->setText(message());
    addChildToContainer(text, {.left = TEXT_MARGIN, .top = TEXT_TOP});
}

// Each effect reads only its own parameters. An effect that isn't known here gives an empty text,
// and the popup still appears.
std::string PopupSelectGem::message() const {
    const Value& params = _requiredGems->paramsEffectRequest;
    const std::string& effect = _requiredGems->typeEffect;
    const int num = _requiredGems->num;
    if (effect == EffectModel::EFFECT_GEMS_CHANGE_TYPE)
        return format(translate("popup_gem_change_type_mesasage"), num, num,
                      translate(toText(params["newType"])));
    if (effect == EffectModel::EFFECT_GEMS_INTERCHANGE) return translate("popup_interchange_gems_mesasage");
    if (effect == EffectModel::EFFECT_DESTROY_ROW_OR_COLUMN)
        return format(translate("popup_destroy_row_or_column_message"), translate(toText(params["type"])));
    if (effect != EffectModel::EFFECT_GEMS_DESTRUCTION) return {};

    // The area counts the cells on each side of the middle one: 0 gives a side of 1, 1 gives 3 and
    // 2 gives 5.
    const int side = 1 + 2 * leadingInteger(params["area"]);
    // A missing gem type is treated like an empty one, which leads to the sentences that name the
    // number of gems.
    const std::string type = params["gemType"].isNone() ? "" : toText(params["gemType"]);
    if (!type.empty() && KXGEGemTargets::isEveryGem(type))
        return format(translate("popup_destroy_area_any_gem_mesasage"), side, side);
    if (side == 1) return format(translate("popup_destroy_gems_mesasage"), num);
    return format(translate("popup_destroy_area_concrete_gem_mesasage"), num, side, side);
}
