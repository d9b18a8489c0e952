#pragma once

#include <stdexcept>
#include <string>

#include "engine/Task.h"

struct HttpRequest;
struct Process;

struct LoginCommand {
  std::string MailAddress, Password;
};

// The token that a sign-up or login gives; it authorises the other requests.
struct AuthID {
  std::string Id_token;
};

// Its message is one sentence for the player, safe to show.
struct AccountFailure : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// The requests to the account service, under the address "account" of the build settings. It keeps no state.
// Every request ends: with its result, or with an AccountFailure.
class AccountClient {
 public:
  explicit AccountClient(const Process& process) : _process(process) {}

  Task<AuthID> SignUp(LoginCommand command) const { return Authenticate("/sign-up", std::move(command)); }
  Task<AuthID> Login(LoginCommand command) const { return Authenticate("/login", std::move(command)); }
  Task<> SendVerification(AuthID id) const;
  Task<bool> UserIsVerified(AuthID id) const;
  Task<> SendRequestToResetPassword(std::string emailAddress) const;
  Task<> DeleteAccount(AuthID id) const;

  // The account's one save.
  Task<> CommitUserData(std::string text, AuthID id) const;
  Task<std::string> GetUserData(AuthID id) const;  // empty when there is none
  Task<> DeleteUserData(AuthID id) const;

 private:
  Task<AuthID> Authenticate(const char* path, LoginCommand command) const;
  Task<std::string> Send(const char* path, HttpRequest request) const;

  const Process& _process;
};
