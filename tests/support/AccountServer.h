#pragma once

#include <sys/types.h>

#include <map>
#include <string>
#include <vector>

#include "support/TemporaryFolder.h"

// A blocking HTTP request, as a browser or an attacker would send it. Can be used from any thread.
struct WebCall {
  std::string url;
  std::string method = "GET";
  std::string body;
  std::vector<std::string> headers;  // "Name: value"
  std::string trustedCertificate;    // a file

  struct Answer {
    int status = 0;  // 0: no answer
    std::string body;
    bool operator==(const Answer&) const = default;
  };
  Answer Make() const;
};

// Writes a key and its self-signed certificate for 127.0.0.1 into one file.
void WriteCertificate(const std::string& file);

// The real quellmar-server on a free port of the loopback address, with a data folder of its own:
//
//   AccountServer server;
//   game.process->buildSettings.addresses = server.Addresses();
//   ...                                 // the player signs up
//   server.Verify("ann@example.org");   // and opens the link in her mail
class AccountServer {
 public:
  explicit AccountServer(std::vector<std::string> options = {});
  ~AccountServer() { Kill(); }

  const std::string& Url() const { return _url; }
  std::map<std::string, std::string, std::less<>> Addresses() const;
  void Publish(const std::string& table, const std::string& text) const;

  // The link of the newest mail to this address. Waits for a mail that no earlier call has seen, and throws
  // when none comes.
  std::string LinkMailedTo(const std::string& address);
  // These follow that link, and throw when its page refuses.
  void Verify(const std::string& address);
  void SetPassword(const std::string& address, const std::string& password);

  void Kill();    // without a regular exit
  void Start();   // again, on the same port and with the same data
  void Freeze();  // it still accepts connections but doesn't answer
  void Thaw();

  std::string Output() const;  // all that it has printed since its start

  const TemporaryFolder data;

 private:
  std::vector<std::string> _options;
  std::string _url;
  pid_t _pid = 0;
  std::map<std::string, std::filesystem::path> _seenMail;  // the newest, by address
};
