#pragma once

#include <httplib.h>

#include "server/Accounts.h"
#include "server/AttemptLimit.h"

struct ServerOptions;

// Adds the service's handlers to `http`: the account endpoints, the pages that the mailed links open, the
// published tables and the time. `http` must have stopped listening before it is destroyed.
class Service {
 public:
  Service(httplib::Server& http, const ServerOptions& options);

 private:
  void AddAccountEndpoints(httplib::Server& http);
  void AddLinkPages(httplib::Server& http);
  void AddPublications(httplib::Server& http);
  // The network that a request comes from.
  std::string ClientOf(const httplib::Request& request) const;
  // For requests that cost a password hash or a mail. Returns the client.
  std::string CountClient(const httplib::Request& request);

  const ServerOptions& _options;
  Accounts _accounts;
  AttemptLimit _clients{200, std::chrono::minutes(15)};
  AttemptLimit _verificationMails{5, std::chrono::hours(1)}, _resetMails{5, std::chrono::hours(1)};
  MailQueue _mails;
};
