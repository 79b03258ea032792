/*
 * Shows the chosen hero's card, the comparison and the health panel as one side, above a box of
 * candidates. updateUI redraws from the model and swaps the side for a hint while nobody is
 * chosen. A new choice is animated before the model knows of it, so showHero takes its hero as an
 * argument instead of asking the model.
 */
#include "game/screens/fight/FightDiplomacyView.h"

#include "game/gui/cards/data/HeroViewData.h"
#include "localization/Locale.h"
#include "platform/lattice/Tap.h"
#include "platform/tween/Tweening.h"

using lattice::ALPHA;

namespace {

constexpr double FADE_SECONDS = 0.3;
constexpr double CARD_HEIGHT = 280;

}

void FightDiplomacyView::drawInitialUI() {
    constexpr double CARD_X = 60, CARD_TOP = 5, CHART_X = 355, CHART_TOP = 0;
    const auto area = createStage(CARD_HEIGHT + HealthPanel::HEIGHT);
    _panel = make<HealthPanel>(assetManager(), false, [this] { showPopupHeroInfo(talks().heroSelected()); });
    area->addChild(_panel, {.top = CARD_HEIGHT, .horizontalCenter = 0});
    _heroSelectedView =
        make<HeroSelectedView>(HeroView::TYPE_HERO_SELECTED_FOCUSABLE_WITHOUT_DELETE, assetManager());
    area->addChild(_heroSelectedView, {.left = CARD_X, .top = CARD_TOP});
    // The hero is looked up at the tap, not when the screen is drawn, so the detail fits the
    // present choice.
    make<lattice::Tap>(_heroSelectedView, guard(this, [this](lattice::Tap&) {
                           if (talks().heroSelected()) showDetail(talks().heroSelected());
                       }));
    _compareView = make<CompareView>(assetManager(), talks().rival());
    area->addChild(_compareView, {.left = CHART_X, .top = CHART_TOP});
    _hint = make<RecruitArrow>(translate("no_hero_selected"), false);
    area->addChild(_hint, {.left = 0, .right = 0, .top = 0, .bottom = 0});
    drawBox(VXAssetsManager::BOX_COMPARTMENT_SC3, "characters", createCandidates());
    addEngage();
}

// Marks the chosen candidate by id. The hint and the three parts of the side are opposites: one
// shows when the other is hidden.
void FightDiplomacyView::updateUI() {
    const auto hero = talks().heroSelected();
    updateCandidates([&](const std::string& id) { return hero && hero->id == id; });
    _hint->setVisible(!hero);
    for (const lattice::DisplayObjectPtr& part :
         std::vector<lattice::DisplayObjectPtr>{_heroSelectedView, _compareView, _panel})
        part->setVisible(hero != nullptr);
    if (hero) showHero(hero);
}

void FightDiplomacyView::showHero(const KXGEHeroVOPtr& hero) {
    _heroSelectedView->data = make<HeroViewData>(hero);
    _heroSelectedView->updateUI();
    _compareView->show(hero);
    _panel->show(hero, "select_hero_left", talks().itemsHealHero());
}

// Also used for the entry of the screen, where the caller puts the returned timeline into a larger
// one.
tween::TimelinePtr FightDiplomacyView::fadeSide(double alpha) {
    const auto fading = make<tween::Timeline>();
    fading->setOwner(this);
    const std::vector<lattice::DisplayObjectPtr> parts{_heroSelectedView, _compareView, _panel};
    // Starts are 0.3 s apart, at 0, 0.3 and 0.6 s, so the last part ends at 0.9 s; at a time scale
    // of 1.3 that is about 0.7 s.
    for (std::size_t i = 0; i < parts.size(); ++i)
        fading->add(tween::to(parts[i], FADE_SECONDS, {{ALPHA, alpha}}, {.ease = "linear"}),
                    FADE_SECONDS * double(i));
    return fading;
}

// The new hero's card leaves the list, the side shows him, and the former hero's card returns.
// Only done unlocks the cards and calls complete, so each path has to end in it.
void FightDiplomacyView::playHeroSelectedAnimation(const std::string& id, Callback<> complete) {
    constexpr double SPEED = 1.3;
    setCardMoving(true);
    fadeSide(0)->timeScale = SPEED;
    const Callback<> done = guard(this, [this, complete] {
        setCardMoving(false);
        complete();
    });
    // Runs while the model still names the former hero: the new one is therefore fetched by id,
    // and heroSelected() gives the one whose card returns.
    const Callback<> arrive = guard(this, [=, this] {
        showHero(clientData().getHero(id));
        fadeSide(1)->timeScale = SPEED;
        const auto former = talks().heroSelected();
        const auto returning = former ? candidate(former->id) : nullptr;
        // With no former hero, or no card for him in the list, there is no effect to wait for and
        // done is called directly.
        returning ? returning->playInEffect({}, done) : done();
    });
    const auto leaving = candidate(id);
    // Without a card to move out, the arrival begins at once.
    leaving ? leaving->playOutEffect(arrive) : arrive();
}

void FightDiplomacyView::playRecoverHealthAnimation(Callback<> complete) {
    _panel->playHealAnimation();
    _heroSelectedView->playHealAnimation(std::move(complete));
}

// Returns how much time the side takes in the entry: 0 with nobody chosen, else 0.6 s, the moment
// when the third part starts to fade in.
double FightDiplomacyView::addSideEntry(const tween::TimelinePtr& entry) {
    if (!talks().heroSelected()) return 0;
    // The parts have to be transparent beforehand, or the fade to 1 would have nothing to show.
    for (const lattice::DisplayObjectPtr& part :
         std::vector<lattice::DisplayObjectPtr>{_heroSelectedView, _compareView, _panel})
        part->setAlpha(0);
    entry->add(fadeSide(1), 0);
    return 2 * FADE_SECONDS;
}
