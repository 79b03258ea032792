#pragma once

#include "engine/models/KXGEPaymentModel.h"

class PaymentModel : public KXGEPaymentModel {
public:
    /// Set once the platform turned out to have no store, as on a desktop.
    bool purchaseFacadeSystemNotSupported = false;

protected:
    PurchaseFacadePtr createPurchaseFacade() override;
};
