/*
 * Builds the parts that a turn indicator shows: a title for each side and a cover, all with alpha
 * 0. They are laid out once in init(), and the subclasses' show and hide methods then work on
 * these same objects. Nothing here takes touches, so the board below stays within reach even under
 * the cover.
 */
#include "game/battle/TurnIndicator.h"

#include "engine/text/KXGETextManager.h"
#include "game/gui/text/TextFormat.h"
#include "localization/Locale.h"

namespace {

constexpr double TEXT_RISE = 3;

}

void TurnIndicator::init() {
    Sprite::init();
    setTouchable(false);
    _userTitle = addTitle("tittle_turn_user", "turn_indicator_user", TextFormat::FITER_GLOW_BLUE);
    _rivalTitle = addTitle("tittle_turn_rival", "turn_indicator_rival", TextFormat::FITER_GLOW_RED);
    _cover = make<lattice::Image>(_assetManager->getTexture("rec_rival_turn"));
    _cover->setAlpha(0);
    // Added last, so the cover lies above both titles.
    addChild(_cover);
}

lattice::SpritePtr TurnIndicator::addTitle(const char* plate, const char* text, const lattice::Glow& glow) {
    const auto title = make<lattice::Sprite>();
    const auto image = make<lattice::Image>(_assetManager->getTexture(plate));
    title->addChild(image);
    const auto label = KXGETextManager::getTextfield("exo_medium_21_white", "center", "center");
    // The glow is set on the format and handed back to the label, so each title keeps a glow of
    // its own.
    lattice::TextFormat format = label->format();
    format.glow = glow;
    label->setFormat(format);
    // The label is as large as its plate, so centring the text in it centres it on the plate, but
    // for the small rise.
    label->setSize(image->width(), image->height());
    label->setY(-TEXT_RISE);
    label->setText(translate(text));
    title->addChild(label);
    title->setAlpha(0);
    addChild(title);
    return title;
}
