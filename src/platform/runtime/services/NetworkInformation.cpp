/*
 * Passes on whether the network is reachable, and says yes while no application exists.
 */
#include "platform/runtime/services/NetworkInformation.h"

#include "platform/runtime/Application.h"
#include "platform/runtime/Network.h"

namespace runtime {

bool NetworkInformation::isConnected() const {
    return !Application::exists() || Application::current().network().isReachable();
}

}
