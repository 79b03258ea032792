#pragma once

#include "engine/globals/KXGEGlobalData.h"
#include "engine/models/vos/KXGECoinValueVO.h"
#include "game/catalogue/VXAssetsManager.h"

/// An amount with its icon, as buttons show it: Badge::premium("120"). Without an amount nothing is seen yet.
struct Badge {
    std::optional<std::string> amount;
    lattice::TexturePtr icon;

    /// Coins
    static Badge premium(std::optional<std::string> amount = {}) {
        return {std::move(amount),
                VXAssetsManager::getTextureFromGui(VXAssetsManager::TEXTURE_NAME_ICON_COIN_SMALL)};
    }
    /// Quarzine
    static Badge basic(std::optional<std::string> amount = {}) {
        return {std::move(amount),
                VXAssetsManager::getTextureFromGui(VXAssetsManager::TEXTURE_NAME_ICON_QUERZINE_SMALL)};
    }
    /// In its currency
    static Badge price(const KXGECoinValueVO& cost) {
        return cost.coinType == KXGEGlobalData::PREMIUM_COIN_KEY ? premium(toText(cost.amount))
                                                                 : basic(toText(cost.amount));
    }
};
