#pragma once

#include <httplib.h>

#include <atomic>
#include <functional>
#include <optional>
#include <string>

class AttemptLimit;
struct ServerOptions;

// A mail in plain ASCII text.
struct Mail {
  std::string to;  // has passed MailAddress
  std::string subject;
  std::string text;
};

// Normalises an address: trimmed, in lower case, and safe in a mail's header. Throws a Refusal if it isn't a
// mail address.
std::string MailAddress(std::string typed);

// Sends all mails, one after another on a thread of its own, so that no request waits for the mail server: by
// SMTP if the options name a server, else as files in the mail folder. A mail that fails is not tried again.
class MailQueue {
 public:
  explicit MailQueue(const ServerOptions& options) : _options(options) {}
  ~MailQueue() { _thread.shutdown(); }  // waits until the queue is empty

  // `write` is called when its turn comes, and may find that there is nothing to send. A mail uses one
  // attempt of `address`, unless it fails. Throws a Refusal when too many are waiting, or when the last one
  // failed.
  void Add(const std::string& address, AttemptLimit& limit, std::function<std::optional<Mail>()> write);

 private:
  static constexpr int MostWaiting = 100;

  const ServerOptions& _options;
  std::atomic<int> _waiting = 0;
  std::atomic<bool> _isOutOfOrder = false;  // the last mail didn't reach the mail server
  httplib::ThreadPool _thread{1};
};
