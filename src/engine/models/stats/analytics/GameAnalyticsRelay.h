/*
 * Wraps the analytics extension in typed methods that forward to it by name through call(). The
 * init() without arguments opens the extension; then come the declarations of currencies, item
 * types and dimensions, then init() with the keys, then player data and events. The shared state
 * is the context, whose absence silences every call, and the keys, which are needed again to mask
 * them in traced messages.
 */
#pragma once

#include "engine/models/stats/analytics/BusisnesEventData.h"
#include "platform/runtime/Extension.h"

#include <optional>

/// Hands the reports of game analytics to the phone's extension. Where there is none, nothing happens.
class GameAnalyticsRelay : public Object {
public:
    static constexpr auto CONTEXT_ID = "com.tavrunegames.gameanalytics";

    static constexpr auto GAResourceFlowTypeSource = "GAResourceFlowTypeSource";
    static constexpr auto GAResourceFlowTypeSink = "GAResourceFlowTypeSink";
    static constexpr auto GAProgressionStatusStart = "GAProgressionStatusStart";
    static constexpr auto GAProgressionStatusFail = "GAProgressionStatusFail";
    static constexpr auto GAProgressionStatusComplete = "GAProgressionStatusComplete";
    static constexpr auto GAErrorSeverityDebug = "GAErrorSeverityDebug";
    static constexpr auto GAErrorSeverityInfo = "GAErrorSeverityInfo";
    static constexpr auto GAErrorSeverityWarning = "GAErrorSeverityWarning";
    static constexpr auto GAErrorSeverityError = "GAErrorSeverityError";
    static constexpr auto GAErrorSeverityCritical = "GAErrorSeverityCritical";

    using Names = std::vector<std::string>;

    // The debug flag switches two things: the extension's verbose log and the tracing of its
    // status messages.
    explicit GameAnalyticsRelay(bool debug = false) : _debug(debug) {}

    // Declarations, before init()
    void setEnableVerboseLog() { call("setEnabledVerboseLog"); }
    // Resource events refer to these names, so a new currency or item type must be declared here
    // before it is used in one.
    void configureAvailableResourceCurrencies(const Names& currencies) {
        call("configureAvailableResourceCurrencies", toValue(currencies));
    }
    void configureAvailableResourceItemTypes(const Names& itemTypes) {
        call("configureAvailableResourceItemTypes", toValue(itemTypes));
    }
    void configureAvailableCustomDimensions01(const Names& dimensions) {
        call("configureAvailableCustomDimensions01", toValue(dimensions));
    }
    void configureAvailableCustomDimensions02(const Names& dimensions) {
        call("configureAvailableCustomDimensions02", toValue(dimensions));
    }
    void configureAvailableCustomDimensions03(const Names& dimensions) {
        call("configureAvailableCustomDimensions03", toValue(dimensions));
    }
    // Sends the app version before the keys, as the build has to be known when the session begins.
    void init(const std::string& gameKey, const std::string& gameSecret);

    // The player
    void setGender(const std::string& gender) { call("setGender", gender); }
    void setBirthYear(std::int32_t year) { call("setBirthYear", year); }
    void setFacebookId(const std::string& facebookId) { call("setFacebookId", facebookId); }
    void setCustomDimension01(const std::string& dimension) { call("setCustomDimension01", dimension); }
    void setCustomDimension02(const std::string& dimension) { call("setCustomDimension02", dimension); }
    void setCustomDimension03(const std::string& dimension) { call("setCustomDimension03", dimension); }

    // Events
    void addResourceEventWithFlowType(const std::string& flowType, const std::string& currency,
                                      std::int32_t amount, const std::string& itemType,
                                      const std::string& itemId) {
        call("addResourceEventWithFlowType", flowType, currency, amount, itemType, itemId);
    }
    /// An empty name ends the path.
    void addProgressionEventWithProgressionStatus(const std::string& status, const std::string& progression01,
                                                  const std::string& progression02 = {},
                                                  const std::string& progression03 = {},
                                                  std::optional<double> score = {});
    void addBusinessEvent(const BusisnesEventData& purchase);
    // A value that is not a number is sent as 0, so the event itself still counts.
    void addDesignEventWithEventId(const std::string& eventId, double value) {
        call("addDesignEventWithEventId", eventId, std::isnan(value) ? 0 : value);
    }
    void addErrorEventWithSeverity(const std::string& severity, const std::string& message) {
        call("addErrorEventWithSeverity", severity, message);
    }

protected:
    // Not the same as init() with keys: this one only sets up the extension and its status
    // listener, and must run first because call() needs _context.
    void init() override;

private:
    // The name and the order and types of the arguments must match what the extension expects; the
    // compiler can't check them. Without a context the call is dropped silently, so callers need
    // no test of their own.
    template <class... Arguments>
    void call(const char* name, const Arguments&... arguments) {
        if (_context) _context->call(name, arguments...);
    }
    void onStatus(runtime::StatusEvent& event);

    bool _debug;
    // Null on a desktop, and also when the extension could not be created.
    std::shared_ptr<runtime::Extension> _context;
    // Filled by init() with keys; onStatus() replaces each of them with "***".
    Names _keys; // never traced
};
