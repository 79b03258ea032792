/*
 * Sets one ship against another by giving the base controller a view, a model and a match made for
 * ships. Each ship is built from its template, learns a fixed set of powers and has its picture
 * added to the assets of the screen. At the end of a turn the shield grows before the base class
 * goes on.
 */
#include "game/battle/mockups/MockupGameStarshipController.h"

#include "game/battle/mockups/MockupGameStarshipModel.h"
#include "game/battle/mockups/MockupGameStarshipView.h"
#include "game/catalogue/AssetPaths.h"
#include "game/rules/factories/ShipFactory.h"
#include "game/rules/lookups.h"

KXGEScreenViewPtr MockupGameStarshipController::createView() {
    return make<MockupGameStarshipView>();
}

ScreenModelMVCPtr MockupGameStarshipController::instanceOfScreenModelMVC() {
    return make<MockupGameStarshipModel>();
}

KXGEGameVOPtr MockupGameStarshipController::loadFakeMatchData() const {
    // An unknown template throws here, before the factory is asked, so no side is ever left with
    // an empty unit.
    const auto createShip = [](const char* id, const char* templateId,
                               const std::vector<std::string>& powers) -> KXGEHeroVOPtr {
        constexpr int EXPERIENCE = 20;
        const auto ship = templates().getShipTemplateById(templateId);
        if (!ship) throw Error(std::string("There is no ship ") + templateId);
        const auto unit = getModel<ShipFactory>()->createFromTemplate(
            ship, Value::newTable({{"id", id}, {"totalXP", EXPERIENCE}}));
        learnPowers(*unit, powers);
        return unit;
    };
    const auto game = make<KXGEGameVO>();
    game->userHeroes = {createShip("loco", "solvanteer-1",
                                   {"power-red-solvanteer", "power-white-solvanteer", "power-blue-common"})};
    game->rivalHeroes = {createShip(
        "omg", "talonwing-1", {"power-blue-common", "power-green-talonwing", "power-purple-talonwing"})};
    return game;
}

void MockupGameStarshipController::initModelWithTemplateModel() {
    // Has to come first, since it starts the game from which the template ids are read below.
    MockupGameController::initModelWithTemplateModel();
    // Taking front() is enough because loadFakeMatchData puts exactly one ship on each side.
    for (const auto* side : {&gameModel()->game()->userHeroes, &gameModel()->game()->rivalHeroes})
        model()->storageAssetsPaths.push_back(AssetPaths::shipGameAssetPath(side->front()->templateID()));
}

void MockupGameStarshipController::onTurnFinished() {
    // The base call redraws the view, so the shield must have grown by then. Growth also depends
    // on turn(), which must still name the side that attacked.
    modelAs<MockupGameStarshipModel>().incrementShieldNextTurn();
    MockupGameController::onTurnFinished();
}
