/*
 * Plays whole games against a local account server to check the cloud save forms: signing up,
 * logging in, uploading, loading, resetting a password and deleting, and what the player is told
 * when a step fails. A Machine is one player's computer, and several can share one AccountServer
 * to act as different devices. Its requests pass through its Wire, where a test can record them,
 * change them, answer them or make them fail. A Machine shows either the title or the running
 * game, and its helpers work on the window on top. The last test only compares the JSON of a
 * query.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/Web.h"
#include "game/online/Account.h"
#include "game/online/DocumentQuery.h"
#include "game/save/SaveString.h"
#include "game/start/SaveManager.h"
#include "game/start/StartScene.h"
#include "game/texts/Texts.h"
#include "kinds/generated/LanguageKind.h"
#include "kinds/generated/SentenceKind.h"
#include "support/AccountServer.h"
#include "support/Game.h"
#include "support/LocalSocket.h"
#include "support/OnlineFakes.h"

namespace {

using testing::HasSubstr;
using testing::Not;

// The password has quotes, a backslash and spaces, so a log-in that succeeds with it also shows
// that they survive the JSON.
const std::string Ann = "ann@example.org", Password = R"(a "long" pass\word)";
const std::string Unreachable = "The server did not answer. Please try again later.";
const std::string Garbled = "The server's answer could not be read.";

// An HTTP sender between the game and the network: records requests, and can answer them itself.
struct Wire : IHttpSender {
  HttpSender network;
  // Each request is copied here before the hook can change, answer or fail it, so an empty list
  // means that the game sent nothing.
  std::vector<HttpRequest> sent;
  // Returns the answer, or nullopt to let the request go on to the network; an HttpFailure thrown
  // here looks like a failed request. The request comes by reference, so a change such as a
  // shorter wait also holds for the real sending.
  std::function<std::optional<std::string>(HttpRequest&)> before;

  Task<std::string> Send(HttpRequest request) override {
    sent.push_back(request);
    if (before) {
      if (const std::optional<std::string> answer = before(request)) co_return *answer;
    }
    co_return co_await network.Send(std::move(request));
  }
};

bool IsCommit(const HttpRequest& request) { return request.url.ends_with("/commit-user-data"); }

// A game with its own data folder that uses an account service.
struct Machine : Game {
  explicit Machine(const std::string& accountUrl) {
    process->buildSettings.addresses["account"] = accountUrl;
    process->web.reset(wire = new Wire);
  }
  explicit Machine(const AccountServer& server) : Machine(server.Addresses().at("account")) {}

  Windows& Shown() { return title ? title->windows : main->windows; }
  std::shared_ptr<Form> TopForm() { return Shown().Open().empty() ? nullptr : Shown().Open().back().form; }
  void Cancel() {
    Shown().Cancel(Shown().Open().back().id);
    Play(0.05);
  }

  // Submits the form and returns its result; empty if the form has closed.
  std::string Submit(const Form::Texts& typed) {
    // Holding the form keeps it alive after its window has closed, so no new form can have the
    // same address in the comparisons below.
    const std::shared_ptr<Form> form = TopForm();
    // Otherwise a message left by the last submission would end the wait at once and be returned
    // as the new answer.
    form->result.clear();
    form->Submit(typed);
    // Ends when the form is no longer on top or shows something other than its progress. An empty
    // result can therefore also mean that another window, such as the question about a longer
    // save, has taken its place.
    EXPECT_TRUE(RunUntil(
        [&] { Play(0.001); },
        [&] { return TopForm() != form || (!form->result.empty() && form->result != "Processing..."); }));
    return TopForm() == form ? form->result : "";
  }

  void OpenSave() { main->saveManager->CloudSave(*main->account); }
  // The form opens for logging in; the first Switch turns it to signing up and the second one
  // back. A failed ASSERT only leaves this method, so callers wrap it in ASSERT_NO_FATAL_FAILURE
  // to stop as well.
  void SignUpAndSave(AccountServer& server) {
    OpenSave();
    TopForm()->Switch();
    ASSERT_THAT(Submit({Ann, Password}), HasSubstr("We've sent an email for verification."));
    server.Verify(Ann);
    TopForm()->Switch();
    ASSERT_EQ(Submit({Ann, Password}), "");
  }

  void GoToTitle() {
    loop.ChangeScene([this] {
      main = nullptr;
      auto made = std::make_unique<StartScene>(*process);
      title = made.get();
      return made;
    });
    Play(0.2);
  }
  void OpenLoad() {
    GoToTitle();
    title->LoadFromCloud(title->account);
  }
  // After a download: confirms replacing the local save, and waits for the loaded game.
  void EnterTheGame() {
    if (!Shown().Open().empty()) Shown().Confirm(Shown().Open().back().id);
    ASSERT_TRUE(title->IsLoading());
    // Dropped before the wait, because the loaded game replaces the scene it points to; Shown()
    // then turns to main.
    title = nullptr;
    while (!main) Play(0.02);
  }

  Wire* wire = nullptr;
  StartScene* title = nullptr;
};

TEST(CloudSave, CanBeLoadedOnAnotherMachine) {
  AccountServer server;
  Machine home(server), away(server);
  home.Play(3);
  home->S.PlayerName = "Ann \"楓\"";
  home->SR.rank = 7;
  ASSERT_NO_FATAL_FAILURE(home.SignUpAndSave(server));
  EXPECT_THAT(home.LogText(), HasSubstr(Sentence(DomainSentence::CloudSaveSuccess_Save)));

  away.OpenLoad();
  EXPECT_NE(away.Submit({Ann, "not her password"}), "");
  EXPECT_FALSE(away.title->IsLoading());
  away.Cancel();

  away.title->account.OpenDialogToResetPassword();
  EXPECT_EQ(away.Submit({Ann}), "An email has been sent to you to reset your password.");
  // Cancelling right after the notice leaves the form open. It closes by itself within the 5.1
  // seconds played below.
  away.Cancel();
  EXPECT_TRUE(away.TopForm());
  away.Play(5.1);
  EXPECT_FALSE(away.TopForm());
  server.SetPassword(Ann, "a new password");

  away.OpenLoad();
  EXPECT_NE(away.Submit({Ann, Password}), "");
  ASSERT_EQ(away.Submit({Ann, "a new password"}), "");
  ASSERT_NO_FATAL_FAILURE(away.EnterTheGame());
  EXPECT_EQ(away->S.PlayerName, home->S.PlayerName);
  EXPECT_EQ(away->S.birthDate, home->S.birthDate);
  EXPECT_EQ(away->SR.rank, 7);

  away->account->OpenDialogToVerify();
  EXPECT_EQ(away.Submit({Ann, "a new password"}), "This email is already verified. good job!");
  away.Play(4.1);
  EXPECT_FALSE(away.TopForm());

  away->account->OpenDialogToDelete();
  EXPECT_NE(away.Submit({Ann, Password}), "");
  EXPECT_EQ(away.Submit({Ann, "a new password"}), "");
  home.OpenSave();
  EXPECT_NE(home.Submit({Ann, "a new password"}), "");
}

TEST(CloudSave, ALongerGameIsReplacedOnlyWhenThePlayerAgrees) {
  AccountServer server;
  Machine home(server), away(server);
  // 34 hours are 1 day and 10 hours, the "1d 10h" that the question below has to mention.
  home->S.allTime = 34 * 3600;
  ASSERT_NO_FATAL_FAILURE(home.SignUpAndSave(server));
  away->S.allTime = 19 * 3600;
  // Reads the cloud as a player would, by loading the save on a further machine. The hours are
  // rounded down because the loaded game has already run a little: 34 hours and some seconds count
  // as 34.
  const auto inCloud = [&] {
    Machine other(server);
    other.OpenLoad();
    other.Submit({Ann, Password});
    other.EnterTheGame();
    return std::floor(other->S.allTime / 3600);
  };

  // The save that is there can't be read, so nobody knows what would be lost.
  away.wire->before = [](HttpRequest& request) -> std::optional<std::string> {
    // Fails only the reading of the old save, and only for this machine, as each has its own Wire.
    // The upload has to stop there, so the cloud still has 34 hours.
    if (request.url.ends_with("/get-user-data")) throw HttpFailure(503, "");
    return std::nullopt;
  };
  away.OpenSave();
  EXPECT_THAT(away.Submit({Ann, Password}), HasSubstr("503"));
  EXPECT_EQ(inCloud(), 34);

  away.wire->before = {};
  away.Submit({Ann, Password});
  EXPECT_THAT(away.Shown().Open().back().explainText, HasSubstr("1d 10h"));
  away.Cancel();
  EXPECT_TRUE(away.Shown().Open().empty());
  EXPECT_THAT(away.LogText(), HasSubstr(Sentence(DomainSentence::CloudSaveFailure_Save)));
  EXPECT_EQ(inCloud(), 34);

  away.OpenSave();
  away.Submit({Ann, Password});
  away.Shown().Confirm(away.Shown().Open().back().id);
  ASSERT_TRUE(RunUntil([&] { away.Play(0.001); }, [&] { return away.Shown().Open().empty(); }));
  EXPECT_EQ(inCloud(), 19);
}

TEST(CloudSave, AFailingServerKeepsTheLastConfirmedSave) {
  AccountServer server;
  Machine home(server);
  home->SR.rank = 3;
  ASSERT_NO_FATAL_FAILURE(home.SignUpAndSave(server));
  home->SR.rank = 4;
  home.OpenSave();

  // The server is killed during the request.
  home.wire->before = [&](HttpRequest& request) {
    if (IsCommit(request)) {
      // A frozen server doesn't answer, so the commit is still open when the kill comes 0.02
      // seconds later.
      server.Freeze();
      home->tasks.After(0.02, [&] { server.Kill(); });
    }
    return std::nullopt;
  };
  EXPECT_EQ(home.Submit({Ann, Password}), Unreachable);
  server.Start();

  home.wire->before = [&](HttpRequest& request) {
    if (IsCommit(request)) {
      server.Freeze();
      // The hook runs before the sending, so the network gives up on the frozen server after a
      // 200th of the usual time.
      request.secondsToWait /= 200;
    }
    return std::nullopt;
  };
  // The game's clock has to advance during the wait: a silent server must not stop the game.
  const double before = home->secondsSinceStart;
  EXPECT_EQ(home.Submit({Ann, Password}), Unreachable);
  EXPECT_GT(home->secondsSinceStart, before);
  server.Kill();
  server.Start();

  home.Cancel();
  EXPECT_THAT(home.LogText(), HasSubstr(Sentence(DomainSentence::CloudSaveFailure_Save)));
  Machine away(server);
  away.OpenLoad();
  ASSERT_EQ(away.Submit({Ann, Password}), "");
  ASSERT_NO_FATAL_FAILURE(away.EnterTheGame());
  EXPECT_EQ(away->SR.rank, 3);
}

// Answers every request successfully, without a network.
std::string Agree(const HttpRequest&) { return R"({"idToken":"t","emailVerified":"TRUE","save":null})"; }

TEST(CloudSave, EveryAnswerOfTheServerIsExplainedInOneSentence) {
  struct Case {
    // The one request whose answer is replaced. The others get Agree's answer, so that a
    // submission can get as far as the commit.
    std::string path;
    int status;
    std::string answer, told;
  };
  // A token with line breaks counts as unreadable, and so does a verification flag that is a
  // number instead of a text. For 400 and 401 the server's own words are shown, with a word joiner
  // after "<" so that they aren't read as a tag, and 5000 letters are cut to 200 and an ellipsis.
  // For 502 the game uses its own sentence with the number.
  const Case cases[] = {{"/login", 200, "\xff\xfe garbage", Garbled},
                        {"/login", 200, R"({"idToken":"a\r\nX-Evil: 1"})", Garbled},
                        {"/is-verified", 200, R"({"emailVerified":1})", Garbled},
                        {"/commit-user-data", 200, "<html>Log in to the hotel's network</html>", Garbled},
                        {"/login", 502, "<html>\n<h1>Bad gateway</h1>",
                         "The server had a problem (502). Please try again later."},
                        {"/login", 401, "No <size=900>way.", "No <\u2060size=900>way."},
                        {"/login", 400, std::string(5000, 'x'), std::string(200, 'x') + "…"}};
  Machine home("https://accounts.invalid");
  home.OpenSave();
  for (const Case& each : cases) {
    home.wire->before = [&](HttpRequest& request) {
      if (!request.url.ends_with(each.path)) return Agree(request);
      if (each.status != 200) throw HttpFailure(each.status, each.answer);
      return each.answer;
    };
    ASSERT_EQ(home.Submit({Ann, Password}), each.told);
  }
  SetLanguage(LanguageKind::japanese);
  for (const auto& [status, told] :
       {std::pair(401, "メールアドレスまたはパスワードが違います。"),
        {500, "サーバーでエラーが発生しました（500）。時間をおいてお試しください。"},
        {503, "サーバーでエラーが発生しました（503）。時間をおいてお試しください。"}}) {
    home.wire->before = [&](HttpRequest&) -> std::string { throw HttpFailure(status, "In English."); };
    EXPECT_EQ(home.Submit({Ann, Password}), told);
  }
  // The language isn't part of a Machine, so it is set back for the tests that run later.
  SetLanguage(LanguageKind::english);
}

TEST(CloudSave, SwitchingTheFormClearsTheLastMessageButNotTheProgress) {
  Machine home("https://accounts.invalid");
  home.wire->before = [](HttpRequest&) -> std::string { throw HttpFailure(401, "No."); };
  home.OpenSave();
  ASSERT_EQ(home.Submit({Ann, Password}), "No.");
  home.TopForm()->Switch();
  EXPECT_EQ(home.TopForm()->result, "");

  const LocalSocket silent(SOCK_STREAM);
  home.process->buildSettings.addresses["account"] = "http://127.0.0.1:" + std::to_string(silent.port);
  home.wire->before = {};
  // Submitted directly, because the Submit helper would wait for an answer, and nobody accepts
  // connections on the silent socket.
  home.TopForm()->Submit({Ann, Password});
  home.TopForm()->Switch();
  EXPECT_EQ(home.TopForm()->result, "Processing...");

  // A refusal brings back the form that it is about.
  const std::string title = home.TopForm()->title;
  home.process->buildSettings.addresses["account"] = "https://accounts.invalid";
  home.wire->before = [&](HttpRequest&) -> std::string {
    home.TopForm()->Switch();
    throw HttpFailure(401, "No.");
  };
  home.Cancel();
  home.OpenSave();
  ASSERT_EQ(home.TopForm()->title, title);
  EXPECT_EQ(home.Submit({Ann, Password}), "No.");
  EXPECT_EQ(home.TopForm()->title, title);
}

TEST(CloudSave, PasswordsAreOnlySentToSecureAddresses) {
  for (const char* url : {"http://example.org", "http://127.0.0.1.example.org",
                          "http://127.0.0.1@example.org", "ftp://127.0.0.1", "127.0.0.1"}) {
    Machine home(url);
    home.wire->before = Agree;
    home.OpenSave();
    EXPECT_THAT(home.Submit({Ann, Password}), HasSubstr("not secure")) << url;
    EXPECT_TRUE(home.wire->sent.empty()) << url;
  }

  LocalSocket service(SOCK_STREAM), elsewhere(SOCK_STREAM);
  Machine home("http://127.0.0.1:" + std::to_string(service.port));
  home.OpenSave();
  home.TopForm()->Submit({Ann, Password});
  int connection = -1;
  ASSERT_TRUE(RunUntil([&] { home.Play(0.001); },
                       [&] { return (connection = accept(service, nullptr, nullptr)) >= 0; }));
  // A 307 asks the client to repeat the same method and body at the new address, so following it
  // would pass the password on. The length of 0 completes the answer.
  const std::string redirect = "HTTP/1.1 307 Moved\r\nContent-Length: 0\r\nLocation: http://127.0.0.1:" +
                               std::to_string(elsewhere.port) + "/\r\n\r\n";
  send(connection, redirect.data(), redirect.size(), 0);
  EXPECT_TRUE(RunUntil([&] { home.Play(0.001); }, [&] { return home.TopForm()->canSubmit; }));
  close(connection);
  EXPECT_THAT(home.TopForm()->result, HasSubstr("(307)"));
  EXPECT_LT(accept(elsewhere, nullptr, nullptr), 0);
}

TEST(CloudSave, APasswordWithoutEncryptionIsNeverSentToAProxy) {
  AccountServer server;
  Machine home(server);
  LocalSocket proxy(SOCK_STREAM);
  // Libraries such as curl take a proxy from this variable, so the request would go to this socket
  // unless the game rules that out.
  setenv("all_proxy", ("http://127.0.0.1:" + std::to_string(proxy.port)).c_str(), 1);
  home.OpenSave();
  const std::string told = home.Submit({Ann, Password});
  unsetenv("all_proxy");
  EXPECT_EQ(told, "The email address or the password is wrong.");
  EXPECT_LT(accept(proxy, nullptr, nullptr), 0);
}

TEST(CloudSave, NothingIsSentToAServerWithAnUntrustedCertificate) {
  const TemporaryFolder folder;
  const std::string pem = folder.path / "server.pem";
  WriteCertificate(pem);
  const AccountServer server({"--certificate", pem, "--key", pem});
  Machine home(server);
  home.OpenSave();
  home.TopForm()->Switch();
  EXPECT_EQ(home.Submit({Ann, Password}), Unreachable);

  // Repeats the recorded sign-up, now trusting the certificate. If the first attempt had reached
  // the server, the address would be taken and the status would not be 200.
  const WebCall signUp{.url = home.wire->sent.at(0).url,
                       .method = "POST",
                       .body = home.wire->sent.at(0).body,
                       .headers = {"Content-Type: application/json"},
                       .trustedCertificate = pem};
  EXPECT_EQ(signUp.Make().status, 200);  // the server works, and the address is still free
}

TEST(CloudSave, DeletingTheSaveKeepsTheAccount) {
  AccountServer server;
  Machine home(server);
  ASSERT_NO_FATAL_FAILURE(home.SignUpAndSave(server));
  const AccountClient client(*home.process);
  std::vector<std::string> saves;
  // The running coroutine reaches its captures through this lambda, so the lambda stays in a
  // variable that outlives the task.
  const auto deleteSave = [&]() -> Task<> {
    const LoginCommand login{Ann, Password};
    const AuthID id = co_await client.Login(login);
    saves.push_back(co_await client.GetUserData(id));
    co_await client.DeleteUserData(id);
    saves.push_back(co_await client.GetUserData(id));
  };
  const RunningTask task = home->tasks.StartOwned(deleteSave());
  ASSERT_TRUE(RunUntil([&] { home.Play(0.001); }, [&] { return !task.IsRunning(); }));
  // The second read uses the same log-in after the deletion and gets an empty text, not a refusal:
  // the save is gone, the account isn't.
  EXPECT_THAT(saves, testing::ElementsAre(Not(""), ""));
}

TEST(CloudSave, LeavingTheGameCancelsASubmission) {
  AccountServer server;
  Machine home(server);
  ASSERT_NO_FATAL_FAILURE(home.SignUpAndSave(server));
  home.wire->sent.clear();
  home.OpenSave();
  const std::shared_ptr<Form> form = home.TopForm();  // the screen too keeps it longer than the game
  server.Freeze();
  form->Submit({Ann, Password});
  home.Reload();
  server.Thaw();
  // The submission under way has locked the form. Unlocking it by hand shows that the late one is
  // stopped by the end of the game and not by the lock.
  form->canSubmit = true;
  form->Submit({Ann, Password});
  form->Switch();
  home.Play(0.5);
  EXPECT_EQ(home.wire->sent.size(), 1u);
}

TEST(CloudSave, ACancelledSubmissionHasNoEffectOnTheNextDialog) {
  AccountServer server;
  Machine home(server);
  ASSERT_NO_FATAL_FAILURE(home.SignUpAndSave(server));
  home->log->ResetText();
  home.wire->sent.clear();

  server.Freeze();
  home.OpenSave();
  home.TopForm()->Submit({Ann, Password});
  home.TopForm()->Submit({Ann, Password});  // locked meanwhile
  home.Cancel();
  home.OpenSave();
  server.Thaw();
  Machine other(server);  // takes as long as the first submission would have
  other.OpenSave();
  // Home plays 0.1 seconds at each request of the other machine, which gives its cancelled
  // submission time to show an effect if it had one. The comma then returns nullopt, so the
  // request goes on.
  other.wire->before = [&](HttpRequest&) { return home.Play(0.1), std::nullopt; };
  ASSERT_EQ(other.Submit({Ann, Password}), "");
  home.Play(0.1);

  EXPECT_EQ(home.wire->sent.size(), 1u);
  EXPECT_TRUE(home.TopForm());
  EXPECT_THAT(home.LogText(), Not(HasSubstr(Sentence(DomainSentence::CloudSaveSuccess_Save))));
}

TEST(CloudSave, FormsWithoutASwitchAlwaysLogIn) {
  Machine home("https://accounts.invalid");
  home.wire->before = Agree;
  home.OpenSave();
  // Leaves the save form on signing up. The verification form must not take over that state, or it
  // would send a sign-up.
  home.TopForm()->Switch();
  home.Cancel();
  home->account->OpenDialogToVerify();
  home.Submit({Ann, Password});
  EXPECT_EQ(home.wire->sent.front().url, "https://accounts.invalid/login");
}

TEST(CloudSave, AnEmptyDamagedOrNewerCloudSaveChangesNothing) {
  Machine home("https://accounts.invalid");
  home->SR.rank = 5;
  home->saveManager->AutoSave();
  const std::string good = ToSaveString(home->SR, home->S, {.toEncrypt = false});
  const auto newer = std::make_unique<Save>(home->S);
  newer->versionSave._generation += 1;
  // The texts are made once, before the first round leaves the game for the title: an empty save,
  // a good one without its last 40 characters, and one that is a generation ahead.
  for (const std::string& text : {std::string(), good.substr(0, good.size() - 40),
                                  ToSaveString(home->SR, *newer, {.toEncrypt = false})}) {
    home.wire->before = [&](HttpRequest& request) {
      return request.url.ends_with("/get-user-data") ? R"({"save":")" + text + "\"}" : Agree(request);
    };
    home.OpenLoad();
    // The form closes because the log-in and the download succeed; it is the content that is
    // turned down afterwards.
    ASSERT_EQ(home.Submit({Ann, Password}), "");
    EXPECT_TRUE(home.title->log.Count() > 0 || !home.Shown().Open().empty());  // the player is told
    if (!home.Shown().Open().empty()) home.Shown().Confirm(home.Shown().Open().back().id);
    ASSERT_FALSE(home.title->IsLoading());
    EXPECT_EQ(home.process->saveSlots->Read(SaveSlot::automatic).saveR->rank, 5);
  }
}

TEST(DocumentQuery, IsWrittenAsJson) {
  EXPECT_EQ(DocumentQuery::Query("saves", 3).ToJson(),
            R"({"structuredQuery":{"from":[{"collectionId":"saves"}],"limit":3}})");
}

}  // namespace
