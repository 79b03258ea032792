/*
 * Tells the back end which device the user plays on. The language is read at each call, so a later
 * change only arrives with another registration.
 */
#include "kestrova/services/Users.h"

#include "platform/runtime/Device.h"

void Users::registerDeviceToken(const std::string& platform, const std::string& model,
                                const std::string& token, Callback<> onSuccess, Callback<> onError) {
    const Value device = Value::newTable({{"platform", platform},
                                          {"model", model},
                                          {"token", token},
                                          {"lang", runtime::Device::current().language}});
    // The same action as me(), but with a device; the answer's content isn't handed on.
    ask("me", Value::newTable({{"device", device}}), onSuccess, onError);
}
