#pragma once

#include "engine/models/vos/KXGEHeroVO.h"
#include "engine/screens/ScreenBundleMVC.h"
#include "game/rules/vos/ShipVO.h"

/// The requests for the screens that consist of pages.
namespace NavigationManager {

// Parameters of the pages
inline constexpr auto CPAR_DETAIL_HERO = "cpar_detail_hero";
inline constexpr auto PENDING_ID = "pending_id";
inline constexpr auto SECTION_PACKS = "section_packs"; // one for each page of the pack store

ScreenBundleMVCPtr rewardsBundle(const EventPVPTemplatePtr& event);
/// Players without a position see the top alone.
ScreenBundleMVCPtr rankingBundle(const EventPVPTemplatePtr& event, int playerPosition);
/// With the id of a pending card the unit isn't the player's yet.
ScreenBundleMVCPtr starshipDetailBundle(const ShipVOPtr& ship, int indexScroll, const Value& pendingId = {});
ScreenBundleMVCPtr characterDetailBundle(const KXGEHeroVOPtr& hero, int indexScroll,
                                         const Value& pendingId = {});
/// What one of the two has asked to show; null for other screens.
KXGEHeroVOPtr detailUnit(const Table& extraParams);
/// Begins with the section that has the pack.
ScreenBundleMVCPtr storeBundle(const Value& selectedPackId = {});

}
