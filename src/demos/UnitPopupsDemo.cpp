/*
 * Shows one popup of the game, picked by a page name, filled with sample units. The table POPUPS
 * pairs each page name with a function that makes its popup, and the small helpers above it build
 * the packs, gems, rewards and battles which those functions pass on. Control starts in open,
 * which checks the name, lets Gui load the common pictures, reads the sample data, gives the popup
 * manager its root and then loads the unit pictures. The chosen function runs last, because it
 * needs both the templates and the loaded asset manager.
 */
#include "demos/Demo.h"
#include "demos/cards/SampleUnits.h"
#include "demos/controls/Gui.h"

#include "engine/gui/KXGEPopupManager.h"
#include "engine/models/KXGEGameServicesManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/gui/popups/battle/PopupGameCharacterDiplomacyInfo.h"
#include "game/gui/popups/battle/PopupGameCharacterInfo.h"
#include "game/gui/popups/battle/PopupGameDamage.h"
#include "game/gui/popups/battle/PopupGameGemInfoDiplomacy.h"
#include "game/gui/popups/battle/PopupGameSettings.h"
#include "game/gui/popups/battle/PopupGameStarshipInfo.h"
#include "game/gui/popups/rewards/PopupDailyReward.h"
#include "game/gui/popups/rewards/PopupEventPVPAdvertise.h"
#include "game/gui/popups/rewards/PopupEventReward.h"
#include "game/gui/popups/store/PopupBuyItem.h"
#include "game/gui/popups/store/PopupPackProbabilities.h"
#include "game/gui/popups/units/PopupStarshipInfo.h"
#include "game/gui/text/TextFormat.h"
#include "game/gui/util/spaceBackground.h"
#include "game/rules/lookups.h"
#include "game/screens/menu/PopupGooglePlayGameServices.h"

namespace demos {

namespace {

// The unit is the only one on the user's side, and each label in GEMS_LABELS is given 12 energy. A
// ship is accepted as well as a hero, which the page "battle-ship" uses.
KXGEGameVOPtr battle(const KXGEHeroVOPtr& user) {
    const auto game = make<KXGEGameVO>();
    game->userHeroes = {user};
    for (const std::string& gem : GlobalConstants::GEMS_LABELS)
        game->addEnergy(true, gem, 12);
    return game;
}

// The cost is fixed at 50 and formerPrice goes into offerCost: the page "slot" has 50 beside 80,
// the page "repair" 50 beside 0.
KXGEPopupBasePtr purchase(int typeItem, const char* coin, int formerPrice) {
    const auto pack = make<KXGEPackTemplate>();
    pack->typeCoin = coin;
    pack->cost = 50;
    pack->offerCost = formerPrice;
    const auto content = make<KXGEItemPackTemplate>();
    content->amount = 3;
    pack->items = {content};
    return make<PopupBuyItem>(pack, typeItem);
}

// The six ids are the same ones whose face pictures loadUnitAssets queues. Another id here needs
// its picture added there. Names and tiers come from the templates, while the three numbers at the
// end of each entry are the same for all heroes.
KXGEPopupBasePtr odds(const AssetManagerPtr& assets) {
    std::vector<PopupPackProbabilities::PackProbabilities> heroes;
    for (const char* id : {"dovan-1", "tessik-1", "brannor-1", "pellam-1", "koruma-1", "grathok-1"}) {
        const auto hero = sampleHero(id);
        heroes.push_back({id, hero->shortName(), hero->tierNum(), 32.5, 12, 4.25});
    }
    // Taking the first section pack requires the sample templates to hold at least one.
    return make<PopupPackProbabilities>(assets, heroes, templates().getSectionPacks().front()->name);
}

// Without a modifier the gem stays plain, since setModifier is skipped for a null pointer.
KXGEGemPtr gem(const AssetManagerPtr& assets, const char* label, const KXGEBaseModifierPtr& modifier = {}) {
    const auto one = make<KXGEGem>(Cell{}, label, assets);
    if (modifier) one->setModifier(modifier);
    return one;
}

KXGEPopupBasePtr damage(const AssetManagerPtr& assets, const KXGEHeroVOPtr& unit, const char* label,
                        const KXGEBaseModifierPtr& modifier = {}) {
    return make<PopupGameDamage>(assets, unit, gem(assets, label, modifier), 4);
}

// Each pair is a type followed by a key, and every element gets the amount 5, so two pairs give
// one reward object with two elements of 5.
KXGERewardsVOPtr reward(const char* rewardType, std::vector<std::pair<const char*, const char*>> elements) {
    const auto rewards = make<KXGERewardsVO>();
    rewards->type = rewardType;
    for (const auto& [type, key] : elements) {
        const auto element = make<KXGERewardItemVO>();
        element->type = type;
        element->key = key;
        element->numElems = 5;
        rewards->addReward(element);
    }
    return rewards;
}

// The popup's constructor is given nothing, so the progress and the reward are put into the shared
// save game before it is made. The assignment replaces rewards that were there.
KXGEPopupBasePtr daily(const AssetManagerPtr&) {
    const auto progress = make<KXGEDailyRewardProgressVO>();
    progress->lastReward = 5;
    saveGame().dailyRewardProgress = progress;
    saveGame().rewards = {reward(KXGERewardsVO::DAILY_TYPE, {{"coins", "coins"}})};
    return make<PopupDailyReward>();
}

// The cast is not checked at run time: the list must not be empty and its first entry must be an
// EventPVPTemplate.
EventPVPTemplatePtr event() {
    return std::static_pointer_cast<EventPVPTemplate>(templates().getEventsPVP().front());
}

using Create = std::function<KXGEPopupBasePtr(const AssetManagerPtr& assets)>;
// The functions are only stored here and run when their page is opened. That delay is needed
// because they use templates, factories and assets that do not exist yet while this table is being
// built. A new page needs just one more entry.
const Dictionary<Create> POPUPS{
    {"hero", [](auto& assets) { return make<PopupCharacterInfo>(assets, sampleHero("dovan-1")); }},
    {"ship",
     [](auto& assets) {
         // Starts in the loading state and changes to the ship's information once the extra assets
         // have arrived.
         const auto popup =
             make<PopupStarshipInfo>(assets, sampleShip("solvanteer-1"), PopupLoading::TYPE_LOADING);
         // The callback holds a plain pointer and so does not keep the popup alive by itself. The
         // popup must still exist when the assets arrive.
         popup->chargeExtraAssetsPaths(
             [popup = popup.get()] { popup->changeTypePopup(PopupLoading::TYPE_INFO_SHIP); });
         return popup;
     }},
    {"slot", [](auto&) { return purchase(GlobalConstants::TYPE_ITEM_BUY_SLOT_HERO, "coins", 80); }},
    {"repair", [](auto&) { return purchase(GlobalConstants::TYPE_ITEM_BUY_SHIP_REPAIR, "premium", 0); }},
    {"odds", odds},
    {"pause", [](auto& assets) { return make<PopupGameSettings>(assets, make<EventDispatcher>()); }},
    {"battle-hero",
     [](auto& assets) {
         const auto hero = sampleHero("dovan-1");
         return make<PopupGameCharacterInfo>(assets, hero, battle(hero), make<EventDispatcher>());
     }},
    {"battle-rival",
     [](auto& assets) {
         // This battle has a rival but no user heroes, and the popup receives the very object
         // stored in rivalHeroes, not a second sample.
         const auto game = make<KXGEGameVO>();
         game->rivalHeroes = {sampleHero("koruma-1")};
         return make<PopupGameCharacterInfo>(assets, game->rivalHeroes[0], game, make<EventDispatcher>());
     }},
    {"battle-ship",
     [](auto& assets) {
         const auto ship = sampleShip("talonwing-1");
         return make<PopupGameStarshipInfo>(assets, ship, battle(ship));
     }},
    {"damage", [](auto& assets) { return damage(assets, sampleShip("solvanteer-1"), "disparo_debil"); }},
    {"damage-hero", [](auto& assets) { return damage(assets, sampleHero("dovan-1"), "red"); }},
    {"damage-token",
     [](auto& assets) {
         const auto token = make<KXGEAttackModifier>();
         token->value = -8;
         return damage(assets, sampleHero("dovan-1"), "blue", token);
     }},
    {"daily", daily},
    {"event",
     [](auto&) {
         return make<PopupEventReward>(event(),
                                       std::vector{reward(KXGERewardsVO::EVENT_FINISHED_TYPE,
                                                          {{"heroes", "brannor-1"}, {"coins", "premium"}})});
     }},
    {"advertisement", [](auto&) { return make<PopupEventPVPAdvertise>(event()); }},
    {"game-services",
     [](auto&) {
         // The model is replaced before the popup is made, so that the popup and its button find
         // this one from the start.
         replaceModel<KXGEGameServicesManager>(false, "", [] {});
         return make<PopupGooglePlayGameServices>(make<GameServicesButton>());
     }},
    {"diplomacy",
     [](auto& assets) { return make<PopupGameCharacterDiplomacyInfo>(assets, sampleHero("dovan-1")); }},
    {"diplomacy-gem",
     [](auto& assets) {
         return make<PopupGameGemInfoDiplomacy>(assets, sampleHero("dovan-1"), sampleHero("grathok-1"),
                                                gem(assets, "red"));
     }},
};

// A missing page or language, or one that is not text, falls back to "hero" and "en". An unknown
// page throws before Gui::open, so a mistyped name fails at once and not after the pictures have
// loaded.
void open(const Table& parameters) {
    const std::string page = parameters["page"].isText() ? parameters["page"].text() : "hero";
    if (!POPUPS.has(page)) throw Error("There is no popup \"" + page + "\"");
    const std::string language = parameters["language"].isText() ? parameters["language"].text() : "en";
    Gui::open(
        [page](Gui& gui) {
            TextFormat::registerFormats();
            // Has to come before the unit assets are loaded, as the function from POPUPS that runs
            // afterwards looks up templates and factories in the model container.
            readSampleData();
            const auto root = make<lattice::Sprite>();
            root->addChild(spaceBackground());
            gui.stage().addChild(root);
            // The manager needs its root before addPopUp. The background was added to that root
            // first, so popups placed in it later appear above it.
            KXGEPopupManager::get().initialize(root);
            loadUnitAssets([page](const AssetManagerPtr& assets) {
                KXGEPopupManager::get().addPopUp(POPUPS[page](assets));
            });
        },
        language);
}

// The help text names only some of the pages; the keys of POPUPS are the full list.
const Demo DEMO("popups",
                "popups of units, purchases and battles: --param page=hero, ship, slot, odds …, language=ja",
                open);

}

}
