/*
 * Joins the briefing's view and model into a screen and marks it with TAG_FIGHT_SCREEN on
 * construction.
 */
#pragma once

#include "game/base/Screen.h"
#include "game/catalogue/Constants.h"
#include "game/screens/campaign/MissionModel.h"
#include "game/screens/campaign/MissionView.h"

/// The briefing before a mission.
class MissionController : public Screen<MissionView, MissionModel> {
public:
    MissionController() { tag = Constants::TAG_FIGHT_SCREEN; }
};
