#pragma once

#include <string>

#include "engine/DateTime.h"
#include "engine/Task.h"

// Asks a time server for the time (SNTP), since players can change the device's clock. Throws
// std::runtime_error if there is no valid answer.
Task<DateTime> AskNetworkTime(std::string server = "pool.ntp.org", int port = 123, double secondsToWait = 3);
