#pragma once

#include "game/base/header/Header.h"
#include "platform/lattice/Image.h"

/// The header of a lost battle: the player's currencies, and the mark for what waits to be recruited or
/// opened.
class HeaderLose : public Header {
public:
    explicit HeaderLose(lattice::TexturePtr bar) : _bar(std::move(bar)) {}

protected:
    void draw() override {
        addChild(make<lattice::Image>(_bar));
        addChild(initContainerCoins());
        initListeners();
        updateUI();
    }

private:
    lattice::TexturePtr _bar;
};
