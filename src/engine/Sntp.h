#pragma once

#include <string>

#include "engine/DateTime.h"
#include "engine/Task.h"

// Asks a time server for the time (SNTP), since the device's own clock can be set to anything.
// Throws std::runtime_error when there is no answer to trust.
Task<DateTime> AskNetworkTime(std::string server = "pool.ntp.org", int port = 123, double secondsToWait = 3);
