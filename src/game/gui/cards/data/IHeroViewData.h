#pragma once

#include "engine/models/vos/KXGEPowerVO.h"

/// What a card shows of a unit. It is read whenever the card is refreshed.
class IHeroViewData : public Object {
public:
    virtual std::string id() const = 0;
    virtual std::string templateId() const = 0;
    virtual std::string textureName() const = 0;
    virtual std::string name() const = 0;
    virtual std::string shortName() const = 0;
    virtual int tier() const = 0;
    virtual int currentLevel() const = 0;
    virtual std::string generation() const = 0; // in whatever case the data has it

    // A unit that waits to be recruited has none of these yet
    virtual std::vector<KXGEPowerVOPtr> powers() const { return {}; } // the highest level first
    virtual bool canLevelUp() const { return false; }
    virtual int pxForNextLevel() const { return 0; }
    virtual int health() const { return -1; }
    virtual int maxHealth() const { return -1; }
};
using IHeroViewDataPtr = std::shared_ptr<IHeroViewData>;
