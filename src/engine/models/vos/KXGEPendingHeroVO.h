#pragma once

#include "engine/models/templates/KXGEHeroTemplate.h"

/// The card of a unit that was won and waits to be recruited.
class KXGEPendingHeroVO : public Object {
public:
    static constexpr double EXPIRE_DAYS = 7;

    /// The time is the game's own, in milliseconds.
    KXGEPendingHeroVO(KXGEHeroTemplatePtr heroTemplate, double creationTime)
        : _template(std::move(heroTemplate)), _creationTime(creationTime) {}

    std::string id() const { return _template->id + toText(std::trunc(_creationTime)); }
    const KXGEHeroTemplatePtr& heroTemplate() const { return _template; }
    const std::string& heroTemplateID() const { return _template->id; }
    /// It is sold as the unit would begin.
    int initialLevel() const { return _template->tier->initialLevel; }
    int sellingPrice() const { return _template->getCoinValuePerlevel(initialLevel()).amount; }
    double creationTime() const { return _creationTime; }
    double expireTime() const { return _creationTime + EXPIRE_DAYS * 24 * 60 * 60 * 1000; }
    /// Nobody can recruit or sell it any more.
    bool hasExpired(double now) const { return now >= expireTime(); }

private:
    KXGEHeroTemplatePtr _template;
    double _creationTime;
};
using KXGEPendingHeroVOPtr = std::shared_ptr<KXGEPendingHeroVO>;
