/*
 * Shows a translated turn count on a dark plate, on the overlay that is current when show is
 * called. init builds the plate around the sprite's origin; show fills in the text and then sets
 * place and scale, so it can be called again with a new count.
 */
#pragma once

#include "engine/text/KXGETextManager.h"
#include "game/gui/util/fit.h"
#include "localization/Locale.h"
#include "platform/lattice/Overlay.h"
#include "platform/lattice/Quad.h"

/// How long a hero stays paralysed, above the cards. The 3D scene covers the 2D layer, so it stands on the
/// overlay.
class LockedMsg : public lattice::Sprite {
public:
    void show(int turns, Point place, double scale) {
        _text->setText(format(translate("turns_locked"), turns));
        fitWidth(_text, WIDTH - 2 * MARGIN);
        // The text's size changes with its content, so it is centred anew after the fitting. At
        // most 130 - 2 * 8 = 114 points are left for it.
        _text->setPosition(-_text->width() / 2, -_text->height() / 2);
        setPosition(place.x, place.y);
        setScale(scale);
        // Without an overlay the message is prepared but put nowhere.
        if (const auto overlay = lattice::Overlay::current())
            overlay->stageContainer()->addChild(shared(this));
    }

protected:
    void init() override {
        Sprite::init();
        const auto plate = make<lattice::Quad>(WIDTH, HEIGHT, 0x0B2653, 0.85);
        plate->setPosition(-WIDTH / 2, -HEIGHT / 2);
        addChild(plate);
        _text->setAutoSize("bothDirections");
        addChild(_text);
    }

private:
    static constexpr double WIDTH = 130, HEIGHT = 34, MARGIN = 8;
    KXGETextFieldPtr _text = KXGETextManager::getTextfield("exo_semibold_20_white", "center", "center");
};
