/*
 * Chooses the store by platform; with neither iOS nor Android it sets the flag and returns null,
 * which callers must expect.
 */
#include "game/rules/PaymentModel.h"

#include "engine/utils/KXGEPlatformUtils.h"
#include "game/catalogue/Constants.h"
#include "inapppurchase/android/AndroidInAppFacade.h"
#include "inapppurchase/ios/IOSPurchaseFacade.h"

PurchaseFacadePtr PaymentModel::createPurchaseFacade() {
    if (KXGEPlatformUtils::isIOS()) return make<IOSPurchaseFacade>();
    if (KXGEPlatformUtils::isAndroid()) return make<AndroidInAppFacade>(Constants::ANDROID_APP_KEY());
    purchaseFacadeSystemNotSupported = true;
    return nullptr;
}
