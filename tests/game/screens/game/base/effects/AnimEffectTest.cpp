/*
 * Applies effects to a board and plays the animation that belongs to each response, with time
 * moved on by hand. play() is the common path: the model changes the board and answers, create()
 * picks the animation, and this gets its managers, board and response before it goes on the stage.
 */
#include "game/screens/game/base/EffectModel.h"
#include "game/screens/game/base/effects/BaseAnimEffect.h"
#include "game/text/TextFormat.h"
#include "platform/tween/Tweening.h"
#include "tests/game/models/effect/EffectTest.h"

namespace {

struct AnimEffectTest : EffectTest {
    AnimEffectTest() {
        effects = make<EffectModel>();
        TextFormat::registerFormats();
    }
    /// Seconds until it calls back, to a tenth; it may do so only once.
    double play(const std::string& key, const std::string& params) {
        const auto response = effects->applyEffect(request(key, params));
        const auto animation = BaseAnimEffect::create(*response);
        int calls = 0;
        animation->assetManager = make<lattice::AssetManager>();
        animation->timelineManager = make<TimelineAssetsManager>(nullptr);
        animation->kxEngine = board;
        animation->effectResponse = response;
        animation->onCompleteCallback = [&calls] { ++calls; };
        layer->stage()->addChild(animation);
        int steps = 0;
        // Runs the full five seconds even after the callback, so that a second call would be
        // counted. `steps` stops at the step in which the first one came: 10 steps give 1.0, and a
        // call made before the loop gives 0.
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
    // A time of 0.1 stands for an effect that has nothing to play and must still call back, or the
    // game would wait for it. The tolerance of 0.25 lets it take up to three steps.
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
        {"gems-destruction", "'gemType': 'white', 'area': 1", 2},
    };
    for (const auto& [key, params, seconds] : CASES)
        EXPECT_NEAR(play(key, params), seconds, 0.25) << key << " " << params;
    // An effect without an animation gives null. play() would dereference it, so this case stands
    // apart.
    EXPECT_EQ(BaseAnimEffect::create(KXGEEffectResponse("kill")), nullptr);
}

TEST_F(AnimEffectTest, ScannedGemsShowWhatTheyBecome) {
    const auto gem = board->gemAt({3, 2});
    gem->setModifier(make<KXGEAttackModifier>());
    // The change takes the modifier along with the old type, and the gem must be fully opaque
    // again once the animation has ended.
    play("gems-change", "'targetType': 'white', 'newType': 'blue', 'numTargets': 1");
    EXPECT_EQ(gem->type(), "blue");
    EXPECT_FALSE(gem->hasModifier());
    EXPECT_EQ(gem->alpha(), 1);

    play("tokens", "'targetType': 'yellow', 'numTokens': 1, 'protection': 4");
    EXPECT_TRUE(std::dynamic_pointer_cast<KXGEDefenseModifier>(board->gemAt({2, 2})->modifier()));
}
