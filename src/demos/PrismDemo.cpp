/*
 * Shows one of two 3D scenes and plays a range of its animation that the parameters name.
 * SceneDemo runs a chain of callbacks: the model, the animation, the textures and then show(),
 * each begun when the one before it has answered. The derived classes supply the files, the
 * textures and show(), which can therefore count on _scene, _animation and _library being filled.
 * CardsDemo reads the fighters and the effects out of the range's name, while DiplomacyDemo plays
 * the range after its entrance. showPrism() picks the class and keeps the object until the
 * application exits.
 */
#include "demos/Demo.h"
#include "platform/core/Trace.h"
#include "platform/prism/Scene.h"
#include "platform/prism/TextureLibrary.h"
#include "platform/runtime/Application.h"
#include "platform/runtime/File.h"

using namespace prism;

namespace {

// The index is the card's place in its row, so index 1 is the middle card. DiplomacyDemo uses
// index 0 of both lists.
constexpr const char* PLAYERS[] = {"dovan-1", "tessik-1", "brannor-1"};
constexpr const char* RIVALS[] = {"grathok-1", "koruma-1", "pellam-1"};
constexpr const char* LABELS[] = {"white", "yellow", "red", "purple", "blue", "orange"};

/// Common to both scenes: loads a file and plays one of its ranges, which the file names itself.
class SceneDemo : public Object {
public:
    explicit SceneDemo(const Table& parameters) : _play(parameters["play"].text()) {}

protected:
    // The pure virtual functions are called from here because a constructor of this class couldn't
    // reach their overrides. If a load fails, its message is traced and the chain ends there, so
    // show() doesn't run.
    void init() override {
        runtime::Application::current().stage()->setFrameRate(60);
        _scene->backgroundColor = 0x0B1530;
        _scene->frameRate = framesPerSecond();
        _scene->load(modelFile(),
                     guard(this,
                           [this] {
                               _scene->loadAnimation(animationFile(),
                                                     guard(this,
                                                           [this](AnimationPtr animation) {
                                                               // Stored before the textures start, because range()
                                                               // and both show() functions read _animation.
                                                               _animation = std::move(animation);
                                                               loadTextures();
                                                           }),
                                                     [](const std::string& message) { trace(message); });
                           }),
                     [](const std::string& message) { trace(message); });
    }

    virtual double framesPerSecond() const = 0;
    virtual std::string modelFile() const = 0;
    virtual std::string animationFile() const = 0;
    virtual void addTextures() = 0;
    virtual void show() = 0;

    // Needs a loaded _animation. Returns the first range with exactly this name, as a reference
    // into the animation's own list. An unknown name throws an Error that lists the names there
    // are.
    const FrameRange& range(const std::string& name) const {
        const auto found = std::ranges::find(_animation->ranges, name, &FrameRange::name);
        if (found != _animation->ranges.end()) return *found;
        std::string names;
        for (const FrameRange& known : _animation->ranges)
            names += known.name + " ";
        throw Error("There is no range \"" + name + "\", but " + names);
    }
    static std::string facePath(const std::string& hero) {
        return "assets/firstLaunch/heroes/hero_" + hero + "/" + hero + "_circle_face.png";
    }
    // The name must be one that addTextures() put into the library. The texture is written into
    // the material, so whatever shares that material changes with it.
    void setTexture(const NodePtr& mesh, const std::string& name, std::size_t layer = 0) {
        for (Surface& surface : mesh->surfaces)
            surface.material->layer<TextureLayer>(layer)->texture = _library->item(name);
    }

    std::shared_ptr<Scene> _scene = make<Scene>(make<GraphicsContext>());
    std::shared_ptr<TextureLibrary> _library = make<TextureLibrary>();
    AnimationPtr _animation;
    // When it is empty, CardsDemo leaves its cards at rest and DiplomacyDemo stops after the
    // entrance.
    std::string _play;

private:
    void loadTextures() {
        // The library has to know its textures before start(), whose callback runs show().
        addTextures();
        _library->start(guard(this, [this] { show(); }));
    }
};

/// Three cards against three, as in the character battle. The middle ones fight.
class CardsDemo : public SceneDemo {
public:
    // The presence of "ice" decides; its value isn't looked at.
    explicit CardsDemo(const Table& parameters) : SceneDemo(parameters), _isFrozen(parameters.has("ice")) {}

protected:
    double framesPerSecond() const override { return 30; }
    std::string modelFile() const override { return "assets/character_model.glb"; }
    std::string animationFile() const override { return "assets/character_animations.glb"; }

    void addTextures() override {
        for (const char* hero : PLAYERS)
            addFigure(hero);
        for (const char* hero : RIVALS)
            addFigure(hero);
        // Six labels in two kinds make twelve files. They are added without a name and fetched
        // later by the last part of the path, such as "bar_power_yellow.png".
        for (const std::string label : LABELS)
            for (const char* kind : {"bar_power_", "indication_power_"})
                _library->addFile("assets/game_character/" + std::string(kind) + label + ".png");
        for (const char* name :
             {"card_red.png", "fondo_info_gems_3.png", "circle_power_blue.png", "icon_provoke.png"})
            _library->addFile(std::string("assets/game_character/") + name);
    }

    void show() override {
        _scene->camera = std::dynamic_pointer_cast<Camera>(_scene->find("CameraOK"));
        _template = _scene->find("_FATHER_Dummy_02");
        // The animation is appended before the cards are cloned, so it is done once and not per
        // card. The template then leaves the scene, where just its clones are shown, and _template
        // keeps it alive.
        _template->append(_animation, "anim1");
        _template->removeFromParent();
        std::vector<NodePtr> players, rivals;
        // Players stand at x = 35, 225 and 415, rivals at 69, 236 and 403 and a little smaller.
        for (int place = 0; place < 3; ++place) {
            players.push_back(makeCard(PLAYERS[place], 35 + 190 * place, 330, 1));
            rivals.push_back(makeCard(RIVALS[place], 69 + 167 * place, 50, 0.88));
            setTexture(rivals.back()->find("BASE_02"), "card_red.png");
            rivals.back()->find("fondo_minigems")->visible = false;
        }
        if (_play.empty()) return;
        const auto holds = [this](const char* part) { return _play.find(part) != std::string::npos; };
        // The search is case-sensitive and falls back to the middle card. A name with "Down" and
        // "Left" lets the middle rival attack players[0]; with "side" and "Right", the middle
        // player turns to players[2] on its own side.
        const std::size_t target = holds("Left") ? 0 : holds("Right") ? 2 : 1;
        if (holds("Down") || holds("down"))
            attack(rivals[1], players[target]);
        else
            attack(players[1], holds("side") ? players[target] : rivals[target]);
    }

private:
    /// The face stands in the upper part of the figure's picture.
    void addFigure(const std::string& hero) {
        const auto face = lattice::Bitmap::decode(runtime::File(facePath(hero)).read().value_or(""));
        const auto figure = make<lattice::Bitmap>(196, 290);
        // 98 is half the picture's width, which centres the face: one that is 120 wide starts at x
        // = 38.
        figure->draw(*face, 98 - face->width() / 2, 0);
        _library->addBitmap(figure, hero);
    }

    NodePtr makeCard(const std::string& hero, double x, double y, double scale) {
        const NodePtr card = _template->clone();
        // Textures are set through materials, so the card's surfaces get materials of their own
        // before the first setTexture(). Otherwise a face or a bar could show up on another card
        // that shares the material.
        for (const NodePtr& mesh : card->meshes())
            for (Surface& surface : mesh->surfaces)
                surface.material = surface.material->clone();
        // attack() later plays these ranges by name on nodes inside the card.
        for (const FrameRange& known : _animation->ranges)
            card->addLabel(known);
        card->setScale(scale);
        card->setX(x);
        // The sign turns round, so a larger y gives a smaller z: 330 becomes -315 for players and
        // 50 becomes -35 for rivals.
        card->setZ(15 - y);
        _scene->addChild(card);

        const NodePtr figure = card->find("CHARACTER_02");
        figure->drawLayer = 150;
        // addFigure() stored the composed picture under the hero's name.
        setTexture(figure, hero);
        figure->surfaces[0].material->layer<TextureLayer>(1)->alpha = _isFrozen ? 2 : 0;
        showPowers(card);
        return card;
    }

    void showPowers(const NodePtr& card) {
        // The end bars are numbered unlike the other nodes, so their suffixes are listed instead
        // of computed.
        const char* ends[] = {"01", "002", "003"};
        for (int slot = 0; slot < 3; ++slot) {
            // Slots 0, 1 and 2 take the entries 1, 3 and 5 of LABELS: yellow, purple and orange.
            const std::string label = LABELS[2 * slot + 1], number = "0" + toText(double(slot + 1));
            setTexture(card->find("Bar_" + number), "bar_power_" + label + ".png");
            setTexture(card->find("START_Bar_" + number), "bar_power_" + label + ".png");
            setTexture(card->find(std::string("END_Bar_") + ends[slot]),
                       "indication_power_" + label + ".png");
            // The bars grow with the slot: 0.35, 0.68 and 1.01.
            card->find("Bar_" + number)->setScaleX(0.35 + 0.33 * slot);
            // This texture comes from the scene itself, not from the library that addTextures()
            // fills.
            card->find("gem_" + toText(double(slot + 1)))
                ->surfaces[0]
                .material->layer<TextureLayer>(0)
                ->texture = _scene->texture(label + "_mini.png");
        }
        setTexture(card->find("fondo_minigems"), "fondo_info_gems_3.png");
        setTexture(card->find("BASE_ICON_01"), "circle_power_blue.png", 0);
        setTexture(card->find("BASE_ICON_01"), "icon_provoke.png", 1);
    }

    // Sorts the range by its name. Ranges for the whole card play on "Dummy_02" and touch no
    // defender; the others play on the figure, with a beam for "LASER_" and, further down, a
    // delayed hit on the defender.
    void attack(const NodePtr& attacker, const NodePtr& defender) {
        const NodePtr figure = attacker->find("CHARACTER_02");
        // Looked up first, so an unknown name throws before anything is shown or played.
        const FrameRange& played = range(_play);
        const bool movesCard = _play == "DEATH" || _play == "INTRO" || _play.starts_with("IMPACT_GENERAL_");
        if (movesCard) return attacker->find("Dummy_02")->play(_play, 12, Scope::NODE);

        attacker->find("CHARACTER_REVERSE")->visible = true;
        const bool isLaser = _play.starts_with("LASER_");
        figure->play(_play, isLaser ? 0 : 12, Scope::NODE);
        if (isLaser) shootBeam(attacker);
        // Names that begin with ATTACK or IMPACT end here and cause no reaction in the defender.
        if (_play.starts_with("ATTACK") || _play.starts_with("IMPACT")) return;
        // The hit is timed by the attacker's frames. For a range that starts at frame 100 it comes
        // at 131 with a laser and at 115 otherwise.
        figure->onFrame(
            played.from + (isLaser ? 31 : 15),
            [defender] {
                // The node must be an Emitter, since the cast gives null for other types and the
                // result is used at once.
                const auto glow = std::dynamic_pointer_cast<Emitter>(defender->find("Particles_glow_impact"));
                glow->start();
                defender->find("CHARACTER_02")->play("IMPACT_CIRCLE_GENERAL_UP", 12, Scope::NODE);
                defender->find("Dummy_02")->play("IMPACT_GENERAL_ROTATION", 12, Scope::NODE);
            },
            true);
    }

    void shootBeam(const NodePtr& attacker) {
        const NodePtr beam = attacker->find("laser001"), figure = attacker->find("CHARACTER_02");
        // Drops the six characters of "LASER_", so each laser range needs a partner: "LASER_X"
        // goes with "BEAM_X". range() throws if there is none.
        const FrameRange& shown = range("BEAM_" + _play.substr(6));
        const FrameRange& played = range(_play);
        // Both ends are included: a range from 10 to 40 gets 31 keys, which hold the beam's Y at
        // 60 throughout.
        for (int frame = played.from; frame <= played.to; ++frame)
            beam->setKeyY(frame, 60);
        beam->play(_play, 0, Scope::NODE);
        // The beam's visibility follows the figure's frames, from the first to the last frame of
        // the BEAM_ range.
        figure->onFrame(
            shown.from, [beam] { beam->visible = true; }, true);
        figure->onFrame(
            shown.to, [beam] { beam->visible = false; }, true);
    }

    bool _isFrozen;
    NodePtr _template;
};

/// The diplomacy battle's scene: its entrance, then the range that was asked for.
class DiplomacyDemo : public SceneDemo {
public:
    using SceneDemo::SceneDemo;

protected:
    double framesPerSecond() const override { return 60; }
    std::string modelFile() const override { return "assets/scene.glb"; }
    // The scene's file holds its own animation, so the same file is read for both steps.
    std::string animationFile() const override { return modelFile(); }
    void addTextures() override {
        for (const char* hero : {PLAYERS[0], RIVALS[0]})
            _library->addFile(facePath(hero), hero);
    }

    void show() override {
        _scene->camera = std::dynamic_pointer_cast<Camera>(_scene->find("Camera001"));
        // Here the materials are found by their names in the scene, without going through a node.
        _scene->material("user2")->layer<TextureLayer>(0)->texture = _library->item(PLAYERS[0]);
        _scene->material("rival")->layer<TextureLayer>(0)->texture = _library->item(RIVALS[0]);
        for (const FrameRange& known : _animation->ranges)
            _scene->addLabel(known);
        const NodePtr sparks = _scene->find("Particles_neuronas"), background = _scene->find("neuronas_bg");
        sparks->visible = false;
        // At 60 frames a second the sparks show from frame 66 to 105, which is 0.65 seconds.
        background->onFrame(
            66,
            [sparks] {
                sparks->visible = true;
                std::dynamic_pointer_cast<Emitter>(sparks)->start();
            },
            true);
        background->onFrame(
            105, [sparks] { sparks->visible = false; }, true);
        // Registered before play(), so that the end of the entrance can't be missed.
        background->addEventListener("end", this, &DiplomacyDemo::onEntered);
        _scene->play("entrance_animation", 0, Scope::TREE);
    }

private:
    void onEntered() {
        _scene->find("Particles_humo")->visible = false;
        if (_play.empty()) return;
        // Called just for its check: an unknown name throws here and nothing new is played.
        range(_play);
        // Without this, an "end" event from the range played next would lead back here and start
        // it again.
        _scene->find("neuronas_bg")->removeEventListener("end", this, &DiplomacyDemo::onEntered);
        _scene->play(_play, 12, Scope::TREE);
    }
};

void showPrism(const Table& parameters) {
    ObjectPtr shown;
    // A missing or unknown scene name leads to the cards.
    if (parameters["scene"] == Value("diplomacy"))
        shown = make<DiplomacyDemo>(parameters);
    else
        shown = make<CardsDemo>(parameters);
    auto& application = runtime::Application::current();
    // The handler's copy owns the demo once this function has returned. The lambda is mutable
    // because it clears that copy.
    application.addEventListener("exiting", &application, [shown]() mutable { shown = nullptr; });
}

const demos::Demo DEMO("prism", "the 3D scenes: scene=cards or diplomacy, play=RANGE, ice=1", showPrism);

}
