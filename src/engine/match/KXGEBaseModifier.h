#pragma once

#include "kxengine/KXTurn.h"
#include "platform/lattice/AssetManager.h"
#include "platform/lattice/Image.h"

/// A token on a gem: it belongs to a side, has a value and is drawn over the gem.
class KXGEBaseModifier : public Object {
public:
    int playerType = KXPlayer::USER;
    double value = 0; // an amount, or the turns left

    virtual lattice::DisplayObjectPtr
    createModifierDisplayObject(const std::shared_ptr<lattice::AssetManager>&) {
        return nullptr;
    }
    const lattice::DisplayObjectPtr& modifierDisplayObject() const { return _modifierDisplayObject; }

protected:
    void removeDisplayObject() {
        if (_modifierDisplayObject) _modifierDisplayObject->dispose();
    }

    lattice::DisplayObjectPtr _modifierDisplayObject;
};

using KXGEBaseModifierPtr = std::shared_ptr<KXGEBaseModifier>;

/// A token that is a picture, one for each side.
class KXGEImageModifier : public KXGEBaseModifier {
public:
    explicit KXGEImageModifier(std::string baseTextureName) : _baseTextureName(std::move(baseTextureName)) {}

    std::string getTextureName() const {
        return _baseTextureName + (playerType == KXPlayer::USER ? "_user" : "_rival");
    }
    lattice::DisplayObjectPtr
    createModifierDisplayObject(const std::shared_ptr<lattice::AssetManager>& assets) override {
        if (!_modifierDisplayObject) {
            _modifierDisplayObject = make<lattice::Image>(assets->getTexture(getTextureName()));
            _modifierDisplayObject->centerPivot();
        }
        return _modifierDisplayObject;
    }

private:
    std::string _baseTextureName;
};

/// More damage for whoever moves.
class KXGEAttackModifier : public KXGEImageModifier {
public:
    KXGEAttackModifier() : KXGEImageModifier("attack") {}
};

/// Less damage for its side.
class KXGEDefenseModifier : public KXGEImageModifier {
public:
    KXGEDefenseModifier() : KXGEImageModifier("defense") {}
};

/// Health at the end of each turn, or harm when it is negative.
class KXGELifeModifier : public KXGEImageModifier {
public:
    KXGELifeModifier() : KXGEImageModifier("damage") {}
};
