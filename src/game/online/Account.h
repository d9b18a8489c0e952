#pragma once

#include <functional>
#include <memory>

#include "game/notices/Form.h"
#include "game/online/AccountClient.h"
#include "game/save/SaveLocation.h"

class Windows;

// The player's account and the cloud save in it. Each operation opens a form that asks for the e-mail address
// and the password; neither they nor the token outlast the submission. A failure is told in the form, which
// stays open. Closing a form breaks off its requests.
class Account final : public ISaveLocation {
 public:
  // Of one scene: the title, or the running game.
  Account(const Process& process, Windows& windows, Scheduler& tasks)
      : _client(process), _windows(windows), _tasks(tasks) {}

  // False when the player cancels. Only this form offers to sign up.
  Task<bool> SetUserData(MakeSave make) override;
  Task<std::string> GetUserData() override;

  void OpenDialogToVerify() { _tasks.Start(Verify()); }
  void OpenDialogToResetPassword() { _tasks.Start(ResetPassword()); }
  void OpenDialogToDelete() { _tasks.Start(Delete()); }

 private:
  struct Dialog;

  Task<> Verify();
  Task<> ResetPassword();
  Task<> Delete();
  // The token of a verified account. To any other the verification mail is sent, and the form says so.
  Task<std::optional<AuthID>> LoginVerified(Form& form, Form::Texts typed, bool toSignUp = false);

  AccountClient _client;
  Windows& _windows;
  Scheduler& _tasks;
  bool _isSigningUp = false;  // whether the save form shows "sign up" or "log in"; kept for the next time
};
