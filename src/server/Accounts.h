#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "server/AttemptLimit.h"
#include "server/Database.h"
#include "server/Mail.h"

struct ServerOptions;

// The players' accounts: a mail address, a password, and one save. A login gives a token that stands for the
// account for a while; a mailed link works once. Addresses must have passed MailAddress. Invalid requests
// throw a Refusal. Safe to use from several threads.
class Accounts {
 public:
  explicit Accounts(const ServerOptions& options);

  // Both give a token. A wrong password and an unknown address are refused alike, and take equally long.
  // `client` is who tries: wrong guesses slow down only the one who makes them.
  std::string SignUp(const std::string& address, std::string_view password);
  std::string Login(const std::string& address, std::string_view password, const std::string& client);
  void Delete(std::string_view token);

  // An account's address, and whether it is verified.
  struct Holder {
    std::string address;
    bool isVerified;
  };
  Holder WhoHolds(std::string_view token);
  // None for an unknown address.
  std::optional<Mail> VerificationMail(const std::string& address);
  bool WasUsedToVerify(std::string_view link);
  void Verify(std::string_view link);

  // None for an unknown address.
  std::optional<Mail> ResetMail(const std::string& address);
  void CheckResetLink(std::string_view link);
  // Also verifies the address, and ends all logins and links of the account.
  void SetPassword(std::string_view link, std::string_view password, const std::string& client);

  // For verified accounts only.
  void StoreSave(std::string_view token, std::string_view text);
  std::optional<std::string> LoadSave(std::string_view token);
  void DeleteSave(std::string_view token);

 private:
  const ServerOptions& _options;
  Database _database;
  const std::string _nobodysHash;  // checked for unknown addresses, so that they take as long as known ones
  AttemptLimit _logins{10, std::chrono::minutes(15)};  // of a client to an account, since the last success
};
