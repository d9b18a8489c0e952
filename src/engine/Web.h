#pragma once

#include <memory>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "engine/Task.h"

// Letters to the world outside and the answers to them. Every request ends, with an answer or without.

struct HttpRequest {
  std::string method = "GET";  // GET, POST, DELETE, PATCH
  std::string url;
  std::vector<std::pair<std::string, std::string>> headers;  // sent in this order
  std::string body;
  double secondsToWait = 10;
  size_t longestAnswer = 16u << 20;
  bool followsRedirects = true;  // false: a redirect is a failure
};

// Whether a password may be sent there: by https, or by http to this machine itself.
bool IsSafeForSecrets(const std::string& url);

// What went wrong, in the server's own words where it had any. They are not ours: show them as plain text
// only.
struct HttpFailure : std::runtime_error {
  HttpFailure(int httpStatus, const std::string& message) : std::runtime_error(message), status(httpStatus) {}
  int status;  // 0: no answer
};

class IHttpSender {
 public:
  virtual ~IHttpSender() = default;

  // Gives the answer's body. No answer, or one with a status of 400 or more, throws HttpFailure.
  virtual Task<std::string> Send(HttpRequest request) = 0;
};

// Over the network, http and https only. Destroying the task breaks the request off.
class HttpSender : public IHttpSender {
 public:
  HttpSender();
  Task<std::string> Send(HttpRequest request) override;

 private:
  std::shared_ptr<void> _connections;
};
