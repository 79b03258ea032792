/*
 * Gives each power level that can be raised two bright places, all of them within one single step:
 * the whole power, without a hand, and a circle around the level's cell. A press on either is told
 * as EVENT_TOUCH_LEVEL_POWER, with a bundle that names the power and the level. After a successful
 * raise the step is learnt, and the page turns to the ship's values if the tutorials still name a
 * next screen.
 */
#include "game/tutorial/screens/StarshipFeaturesControllerTutorial.h"

#include "game/catalogue/GlobalConstants.h"
#include "game/tutorial/screens/places.h"

using Keys = TutorialKeys;

namespace {

/// What the covered cell would tell.
ScreenBundleMVCPtr raisingRequest(const SkillLevelItem& level) {
    using namespace GlobalConstants;
    const auto request = make<ScreenBundleMVC>();
    // The level is counted from 1 here, its order from 0: order 2 is asked for as level 3.
    request->customParams = Table{{CPAR_TEMPLATE_POWER_ID, level.powerTemplateId},
                                  {CPAR_INDEX_LEVEL_POWER, level.order + 1},
                                  {CPAR_LEVEL_POWER_EVOLVABLE, true}};
    return request;
}

/// A circle around the cell.
Rectangle circleAround(const SkillLevelItemPtr& level) {
    constexpr double SIZE = 80;
    // A middle at 200, 300 gives a square of 80 that starts at 160, 260.
    const Point middle = level->toStage({level->width() / 2, level->height() / 2});
    return {middle.x - SIZE / 2, middle.y - SIZE / 2, SIZE, SIZE};
}

}

/// The powers stay bright, so that the player can read what there is to choose from, and more than once.
void StarshipFeaturesViewTutorial::onPageShown() {
    TutorialBounds::Step places;
    for (const auto& power : _boxDetailSkills->vectorSkills())
        for (const auto& level : power->levels())
            if (level->evolvable)
                for (const KXGETutorialBound& place :
                     {brightPlace(*power, NOWHERE), brightPlace(circleAround(level), RIGHT)}) {
                    places.push_back(pressedPlace(place, shared(this),
                                                  GlobalConstants::EVENT_TOUCH_LEVEL_POWER,
                                                  raisingRequest(*level)));
                    places.back().endsStep = false; // the player may decline
                }
    if (!places.empty()) readyForTutorial(*this, {places});
}

void StarshipFeaturesControllerTutorial::onIncreaseLevelPowerSuccess() {
    constexpr int STATS = 0; // page
    tutorials().learn(Keys::TUTORIAL_04_01_DETAIL_SHIP_FEATURES);
    if (tutorials().nextScreenId(TutorialManager::CALLED_BY_DETAIL_SHIP_FEATURES)) moveToItem(STATS);
}
