#pragma once

#include "platform/runtime/services/PurchaseKit.h"

namespace development {

/// The App Store for a machine that has none. It answers after a moment, and always in the same manner.
class ScriptedStore : public runtime::PurchaseKit {
public:
    enum Manner { SELLS, CANCELS, REFUSES, SILENT };

    /// For the running application, before the game starts.
    static void install(const std::string& manner);
    /// Throws an Error for any other than "sells", "cancels", "refuses" and "silent".
    static Manner readManner(const std::string& word);

    explicit ScriptedStore(Manner manner) : _manner(manner) {}

    bool isSupported() const override { return true; }
    void loadProductDetails(const std::vector<std::string>& ids) override;
    void buy(const std::string& id) override;

private:
    void answer(const std::string& event, const Value& data = {});

    Manner _manner;
};

}
