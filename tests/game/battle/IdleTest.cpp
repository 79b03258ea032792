/*
 * Puts a ship through its states on a running layer and compares the frame shown at once with the
 * one it rests on after 1.1 seconds.
 */
#include "game/battle/starship/Idle.h"
#include "platform/lattice/Layer.h"

#include <gtest/gtest.h>

TEST(IdleTest, ShowsAStateAndGoesBackToTheStillPictureOfTheHull) {
    const auto layer = make<lattice::Layer>();
    layer->start();
    lattice::AssetManager pictures;
    for (int state = Idle::STARSHIP_STATUS_NEW; state <= Idle::STARSHIP_STATUS_IMPACT; ++state)
        pictures.addTexture("ship_" + std::to_string(10 + state), lattice::Texture::fromColor(9, 9, 0));
    const auto ship = make<Idle>(pictures, "ship", true);
    layer->stage()->addChild(ship);
    const struct {
        int state;
        bool isDamaged;
        // Frame indexes. A whole hull rests on 0 and a damaged one on 1: BLINK shows 3 and then 1
        // with damage, 2 and then 0 without. IMPACT stays on 12.
        std::size_t shown, afterwards;
    } CASES[] = {{Idle::STARSHIP_STATUS_SHOOT_LOW, true, 5, 1},
                 {Idle::STARSHIP_STATUS_SHOOT_HIGHT, false, 8, 0},
                 {Idle::STARSHIP_STATUS_BLINK, true, 3, 1},
                 {Idle::STARSHIP_STATUS_BLINK, false, 2, 0},
                 {Idle::STARSHIP_STATUS_IMPACT, true, 12, 12}};
    for (const auto& [state, isDamaged, shown, afterwards] : CASES) {
        // One ship serves all cases, so the damage is set anew before the state that depends on
        // it.
        ship->setDamage(isDamaged);
        ship->setStarshipView(state);
        EXPECT_EQ(ship->currentFrame(), shown) << state;
        layer->advance(1.1);
        EXPECT_EQ(ship->currentFrame(), afterwards) << state;
    }
}
