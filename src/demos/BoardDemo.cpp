/*
 * Puts a match board on a layer, with the scenery of a chosen battle around it. show() checks the
 * parameters, picks an entry of MODES and makes a Referee, which queues the pictures, builds the
 * board when they are loaded and then, if asked, lays out tokens and plays an effect. From there
 * the board's events drive it: a finished turn passes to the other side unless a special gem has
 * earned one more. The board's settings live in the shared KXGlobalModel and are filled before the
 * engine is made.
 */
#include "demos/Demo.h"
#include "demos/Screen.h"
#include "engine/match/KXGEEngineAI.h"
#include "game/battle/board/CounterModifier.h"
#include "game/battle/board/GameEngine.h"
#include "game/battle/effects/AnimEffectEnergyModifier.h"
#include "game/battle/effects/EffectModel.h"
#include "game/gui/text/TextFormat.h"
#include "kxengine/KXEventTypes.h"
#include "platform/core/Chance.h"
#include "platform/core/Json.h"
#include "utils/Random.h"

namespace demos {

namespace {

struct Place {
    const char* picture;
    double x, y;
    // Drawn with a horizontal scale of -1, so the picture reaches leftwards from its x.
    bool isMirrored = false;
};
struct Mode {
    const char* name;
    // Columns, then rows. With a grid 640 wide, eight columns make cells of 80, and the height is
    // reckoned with 80 a row.
    Cell size;
    const char* gems;     // the atlases of its stones
    const char* pictures; // the folder of its battle, with the board
    std::vector<std::string> labels;
    std::vector<Place> scenery; // above the board, from back to front
};

const std::vector<std::string> STONES = {"orange", "purple", "blue", "yellow", "white", "red"};
const std::vector<std::string> SHOTS = {"orange", "purple",        "blue",          "yellow",
                                        "escudo", "disparo_debil", "disparo_fuerte"};

// The first entry is the default of show(). A Referee keeps a reference to its entry, so the
// entries must outlive it, as this constant does.
const Mode MODES[] = {
    {"character",
     {8, 6},
     "gems_characters",
     "game_character",
     STONES,
     {{"bg_game_character", 0, -20},
      {"grathok-1_body", 120, 200},
      {"koruma-1_body", 262, 180},
      {"pellam-1_body", 404, 200},
      {"tessik-1_body", 60, 340},
      {"dovan-1_body", 262, 356},
      {"brannor-1_body", 464, 340}}},
    {"diplomacy", {8, 6}, "gems_characters", "game_diplomacy", STONES, {{"background_game", -60, -100}}},
    {"starship",
     {8, 7},
     "gems_starship",
     "game_starship",
     SHOTS,
     {{"background_game", -60, -100},
      {"red_area", 0, 0},
      {"blue_area", 0, 0},
      {"line_red_blue", 0, 0},
      {"talonwing-1_game", 660, 60, true},
      {"solvanteer-1_game", -40, 270}}},
};

/// Something to see of each effect that the board shows.
const Dictionary<const char*> EFFECTS = {
    {"rearrange", "{}"},
    {"gems-interchange", "{}"},
    {"gems-change", R"({"targetType": "blue", "newType": "yellow", "numTargets": 9})"},
    {"tokens", R"({"numTokens": 6, "protection": 5})"},
    {"create_counter_gem", R"({"numTargets": 6, "numTurns": 3})"},
    {"clean-special-gems", "{}"},
    {"gems-destruction", R"({"area": 1})"},
    {"energy-modifier", R"({"types": "red,blue,yellow", "num": 4})"},
};

/// What a battle does around its board: it passes the turns and gives another one for a special gem.
class Referee : public lattice::Sprite {
public:
    Referee(const Mode& mode, int level, bool showsTokens, std::string effect)
        : _mode(mode), _level(level), _showsTokens(showsTokens), _effect(std::move(effect)) {}

protected:
    void init() override {
        Sprite::init();
        for (const std::string& folder : {std::string("common/game/particles"), std::string(_mode.pictures)})
            _assets->enqueue(runtime::File("app:/assets/" + folder));
        for (const std::string& atlas : {std::string("game_common"), std::string(_mode.gems)})
            _assets->enqueue("assets/common/game/" + atlas + ".png", "assets/common/game/" + atlas + ".xml");
        _assets->enqueue("assets/game_starship/background_game.png"); // stars for whom has no other ground
        // Pictures with "-1_" in their name lie in a hero's folder, named after all that precedes
        // the last underscore: talonwing-1_game comes from hero_talonwing-1. The others, such as
        // red_area, have to be in what is queued above.
        for (const Place& place : _mode.scenery)
            if (const std::string picture = place.picture; picture.find("-1_") != std::string::npos)
                _assets->enqueue("assets/firstLaunch/heroes/hero_" + picture.substr(0, picture.rfind('_')) +
                                 "/" + picture + ".png");
        // The board needs its textures at once, so it waits for the ratio to reach 1.
        _assets->loadQueue(guard(this, [this](double ratio) {
            if (ratio == 1) startBoard();
        }));
    }

private:
    lattice::ImagePtr add(const char* picture, double x, double y) {
        const auto image = make<lattice::Image>(_assets->getTexture(picture));
        image->setPosition(x, y);
        addChild(image);
        return image;
    }

    void startBoard() {
        for (const Place& place : _mode.scenery)
            add(place.picture, place.x, place.y)->setScaleX(place.isMirrored ? -1 : 1);
        const lattice::ImagePtr frame = add("board", 0, 0);
        // The frame stands on the bottom edge of the stage, whatever its height; the grid is then
        // placed from the frame.
        frame->setY(stage()->height() - frame->height());

        auto& settings = KXGlobalModel::instance();
        settings.gridPos = {0, frame->y() + 35};
        // Seven rows make 560, six make 480.
        settings.gridSize = {640, 80.0 * _mode.size.y};
        settings.gridNumGems = _mode.size;
        settings.gemsLabels = _mode.labels;
        settings.setGridNumGemTypes(int(_mode.labels.size()));
        settings.gemTransitionsType = settings.gemFallTransitionsType = "easeOutBounce";
        settings.gemsFallTime = 0.5;
        settings.gemsRegenerationTime = 0.25;
        settings.gemsDestructionTime = 0.3;
        settings.gemsTransitionsTime = 0.15;
        // The class is set before the level, because the level goes to the object that engineAI()
        // returns.
        settings.setEngineAIClass(ClassRecord::of<KXGEEngineAI>());
        settings.engineAI()->difficultyLevel = _level;

        _board = make<GameEngine>(0);
        _board->setAssetManager(_assets);
        _board->setY(_board->y() - 4);
        // New gems come from behind the frame.
        _board->setClipRect(Rectangle{-_board->gemSize() / 2.0, -_board->gemSize() / 2.0 - 3, frame->width(),
                                      frame->height()});
        // Listening starts before initialize(), so that no event of the board's start is missed.
        _board->addEventListener(KXEventTypes::TURN_FINISHED, this, &Referee::onTurnFinished);
        _board->addEventListener(KXEventTypes::GEM_SPECIAL_PRODUCED, this, &Referee::onSpecialGem);
        addChild(_board);
        // Tokens and effect need a filled board, hence the callback. Tokens go first, so an effect
        // asked for as well meets them.
        _board->initialize(guard(this, [this] {
            if (_showsTokens) addTokens();
            if (!_effect.empty()) loadTimelines();
        }));
    }

    void loadTimelines() {
        std::vector<TimelineDao> timelines;
        // Each id is also the name of its folder or file among the effects. The effect waits until
        // the timelines are converted.
        for (const std::string id : {"sort_panel", "teletransport_gems"})
            timelines.push_back({.id = id, .file = runtime::File("app:/assets/common/game/effects/" + id)});
        _timelines->convertAssets(timelines, guard(this, [this] { showEffect(); }));
    }

    void showEffect() {
        const auto game = make<KXGEGameVO>();
        // Both sides start with some energy, so that a change to it has something to work on.
        game->userEnergy = {{"red", 3}, {"white", 12}};
        game->rivalEnergy = {{"red", 7}, {"blue", 12}, {"yellow", 2}};
        for (const auto& [side, name] :
             {std::pair(EnergyPanel::LEFT, AnimEffectEnergyModifier::USER_ENERGY_PANEL),
              std::pair(EnergyPanel::RIGHT, AnimEffectEnergyModifier::RIVAL_ENERGY_PANEL)}) {
            const auto panel = make<EnergyPanel>(_assets, game, STONES, side);
            // The names are constants of AnimEffectEnergyModifier, and both panels are in place
            // before the animation is added.
            panel->setName(name);
            addChild(panel);
        }
        // The effect is worked out first; its response then feeds both the energy and the
        // animation. show() has made sure that EFFECTS knows the key.
        const auto response = make<EffectModel>()->applyEffect(
            {.effectKey = _effect, .params = parseJson(EFFECTS[_effect]), .game = game, .engine = _board});
        for (const auto& [player, gem, num] : response->energyAffected)
            game->addEnergy(player == KXPlayer::USER, gem, num);
        const auto animation = BaseAnimEffect::create(*response);
        // All of this is handed over before addChild() brings the animation into the display.
        animation->assetManager = _assets;
        animation->timelineManager = _timelines;
        animation->kxEngine = _board;
        animation->effectResponse = response;
        addChild(animation);
    }

    // The flag gathers over the whole turn: a later gem of another kind doesn't clear it. The
    // horizontal and vertical specials don't earn a move.
    void onSpecialGem(Event& event) { _hasAnotherMove |= event.data.number() == KXGEGem::META_TYPE_SPECIAL; }

    void onTurnFinished() {
        lattice::juggler().delayCall(this, 0.5, [this] {
            // Reading the flag also clears it, so one special gem gives one more move and not an
            // endless row of them. With the flag set, the turn stays where it is and the counters
            // don't advance.
            if (!std::exchange(_hasAnotherMove, false)) {
                _board->changeTurn();
                // The gems returned here keep their modifier for two more seconds. The call holds
                // the gem, so it survives until then, and play goes on meanwhile.
                for (const KXGEGemPtr& gem : _board->updateModifiersGemsOnTurn())
                    lattice::juggler().delayCall(gem.get(), 2, [gem] { gem->setModifier(nullptr); });
            }
            _board->enableMove();
        });
    }

    void addTokens() {
        // Side and value are set before the token goes onto the board.
        const auto put = [&](Cell cell, const KXGEBaseModifierPtr& token, int side, double value) {
            token->playerType = side;
            token->value = value;
            _board->changeGemModifierAtPos(cell, token);
        };
        for (const int side : {KXPlayer::USER, KXPlayer::RIVAL}) {
            // The side's number serves as the row, so each player's tokens lie in a row of their
            // own.
            put({0, side}, make<KXGEAttackModifier>(), side, 8);
            put({1, side}, make<KXGEDefenseModifier>(), side, 10);
            put({2, side}, make<KXGELifeModifier>(), side, -6);
            put({3, side}, make<CounterModifier>(), side, 1 + side); // the first ends on the next turn
        }
        _board->changeGemMetaTypeAtPos({5, 0}, KXGEGem::META_TYPE_SPECIAL);
        _board->changeGemMetaTypeAtPos({5, 2}, KXGEGem::META_TYPE_SPECIAL_HOR);
        _board->changeGemMetaTypeAtPos({6, 3}, KXGEGem::META_TYPE_SPECIAL_VER);
        _board->changeGemMetaTypeAtPos({1, 4}, KXGEGem::META_TYPE_SPECIAL_VER);
        // These two lose any modifier they carry; the special gems at 5, 0 and 1, 4 are left as
        // they are.
        for (const Cell unlocked : {Cell{5, 2}, Cell{6, 3}})
            _board->changeGemModifierAtPos(unlocked, nullptr);
        _hasAnotherMove = false; // nobody has earned these
    }

    const Mode& _mode;
    int _level;
    bool _showsTokens;
    std::string _effect; // none: play on
    bool _hasAnotherMove = false;
    AssetManagerPtr _assets = make<lattice::AssetManager>();
    std::shared_ptr<GameEngine> _board;
    std::shared_ptr<TimelineAssetsManager> _timelines =
        make<TimelineAssetsManager>(make<KXGECustomAssetManager>());
};

// All checks come before openLayer(), so a wrong mode or effect throws without a layer being
// opened.
void show(const Table& parameters) {
    const std::string wanted = parameters["mode"].isText() ? parameters["mode"].text() : MODES[0].name;
    const auto mode = std::ranges::find(MODES, wanted, &Mode::name);
    if (mode == std::end(MODES)) throw Error("There is no mode \"" + wanted + "\"");
    // There are two sources of chance, and both need the seed for a game to be repeatable. Without
    // one, neither is touched.
    if (parameters.has("seed")) {
        seedChance(std::uint64_t(toInteger(parameters["seed"])));
        Random::shared().setSeed(toInteger(parameters["seed"]));
    }
    const std::string effect = parameters.has("effect") ? parameters["effect"].text() : "";
    if (!effect.empty() && !EFFECTS.has(effect)) throw Error("The board doesn't show \"" + effect + "\"");
    TextFormat::registerFormats();
    // Tokens are asked for by the parameter's presence; its value isn't read.
    openLayer()->stage()->addChild(
        make<Referee>(*mode, leadingInteger(parameters["level"]), parameters.has("tokens"), effect));
}

const Demo DEMO("board",
                "a board to play on against the computer; --param mode=character or starship, level=0 to 4, "
                "tokens=1, seed=N, effect=KEY of a power's effect",
                show);

}

}
