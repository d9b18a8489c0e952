/*
 * Runs the account operations, each as a coroutine with a Dialog of its own. The Dialog shows a
 * form and starts a task for each submission; the operation ends when a submission returns true or
 * the window is gone. An AccountFailure becomes the message in the form, and the player can try
 * again. Saving, loading and verifying pass through LoginVerified, which stops at users who aren't
 * verified. Submissions hold references to local variables of their operation, so the Dialog must
 * not leave that coroutine.
 */
#include "game/online/Account.h"

#include "game/notices/Windows.h"
#include "game/texts/Texts.h"

namespace {

// How long a success can be read before its form closes, in game time.
constexpr double SecondsAfterVerified = 4, SecondsAfterReset = 5;

// Relies on the order of the fields in LoginForm: email, then password.
LoginCommand LoginOf(const Form::Texts& typed) { return {typed.at(0), typed.at(1)}; }

Form LoginForm(Word title, Word explanation, Word submit) {
  return {.title = Name(title),
          .explanation = Name(explanation),
          .fields = {{Name(Word("enterEmail"))}, {Name(Word("enterPassword")), true}},
          .submitText = Name(submit)};
}

}  // namespace

// One open form with its submissions. It lives in the task of one operation, so no outcome can reach another.
struct Account::Dialog {
  // True: the operation is done and the form closes.
  using Submission = std::function<Task<bool>(Form::Texts typed)>;

  Dialog(Account& of, Form shown)
      : account(of), form(std::make_shared<Form>(std::move(shown))), window(of._windows.ShowForm(form)) {}
  // The form is shared and may live longer than the dialog, but its callbacks refer to the dialog
  // and to local variables of the operation.
  ~Dialog() {
    form->onSubmit = {};
    form->onSwitch = {};
  }

  // False when the player cancels.
  Task<bool> Run() {
    form->onSubmit = [this](const Form::Texts& typed) {
      running.push_back(account._tasks.StartOwned(Submit(typed)));
    };
    // A window that can't be found any more counts as cancelled, unless a submission has already
    // succeeded.
    co_await Scheduler::WaitUntil([&] { return isDone || !account._windows.Find(window); });
    running.clear();
    account._windows.Finish(window);
    co_return isDone;
  }

  // Takes `typed` by value, because the coroutine can go on after the callback, which has only a
  // reference, has returned.
  Task<> Submit(Form::Texts typed) {
    if (locksWhileRunning) {
      form->canSubmit = false;
      form->result = Name(Word("processing"));
    }
    try {
      // `isDone` is only ever set, so with several submissions at once a late failure can't undo a
      // success.
      if (co_await submission(std::move(typed))) isDone = true;
    } catch (const AccountFailure& failure) {
      form->result = failure.what();
    }
    // Unlocks after a failure and also after a plain false, such as when the verification was just
    // sent. After a success the form stays locked until it closes.
    if (locksWhileRunning && !isDone) form->canSubmit = true;
  }

  Account& account;
  // Must be declared before `window`, whose initializer shows it.
  const std::shared_ptr<Form> form;
  const int window;
  Submission submission;
  bool locksWhileRunning = true;
  bool isDone = false;
  // Holds several tasks if the form isn't locked. As the last member it is destroyed first, before
  // the members that the tasks use.
  std::vector<RunningTask> running;
};

// Without a value the user isn't verified yet: a verification has been requested, and the form
// stays open for another attempt. Failures of the client pass through to Dialog::Submit.
Task<std::optional<AuthID>> Account::LoginVerified(Form& form, Form::Texts typed, bool toSignUp) {
  Task<AuthID> login = toSignUp ? _client.SignUp(LoginOf(typed)) : _client.Login(LoginOf(typed));
  const AuthID id = co_await std::move(login);
  if (co_await _client.UserIsVerified(id)) co_return id;
  co_await _client.SendVerification(id);
  form.result = Name(Word("verificationIsSent"));
  co_return std::nullopt;
}

Task<bool> Account::SetUserData(MakeSave make) {
  // Declared before the dialog, as the submission writes to it and it must outlive the dialog.
  bool isStored = false;
  Dialog dialog(*this, LoginForm(Word("login"), Word("cloudSaveExplanation"), Word("save")));
  Form& form = *dialog.form;
  const auto showState = [&] {
    form.title = Name(_isSigningUp ? Word("signUp") : Word("login"));
    form.switchText = Name(_isSigningUp ? Word("login") : Word("signUp"));
    form.explanation = Name(_isSigningUp ? Word("signUpExplanation") : Word("cloudSaveExplanation"));
    form.submitText = Name(_isSigningUp ? Word("createAccount") : Word("save"));
  };
  showState();
  form.onSwitch = [&] {
    _isSigningUp = !_isSigningUp;
    if (form.canSubmit) form.result.clear();  // it told about the other form; progress stays
    showState();
  };
  dialog.submission = [&](Form::Texts typed) -> Task<bool> {
    // The player can switch the form while the request runs, so the submission remembers which one
    // it came from.
    const bool toSignUp = _isSigningUp;
    try {
      const std::optional<AuthID> id = co_await LoginVerified(form, typed, toSignUp);
      if (!id) co_return false;
      std::string there = co_await _client.GetUserData(*id);
      // `make` receives what the server holds and returns what to store. An empty result closes
      // the form without storing, and SetUserData returns false.
      const std::string save = co_await make(std::move(there));
      if (save.empty()) co_return true;
      co_await _client.CommitUserData(save, *id);
      co_return isStored = true;
    } catch (const AccountFailure&) {
      // The form is still locked here, so onSwitch leaves the message alone; Submit then replaces
      // it with the failure.
      if (_isSigningUp != toSignUp) form.onSwitch();  // back to the form that the message is about
      throw;
    }
  };
  co_await dialog.Run();
  co_return isStored;
}

Task<std::string> Account::GetUserData() {
  // Stays empty if the player cancels.
  std::string text;
  Dialog dialog(*this, LoginForm(Word("login"), Word("cloudLoadExplanation"), Word("load")));
  dialog.submission = [&](Form::Texts typed) -> Task<bool> {
    const std::optional<AuthID> id = co_await LoginVerified(*dialog.form, typed);
    if (id) text = co_await _client.GetUserData(*id);
    co_return id.has_value();
  };
  co_await dialog.Run();
  co_return text;
}

Task<> Account::Verify() {
  Dialog dialog(*this, LoginForm(Word("sendVerification"), Word("verifyExplanation"), Word("send")));
  dialog.submission = [&](Form::Texts typed) -> Task<bool> {
    const std::optional<AuthID> id = co_await LoginVerified(*dialog.form, typed);
    if (!id) co_return false;
    dialog.form->result = Name(Word("alreadyVerified"));
    // `isDone` is still false during the wait, which keeps the form open and its message readable.
    // The player can close it earlier.
    co_await Scheduler::Wait(SecondsAfterVerified);
    co_return true;
  };
  co_await dialog.Run();
}

Task<> Account::Delete() {
  Dialog dialog(*this, LoginForm(Word("deleteAccount"), Word("deleteExplanation"), Word("deleteForGood")));
  dialog.submission = [&](Form::Texts typed) -> Task<bool> {
    // Logs in without LoginVerified, so that an account that was never verified can be deleted
    // too.
    const AuthID id = co_await _client.Login(LoginOf(typed));
    co_await _client.DeleteAccount(id);
    co_return true;
  };
  co_await dialog.Run();
}

Task<> Account::ResetPassword() {
  Dialog dialog(*this, {.title = Name(Word("resetPassword")),
                        .explanation = Name(Word("resetExplanation")),
                        .fields = {{Name(Word("enterEmail"))}},
                        .submitText = Name(Word("send"))});
  // The form shows no progress and accepts further submissions until a request has succeeded.
  dialog.locksWhileRunning = false;
  dialog.submission = [&](Form::Texts typed) -> Task<bool> {
    co_await _client.SendRequestToResetPassword(typed.at(0));
    dialog.form->result = Name(Word("resetIsSent"));
    dialog.form->canSubmit = false;
    // From here on only the end of the wait is meant to close the form. The player may have closed
    // the window during the request, so it is looked up again.
    if (Windows::Window* window = _windows.Find(dialog.window)) window->DisableClose();
    co_await Scheduler::Wait(SecondsAfterReset);
    co_return true;
  };
  co_await dialog.Run();
}
