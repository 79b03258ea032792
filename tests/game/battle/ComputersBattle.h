/*
 * Runs complete battles in simulated time for whichever battle controller Kind names. The
 * constructor fills the shared model container, start hands two teams to the controller and lets
 * it build its screen, and playToTheEnd then alternates small time steps with moves for the player
 * until the controller reports the end or the turn stays the same for too long. The rival's moves
 * come from the game itself, through the same computer object that moveForPlayer borrows. The
 * models and that computer are reached through global instances, so two battles at once would get
 * in each other's way.
 */
#pragma once

#include "development/SampleData.h"
#include "engine/globals/KXGEEventType.h"
#include "game/base/ScreenManager.h"
#include "game/base/TutorialManager.h"
#include "game/battle/character/CharacterGameController.h"
#include "game/battle/diplomacy/DiplomacyGameController.h"
#include "game/battle/effects/EffectModel.h"
#include "game/battle/starship/EngineAIStarship.h"
#include "game/battle/starship/StarshipGameController.h"
#include "game/catalogue/GlobalConstants.h"
#include "game/gui/text/TextFormat.h"
#include "game/rules/GameManager.h"
#include "game/rules/factories/HeroFactory.h"
#include "game/rules/factories/ShipFactory.h"
#include "kxengine/KXEngineAI.h"
#include "platform/core/Chance.h"
#include "platform/lattice/Layer.h"
#include "platform/runtime/Application.h"
#include "utils/Random.h"

/// Whole battles of one kind without a display: one computer plays the player's side, the battle's own one
/// the rival's.
template <class Kind>
class BattleOfComputers {
public:
    /// Only has a board. Who is asked to choose takes what the computer would.
    class View : public BaseScreenView,
                 public IGameView,
                 public ICharacterGameView,
                 public IStarshipGameView,
                 public IDiplomacyGameView {
    public:
        // Null until initializeUIComponents has run.
        const std::shared_ptr<KXGEEngine>& kxEngine() const override { return _board; }
        void loadAssets(Callback<> success, Callback<>) override { success(); }
        void enterAnimation(Callback<> complete) override { complete(); }
        // The board is stored and added as a child before it initialises, so whoever is called
        // through complete already finds it in kxEngine.
        void initializeUIComponents(Callback<> complete) override {
            const auto board = make<GameEngine>(rules().mode.gameType);
            _board = board;
            addChild(board);
            board->initialize(std::move(complete));
        }
        // Answers at once with the cells that the rules would pick for the rival. The second
        // callback is left unused.
        void selectGemsChangeType(const std::shared_ptr<KXGEEffectRequiredGems>& required,
                                  Callback<Cells> onComplete, Callback<>) override {
            onComplete(rules().calculateRivalRequiredEffectParam(*required).cells);
        }
        // Only living heroes of the given side are candidates, and chance picks among them.
        void selectHeroes(int num, int player, Callback<std::vector<KXGEHeroVOPtr>> onComplete,
                          Callback<>) override {
            auto heroes = GameModel::getHeroesAlive(rules().game()->getHeroesByTurn(player));
            onComplete(randomPart(heroes, num));
        }
        GameModel& rules() const { return modelAs<GameModel>(); }

    private:
        std::shared_ptr<KXGEEngine> _board;
    };

    /// The battle without the back end's verdict.
    class Controller : public Kind {
    public:
        // hasWon means something only once hasEnded is true.
        bool hasEnded = false, hasWon = false;

    protected:
        KXGEScreenViewPtr createView() override { return make<View>(); }
        void settleResult() override {}
        // The body runs once: exchange returns the old flag, so a second report of the end leaves
        // at the first line and can't alter hasWon. The this-> is needed because the base class is
        // a template parameter, whose members aren't found by their plain names.
        void onGameFinished() override {
            if (std::exchange(hasEnded, true)) return;
            this->kxEngine()->setFinished(true);
            hasWon = this->userWin();
        }
    };

    /// The folder of the sources, for the sample data.
    explicit BattleOfComputers(const std::string& source) {
        TextFormat::registerFormats();
        layer->start();
        auto& models = KXGEModelContainer::instance();
        const auto templates = make<TemplatesModel>();
        templates->initialize(
            development::readSampleFiles(source + "/content/data", development::STATIC_FILES));
        models.setModel(TemplatesModel::KEY, templates);
        models.setModel(HeroFactory::KEY, make<HeroFactory>());
        models.setModel(ShipFactory::KEY, make<ShipFactory>());
        const auto global = make<GlobalModel>();
        global->damageFactors = {{"3", 1}, {"4", 2}, {"5", 3}};
        // start reads this value back and files the player's chosen units under it.
        global->setExtraParam(GlobalConstants::GP_ID_GENERATION_SELECTED, "vey");
        global->setExtraParam(GlobalConstants::GP_MISSION_TYPE, GlobalConstants::GAME_TYPE_CHARACTERS);
        models.setModel(GlobalModel::KEY, global);
        const auto savegames = make<SavegameModel>();
        savegames->currentSaveGame = make<SaveGameVO>();
        savegames->currentSaveGame->clientData = make<ClientDataVO>();
        models.setModel(SavegameModel::KEY, savegames);
        models.setModel(GameManager::KEY, make<GameManager>());
        models.setModel(EffectModel::KEY, make<EffectModel>());
        models.setModel(StatsManager::KEY, make<StatsManager>());
        models.setModel(TutorialManager::KEY, make<TutorialManager>());
        models.setModel(ScreenManager::KEY, make<ScreenManager>(root));
        layer->stage()->addChild(root);
    }

    // Static, yet it needs the factory and the templates that the constructor registers, so a
    // battle has to exist first. Experience is set before health is reset, so that the unit starts
    // full at whatever maximum that experience gives.
    static KXGEHeroVOPtr hero(const std::string& id, int experience = 0) {
        const auto unit = getModel<HeroFactory>()->createFromTemplate(templates().getHeroTemplateByID(id));
        unit->setTotalXP(experience);
        unit->resetHP();
        return unit;
    }
    // Works like hero, with the same need for an existing battle, but a ship's shield has to be
    // filled separately. start recognises a ship by casting it to ShipVO.
    static KXGEHeroVOPtr ship(const std::string& id, int experience = 0) {
        const auto unit = getModel<ShipFactory>()->createFromTemplate(templates().getShipTemplateById(id));
        unit->setTotalXP(experience);
        unit->resetHP();
        unit->setCurrentShield(unit->maxShield());
        return unit;
    }
    /// What the kind of battle is fought with, and some of the game's powers.
    static std::vector<KXGEHeroVOPtr> drawTeam(const std::string& suffix = "") {
        static const std::vector<std::string> SHIPS = {"solvanteer-1", "talonwing-1", "solvanteer-d-1"};
        static const std::vector<std::string> UNITS = {"dovan-1",  "tessik-1", "brannor-1", "grathok-1",
                                                       "pellam-1", "ilsena-1", "koruma-1"};
        // With those of heroes too, ships could heal faster than they are hurt.
        static const std::vector<std::string> SHIPS_POWERS = {
            "power-red-solvanteer", "power-white-solvanteer", "power-blue-common", "power-green-talonwing",
            "power-purple-talonwing"};
        static const std::vector<std::string> POWERS = {
            "power-red-character",   "power-green-character",  "power-white-character",
            "power-blue-character",  "power-purple-character", "power-yellow-character",
            "power-red-solvanteer",  "power-white-solvanteer", "power-blue-common",
            "power-green-talonwing", "power-purple-talonwing"};
        // Characters fight in teams of one to three, ships and diplomats alone. Both values are
        // fixed at compile time by Kind.
        constexpr bool areShips = std::is_same_v<Kind, StarshipGameController>;
        constexpr int MOST = std::is_same_v<Kind, CharacterGameController> ? 3 : 1;
        const auto drawn = randomPart(areShips ? SHIPS : UNITS, randomInteger(1, MOST));
        return mapped(drawn, [&](const std::string& id) {
            const auto unit = areShips ? ship(id, randomInteger(0, 300)) : hero(id, randomInteger(0, 300));
            // The suffix keeps ids apart when both teams draw the same unit: with "-b", "dovan-1"
            // becomes "dovan-1-b".
            unit->id += suffix;
            // The powers that came with the template give way to drawn ones, each at a level from
            // 1 to 3.
            unit->powers.clear();
            for (const std::string& power : randomPart(areShips ? SHIPS_POWERS : POWERS, 3))
                unit->powers.push_back(
                    make<KXGEPowerVO>(templates().getPowerTeamplateByID(power), randomInteger(1, 3)));
            return unit;
        });
    }

    // user must not be empty, because its first unit is also entered as the chosen diplomat and
    // the chosen ship, whatever Kind is. The player's ships get an entry only if that unit is a
    // ShipVO.
    void start(const std::vector<KXGEHeroVOPtr>& user, const std::vector<KXGEHeroVOPtr>& rivals) {
        ClientDataVO& player = clientData();
        player.heroes = user;
        const std::string side =
            globalModel().getExtraParam(GlobalConstants::GP_ID_GENERATION_SELECTED).text();
        player.selectedHeroesIdForBattle.set(side, mapped(user, &KXGEHeroVO::id));
        player.selectedHeroForDiplomacyId.set(side, user.front()->id);
        player.selectedShipId.set(side, user.front()->id);
        player.ships.clear();
        if (const auto own = std::dynamic_pointer_cast<ShipVO>(user.front())) player.ships = {own};
        globalModel().setExtraParam(GlobalConstants::GP_ID_RIVALS,
                                    std::make_shared<List>(rivals.begin(), rivals.end()));
        controller = make<Controller>();
        // The first callback sets up the screen under root. The second turns a failure into an
        // exception, so that a battle that can't begin isn't mistaken for one that hangs.
        controller->preinitialize([this] { controller->initialize(root, {}, {}); },
                                  [] { throw Error("The battle can't begin"); });
        step(3); // the first gems fly in
    }
    /// The first power that can be paid, or else a move of that level.
    void moveForPlayer(int level) {
        const GameModel& rules = view().rules();
        const bool hasPowers = rules.mode.gameType != GlobalConstants::GAME_TYPE_DIPLOMACY;
        // One call makes one action: the first usable power ends the method, and no gems are moved
        // as well. Passive powers are passed over, and in diplomacy no power is used.
        for (const auto& unit : filtered(rules.game()->userHeroes, &KXGEHeroVO::canAct))
            for (const auto& power : rules.getChargedPowers(unit))
                if (hasPowers && power->powerTemplate()->powerType != KXGEPowerTemplate::PASSIVE)
                    return view().dispatchEvent(GameController::EVENT_POWER_TRIGGERED, true,
                                                make<HeroPowerDAO>(unit->id, power, false));
        const auto& computer = KXGlobalModel::instance().engineAI();
        // One computer object serves both sides. It needs the player's gem values and level before
        // it picks a move, and the rival's level has to be put back afterwards, or the rival would
        // go on playing at the player's level.
        valueGemsForPlayer(*computer);
        const int rivalsLevel = std::exchange(computer->difficultyLevel, level);
        // While the board is disabled, playToTheEnd asks for no further move.
        board().setEnabled(false);
        board().pickAIMove();
        computer->difficultyLevel = rivalsLevel;
    }
    /// Until the next move of the rival, for whom the game does so again.
    void valueGemsForPlayer(KXEngineAI& computer) const {
        // Tells how much the computer should want a gem. In diplomacy good gems count 1 and the
        // others -1. For ships 1 is added to the damage, so that gems without damage still have
        // some worth: 5 damage makes 6, none makes 1. Characters use the game's own damage per
        // gem.
        const auto worth = [this](const std::string& gem) -> double {
            if constexpr (std::is_same_v<Kind, DiplomacyGameController>)
                return contains(static_cast<DiplomacyGameModel&>(view().rules()).goodGems(), gem) ? 1 : -1;
            else if constexpr (std::is_same_v<Kind, StarshipGameController>)
                return 1 + static_cast<ShipVO&>(*game().userHeroes.front()).totalDamageForType(gem);
            else
                return game().userGemsDamage[gem];
        };
        const auto& gems = KXGlobalModel::instance().gemsLabels;
        // The list follows the order of gemsLabels. A starship computer is given the same values
        // by name as well.
        computer.valueForType = mapped(gems, worth);
        if (auto* ships = dynamic_cast<EngineAIStarship*>(&computer))
            for (const std::string& gem : gems)
                ships->valueForTypeDic.set(gem, worth(gem));
    }
    /// Seconds without a change of turn after which it counts as hanging.
    static constexpr double PATIENCE = 120;
    /// False when it hangs.
    bool playToTheEnd(int playersLevel) {
        // Counts simulated seconds since the turn last changed hands, 0.1 for each pass, so the
        // limit of 120 is about 1200 passes. Below, exchange stores the current turn and returns
        // the one seen before; if they differ, the count starts over. Several moves in a row by
        // one side don't reset it.
        double idle = 0;
        for (int turn = -1; !controller->hasEnded && idle < PATIENCE; idle += 0.1) {
            step(0.1);
            if (std::exchange(turn, board().turn()) != board().turn()) idle = 0;
            if (board().isEnabled() && board().turn() == KXPlayer::USER) moveForPlayer(playersLevel);
        }
        return controller->hasEnded;
    }
    void step(double seconds) {
        // Works in slices of 0.1 s, and a part of a slice counts as a whole one: step(0.25) makes
        // three. In each slice the application goes first, then the layer.
        for (; seconds > 0; seconds -= 0.1) {
            application->step(1);
            layer->advance(0.1);
        }
    }

    // Usable only after start has made the controller. The cast holds because createView makes no
    // other kind of view.
    View& view() const { return static_cast<View&>(*controller->baseView()); }
    KXGEEngine& board() const { return *view().kxEngine(); }
    KXGEGameVO& game() const { return *controller->model()->game(); }

    // Stands before the layer, the sprite and the controller, so it is made before them and
    // destroyed after them. The controller is the first to go.
    std::shared_ptr<runtime::Application> application =
        make<runtime::Application>(runtime::StartOptions{.display = runtime::StartOptions::Display::NONE});
    lattice::LayerPtr layer = make<lattice::Layer>();
    lattice::SpritePtr root = make<lattice::Sprite>();
    std::shared_ptr<Controller> controller;
};

using ComputersBattle = BattleOfComputers<CharacterGameController>;
