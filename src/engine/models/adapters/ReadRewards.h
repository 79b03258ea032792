#pragma once

#include "engine/models/templates/KXGERewardTemplate.h"

// Rewards look the same in every data file: lists of elements such as {"hero": "dovan-1", "amount": 1}.

std::vector<KXGERewardItemTemplatePtr> readRewardItems(const Value& data, const std::string& member);
std::vector<KXGERewardItemTemplatePtr> readRewardItems(const Value& elements);
/// An object from the number of times to the elements that are then earned.
std::vector<KXGERewardTemplatePtr> readRewards(const Value& data, const std::string& member);
