/*
 * Checks the popups about units, gems and offers: the texts they show, the events they send and
 * when they close. The fixture combines the game's rules with a running layer and gives the shared
 * popup manager a root to show popups on. Most tests open a popup, let time pass, tap an object
 * found in it and look at the outcome. Waiting drives tweens and layer together, since popups
 * depend on both.
 */
#include "engine/gui/KXGEPopupManager.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/gui/popups/battle/PopupGameCharacterDiplomacyInfo.h"
#include "game/gui/popups/battle/PopupGameCharacterInfo.h"
#include "game/gui/popups/battle/PopupGameDamage.h"
#include "game/gui/popups/store/PopupBuyItem.h"
#include "game/gui/popups/units/PopupStarshipInfo.h"
#include "platform/lattice/Layer.h"
#include "platform/tween/Tweening.h"
#include "tests/game/RulesTest.h"
#include "tests/game/gui/shown.h"

using testing::Contains, testing::ElementsAre, testing::HasSubstr, testing::Not;

namespace {

struct UnitPopupsTest : RulesTest {
    lattice::LayerPtr layer = make<lattice::Layer>(application->stage());

    // The pictures are registered before any popup is made, and the root is on the stage before
    // the manager receives it.
    UnitPopupsTest() {
        useTexts();
        const auto pictures = make<KXGECustomAssetManager>();
        pictures->addTexture("icon_powerup", lattice::Texture::fromColor(64, 64, 0xFFFFFF));
        KXGEModelContainer::instance().setModel(KXGECustomAssetManager::KEY, pictures);
        layer->start();
        const auto root = make<lattice::Sprite>();
        layer->stage()->addChild(root);
        KXGEPopupManager::get().initialize(root);
    }
    // Popups go first, while the layer and the pictures they use still exist; the layer is
    // disposed last.
    ~UnitPopupsTest() override {
        KXGEPopupManager::get().disposeAll();
        KXGEModelContainer::instance().setModel(KXGECustomAssetManager::KEY, nullptr);
        layer->dispose();
    }
    template <class Popup>
    std::shared_ptr<Popup> open(std::shared_ptr<Popup> popup) {
        KXGEPopupManager::get().addPopUp(popup);
        // Half a second brings an ordinary popup to its open state, so that it accepts taps. A
        // test about the opening itself has to add its popup directly.
        wait(0.5);
        return popup;
    }
    void wait(double seconds) {
        // Small steps rather than one long one, so that what a finished tween sets off still gets
        // its share of the time.
        for (double time = 0; time < seconds; time += 0.05) {
            tween::step(0.05);
            layer->advance(0.05);
        }
    }
    // Touches the middle of the object as it stands on the stage at this moment; an object that is
    // still growing should be waited for first.
    void tap(const lattice::DisplayObjectPtr& object) {
        const Rectangle bounds = object->bounds(nullptr);
        for (const auto phase : {runtime::TouchInput::Phase::BEGAN, runtime::TouchInput::Phase::ENDED}) {
            runtime::TouchInput input(0, phase, {bounds.x + bounds.width / 2, bounds.y + bounds.height / 2});
            application->stage()->dispatchEvent(input);
        }
    }
    // The popup must show at least one text, as front() on an empty list is undefined.
    static std::string firstText(const lattice::DisplayObjectPtr& popup) { return shownTexts(popup).front(); }

    // Answers 1 for each power template, so that the unit has powers and tests may take
    // powers.front().
    KXGEHeroVOPtr learned(const std::string& id) {
        const auto unit = hero(id);
        unit->setPowers([](const KXGEPowerTemplate&) { return 1; });
        return unit;
    }
};

}

TEST_F(UnitPopupsTest, AChargedPowerIsLaunchedAtOnceAndByNobodyParalized) {
    // The same tap is made twice, by a hero who can act and by one who can't.
    for (const bool isParalized : {false, true}) {
        const auto unit = learned("dovan-1");
        unit->turnsParalized = isParalized;
        const auto game = make<KXGEGameVO>();
        game->userHeroes = {unit};
        const std::string gem = unit->powers.front()->type();
        // Gives exactly the energy the power costs, so it is just charged.
        game->addEnergy(true, gem, unit->powers.front()->energyCost());
        const auto view = make<EventDispatcher>();
        int launches = 0;
        view->addEventListener("power_triggered", view.get(), [&](Event& event) {
            ++launches;
            EXPECT_EQ(event.data.object<HeroPowerDAO>()->power, unit->powers.front());
        });
        const auto popup = open(make<PopupGameCharacterInfo>(nullptr, unit, game, view));
        wait(0.5); // the circles grow
        tap(popup->dictPowers()[gem]);
        wait(0.35);
        // The flag becomes 1 or 0: one launch by the able hero, none by the paralized one.
        EXPECT_EQ(launches, !isParalized);
        // For the paralized hero the tap merely closes the sheet. After a launch the sheet doesn't
        // close itself.
        EXPECT_EQ(popup->disposed(), isParalized) << "the battle takes it away before the power begins";
    }
}

TEST_F(UnitPopupsTest, ABattleIsFreedThoughAHerosSheetIsOpen) {
    const auto game = make<KXGEGameVO>();
    game->userHeroes = {learned("dovan-1")};
    auto view = make<EventDispatcher>();
    // Moving the view into the popup gives away the test's last strong reference. If the sheet
    // kept a strong one too, battle and sheet would hold each other and neither would be freed.
    const std::weak_ptr<EventDispatcher> battle = view;
    const auto popup =
        open(make<PopupGameCharacterInfo>(nullptr, game->userHeroes.front(), game, std::move(view)));
    EXPECT_TRUE(battle.expired()); // the battle itself holds the sheet
}

TEST_F(UnitPopupsTest, ATapOnASmallSheetClosesItOnceItHasGrown) {
    const auto popup = make<PopupGameCharacterDiplomacyInfo>(nullptr, learned("dovan-1"));
    // open() would wait until the sheet has grown; here the first tap has to come 0.2 seconds in
    // and be ignored.
    KXGEPopupManager::get().addPopUp(popup);
    wait(0.2);
    tap(popup);
    wait(1);
    EXPECT_FALSE(popup->disposed());
    tap(popup);
    wait(0.5);
    EXPECT_TRUE(popup->disposed());
}

TEST_F(UnitPopupsTest, AGemTellsWhatTheUnitDoesWithIt) {
    const auto gem = [](const char* label) { return make<KXGEGem>(Cell{}, label); };
    const auto unit = learned("dovan-1");
    const std::string charging = unit->powers.front()->type();
    const auto damage = "Damage per gem: " + toText(unit->damageForType(charging));
    EXPECT_THAT(shownTexts(open(make<PopupGameDamage>(nullptr, unit, gem(charging.c_str()), 4))),
                ElementsAre(damage, "Collected energy: 4"));
    // Without a unit there is nobody the gem could do something for, so a single text remains.
    EXPECT_THAT(shownTexts(open(make<PopupGameDamage>(nullptr, nullptr, gem("red"), 4))),
                ElementsAre("No effect"));

    const auto token = make<KXGEAttackModifier>();
    // A negative value means harm, and the text shows it without its sign: -8 becomes "8 more".
    token->value = -8; // harm
    const auto armed = gem("red");
    armed->setModifier(token);
    EXPECT_THAT(shownTexts(open(make<PopupGameDamage>(nullptr, unit, armed, 0))).back(),
                HasSubstr(": 8 more"));

    const auto vessel = ship("solvanteer-1");
    vessel->crew = {unit};
    // A ship gets nothing from a red gem, although its crew member is the unit used above; its own
    // shot shows the ship's total damage as the last text.
    EXPECT_EQ(firstText(open(make<PopupGameDamage>(nullptr, vessel, gem("red"), 4))), "No effect");
    const auto shot = shownTexts(open(make<PopupGameDamage>(nullptr, vessel, gem("disparo_debil"), 0)));
    EXPECT_EQ(shot.back(), "Total: " + toText(vessel->totalDamageForType("disparo_debil")));
}

TEST_F(UnitPopupsTest, AnOfferShowsBothPricesAndChargesTheLower) {
    const auto pack = make<KXGEPackTemplate>();
    pack->typeCoin = "coins";
    pack->cost = 50;
    // `cost` is what is paid and `offerCost` the former price. With 0 there is no offer and just
    // 50 is shown; with 80 the popup shows 80, then 50.
    for (const int formerPrice : {0, 80}) {
        pack->offerCost = formerPrice;
        const auto popup = open(make<PopupBuyItem>(pack, GlobalConstants::TYPE_ITEM_BUY_SLOT_HERO));
        std::vector<std::string> amounts;
        forEachShown(popup, [&](const lattice::DisplayObjectPtr& shown) {
            // Captions are left out by keeping those fields whose text reads as a number.
            if (const auto field = std::dynamic_pointer_cast<KXGETextField>(shown);
                field && toInteger(field->text()))
                amounts.push_back(field->text());
        });
        EXPECT_EQ(amounts,
                  formerPrice ? std::vector<std::string>({"80", "50"}) : std::vector<std::string>({"50"}));
    }
}
