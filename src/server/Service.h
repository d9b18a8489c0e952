#pragma once

#include <httplib.h>

#include "server/Accounts.h"
#include "server/AttemptLimit.h"

struct ServerOptions;

// What the service answers: the account endpoints, the pages behind the links of its mails, the published
// tables and the time. It must outlive the listening of `http`.
class Service {
 public:
  Service(httplib::Server& http, const ServerOptions& options);
  ~Service();  // sends the mails that still wait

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
