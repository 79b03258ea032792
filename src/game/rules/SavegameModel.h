#pragma once

#include "engine/models/save/KXGESavegameModel.h"
#include "game/rules/save/SaveGameVO.h"

class SavegameModel : public KXGESavegameModel {
public:
    /// The save game now in force, or none.
    SaveGameVOPtr saveGame() const { return std::static_pointer_cast<SaveGameVO>(currentSaveGame); }
    ClientDataVO& clientData() const { return saveGame()->gameClientData(); }

protected:
    std::unique_ptr<KXGESavegameDocument> documentFactory() const override;
    /// Also collects the first rewards, recruits their units and selects a team and ships.
    void initializeSavegame(Callback<> onComplete, Callback<> onError) override;

private:
    void recruitFirstUnits(const Callback<>& onComplete, const Callback<>& onError);
};
