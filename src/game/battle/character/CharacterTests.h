#pragma once

#include "game/battle/character/CharacterGameView.h"

/// Keys with which developers see on demand what happens to cards and board. Letters and digits only show
/// things, save that I, Q and P also change the battle: a turn of paralysis, the counters, energy.
class CharacterTests : public lattice::Sprite {
public:
    explicit CharacterTests(CharacterGameView& gameView) : _gameView(gameView) {}

protected:
    void init() override;

private:
    struct Key;
    static const Key KEYS[];

    void onKeyDown(runtime::KeyEvent& key);

    KXGEGameVO& game() const;
    HeroPlayerViewPtr card(const KXGEHeroVOPtr& hero) const { return _gameView.getPlayerView(hero); }
    HeroPlayerViewPtr userCard() const { return card(game().userHeroes.front()); }

    void moveCamera(double zoom, double z) const;
    void playIntros() const;
    void attack(const KXGEHeroVOPtr& attacker, const KXGEHeroVOPtr& defender,
                HeroPlayerView::Attack kind) const;
    void showEffect(const char* key, std::vector<KXGEGemEffectApplied> gems, bool regenerates = false);
    void showTheft();
    void countDown() const;
    void addEnergy() const;

    CharacterGameView& _gameView; // holds this one
};
