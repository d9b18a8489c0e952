#pragma once

#include <memory>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

#include "engine/Task.h"

// HTTP requests. Every request ends, with an answer or with an HttpFailure.

struct HttpRequest {
  std::string method = "GET";  // GET, POST, DELETE, PATCH
  std::string url;
  std::vector<std::pair<std::string, std::string>> headers;  // sent in this order
  std::string body;
  double secondsToWait = 10;
  size_t longestAnswer = 16u << 20;
  bool followsRedirects = true;  // false: a redirect is a failure
};

// Whether passwords may be sent to this address: by https, or by http to this machine.
bool IsSafeForSecrets(const std::string& url);

// Its message is the server's answer where there was one. Show it only as plain text, since it may contain
// markup.
struct HttpFailure : std::runtime_error {
  HttpFailure(int httpStatus, const std::string& message) : std::runtime_error(message), status(httpStatus) {}
  int status;  // 0: no answer
};

class IHttpSender {
 public:
  virtual ~IHttpSender() = default;

  // Returns the body of the answer. Throws HttpFailure if there is none, or if its status is 400 or more.
  virtual Task<std::string> Send(HttpRequest request) = 0;
};

// Sends over http and https. Destroying the task aborts the request.
class HttpSender : public IHttpSender {
 public:
  HttpSender();
  Task<std::string> Send(HttpRequest request) override;

 private:
  std::shared_ptr<void> _connections;
};
