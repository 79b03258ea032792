#pragma once

/// Leads to the versus events. Who has no name that others see chooses one on the way.
void showVersusList();
