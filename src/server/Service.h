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
  ~Service();  // waits until the pending mails are sent

 private:
  void AddAccountEndpoints(httplib::Server& http);
  void AddLinkPages(httplib::Server& http);
  void AddPublications(httplib::Server& http);
  // For requests that cost a password hash or a mail.
  void CountClient(const httplib::Request& request);
  bool TrySend(const Mail& mail) const;

  const ServerOptions& _options;
  Accounts _accounts;
  AttemptLimit _clients{200, std::chrono::minutes(15)};
  httplib::ThreadPool _background{1};
};
