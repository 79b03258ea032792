#pragma once

#include "platform/core/Object.h"

#include <functional>

/// What the player sees and may agree to: its price, its target and its reason. It holds as long as all of
/// them are what they were when it was made.
///
///     make<Offer>([&roster] { return gameManager().getCurrentPack(roster.names.slotPacks); })
class Offer : public core::Object {
public:
    template <class Look>
    explicit Offer(Look look) : _holds([look, seen = look()] { return look() == seen; }) {}

    /// Who offers nothing has nothing to keep.
    static bool holds(const std::shared_ptr<Offer>& offer) { return !offer || offer->_holds(); }

private:
    std::function<bool()> _holds;
};
using OfferPtr = std::shared_ptr<Offer>;
