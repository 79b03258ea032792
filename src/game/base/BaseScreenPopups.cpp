/*
 * Builds the popups that a screen opens over itself and hands them to the shared popup manager.
 * Notices, confirmations and errors are the general forms, and several popups about powers,
 * healing, ships and battles are put together from them. What the player answers doesn't change
 * the game here: it leaves as an event or through the caller's callback, in several cases after
 * the popup has been removed. Popups that propose a purchase or an upgrade carry the offer they
 * were opened with, so that the request that follows can be checked against it.
 */
#include "game/base/BaseScreenPopups.h"

#include "engine/gui/KXGEPopupManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/catalogue/ScreensIds.h"
#include "game/gui/interfaces/IPowerModel.h"
#include "game/gui/interfaces/IStatsModel.h"
#include "game/gui/popups/ConnectionErrorPopup.h"
#include "game/gui/popups/PopupConfirmation.h"
#include "game/gui/popups/PopupLoadingBlocker.h"
#include "game/gui/popups/PopupLoadingSimple.h"
#include "game/gui/popups/store/PopupBuyItem.h"
#include "game/gui/popups/units/PopupStarshipInfo.h"
#include "game/gui/util/labelled.h"
#include "game/rules/BattleEntry.h"

namespace {

KXGEPopupManager& popups() {
    return KXGEPopupManager::get();
}

/// The text of a kind of battle, by GlobalConstants::GAME_TYPE_….
std::string textOfBattle(const std::string& key, int type) {
    const auto& types = GlobalConstants::GAMES_TYPES_STRINGS;
    // A type outside the list gives an empty text; type 0 with the key popup_cant_play sets the
    // first name of the list between that key and _message.
    return type >= 0 && type < int(types.size()) ? translate(key + "_" + types[type] + "_message") : "";
}

/// The answer of a confirmation: a yes goes on once the popup is gone.
Callback<bool> whenAccepted(Callback<> next) {
    return [next](bool isAccepted) {
        if (isAccepted) popups().removeCurrentPopUp(next);
    };
}

std::string costOf(const KXGEPowerVO& power, int level) {
    if (power.powerTemplate()->powerType == KXGEPowerTemplate::PASSIVE)
        return translate("popup_game_character_info_passive");
    return labelled("popup_game_character_info_cost", toText(power.getEnergyCostByLevel(level)));
}

}

void BaseScreenPopups::showNotice(Notice notice) {
    const auto popup = make<PopupInfo>(nullptr, notice.type);
    popup->title = std::move(notice.title);
    popup->subtitle = std::move(notice.subtitle);
    popup->message = std::move(notice.message);
    popup->buttonText = std::move(notice.buttonText);
    popup->setShowExit(notice.canBeDeclined);
    popup->closeOnOverlayTouch = notice.canBeDeclined;
    popup->offer = std::move(notice.offer);
    // Shared by the two callbacks below, so that accepting can empty it. Without that, the removal
    // that follows a yes would run onDeclined as well. Other removals, such as a tap outside where
    // that is allowed, still count as declining.
    const auto onClosed = std::make_shared<Callback<>>(guard(this, notice.onDeclined));
    popup->addEventListener(KXGEPopupBase::REMOVED_EVENT, this, [onClosed] { (*onClosed)(); });
    if (notice.onAccepted)
        popup->buttonCallback = [onClosed, accepted = Callback<>(guard(this, notice.onAccepted))] {
            *onClosed = {};
            popups().removeCurrentPopUp(accepted);
        };
    popups().addPopUp(popup);
}

void BaseScreenPopups::showError(const std::optional<std::string>& message, Callback<> onComplete,
                                 bool blocker) {
    // A loading popup on top becomes the error itself instead of getting a second popup over it;
    // the texts and button callback that belonged to the loading are cleared before the type
    // changes.
    if (const auto loading = std::dynamic_pointer_cast<PopupLoading>(popups().currentPopup())) {
        loading->title = loading->subtitle = loading->buttonText = {};
        loading->message = message;
        loading->buttonCallback = {};
        loading->changeTypePopup(PopupLoading::TYPE_ERROR);
        return;
    }
    const auto popup = make<PopupInfo>(nullptr, PopupInfo::TYPE_ERROR);
    popup->message = message;
    popups().addPopUp(popup, blocker, std::move(onComplete));
}

void BaseScreenPopups::showNoEnoughCoins() {
    popups().disposeAll();
    const auto popup = make<PopupInfo>(nullptr, PopupInfo::TYPE_NO_COINS);
    // Takes a plain pointer, as a shared one in the popup's own callback would keep the popup
    // alive through itself.
    popup->buttonCallback = guard(this, [this, popup = popup.get()] {
        popup->requestClose();
        showStore();
    });
    popups().addPopUp(popup);
}

void BaseScreenPopups::showConectionErrorPopup(Callback<> onRetry) {
    ConnectionErrorPopup::open(std::move(onRetry));
}

void BaseScreenPopups::showLoadingSimple(Callback<> onComplete) {
    // The lock covers the time until the popup's callback comes. That callback holds the view
    // itself, so the view still exists when it is unlocked, and it unlocks before onComplete,
    // which may thus use the screen.
    lockScreenView();
    popups().addPopUp(make<PopupLoadingSimple>(), true, [self = shared(this), onComplete] {
        self->unlockScreenView();
        onComplete();
    });
}

/// What has been asked for comes all the same, so nobody can close it before.
void BaseScreenPopups::showLoadingInfo(Callback<> onComplete) {
    // Clears earlier popups, a former loading popup among them, before the new one blocks the
    // screen. onComplete is where callers send their request, as login does.
    popups().disposeAll();
    popups().addPopUp(make<PopupLoadingBlocker>(nullptr, PopupInfo::TYPE_LOADING), true,
                      std::move(onComplete));
}

void BaseScreenPopups::removeLoading(Callback<> onComplete) {
    if (!popups().currentPopup()) return onComplete();
    popups().removeCurrentPopUp(std::move(onComplete));
}

void BaseScreenPopups::showConfirmationPopup(const std::string& title, const std::string& message,
                                             Callback<bool> onComplete, const std::string& textAccept,
                                             const std::string& textCancel) {
    const auto popup = make<PopupConfirmation>(nullptr, title, message, "", textAccept, textCancel);
    // Gets the no as well as the yes, unlike with whenAccepted: chooseGame acts on both.
    popup->onConfirmCallback = std::move(onComplete);
    popups().addPopUp(popup);
}

void BaseScreenPopups::showPopupInfoLevelPower(const KXGEHeroVO& hero, const KXGEPowerVO& power,
                                               int indexLevelTouch, bool evolvable, bool canEvolveFree,
                                               bool isPending) {
    const std::string cost = costOf(power, indexLevelTouch);
    const std::string description = power.getDescriptionByLevel(indexLevelTouch);
    // For a power at level 2, a touch on 3 is the next step. Pending units, and steps further off
    // that aren't evolvable, are just explained; a next step that isn't evolvable leads to the
    // offer of an evolution; an evolvable one gets the question whether to raise it. Cost and text
    // are those of the touched level, not of the present one.
    const bool isNext = indexLevelTouch == power.level + 1;
    if (isPending || (!evolvable && !isNext))
        return showNotice({.title = power.name(),
                           .subtitle = cost,
                           .message = description,
                           .type = PopupInfo::TYPE_INFO_POWER});
    if (!evolvable)
        return offerEvolution({power.name(), description + " " + translate("popup_evolution_message"), cost},
                              hero, canEvolveFree);
    // Holds the two entries onIncreaseLevelPower reads: the power to raise and the offer the
    // request goes out with.
    const auto request = make<ScreenBundleMVC>();
    request->customParams = {{GlobalConstants::CPAR_TEMPLATE_POWER_ID, power.templateID()},
                             {GlobalConstants::CPAR_OFFER, model->offer}};
    showNotice(
        {.title = power.name(),
         .subtitle = cost,
         .message = description,
         .buttonText = translate("popup_evolve"),
         .onAccepted =
             [this, request] { dispatchEvent(GlobalConstants::EVENT_INCREASE_LEVEL_POWER, false, request); },
         .type = PopupInfo::TYPE_INFO_POWER_AVAILABLE,
         .offer = model->offer});
}

void BaseScreenPopups::offerEvolution(const Question& question, const KXGEHeroVO& hero, bool canEvolveFree) {
    const auto popup = make<PopupConfirmation>(nullptr, question.title, question.message, question.subtitle);
    // A free evolution gives the button a text; otherwise it shows the price, if the unit has one.
    if (canEvolveFree)
        popup->textConfirmationOk = "detail_upgrade";
    else if (const auto cost = hero.upgradingCost())
        popup->priceOk = Badge::price(*cost);
    popup->offer = model->offer;
    popup->onConfirmCallback = whenAccepted(guard(this, [this, offer = popup->offer] {
        dispatchEvent(GlobalConstants::EVENT_UPGRADE_HERO, true, offer);
    }));
    popups().addPopUp(popup);
}

void BaseScreenPopups::showPopupCantLevelUp(bool canEvolveFree) {
    const auto stats = std::dynamic_pointer_cast<IStatsModel>(model);
    if (!stats) return;
    const KXGEHeroVO& hero = *stats->heroVO();
    // A unit that can neither evolve nor level up is at its end, and the popup says so; in the
    // other cases evolving is proposed, free or at a price.
    if (!hero.canEvolve() && !hero.canLevelUp()) return showInfo("popup_max_level", hero.name());
    offerEvolution({translate("popup_max_level_evolution_title"),
                    format(translate("popup_max_level_evolution_message"), hero.name())},
                   hero, canEvolveFree);
}

void BaseScreenPopups::showPopupCantHeal() {
    const auto healed = std::dynamic_pointer_cast<IRecoverHealModel>(model);
    if (!healed) return;
    auto heroes = healed->heroesVO();
    // On a screen about one unit the message names that unit, not the whole team. The list is a
    // copy, so the model keeps its own.
    if (const auto stats = std::dynamic_pointer_cast<IStatsModel>(model)) heroes = {stats->heroVO()};
    const auto name = [&heroes](std::size_t index) { return heroes[index]->name(); };
    std::string message;
    if (heroes.size() == 1) message = format(translate("popup_heal_complete_message"), name(0));
    if (heroes.size() == 2) message = format(translate("popup_heal_complete_two_message"), name(0), name(1));
    if (heroes.size() == 3)
        message = format(translate("popup_heal_complete_three_message"), name(0), name(1), name(2));
    showNotice({.title = translate("popup_heal_complete_title"), .message = message});
}

void BaseScreenPopups::showPopupBuyItem(const KXGEPackTemplatePtr& currentPackTemplate, int typeItemBuy,
                                        OfferPtr offer, Callback<> onAccepted) {
    if (!currentPackTemplate) return showError(); // the store has none
    const auto popup = make<PopupBuyItem>(currentPackTemplate, typeItemBuy);
    popup->offer = std::move(offer);
    // Leaves accepted to the removal, so that a popup it opens isn't the one taken away.
    popup->buttonCallback = [accepted = Callback<>(guard(this, onAccepted))] {
        popups().removeCurrentPopUp(accepted);
    };
    popups().addPopUp(popup);
}

void BaseScreenPopups::showPopupBuyHeal(const KXGEPackTemplatePtr& currentPackTemplate, int typeItemBuy,
                                        const OfferPtr& offer) {
    showPopupBuyItem(currentPackTemplate, typeItemBuy, offer,
                     [this, offer] { dispatchEvent(GlobalConstants::EVENT_BUY_HEAL, false, offer); });
}

void BaseScreenPopups::showPopupHeroInfo(const KXGEHeroVOPtr& hero) {
    popups().addPopUp(make<PopupCharacterInfo>(_assetManager, hero));
}

void BaseScreenPopups::showPopupStarshipInfo(const ShipVOPtr& ship) {
    if (!PopupStarshipInfo::hasCrewOrItems(*ship))
        return popups().addPopUp(make<PopupStarshipInfo>(_assetManager, ship));
    // A ship with crew or items needs extra assets, so the popup opens in its loading form and
    // turns into the ship's page when they are there. The guard is on the popup rather than the
    // view, because the popup is what the callback changes and it may be closed by then.
    const auto popup = make<PopupStarshipInfo>(_assetManager, ship, PopupInfo::TYPE_LOADING);
    popups().addPopUp(popup, true, [popup = popup.get()] {
        popup->chargeExtraAssetsPaths(
            guard(popup, [popup] { popup->changeTypePopup(PopupInfo::TYPE_INFO_SHIP); }));
    });
}

void BaseScreenPopups::showPopupMoreCharacterCompartment(const ShipVO& ship) {
    // On the last stretch there is no next one, and no popup opens.
    if (const auto next = ship.getNextSlotStretch())
        showInfo("popup_more_character_compartment", next->maxLevel, next->slots);
}

void BaseScreenPopups::showPopupMoreItemCompartment(const ShipVO& ship) {
    if (const auto next = ship.getNextItemStretch())
        showInfo("popup_more_item_compartment", next->maxLevel, next->items);
}

void BaseScreenPopups::showPopupRemoveItemConfirmation(const ScreenBundleMVCPtr& request) {
    // The request passes through unchanged, so that the card and its renderer are still in it when
    // the item is removed.
    showNotice({.title = translate("popup_remove_weapon_title"),
                .message = translate("popup_remove_weapon_message"),
                .onAccepted = [this, request] {
                    dispatchEvent(GlobalConstants::EVENT_REMOVE_ITEM_FROM_SHIP, true, request);
                }});
}

void BaseScreenPopups::showPopupCantPlay(int typeMision) {
    showNotice({.title = translate("popup_cant_play_title"),
                .message = format(textOfBattle("popup_cant_play", typeMision),
                                  BattleEntry::neededHealth(typeMision))});
}

void BaseScreenPopups::showPopupUnbalancedGame(int typeMision, Callback<> onConfirmCallback) {
    const auto popup = make<PopupConfirmation>(nullptr, translate("popup_unbalanced_game_title"),
                                               textOfBattle("popup_unbalanced_game", typeMision));
    popup->onConfirmCallback = whenAccepted(guard(this, onConfirmCallback));
    popups().addPopUp(popup);
}

void BaseScreenPopups::showStore() {
    showScreen(ScreensIds::STORE);
}

void BaseScreenPopups::showPackStore(int heroType) {
    // heroType travels as the event's data; what opens is up to the listener.
    dispatchEvent(GlobalConstants::EVENT_SHOW_PACK_STORE, false, heroType);
}
