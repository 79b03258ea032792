#pragma once

#include "platform/core/Callback.h"

/// Leads to the versus events. Who has no name that others see chooses one on the way. With somewhere to go
/// for who declines, the question needs an answer.
void showVersusList(Callback<> onDeclined = {});
