/*
 * Shows the particle effects of one group as a table: a row for each effect, a column for each
 * moment of its life. `show` picks the group and scale, and ParticlesPage loads just the files
 * that group needs before it draws. All effects run on the same clock with staggered delays, so
 * they reach their moments together, are frozen there for a while, and then the whole page is
 * drawn anew.
 */
#include "demos/Demo.h"
#include "demos/Screen.h"
#include "demos/lattice/Samples.h"

#include "game/gui/effects/GemParticles.h"
#include "game/gui/effects/ParticleFX.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/ParticleSystem.h"
#include "platform/lattice/Quad.h"

namespace demos {

namespace {

constexpr double MOMENTS[] = {0.04, 0.12, 0.25, 0.45, 0.7, 1.1}; // seconds after an effect's start
// SHOWN has to be later than the last moment, 1.1, or the delays worked out in `draw` would turn
// negative. The still picture lasts CYCLE - SHOWN, 1.8 seconds.
constexpr double SHOWN = 1.2,
                 CYCLE = 3; // seconds after which every effect has come to its moment; then they rest
// Six moments share a width of 640, about 106.7 each, so the first column is centered near 53 and
// the last near 587.
constexpr double COLUMN = 640.0 / std::size(MOMENTS);

struct Row {
    std::string title;
    ParticleFXData recipe;
};
struct Group {
    const char* name;
    double scale;
    std::vector<Row> rows;
};

// For an effect with one emitter, whose name also serves as the row's title.
Row single(const char* name, double seconds) {
    return {name, {{{.name = name, .duration = seconds}}}};
}

// Made on the first call and kept until the program ends, which lets a page hold a plain reference
// to its group.
const std::vector<Group>& groups() {
    static const std::vector<Group> all = {
        {"gems",
         0.6,
         {{"Gem destroyed", GemParticleFXData(0, 0, "blue")},
          {"Gem destroyed, white", GemParticleFXData(0, 0, "white")},
          {"Row cleared", RowExplosionFXData()},
          {"Column cleared", ColumnExplosionFXData()},
          {"Becomes a line gem", ChangeGemFourMatchFXData()},
          {"Becomes a special gem", ChangeGemFiveMatchFXData()},
          {"Horizontal line gem", ArrowsHorizontalFXData(0, 0, "purple")},
          {"Vertical line gem", ArrowsVerticalFXData(0, 0, "yellow")},
          {"Special gem", SpecialGemParticleFXData()}}},
        {"starships",
         0.3,
         {{"Strong hit",
           {{{.name = "common_hight_impact_chispas", .duration = 0.2},
             {.name = "common_hight_impact_smoke", .duration = 0.4}}}},
          {"Weak hit",
           {{{.name = "common_low_impact_chispa", .duration = 0.2},
             {.name = "common_low_impact_smoke", .duration = 0.4}}}},
          {"The player's end",
           {{{.name = "fse_fire", .duration = 0.3},
             {.name = "fse_light", .duration = 0.3},
             {.name = "fse_explotion_particles", .duration = 0.1},
             {.name = "fse_shine", .duration = 0.1}}}},
          single("fse_explotion_particles_rival", 0.1),
          {"Fragments", {{{.name = "light_user", .duration = 0.3}, {.name = "fire_user", .duration = 0.3}}}},
          {"Ice", {{{.name = "frozen1", .duration = 0.01}, {.name = "frozen2", .duration = 0.01}}}},
          {"Stones", {{{.name = "piedra2"}, {.name = "piedra1"}}}}}},
        {"interface",
         0.4,
         {single("teleportation", 0.3), single("explotion_levelup", 0.05), single("charge_levelup", 0.5),
          single("potencial", ParticleVO::ENDLESS), single("nebulosa_blue", ParticleVO::ENDLESS),
          single("nebulosa_red", ParticleVO::ENDLESS), single("split_buttons_particle", 0.1),
          single("open_pack", 2), single("rewards_particles", ParticleVO::ENDLESS),
          single("explotion_rewards", 0.1)}},
    };
    return all;
}

/// Each effect at several moments of its life, side by side.
class ParticlesPage : public lattice::Sprite {
public:
    // Keeps a reference to the group, not a copy, so the group must outlive the page.
    ParticlesPage(const Group& group, double scale) : _group(group), _scale(scale) {}

protected:
    void init() override {
        Sprite::init();
        for (const runtime::File& file : runtime::File("app:/assets").listAll())
            if (isNeeded(file.name())) _assets->enqueue(file);
        // The callback is told the progress as a ratio and draws at 1, when the queue is done.
        _assets->loadQueue(guard(this, [this](double ratio) {
            if (ratio == 1) draw();
        }));
    }

private:
    // Compares whole names, so "frozen1" brings in "frozen1.pex" and "frozen1.png" but not the
    // files of "frozen2". Files that start with "game_common." are taken for each group.
    bool isNeeded(const std::string& file) const {
        if (file.starts_with("game_common.")) return true;
        for (const Row& row : _group.rows)
            for (const ParticleVO& emitter : row.recipe.data)
                if (file == emitter.name + ".pex" || file == emitter.name + ".png") return true;
        return false;
    }

    // Runs again every CYCLE seconds, so it first clears away the children and the list of effects
    // from the round before.
    void draw() {
        disposeChildren();
        _effects.clear();
        const double height = stage()->height() / double(_group.rows.size());
        addChild(make<lattice::Quad>(stage()->width(), stage()->height(), 0x0A1E46));
        for (std::size_t row = 0; row < _group.rows.size(); ++row) {
            for (std::size_t column = 0; column < std::size(MOMENTS); ++column) {
                const auto effect = make<ParticleFX>(_assets, _group.rows[row].recipe);
                // A later moment means an earlier start: the column for 0.04 waits 1.16 seconds
                // and the one for 1.1 waits 0.1, so at SHOWN each effect is exactly as old as its
                // column says.
                effect->delay = SHOWN - MOMENTS[column];
                effect->setPosition(COLUMN * (double(column) + 0.5), height * (double(row) + 0.5));
                effect->setScale(_scale);
                addChild(effect);
                effect->start();
                _effects.push_back(effect);
            }
            addChild(caption(_group.rows[row].title, 4, height * double(row), 400));
        }
        // Both calls count from now: the freeze comes at 1.2 seconds, the next round at 3.
        lattice::juggler().delayCall(this, SHOWN, [this] { rest(); });
        lattice::juggler().delayCall(this, CYCLE, [this] { draw(); });
    }

    // Taken off the juggler, the emitters no longer advance but stay on display as they are. The
    // cast relies on an effect having nothing but particle systems as children.
    void rest() {
        for (const auto& effect : _effects)
            for (const auto& emitter : effect->children())
                lattice::juggler().remove(std::static_pointer_cast<lattice::ParticleSystem>(emitter));
    }

    const Group& _group;
    double _scale;
    // Lists the effects apart from the page's other children, the ground and the captions, so
    // `rest` reaches their emitters alone.
    std::vector<std::shared_ptr<ParticleFX>> _effects;
    std::shared_ptr<lattice::AssetManager> _assets = make<lattice::AssetManager>();
};

void show(const Table& parameters) {
    const std::string wanted = parameters["group"].isText() ? parameters["group"].text() : groups()[0].name;
    const auto group = std::ranges::find(groups(), wanted, &Group::name);
    if (group == groups().end()) throw Error("There is no group \"" + wanted + "\"");
    // A scale given as a parameter wins over the group's own, such as 0.3 for the starships.
    const double scale = parameters.has("scale") ? toNumber(parameters["scale"]) : group->scale;
    openLayer()->stage()->addChild(make<ParticlesPage>(*group, scale));
}

const Demo
    DEMO("particles",
         "each particle effect at several moments; --param group=gems, starships or interface, scale=0.5",
         show);

}

}
