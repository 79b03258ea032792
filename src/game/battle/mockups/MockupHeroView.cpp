/*
 * Builds a hero's card from a body picture, a life bar and a number, all read from the hero it
 * shares with the game. The card doesn't watch the hero, so updateUI must be called after a change
 * of health. Pose and floating numbers have calls of their own.
 */
#include "game/battle/mockups/MockupHeroView.h"

#include "engine/text/KXGETextManager.h"
#include "game/battle/mockups/MockupGameView.h"
#include "game/catalogue/AssetPaths.h"

namespace {

// The number borrows its left edge and width from the bar, so both span 10 to 90; it starts at 32,
// just below the bar's end at 30.
constexpr Rectangle LIFE{10, 10, 80, 20}, POINTS{LIFE.x, 32, LIFE.width, 30};
constexpr Rectangle BODY{0, 80, MockupHeroView::WIDTH, 278};
// The middle of BODY, 116 / 2 = 58 across and 80 + 278 / 2 = 219 down; it has to be changed along
// with BODY.
constexpr Point VARIATION{58, 219};
constexpr double FALLEN_ALPHA = 0.5;

void place(lattice::DisplayObject& object, const Rectangle& area) {
    object.setSize(area.width, area.height);
    object.setPosition(area.x, area.y);
}

}

void MockupHeroView::init() {
    Sprite::init();
    const std::string& id = _hero->templateID();
    _body = make<lattice::Image>(_assets.getTexture(AssetPaths::heroGameBody(id)));
    place(*_body, BODY);
    addChild(_body);

    _life = make<CustomProgressBar>(LIFE.width, LIFE.height);
    _life->setTextureBackground(_assets.getTexture("life_empty"));
    _life->setTextureFill(_assets.getTexture("life_full"));
    // Read once, so a later change of maxHP wouldn't reach the bar.
    _life->setMaximum(_hero->maxHP());
    _life->setPosition(LIFE.x, LIFE.y);
    addChild(_life);
    _points = KXGETextManager::getTextfield("exo_semibold_20_white", "center", "center");
    place(*_points, POINTS);
    addChild(_points);
}

void MockupHeroView::updateUI() {
    _life->setValue(_hero->currentHP());
    _points->setText(std::to_string(_hero->currentHP()));
    setAlpha(_hero->isAlive() ? 1 : FALLEN_ALPHA);
}

void MockupHeroView::setAttacking(bool isAttacking) {
    const std::string& id = _hero->templateID();
    _body->setTexture(
        _assets.getTexture(isAttacking ? AssetPaths::heroGameBodyAttack(id) : AssetPaths::heroGameBody(id)));
}

void MockupHeroView::showAttack(int hpVariation) {
    MockupGameView::showVariation(*this, VARIATION, hpVariation, "exo_medium_20_red");
}
