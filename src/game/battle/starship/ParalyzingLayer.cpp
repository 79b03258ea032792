/*
 * Plays a ship's paralysis in steps: start() shows the layer and loads the pictures for the board,
 * playEntry() brings up a flash and the ice, and breakIce() scatters the pieces and clears them
 * away. finish() fades the ice and hides the layer. The steps follow each other through the load
 * callback and the juggler's delays, and _lockImage and _boardPieces are shared between them.
 */
#include "game/battle/starship/ParalyzingLayer.h"

#include "animations/shortcuts.h"
#include "engine/text/KXGETextManager.h"
#include "game/battle/starship/StarshipParticles.h"
#include "game/gui/effects/ParticleFX.h"
#include "localization/Locale.h"
#include "platform/lattice/Image.h"
#include "platform/lattice/Juggler.h"
#include "platform/lattice/MovieClip.h"

namespace {

constexpr Point USER_TEXT_POS{110, 220}, RIVAL_TEXT_POS{410, 100};
constexpr double OFFSET_TEXT = 20, CAP = 20, MIDDLE = 12;
constexpr Point BOARD_MIDDLE{320, 856};

// Seconds
constexpr double FADE = 0.5, LOCK_DELAY = 0.4, ENTRY = 0.9, PIECES_STAY = 1.25, FINISH = 0.2;
constexpr double PIECES_PER_SECOND = 15, PIECES_SCALE = 2;

}

void ParalyzingLayer::init() {
    Sprite::init();
    setTouchable(false);
    setVisible(false);
    _lockImage = _scene->addPicture(*this, _isRival ? "effect_locked_rival" : "effect_locked_user");
    drawLabel();
}

void ParalyzingLayer::drawLabel() {
    const auto group = make<lattice::Sprite>();
    const Point place = _isRival ? RIVAL_TEXT_POS : USER_TEXT_POS;
    group->setPosition(place.x, place.y);
    // The side's place is kept on the inner group, so that setShipOffset() can set the y of
    // _labelGroup without losing it.
    _labelGroup->addChild(group);
    _labelBackground = make<lattice::Scale3Image>(_scene->assets->getTexture("rec_locked"), CAP, MIDDLE);
    group->addChild(_labelBackground);
    _label = KXGETextManager::getTextfield("exo_medium_24_blue", "left", "center");
    _label->setAutoSize("horizontal");
    _label->setHeight(_labelBackground->height());
    _label->setX(OFFSET_TEXT);
    group->addChild(_label);
    addChild(_labelGroup);
}

void ParalyzingLayer::onDispose() {
    Sprite::onDispose();
    // The pieces' assets are no child of this layer, so they have to be disposed of separately.
    if (_boardPieces) _boardPieces->dispose();
}

void ParalyzingLayer::updateUI() {
    if (!visible()) return;
    _label->setText(format(translate("turns_locked"), _unit->turnsParalized));
    // The background follows the text: 120 wide with 20 on either side makes 160. OFFSET_TEXT is
    // also the label's x, which keeps the text in the middle.
    _labelBackground->setWidth(_label->width() + 2 * OFFSET_TEXT);
}

void ParalyzingLayer::start() {
    // A fade from finish() may still be running, and its end would hide the layer again.
    lattice::juggler().removeTweens(_lockImage.get());
    // This must come before updateUI(), which does nothing while the layer is hidden.
    setVisible(true);
    updateUI();
    _lockImage->setAlpha(0);
    if (_boardPieces) _boardPieces->dispose();
    _boardPieces = make<lattice::AssetManager>();
    for (const char* file : {"paralyzing_board.atf", "paralyzing_board.xml"})
        _boardPieces->enqueue(runtime::File(std::string("assets/game_starship_effects/") + file));
    _boardPieces->loadQueue(guard(this, [this](double share) {
        // The entry waits for the whole queue, because breakIce() takes its pictures from there.
        if (share == 1) playEntry();
    }));
}

/// A cold flash, out of which the ice remains.
void ParalyzingLayer::playEntry() {
    const auto flash = make<lattice::Image>(_scene->assets->getTexture("paralyzing_enter"));
    // The flash grows by the room above and moves up by as much, so its lower edge stays where it
    // was.
    flash->setHeight(flash->height() + _scene->roomAbove());
    flash->setY(-_scene->roomAbove());
    flash->setAlpha(0);
    addChild(flash);
    fadeAnimation(flash, FADE, 1);
    // The ice is complete after 0.4 + 0.5 = 0.9 seconds, which is ENTRY: just when the flash
    // begins to fade away.
    fadeAnimation(_lockImage, FADE, 1, {.delay = LOCK_DELAY});
    lattice::juggler().delayCall(this, ENTRY, [this, flash] { breakIce(flash); });
}

void ParalyzingLayer::breakIce(const lattice::ImagePtr& flash) {
    fadeAnimation(flash, FADE, 0, {.onComplete = [flash] { flash->dispose(); }});
    const auto pieces = make<lattice::MovieClip>(_boardPieces->getTextures("pedazos_000"), PIECES_PER_SECOND);
    pieces->setScale(PIECES_SCALE);
    pieces->setLoop(false);
    addChild(pieces);
    lattice::juggler().add(pieces);

    const auto burst = make<ParticleFX>(_scene->assets, FrozenExplosion());
    burst->setPosition(BOARD_MIDDLE.x, BOARD_MIDDLE.y);
    addChild(burst);
    burst->start();
    // 30 pictures at 15 a second take 2 seconds, and with PIECES_STAY they are cleared after 3.25.
    // FADE is the least time for the pictures if there are only a few.
    const double seconds = std::max(FADE, double(pieces->numFrames()) / PIECES_PER_SECOND) + PIECES_STAY;
    // The assets are captured by themselves, so that this disposes of those the pieces came from
    // even if start() has put others into _boardPieces since.
    lattice::juggler().delayCall(this, seconds, [pieces, burst, assets = _boardPieces] {
        pieces->dispose();
        burst->dispose();
        assets->dispose();
    });
}

void ParalyzingLayer::finish() {
    // Only the ice fades. The label stays until the layer is hidden at the end.
    fadeAnimation(_lockImage, FINISH, 0, {.onComplete = guard(this, [this] { setVisible(false); })});
}
