/*
 * Plays effect animations on a small stage in simulated time and checks how long they last and
 * what they leave behind on the gems and energy panels. The fixture holds one board, one game and
 * two panels, and play takes an effect through them: the model works out a response, its energy
 * goes into the game, and an animation made from that response runs for five simulated seconds.
 * Within a test these objects live on, so a later play starts from what an earlier one left.
 */
#include "game/battle/effects/AnimEffectEnergyModifier.h"
#include "game/battle/effects/EffectModel.h"
#include "game/gui/text/TextFormat.h"
#include "platform/tween/Tweening.h"
#include "tests/engine/match/EffectTest.h"

namespace {

struct AnimEffectTest : EffectTest {
    AssetManagerPtr assets = make<lattice::AssetManager>();
    EnergyPanelPtr userPanel, rivalPanel;

    AnimEffectTest() {
        effects = make<EffectModel>();
        TextFormat::registerFormats();
        for (const char* gem : {"red", "blue", "rec_info_lateral"})
            assets->addTexture(gem, lattice::Texture::fromColor(80, 80, 0));
        game->userEnergy = {{"red", 3}};
        game->rivalEnergy = {{"red", 7}, {"blue", 2}};
        userPanel = addPanel(EnergyPanel::LEFT, AnimEffectEnergyModifier::USER_ENERGY_PANEL);
        rivalPanel = addPanel(EnergyPanel::RIGHT, AnimEffectEnergyModifier::RIVAL_ENERGY_PANEL);
    }
    EnergyPanelPtr addPanel(int side, const char* name) {
        const auto panel = make<EnergyPanel>(assets, game, std::vector<std::string>{"red", "blue"}, side);
        panel->setName(name);
        layer->stage()->addChild(panel);
        return panel;
    }
    std::string numbers() const {
        // The digits run together, the user's red and blue first, then the rival's: 3 red against
        // 7 red and 2 blue reads "30 72". This stays clear only while each number has one digit.
        return userPanel->getText("red")->text() + userPanel->getText("blue")->text() + " " +
               rivalPanel->getText("red")->text() + rivalPanel->getText("blue")->text();
    }
    std::string numbersAtStart;

    /// Seconds until it calls back, to a tenth; it may do so only once.
    double play(const std::string& key, const std::string& params) {
        const auto response = effects->applyEffect(request(key, params));
        // The game gets the new energy before the animation exists, so numbersAtStart can tell
        // whether the panels still show the old amounts.
        for (const auto& [player, gem, num] : response->energyAffected)
            game->addEnergy(player == KXPlayer::USER, gem, num);
        const auto animation = BaseAnimEffect::create(*response);
        int calls = 0;
        animation->assetManager = assets;
        animation->timelineManager = make<TimelineAssetsManager>(nullptr);
        animation->kxEngine = board;
        animation->effectResponse = response;
        // The callback refers to a local variable, so it must not fire after play has returned.
        animation->onCompleteCallback = [&calls] { ++calls; };
        layer->stage()->addChild(animation);
        numbersAtStart = numbers();
        int steps = 0;
        // The clock runs all fifty steps even after the callback, so that a second call would be
        // counted too. steps keeps the last step that began without a call: an animation that ends
        // in the first step gives 0.1, one that never calls back gives 5.
        for (int step = 1; step <= 50; ++step) {
            if (calls == 0) steps = step;
            tween::step(0.1);
            layer->advance(0.1);
        }
        EXPECT_EQ(calls, 1) << key;
        EXPECT_TRUE(animation->disposed());
        return steps / 10.0;
    }
};

}

TEST_F(AnimEffectTest, EachCallsBackOnceAlsoWithNothingToShow) {
    const struct {
        const char *key, *params;
        double seconds;
    } CASES[] = {
        {"rearrange", "", 0.1}, // its pictures are missing
        {"gems-interchange", "", 1},
        {"gems-change", "'targetType': 'green', 'numTargets': 2", 0.1},
        {"clean-special-gems", "", 0.1},
        {"gems-change", "'targetType': 'red', 'newType': 'blue', 'numTargets': 9", 2.8},
        {"gems-destruction", "'gemType': 'white'", 0.1},
        {"gems-destruction", "'gemType': 'white', 'numTargets': 1, 'area': 1", 2},
        {"energy-modifier", "'types': 'green', 'num': 3", 0.1},
    };
    // The cases share one board, so gems changed by one case are what the next one finds. The
    // tolerance of 0.25 s accepts two steps more or less.
    for (const auto& [key, params, seconds] : CASES)
        EXPECT_NEAR(play(key, params), seconds, 0.25) << key << " " << params;
    EXPECT_EQ(BaseAnimEffect::create(KXGEEffectResponse("kill")), nullptr);
}

TEST_F(AnimEffectTest, ScannedGemsShowWhatTheyBecome) {
    const auto gem = board->gemAt({3, 2});
    // The token is there to show that the change of colour takes it off.
    gem->setModifier(make<KXGEAttackModifier>());
    play("gems-change", "'targetType': 'white', 'newType': 'blue', 'numTargets': 1");
    EXPECT_EQ(gem->type(), "blue");
    EXPECT_FALSE(gem->hasModifier());
    EXPECT_EQ(gem->alpha(), 1);

    play("tokens", "'targetType': 'yellow', 'numTokens': 1, 'protection': 4");
    EXPECT_TRUE(std::dynamic_pointer_cast<KXGEDefenseModifier>(board->gemAt({2, 2})->modifier()));
}

TEST_F(AnimEffectTest, AScannedLineGemBecomesAPlainOneOfTheNewColour) {
    board->changeGemMetaTypeAtPos({3, 2}, KXGEGem::META_TYPE_SPECIAL_HOR);
    play("gems-change", "'targetType': 'white', 'newType': 'blue', 'numTargets': 1");
    // The gem is looked up again by its cell, so the check holds whether the change keeps the
    // object or replaces it.
    EXPECT_EQ(board->gemAt({3, 2})->metaType(), KXGEGem::META_TYPE_GEM);
    EXPECT_EQ(board->gemAt({3, 2})->type(), "blue");
}

TEST_F(AnimEffectTest, EnergyGoesFromPanelToPanel) {
    EXPECT_EQ(numbers(), "30 72");
    game->addEnergy(true, "red", -1); // the power's price
    // Up to 4 of each colour move over. The rival has 7 red, so 4 go (2 + 4 = 6 and 7 - 4 = 3),
    // but only 2 blue, so both go.
    play("energy-modifier", "'types': 'red,blue', 'num': 4");
    EXPECT_EQ(numbersAtStart, "20 72") << "the price is paid, nothing has arrived";
    EXPECT_EQ(numbers(), "62 30");
    EXPECT_FALSE(userPanel->visible());
    // Without stealing, the rival's numbers stay as they are, and the user's red stops at 0
    // instead of 6 - 9.
    play("energy-modifier", "'types': 'red', 'num': -9, 'steal_energy': 'false'");
    EXPECT_EQ(numbers(), "02 30");
}

TEST_F(AnimEffectTest, APanelThatIsAskedForAgainStays) {
    // Moves only the tweens, in steps of 0.05 s. Stopping at 0.01 instead of 0 keeps a rounding
    // remainder from adding a step, so 2.6 s is 52 steps.
    const auto wait = [](double seconds) {
        for (; seconds > 0.01; seconds -= 0.05)
            tween::step(0.05);
    };
    userPanel->showAndHide();
    wait(2.6);
    // The panel is asked for again after showAndHide has already planned to hide it. A second
    // later it has to stand in place at x 0, so the earlier hiding must not win.
    userPanel->show();
    wait(1);
    EXPECT_TRUE(userPanel->visible());
    EXPECT_EQ(userPanel->x(), 0);
    userPanel->hide();
    wait(0.5);
    EXPECT_FALSE(userPanel->visible());
}
