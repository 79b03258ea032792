#pragma once

#include "engine/match/KXGEEffectRequest.h"
#include "engine/match/KXGEEffectRequiredParam.h"

// Whom or what an effect acts upon: what its side chose or, when nothing had to be chosen, what is drawn.
// Both are described by the names of the effect's parameters; one without a name is missing in all data.

struct KXGEHeroTargets {
    enum class Side { OTHER, OWN, BY_VALUE }; // BY_VALUE: the own side for a "value" above 0

    std::string_view numTarget;
    int least = 0;
    std::string_view randomTarget = "randomTarget"; // whether they are drawn
    bool isAlwaysChosen = false;
    Side side = Side::OTHER;
    bool selectedFirst = false; // the unit in front is always among those drawn
    int besides = 0;            // how many the number counts that need not be found

    /// Null when there is nothing to choose.
    KXGEEffectRequiredParamPtr requiredParam(const KXGEEffectRequest& request) const;
    /// Never the fallen.
    std::vector<KXGEHeroVOPtr> find(const KXGEEffectRequest& request) const;

private:
    int player(const KXGEEffectRequest& request) const;
    int number(const KXGEEffectRequest& request) const;
};

struct KXGEGemTargets {
    std::string_view numTargets = "numTargets";
    int least = 0;
    int leastChosen = 0; // the same for a choice alone
    std::string_view randomTarget = "randomTarget";
    std::string_view targetType = "targetType"; // labels in one text
    std::string_view drawnType = {};            // those for a draw, where the data have others for it
    bool withoutToken = false;                  // a draw leaves out gems that carry one
    std::vector<std::string> ignoredGems = {};  // labels that are never drawn

    KXGEEffectRequiredParamPtr requiredParam(const KXGEEffectRequest& request) const;
    Cells find(const KXGEEffectRequest& request) const;

    /// True for "any", "null", "all" and nothing at all.
    static bool isEveryGem(std::string_view type);
    /// Each label of a list with commas.
    static std::vector<std::string> labels(const std::string& types);
    static Cells cellsOfType(const KXGEEngine& engine, std::string_view type);
    /// Those that may be drawn.
    static Cells untakenCells(const KXGEEffectRequest& request, std::string_view type);

private:
    int number(const KXGEEffectRequest& request) const;
};
