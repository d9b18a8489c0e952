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
  std::string SignUp(const std::string& address, std::string_view password);
  std::string Login(const std::string& address, std::string_view password);
  void Delete(std::string_view token);

  bool IsVerified(std::string_view token);
  // None for an account that is verified already.
  std::optional<Mail> VerificationMail(std::string_view token);
  void CheckVerificationLink(std::string_view link);
  void Verify(std::string_view link);

  // Counts the request whether the address is known or not.
  void AdmitReset(const std::string& address) { _resetMails.Count(address); }
  // None for an unknown address.
  std::optional<Mail> ResetMail(const std::string& address);
  void CheckResetLink(std::string_view link);
  // Also verifies the address, and ends all logins and links of the account.
  void SetPassword(std::string_view link, std::string_view password);

  // For verified accounts only.
  void StoreSave(std::string_view token, std::string_view text);
  std::optional<std::string> LoadSave(std::string_view token);
  void DeleteSave(std::string_view token);

 private:
  const ServerOptions& _options;
  Database _database;
  const std::string _nobodysHash;  // checked for unknown addresses, so that they take as long as known ones
  AttemptLimit _logins{10, std::chrono::minutes(15)};  // since the last one that succeeded
  AttemptLimit _verificationMails{5, std::chrono::hours(1)};
  AttemptLimit _resetMails{5, std::chrono::hours(1)};
};
