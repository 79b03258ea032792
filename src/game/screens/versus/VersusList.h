#pragma once

#include "platform/core/Callback.h"

#include <string>

/// Leads to the versus events. Who has no name that others see chooses one on the way. With somewhere to go
/// for who declines, the question needs an answer. The event with that id stands in the middle, else the
/// first.
void showVersusList(Callback<> onDeclined = {}, const std::string& eventId = {});
