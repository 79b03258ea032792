#pragma once

#include "engine/models/templates/KXGEPackTemplate.h"
#include "engine/screens/ScreenViewMVC.h"
#include "game/gui/popups/PopupInfo.h"
#include "game/rules/vos/ShipVO.h"
#include "localization/Locale.h"

/// The popups that any screen may open. What a button leads to begins once its popup is gone, and only while
/// the screen is still there; closing a popup otherwise leads nowhere.
class BaseScreenPopups : public ScreenViewMVC {
public:
    /// A message with one button. Texts that nobody sets are those of its type.
    struct Notice {
        std::optional<std::string> title = {}, subtitle = {}, message = {}, buttonText = {};
        Callback<> onAccepted = {}, onDeclined = {};
        PopupInfo::Type type = PopupInfo::TYPE_INFO;
        bool canBeDeclined = true;
        OfferPtr offer = {};
    };
    void showNotice(Notice notice);
    /// showInfo("popup_select_ship") shows "popup_select_ship_title" and "popup_select_ship_message", which
    /// the arguments fill in.
    template <class... Arguments>
    void showInfo(const std::string& key, const Arguments&... arguments) {
        showNotice({.title = translate(key + "_title"),
                    .message = format(translate(key + "_message"), arguments...)});
    }

    /// What loads on top of the screen becomes the error. Without a message it is the general one.
    void showError(const std::optional<std::string>& message = {}, Callback<> onComplete = {},
                   bool blocker = true);
    /// Leads to the store.
    void showNoEnoughCoins();
    void showConectionErrorPopup(Callback<> onRetry);
    void showLoadingSimple(Callback<> onComplete = {});
    /// The player waits. An error takes its place.
    void showLoadingInfo(Callback<> onComplete);
    void removeLoading(Callback<> onComplete = {});
    /// The answers' texts are keys.
    void showConfirmationPopup(const std::string& title, const std::string& message,
                               Callback<bool> onComplete, const std::string& textAccept,
                               const std::string& textCancel);

    // Units. Raising a power ends in "event_increase_level_power", an evolution in "upgrade_hero", which
    // bubbles. Both take the screen's offer along.
    /// What a power does at one of its levels. An evolvable level can be had at once; the next one after an
    /// evolution.
    void showPopupInfoLevelPower(const KXGEHeroVO& hero, const KXGEPowerVO& power, int indexLevelTouch,
                                 bool evolvable, bool canEvolveFree, bool isPending = false);
    void showPopupCantLevelUp(bool canEvolveFree);
    void showPopupCantEvolve(const KXGEHeroVO& hero) { showInfo("popup_max_evolution", hero.name()); }
    void showPopupCantHeal();
    /// A slot or kits for heroes or ships, by GlobalConstants::TYPE_ITEM_BUY_….
    void showPopupBuyItem(const KXGEPackTemplatePtr& currentPackTemplate, int typeItemBuy, OfferPtr offer,
                          Callback<> onAccepted);
    /// Ends in "event_buy_heal", with the offer.
    void showPopupBuyHeal(const KXGEPackTemplatePtr& currentPackTemplate, int typeItemBuy,
                          const OfferPtr& offer = {});

    void showPopupHeroInfo(const KXGEHeroVOPtr& hero);
    void showPopupStarshipInfo(const ShipVOPtr& ship);

    // A ship's compartments
    void showPopupMoreCharacterCompartment(const ShipVO& ship);
    void showPopupMoreItemCompartment(const ShipVO& ship);
    void showPopupSelectedCharacterCompartment() { showInfo("popup_selected_character_compartment"); }
    void showPopupSelectedItemCompartment() { showInfo("popup_selected_item_compartment"); }
    void showPopupFullCompartment() { showInfo("popup_full_compartment"); }
    /// Ends in "event_remove_item_from_ship", with the request's own parameters.
    void showPopupRemoveItemConfirmation(const ScreenBundleMVCPtr& request);

    // Before a battle. Its kind is one of GlobalConstants::GAME_TYPE_….
    void showPopupSelectStarship() { showInfo("popup_select_ship"); }
    void showPopupSelectHeroes() { showInfo("popup_select_heroes"); }
    void showPopupCantPlay(int typeMision);
    void showPopupUnbalancedGame(int typeMision, Callback<> onConfirmCallback);

protected:
    void showStore();
    /// For heroes (0) or ships (1).
    void showPackStore(int heroType);

private:
    struct Question {
        std::string title, message, subtitle = {};
    };
    void offerEvolution(const Question& question, const KXGEHeroVO& hero, bool canEvolveFree);
};
