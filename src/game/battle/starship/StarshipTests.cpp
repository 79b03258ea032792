/*
 * Turns key presses into single pieces of a battle: ship statuses, hits, board effects, energy and
 * turn signs. init() listens on the stage, and onKeyDown() looks the code up in ACTIONS and runs
 * the function found there on the game view. Some actions only show an animation, while others
 * change the ships' data, the gems or the energy, so one key can affect what the next one shows.
 */
#include "game/battle/starship/StarshipTests.h"

#include "game/battle/board/CounterModifier.h"
#include "game/battle/effects/EffectModel.h"
#include "game/catalogue/GlobalConstants.h"
#include "platform/core/Chance.h"
#include "platform/runtime/Application.h"

using namespace GlobalConstants;

namespace {

constexpr auto TURN_SOUND = "sfx_vxkx_turn_indicator_display";
constexpr int DAMAGE = 50, ENERGY = 10, LOW = 0, HIGHT = 1;
constexpr double SPECIAL_GEM_CHANCE = 0.2;

int anyDamageLevel() {
    return randomInteger(LOW, HIGHT);
}

/// The other ship fires.
void hit(StarshipGameView& view, const StarshipPlayerViewPtr& target, int hull, int shield, int damageLevel) {
    const auto effect = make<KXEGHeroEffectApplied>(target->shipVO(), hull, shield);
    effect->damageLevelType = damageLevel;
    view.showAttack(effect, {});
}

// Every effect is shown as the user's, whichever key asked for it.
void showEffect(StarshipGameView& view, const KXGEEffectResponsePtr& effect, Callback<> onComplete) {
    view.showAnimEffectInKXEngine(effect, KXPlayer::USER, std::move(onComplete));
}

// Fills in the positions only. An effect that needs more, such as a new type or an area, gets it
// from the caller afterwards.
KXGEEffectResponsePtr effectOn(const char* key, const Cells& cells) {
    const auto effect = make<KXGEEffectResponse>(key);
    for (const Cell cell : cells)
        effect->gemsAffected.push_back({.pos = cell});
    return effect;
}

void changeGems(StarshipGameView& view) {
    const auto effect = effectOn(EffectModel::EFFECT_GEMS_CHANGE_TYPE, {{2, 3}, {5, 5}, {6, 2}});
    // One entry for each cell above, in the same order, so both lists must keep the same length.
    // The first gem becomes blue or orange, the others blue or purple, with even odds.
    const char* others[] = {GEM_ID_ORANGE, GEM_ID_PURPLE, GEM_ID_PURPLE};
    for (std::size_t i = 0; i < effect->gemsAffected.size(); ++i)
        effect->gemsAffected[i].newType = randomReal() < 0.5 ? GEM_ID_BLUE : others[i];
    showEffect(view, effect, {});
}

void refill(StarshipGameView& view, const KXGEEffectResponsePtr& effect) {
    // The grid is regenerated only when the effect's animation is over. The board is captured by
    // itself, so the callback doesn't hold on to the view reference.
    showEffect(view, effect, [board = view.kxEngine()] { board->regenerateGrid(); });
}

void blastGems(StarshipGameView& view) {
    const auto effect = effectOn(EffectModel::EFFECT_GEMS_DESTRUCTION, {{2, 2}, {6, 6}});
    for (auto& gem : effect->gemsAffected) {
        gem.isCenter = true;
        gem.area = 1;
    }
    refill(view, effect);
}

// Changes the ships' data and doesn't call updateUI() itself, unlike addEnergy().
void emptyShields(StarshipGameView& view) {
    for (const auto& side : {view.userPlayerView(), view.rivalPlayerView()})
        side->shipVO()->setCurrentShield(0);
}

void countDown(StarshipGameView& view) {
    for (const KXGemPtr& gem : view.kxEngine()->gems())
        if (const auto counter =
                std::dynamic_pointer_cast<CounterModifier>(static_cast<KXGEGem&>(*gem).modifier()))
            if (counter->updateModifier(KXPlayer::USER)) static_cast<KXGEGem&>(*gem).setModifier(nullptr);
}

void addEnergy(StarshipGameView& view) {
    // Gives 10 of each gem's energy to the user, then refreshes the view, as the model alone is
    // changed in the loop.
    for (const std::string& gem : KXGlobalModel::instance().gemsLabels)
        std::static_pointer_cast<GameModel>(view.model)->game()->addEnergy(true, gem, ENERGY);
    view.updateUI();
}

void makeSpecialGems(StarshipGameView& view) {
    KXGESoundManager::playEffect(TURN_SOUND);
    // Each gem is drawn anew with a chance of 0.2, so about 10 of 50 become special. The rest are
    // set back to plain ones, which means that pressing again doesn't add up.
    for (const KXGemPtr& gem : view.kxEngine()->gems())
        view.kxEngine()->changeGemMetaType(std::static_pointer_cast<KXGEGem>(gem),
                                           randomReal() < SPECIAL_GEM_CHANCE ? KXGEGem::META_TYPE_SPECIAL
                                                                             : KXGEGem::META_TYPE_GEM);
}

using View = StarshipGameView;

// The status comes in as a pointer to StarShip's constant and is read when the key is pressed.
// Each status thus gives a plain function that fits KeyAction::run.
template <auto status>
void user(View& view) {
    view.userPlayerView()->shipView()->setStatus(*status);
}
template <auto status>
void rival(View& view) {
    view.rivalPlayerView()->shipView()->setStatus(*status);
}

struct KeyAction {
    int code;
    // A plain function pointer, so a lambda in the table can't capture anything.
    void (*run)(View& view);
};

// Key codes, not characters: F1 + 8 is 120, the code of F9. Letters in the table must be capitals,
// whose character values equal their key codes; a small 'p' would be 112 and so collide with F1.
constexpr int F1 = 112, KEYPAD_0 = 96, LEFT = 37, UP = 38, RIGHT = 39, DOWN = 40;

const KeyAction ACTIONS[] = {
    {'H', user<&StarShip::SHIP_STATUS_ATTACK_HIGHT>},
    {'L', user<&StarShip::SHIP_STATUS_ATTACK_LOW>},
    {'S', user<&StarShip::SHIP_STATUS_SHIELD>},
    {'E', user<&StarShip::SHIP_STATUS_SHIELD>},
    {'M', user<&StarShip::SHIP_STATUS_PARALYZED>},
    {'N', user<&StarShip::SHIP_STATUS_UNPARALYZED>},
    {'K', [](View& view) { view.userPlayerView()->shipView()->showIntroAnimation({}); }},
    {F1 + 8, user<&StarShip::SHIP_STATUS_EXPLOSION>},
    {F1 + 10, user<&StarShip::SHIP_STATUS_RECHARGE>},
    {F1, rival<&StarShip::SHIP_STATUS_ATTACK_HIGHT>},
    {F1 + 1, rival<&StarShip::SHIP_STATUS_ATTACK_LOW>},
    {F1 + 2, rival<&StarShip::SHIP_STATUS_SHIELD>},
    {'F', rival<&StarShip::SHIP_STATUS_SHIELD>},
    {F1 + 5, rival<&StarShip::SHIP_STATUS_PARALYZED>},
    {F1 + 6, rival<&StarShip::SHIP_STATUS_UNPARALYZED>},
    {F1 + 7, rival<&StarShip::SHIP_STATUS_EXPLOSION>},
    {F1 + 11, rival<&StarShip::SHIP_STATUS_RECHARGE>},

    {'I', [](View& view) { hit(view, view.userPlayerView(), -DAMAGE, -DAMAGE, LOW); }},
    {'J', [](View& view) { hit(view, view.userPlayerView(), -DAMAGE, -DAMAGE, HIGHT); }},
    {F1 + 3, [](View& view) { hit(view, view.rivalPlayerView(), -DAMAGE, -DAMAGE, HIGHT); }},
    {F1 + 4, [](View& view) { hit(view, view.rivalPlayerView(), -DAMAGE, -DAMAGE, LOW); }},
    {LEFT, [](View& view) { hit(view, view.userPlayerView(), -DAMAGE, 0, anyDamageLevel()); }},
    {RIGHT, [](View& view) { hit(view, view.userPlayerView(), 0, -DAMAGE, anyDamageLevel()); }},
    {UP, [](View& view) { hit(view, view.rivalPlayerView(), -DAMAGE, 0, anyDamageLevel()); }},
    {DOWN, [](View& view) { hit(view, view.rivalPlayerView(), 0, -DAMAGE, anyDamageLevel()); }},
    {KEYPAD_0, emptyShields},

    {'A', changeGems},
    {'B', blastGems},
    {'C', [](View& view) { refill(view, effectOn(EffectModel::EFFECT_REARRANGE, {})); }},
    {'D',
     [](View& view) {
         // The pair of cells to interchange. No refill follows, as it does for C and B.
         showEffect(view, effectOn(EffectModel::EFFECT_GEMS_INTERCHANGE, {{1, 2}, {3, 3}}), {});
     }},
    {'P', addEnergy},
    {'Q', countDown},
    {'G', makeSpecialGems},
    {'X', [](View& view) { view.turnIndicator()->showUserTurn({}); }},
    {'Y', [](View& view) { view.turnIndicator()->showRivalTurn({}); }},
    {'Z', [](View&) { KXGESoundManager::playEffect(TURN_SOUND); }},
};

}

void StarshipTests::init() {
    Sprite::init();
    // Keys arrive through the stage, so this sprite needs no touches and leaves them to the view.
    setTouchable(false);
    runtime::Application::current().stage()->addEventListener("keyDown", this, &StarshipTests::onKeyDown);
}

void StarshipTests::onKeyDown(runtime::KeyEvent& key) {
    // The search doesn't stop at a match: two entries with the same code would both run, in the
    // table's order.
    for (const KeyAction& action : ACTIONS)
        if (action.code == key.code) action.run(_gameView);
}
