/*
 * Lets a developer trigger battle animations and effects from the keyboard. init puts a key
 * listener on the stage; onKeyDown looks the code up in the KEYS table and runs the entry it
 * finds, with this object as its argument. The entries call the helpers further down, which work
 * through the game view, its cards and its model. Keys do nothing while the view has no cards,
 * because many entries reach straight for the first hero of a side.
 */
#include "game/battle/character/CharacterTests.h"

#include "game/base/Prism3DManager.h"
#include "game/battle/board/CounterModifier.h"
#include "game/battle/effects/EffectModel.h"
#include "platform/core/Chance.h"
#include "platform/runtime/Application.h"

using Helper = CharacterAnimationHelper;
using Attack = HeroPlayerView::Attack;

namespace {

constexpr int UP = 38; // the arrow
constexpr double ZOOM_STEP = 0.01, Z_STEP = 1;
constexpr int ATTACK_DAMAGE = 6, CURE = 10, ENERGY = 10;

// Picks one of two gem names at random, so that pressing A again can give other colours.
std::string either(const char* one, const char* other) {
    return randomInteger(0, 1) ? one : other;
}

}

// A plain function pointer is enough because no entry captures anything: what an action needs
// comes through its argument.
struct CharacterTests::Key {
    int code; // of the key, as in ASCII
    void (*act)(CharacterTests& tests);
};

// Searched from the top, so of two entries with one code only the first would run. Letters stand
// as capitals: 'A' matches code 65.
const CharacterTests::Key CharacterTests::KEYS[] = {
    {'1', [](CharacterTests& tests) { tests.moveCamera(ZOOM_STEP, 0); }},
    {'2', [](CharacterTests& tests) { tests.moveCamera(-ZOOM_STEP, 0); }},
    {'3', [](CharacterTests& tests) { tests.moveCamera(0, Z_STEP); }},
    {'4', [](CharacterTests& tests) { tests.moveCamera(0, -Z_STEP); }},
    {'5',
     [](CharacterTests& tests) {
         // The cards are copied from the map into a list for randomPart. onKeyDown has already
         // made sure that there is a card to pick.
         std::vector<HeroPlayerViewPtr> cards;
         for (const auto& [id, card] : tests._gameView.playersViews())
             cards.push_back(card);
         randomPart(cards, 1).front()->playDeathAnimation();
     }},
    {'6', [](CharacterTests& tests) { tests.playIntros(); }},
    {'9', [](CharacterTests& tests) { tests.playIntros(); }},
    {'F',
     [](CharacterTests& tests) {
         tests.attack(tests.game().userHeroes[0], tests.game().rivalHeroes[0], Attack::SIMPLE);
     }},
    {'G',
     [](CharacterTests& tests) {
         tests.attack(tests.game().userHeroes[0], tests.game().rivalHeroes[0], Attack::WITH_FLIP);
     }},
    {'H',
     [](CharacterTests& tests) {
         // Here the rival attacks, and the third user hero takes the beam, so with fewer than
         // three user heroes the key does nothing.
         if (tests.game().userHeroes.size() > 2)
             tests.attack(tests.game().rivalHeroes[0], tests.game().userHeroes[2], Attack::LASER);
     }},
    {'I',
     [](CharacterTests& tests) {
         // showParalyzedEffect returns at once for a hero who is not paralysed, so the model gets
         // its turn first. Each press adds one more.
         ++tests.game().userHeroes[0]->turnsParalized;
         tests.userCard()->showParalyzedEffect();
     }},
    {'J', [](CharacterTests& tests) { tests.userCard()->showHeroUnParalyzed(); }},
    {'L',
     [](CharacterTests& tests) { tests._gameView.showCureEffect(tests.game().userHeroes[0], CURE, {}); }},
    {'M',
     [](CharacterTests& tests) {
         // This behaviour is made for the one call; it is not added here to the hero's own
         // collection.
         tests._gameView.showBehaviorStarted(tests.game().userHeroes[0],
                                             make<KXGEHeroBehavior>(KXGEHeroBehavior::POISONED, 1), {});
     }},
    {'N', [](CharacterTests& tests) { tests.userCard()->behaviorTrigger(KXGEHeroBehavior::COUNTER_ATTACK); }},
    {'O', [](CharacterTests& tests) { tests.userCard()->behaviorTrigger(KXGEHeroBehavior::POISONED); }},
    {'K', [](CharacterTests& tests) { tests.userCard()->behaviorTrigger(KXGEHeroBehavior::PROVOKE); }},
    {'R', [](CharacterTests& tests) { tests.userCard()->play(Helper::IMPACT_GENERAL_DOWN_B); }},
    {'S', [](CharacterTests& tests) { tests.userCard()->play(Helper::IMPACT_GENERAL_SHAKE); }},
    {'T', [](CharacterTests& tests) { tests.userCard()->play(Helper::IMPACT_GENERAL_JUMP); }},
    {UP, [](CharacterTests& tests) { tests.userCard()->play(Helper::IMPACT_GENERAL_JUMP); }},
    {'U', [](CharacterTests& tests) { tests.userCard()->play(Helper::IMPACT_GENERAL_ROTATION); }},
    {'V', [](CharacterTests& tests) { tests.userCard()->play(Helper::IMPACT_GENERAL_TUMBLE); }},
    {'W', [](CharacterTests& tests) { tests.userCard()->play(Helper::ATTACK_FLIP); }},
    {'X', [](CharacterTests& tests) { tests.userCard()->play(Helper::IMPACT_GENERAL); }},
    {'A',
     [](CharacterTests& tests) {
         tests.showEffect(EffectModel::EFFECT_GEMS_CHANGE_TYPE,
                          {{.pos = {2, 3}, .newType = either("blue", "orange")},
                           {.pos = {5, 5}, .newType = either("blue", "purple")},
                           {.pos = {6, 2}, .newType = either("blue", "purple")}});
     }},
    {'B',
     [](CharacterTests& tests) {
         tests.showEffect(EffectModel::EFFECT_GEMS_DESTRUCTION,
                          {{.pos = {2, 2}, .destroy = true, .isCenter = true, .area = 1}}, true);
     }},
    {'C', [](CharacterTests& tests) { tests.showEffect(EffectModel::EFFECT_REARRANGE, {}, true); }},
    {'D',
     [](CharacterTests& tests) {
         tests.showEffect(EffectModel::EFFECT_GEMS_INTERCHANGE, {{.pos = {1, 2}}, {.pos = {3, 3}}});
     }},
    {'E', [](CharacterTests& tests) { tests.showTheft(); }},
    {'Q', [](CharacterTests& tests) { tests.countDown(); }},
    {'P', [](CharacterTests& tests) { tests.addEnergy(); }},
};

void CharacterTests::init() {
    Sprite::init();
    runtime::Application::current().stage()->addEventListener("keyDown", this, &CharacterTests::onKeyDown);
}

void CharacterTests::onKeyDown(runtime::KeyEvent& key) {
    // A code without an entry gives the end of the table, which must be ruled out before known is
    // used.
    const auto* known = std::ranges::find(KEYS, key.code, &Key::code);
    if (known != std::end(KEYS) && !_gameView.playersViews().empty()) known->act(*this);
}

// The cast is unchecked: the view's model must be a GameModel with its game already set.
KXGEGameVO& CharacterTests::game() const {
    return *std::static_pointer_cast<GameModel>(_gameView.model)->game();
}

// The steps add to the present values, so presses build up: three presses of 1 raise the zoom by
// 0.03.
void CharacterTests::moveCamera(double zoom, double z) const {
    const auto& camera = Prism3DManager::instance().scene()->camera;
    camera->zoom += zoom;
    camera->setZ(camera->z() + z);
}

// Each card still waits out its own introTime, so the cards come in at the same intervals as at
// their first entrance.
void CharacterTests::playIntros() const {
    for (const auto& [id, card] : _gameView.playersViews())
        card->fadeIn({});
}

void CharacterTests::attack(const KXGEHeroVOPtr& attacker, const KXGEHeroVOPtr& defender, Attack kind) const {
    _gameView.showHeroPlayerViewAttack(attacker->id, defender->id, ATTACK_DAMAGE, kind, {});
}

// Builds by hand an effect response with the given gems and passes it to the view as the user's.
void CharacterTests::showEffect(const char* key, std::vector<KXGEGemEffectApplied> gems, bool regenerates) {
    const auto effect = make<KXGEEffectResponse>(key);
    effect->gemsAffected = std::move(gems);
    // The grid is regenerated only when the view calls back, not while the effect plays. The guard
    // ties the callback to this object, which may be gone by then.
    _gameView.showAnimEffectInKXEngine(effect, KXPlayer::USER, guard(this, [this, regenerates] {
                                           if (regenerates) _gameView.kxEngine()->regenerateGrid();
                                       }));
}

// For blue and for orange the user gains 1 and the rival loses 1, which makes four entries. They
// go to the view alone; the game's energy is not changed here.
void CharacterTests::showTheft() {
    const auto effect = make<KXGEEffectResponse>(EffectModel::EFFECT_ENERGY_MODIFIER);
    for (const char* gem : {"blue", "orange"}) {
        effect->energyAffected.push_back({KXPlayer::USER, gem, 1});
        effect->energyAffected.push_back({KXPlayer::RIVAL, gem, -1});
    }
    _gameView.showAnimEffectInKXEngine(effect, KXPlayer::USER, {});
}

// Gems without a modifier, or with one of another kind, fail the dynamic cast and are passed over.
// When updateModifier returns true the modifier is taken off its gem; the local pointer keeps the
// counter alive until then.
void CharacterTests::countDown() const {
    for (const KXGemPtr& gem : _gameView.kxEngine()->gems())
        if (const auto counter =
                std::dynamic_pointer_cast<CounterModifier>(static_cast<KXGEGem&>(*gem).modifier()))
            if (counter->updateModifier(KXPlayer::USER)) static_cast<KXGEGem&>(*gem).setModifier(nullptr);
}

void CharacterTests::addEnergy() const {
    // The model gets the energy for all labels first, then the view is refreshed once.
    for (const std::string& gem : KXGlobalModel::instance().gemsLabels)
        game().addEnergy(true, gem, ENERGY);
    _gameView.updateUI();
}
