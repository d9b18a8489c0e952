#pragma once

#include <cstdio>
#include <stdexcept>

// The error reply to a request: an HTTP status and one sentence for the player, which never repeats anything
// of the request.
struct Refusal : std::runtime_error {
  enum Status {
    Malformed = 400,
    Unauthorized = 401,
    NotVerified = 403,
    NotFound = 404,
    AddressTaken = 409,
    LinkGone = 410,
    LengthRequired = 411,
    TooLarge = 413,
    Unacceptable = 422,
    TooManyAttempts = 429,
    Failed = 500,
    MailUnavailable = 503,
  };

  Refusal(Status a_status, const char* sentence) : std::runtime_error(sentence), status(a_status) {}
  Status status;
};

// For errors of the service itself: their texts contain nothing of a request.
inline void LogError(const std::exception& error) { std::fprintf(stderr, "%s\n", error.what()); }
