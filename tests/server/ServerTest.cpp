/*
 * Tests the account server from outside, with HTTP requests, mailed links and restarts. A Client
 * owns one AccountServer and wraps its endpoints; the token from a sign-up or login is passed to
 * the later calls, while links are taken from the mails. An account has to be verified through
 * such a link before it can write or read a save, which is why many tests begin with
 * SignUpVerified. The tests of mail delivery name a LocalSocket as the SMTP server, and
 * ReceiveMail plays the other side of one connection on it.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <poll.h>

#include <algorithm>
#include <atomic>
#include <nlohmann/json.hpp>
#include <thread>

#include "engine/DateTime.h"
#include "engine/Files.h"
#include "support/AccountServer.h"
#include "support/LocalSocket.h"
#include "support/OnlineFakes.h"

using Json = nlohmann::json;
using testing::HasSubstr;
using testing::Not;

namespace {

// The quotes in the password have to survive the escaping in JSON. Its last word is what the test
// for secrets searches the server's files for.
const std::string Ann = "ann@example.org", Bob = "bob@example.org", Password = "salt \"and\" bread";
const std::string AsJson = "Content-Type: application/json";

struct Client {
  explicit Client(std::vector<std::string> options = {}) : server(std::move(options)) {}

  // `from` is the header X-Forwarded-For.
  WebCall::Answer Post(const std::string& endpoint, const Json& body, const std::string& from = "") const {
    return WebCall{
        server.Url() + "/account/" + endpoint, "POST", body.dump(), {AsJson, "X-Forwarded-For: " + from}}
        .Make();
  }
  WebCall::Answer Ask(const std::string& endpoint, const std::string& token,
                      const char* method = "GET") const {
    return WebCall{
        server.Url() + "/account/" + endpoint, method, "", {AsJson, "Authorization: Bearer " + token}}
        .Make();
  }
  WebCall::Answer Login(const std::string& address, const std::string& password,
                        const std::string& from = "") const {
    // A braced list of pairs that begin with a string becomes a JSON object, here
    // {"email":…,"password":…}.
    return Post("login", {{"email", address}, {"password", password}}, from);
  }
  // Throws if the answer holds no idToken, so a refused sign-up or login ends the test here and
  // not later with a useless token.
  static std::string TokenIn(const WebCall::Answer& answer) { return Json::parse(answer.body).at("idToken"); }

  std::string SignUp(const std::string& address) const {
    return TokenIn(Post("sign-up", {{"email", address}, {"password", Password}}));
  }
  std::string SignUpVerified(const std::string& address) {
    const std::string token = SignUp(address);
    // The mail has to be requested before Verify can use its link. The token from the sign-up
    // stays in use: the server looks up whether the account is verified, so no new login is
    // needed.
    Post("send-verification", {{"idToken", token}});
    server.Verify(address);
    return token;
  }
  int Commit(const std::string& token, const std::string& text) const {
    return Post("commit-user-data", {{"text", text}, {"idToken", token}}).status;
  }
  // Returns the save, null, or the HTTP status of a refusal.
  Json Saved(const std::string& token) const {
    const auto answer = Ask("get-user-data", token);
    // A save is a JSON string and a status a JSON number, so a test can compare the result with a
    // text, nullptr or 403 without mixing them up.
    return answer.status == 200 ? Json::parse(answer.body).at("save") : Json(answer.status);
  }
  void ExpectRefusedEverywhere(const std::string& token) const {
    EXPECT_EQ(Commit(token, "stolen"), 401);
    EXPECT_EQ(Saved(token), 401);
    EXPECT_EQ(Ask("is-verified", token).status, 401);
    EXPECT_EQ(Ask("delete-user-data", token, "DELETE").status, 401);
    EXPECT_EQ(Post("send-verification", {{"idToken", token}}).status, 401);
    // This comes last: if a token were wrongly accepted here, the account would be gone and the
    // other requests would be refused for that reason alone.
    EXPECT_EQ(Post("delete-account", {{"idToken", token}}).status, 401);
  }

  AccountServer server;
};

// The status is 0 when no HTTP answer arrives, which the TLS test relies on.
int Open(const std::string& url) { return WebCall{url}.Make().status; }
int Submit(const std::string& url) { return WebCall{url, "POST"}.Make().status; }
// Takes what follows the first '='. Without one, npos + 1 wraps to 0 and the whole link is
// returned.
std::string SecretIn(const std::string& link) { return link.substr(link.find('=') + 1); }

TEST(Server, AnAccountWorksFromSignUpToDeletion) {
  Client client;
  const std::string token = client.SignUp(Ann);
  EXPECT_EQ(client.Ask("is-verified", token).body, R"({"emailVerified":false})");
  EXPECT_EQ(client.Commit(token, "too early"), 403);
  EXPECT_EQ(client.Saved(token), 403);

  client.Post("send-verification", {{"idToken", token}});
  const std::string link = client.server.LinkMailedTo(Ann);
  EXPECT_EQ(Open(link), 200);  // as a mail scanner does
  EXPECT_EQ(client.Ask("is-verified", token).body, R"({"emailVerified":false})");
  // Only the POST verifies the address. The link isn't used up by it, so a repetition gets 200 as
  // well.
  EXPECT_EQ(Submit(link), 200);
  EXPECT_EQ(Submit(link), 200);  // a double click
  EXPECT_THAT(WebCall{link}.Make().body, HasSubstr("is verified"));
  EXPECT_EQ(client.Ask("is-verified", token).body, R"({"emailVerified":true})");
  EXPECT_EQ(client.Saved(token), nullptr);

  // The zero byte is appended as a char, because a string literal would be cut off there on its
  // way into a std::string. It has to come back unchanged, as do the quotes, the line feed, the
  // backslash and the character of three bytes.
  const std::string save = std::string("{\"name\":\"塩\"}\n\\") + '\0' + "end";
  EXPECT_EQ(client.Commit(token, save), 200);
  // Addresses are compared without regard to case, so this one is taken already. The login below
  // shows that spaces around an address don't count either.
  EXPECT_EQ(client.Post("sign-up", {{"email", "ANN@example.org"}, {"password", "another one"}}).status, 409);
  EXPECT_EQ(client.Saved(client.TokenIn(client.Login(" Ann@Example.org ", Password))), save);
  EXPECT_EQ(client.Ask("delete-user-data", token, "DELETE").status, 200);
  EXPECT_EQ(client.Saved(token), nullptr);

  // Stores a save again, so that the deletion of the account has something to remove.
  client.Commit(token, save);
  EXPECT_EQ(client.Post("delete-account", {{"idToken", token}}).status, 200);
  EXPECT_EQ(client.Login(Ann, Password).status, 401);
  // A new account with the same address gets neither the save nor the logins.
  EXPECT_EQ(client.Saved(client.SignUpVerified(Ann)), nullptr);
  client.ExpectRefusedEverywhere(token);
}

TEST(Server, AResetLinkSetsThePasswordOnceAndEndsAllLogins) {
  Client client;
  const std::string token = client.SignUpVerified(Ann);
  client.Commit(token, "a life");
  client.Post("reset-password", {{"email", Ann}});
  const std::string older = client.server.LinkMailedTo(Ann);
  // A browser would cut a password at a maxlength, and count some characters twice.
  EXPECT_THAT(WebCall{older}.Make().body, AllOf(HasSubstr("<form"), Not(HasSubstr("maxlength"))));
  // A password that is refused doesn't use up the link, which still opens afterwards.
  EXPECT_EQ((WebCall{older, "POST", "password=short"}.Make().status), 422);
  EXPECT_EQ(Open(older), 200);

  client.Post("reset-password", {{"email", Ann}});
  // The characters &, + and = have a meaning of their own in form data, so the login at the end
  // also proves that they arrived as typed. Setting this password ends the older link too, though
  // it never changed anything.
  client.server.SetPassword(Ann, "new & 新しい+=");
  EXPECT_EQ((WebCall{older, "POST", "password=taken+over"}.Make().status), 410);
  client.ExpectRefusedEverywhere(token);
  EXPECT_EQ(client.Login(Ann, Password).status, 401);
  EXPECT_EQ(client.Saved(client.TokenIn(client.Login(Ann, "new & 新しい+="))), "a life");
}

TEST(Server, ATokenIsValidOnlyForItsAccountAndALinkIsNoToken) {
  Client client;
  const std::string ann = client.SignUpVerified(Ann), bob = client.SignUpVerified(Bob);
  client.Commit(ann, "Ann's");
  EXPECT_EQ(client.Saved(bob), nullptr);
  // The account is that of the token, and the address beside it is ignored. Bob therefore writes
  // to, empties and deletes only his own account, after which his token belongs to the refused
  // ones below.
  client.Post("commit-user-data", {{"text", "Bob's"}, {"idToken", bob}, {"email", Ann}});
  client.Ask("delete-user-data", bob, "DELETE");
  client.Post("delete-account", {{"idToken", bob}, {"email", Ann}});

  client.Post("reset-password", {{"email", Ann}});
  // This token was issued for the same address by a second server, so the address alone can't make
  // it valid.
  const std::string ofAnotherService = Client().SignUp(Ann);
  for (const std::string& token : {bob, ofAnotherService, SecretIn(client.server.LinkMailedTo(Ann)),
                                   ann.substr(1), std::string(), std::string("' OR ''='")})
    client.ExpectRefusedEverywhere(token);
  // The reverse holds as well: a valid token in the place of a link's secret opens nothing.
  EXPECT_EQ(Open(client.server.Url() + "/new-password?link=" + ann), 410);
  EXPECT_EQ(client.Saved(ann), "Ann's");
}

TEST(Server, TokensAndLinksExpire) {
  // Each server shortens only one of the two lifetimes, so a refused link can't be due to an
  // expired token.
  Client tokens({"--token-seconds", "1"}), links({"--link-seconds", "1"});
  const std::string expiring = tokens.SignUp(Ann);
  links.Post("send-verification", {{"idToken", links.SignUp(Ann)}});
  const std::string verify = links.server.LinkMailedTo(Ann);
  links.Post("reset-password", {{"email", Ann}});
  const std::string reset = links.server.LinkMailedTo(Ann);

  // One wait serves for everything, so the token and both links must be obtained before it. It is
  // just longer than their lifetime of 1 s.
  std::this_thread::sleep_for(std::chrono::milliseconds(1100));
  tokens.ExpectRefusedEverywhere(expiring);
  EXPECT_EQ(Open(verify), 410);
  EXPECT_EQ(Submit(verify), 410);
  EXPECT_EQ((WebCall{reset, "POST", "password=far+too+late"}.Make().status), 410);
}

TEST(Server, LoginAttemptsAreLimitedAndDontRevealWhetherAnAddressExists) {
  Client client;
  client.SignUp(Ann);
  for (int attempt = 1; attempt <= 11; ++attempt) {
    const auto known = client.Login(Ann, "a wrong guess");
    EXPECT_EQ(known.status, attempt <= 10 ? 401 : 429);
    // Compares the whole answers. Bob has no account but is asked for as often as Ann, so his
    // attempts reach the limit in the same round.
    EXPECT_EQ(known, client.Login(Bob, "a wrong guess"));
  }
  // Once the limit is reached, even the right password is refused.
  EXPECT_EQ(client.Login(Ann, Password).status, 429);

  for (int attempt = 1; attempt <= 6; ++attempt) {
    const auto unknown = client.Post("reset-password", {{"email", Bob}});
    EXPECT_EQ(unknown.status, attempt <= 5 ? 200 : 429);
    EXPECT_EQ(unknown, client.Post("reset-password", {{"email", Ann}}));
    // The fifth link is left for the reset below.
    if (attempt < 5) client.server.LinkMailedTo(Ann);
  }
  // A reset also lifts the limit on logins, as otherwise the next one would get 429 like the one
  // above.
  client.server.SetPassword(Ann, "the way back in");
  EXPECT_EQ(client.Login(Ann, "the way back in").status, 200);
  // These are the five accepted requests for Ann. Those for Bob got the same answers, but no mail
  // was written.
  EXPECT_EQ(ListFiles(client.server.data.path / "mail").size(), 5u);
}

const std::vector<std::string> BehindProxy{"--behind-proxy", "--url", "https://play.example.org"};

TEST(Server, AStrangersGuessesDontKeepTheOwnerOut) {
  // Attempts are counted for each sender: after ten wrong ones the stranger gets 429, while the
  // same account still opens from the owner's address.
  const std::string stranger = "192.0.2.1", owner = "192.0.2.2";
  const Client client(BehindProxy);
  client.SignUp(Ann);
  for (int attempt = 1; attempt <= 11; ++attempt)
    EXPECT_EQ(client.Login(Ann, "a wrong guess", stranger).status, attempt <= 10 ? 401 : 429);
  EXPECT_EQ(client.Login(Ann, Password, stranger).status, 429);
  EXPECT_EQ(client.Login(Ann, Password, owner).status, 200);
}

TEST(Server, AClientCannotDodgeItsLimit) {
  const Client open, proxied(BehindProxy);
  int requests = 0;
  const auto ask = [&](const Client& client, std::string from) {
    // A new mail address in each request keeps the limit for a single address out of play, so only
    // the one for the sender can stop the loop below.
    const std::string n = std::to_string(++requests);
    if (const size_t place = from.find('N'); place != from.npos) from.replace(place, 1, n);
    return client.Post("reset-password", {{"email", n + "@example.org"}}, from).status;
  };
  struct Case {
    const Client& client;
    std::string from;  // N differs in each request
  };
  // Without a proxy the header is ignored, so changing it gains nothing. Behind one, the last
  // entry counts and whatever stands before it doesn't. In the fourth case only the lower half of
  // an IPv6 address changes: 2001:db8:0:1::1 and 2001:db8:0:1::2 share one count, because they lie
  // in the same /64 network.
  const Case cases[] = {{open, "10.0.0.1, N"},
                        {proxied, "N, 192.0.2.1"},
                        {proxied, "N%00, 192.0.2.2"},
                        {proxied, "10.0.0.1, 2001:db8:0:1::N"},
                        {proxied, "10.0.0.1, N"}};  // no address: the connection's counts
  for (const Case& each : cases) {
    // The permission grows back with time, so the exact number of accepted requests depends on the
    // speed of the test. The 300 ends the loop if there is no limit at all.
    int passed = 0;
    while (passed < 300 && ask(each.client, each.from) == 200) ++passed;
    EXPECT_GE(passed, 200) << each.from;
    EXPECT_LT(passed, 300) << each.from;
  }
  // These senders have counts of their own, although the cases above have used up theirs. The last
  // one lies in the /64 network next to the exhausted one.
  for (const char* other : {"192.0.2.3", "::ffff:192.0.2.4", "2001:db8:0:2::1"})
    EXPECT_EQ(ask(proxied, other), 200) << other;
  // With two lines it is unclear which one the proxy wrote. The request is refused before the
  // login is tried, since Ann has no account on this server and would otherwise get 401.
  const WebCall withTwoLines{proxied.server.Url() + "/account/login",
                             "POST",
                             Json{{"email", Ann}, {"password", Password}}.dump(),
                             {AsJson, "X-Forwarded-For: 192.0.2.5", "X-Forwarded-For: 192.0.2.6"}};
  EXPECT_EQ(withTwoLines.Make().status, 400);
  // It is slowed down, not locked out.
  EXPECT_TRUE(RunUntil([] {}, [&] { return ask(open, "") == 200; }));
}

TEST(Server, BehindAProxyItNeedsAnEncryptedAddress) {
  EXPECT_THROW(AccountServer({"--behind-proxy"}), std::runtime_error);
  EXPECT_THROW(AccountServer({"--behind-proxy", "--url", "http://play.example.org"}), std::runtime_error);
}

TEST(Server, APasswordIsMeasuredInCharacters) {
  const Client client;
  // The character takes three bytes in UTF-8. Measured in bytes, 7 of them would be 21 and long
  // enough, and 256 would be 768 and too long, so both would get the wrong status. The first
  // element is written as a std::pair to give the list its type.
  for (const auto& [characters, status] : {std::pair(7, 422), {8, 200}, {256, 200}, {257, 422}}) {
    std::string password;
    for (int n = 0; n < characters; ++n) password += "塩";
    const std::string address = fmt::format("{}@example.org", characters);
    EXPECT_EQ(client.Post("sign-up", {{"email", address}, {"password", password}}).status, status)
        << characters;
  }
}

TEST(Server, HostileRequestsAreRefusedAndTheServerKeepsRunning) {
  Client client;
  const std::string token = client.SignUpVerified(Ann);
  client.Commit(token, "a life");
  const std::string url = client.server.Url(), commit = url + "/account/commit-user-data";

  // All of these are refused for their form, by each endpoint alike. The line break in the third
  // would add a Bcc line to the head of a mail, and the fourth is over 300 characters long.
  for (const std::string& address : {Ann + "' OR '1'='1", Ann + "'; DROP TABLE accounts; --",
                                     Ann + "\r\nBcc: " + Bob, std::string(300, 'a') + Bob, std::string()}) {
    for (const char* endpoint : {"sign-up", "login", "reset-password"})
      EXPECT_EQ(client.Post(endpoint, {{"email", address}, {"password", Password}}).status, 422) << address;
  }
  EXPECT_EQ(client.Login("'or''=''--@example.org", Password).status, 401);  // this one is a valid address

  // A file that really exists outside the tables, so a name that led out of their folder would
  // find something and get 200.
  WriteFile(client.server.data.path / "private.csv", "private");
  const std::string absolute = (client.server.data.path / "private.csv").string();
  for (const std::string& name :
       std::vector<std::string>{"../private.csv", "..%2Fprivate.csv", "%2e%2e/accounts.sqlite",
                                "../accounts.sqlite%00.csv", absolute, std::string(7000, 'a') + ".csv", ""})
    EXPECT_EQ(Open(url + "/tables/" + name), 404) << name;

  // No JSON, the wrong types, a byte that isn't UTF-8, a missing text and a million open brackets,
  // which would exhaust the stack of a parser that calls itself for each level. Where a token is
  // given it is valid, so 400 can only be due to the body.
  for (const std::string& body : std::vector<std::string>{
           "", "[]", "{", R"({"text":1,"idToken":null})", "{\"text\":\"\xff\",\"idToken\":\"" + token + "\"}",
           R"({"idToken":")" + token + "\"}", std::string(1'000'000, '[')})
    EXPECT_EQ((WebCall{commit, "POST", body, {AsJson}}.Make().status), 400) << body.substr(0, 40);

  WebCall huge{commit, "POST", R"({"idToken":")" + token + R"(","text":")", {AsJson}};
  // Adds 104,857,600 characters to a request that is otherwise valid, so its size is the only
  // reason to refuse it.
  huge.body.append(100u << 20, 'x').append("\"}");
  EXPECT_EQ(huge.Make(), (WebCall::Answer{413, "The request is too large."}));
  // Without a declared length it is cut off unread, and the sender may not get to see the answer.
  huge.headers.push_back("Transfer-Encoding: chunked");
  EXPECT_THAT(huge.Make().status, testing::AnyOf(411, 0));

  EXPECT_EQ(client.Saved(token), "a life");
}

TEST(Server, NeitherItsFilesNorItsOutputContainASecret) {
  Client client;
  const std::string token = client.SignUpVerified(Ann);
  client.Commit(token, "a private life");
  client.Post("reset-password", {{"email", Ann}});
  const std::string link = SecretIn(client.server.LinkMailedTo(Ann));
  // A broken body with part of the password in it: an error message that quoted its input would
  // carry the word into the output.
  WebCall{client.server.Url() + "/account/login", "POST", "{\"password\":\"bread", {AsJson}}.Make();

  std::string files;  // the database, its journal and the output
  for (const auto& file : ListFiles(client.server.data.path)) files += *ReadFile(file);
  // Argon2id hashes begin like this. Finding one shows that the accounts are among the text read,
  // without which the searches below would prove nothing.
  EXPECT_NE(files.find("$argon2id$"), files.npos);
  for (const std::string& secret : {std::string("bread"), token, link})
    EXPECT_EQ(files.find(secret), files.npos) << secret;
  // The save is looked for in the output alone, because the database has to contain it.
  EXPECT_THAT(client.server.Output(), Not(HasSubstr("a private life")));
}

TEST(Server, FiftyParallelClientsLoseNothing) {
  constexpr int Clients = 50, Rounds = 4;
  Client client;
  const auto sideBySide = [](const auto& work) {
    // A jthread joins when it is destroyed, so this returns only when all clients are done.
    std::vector<std::jthread> threads;
    for (int n = 0; n < Clients; ++n) threads.emplace_back(work, n);
  };
  const auto address = [](int n) { return fmt::format("player{}@example.org", n); };
  // The empty third argument is padded to 50,000 spaces: save(3, 1) is "3/1", the spaces and "3/1"
  // again. A save that was cut off or mixed with another shows at its ends.
  const auto save = [](int n, int round) { return fmt::format("{0}/{1}{2:50000}{0}/{1}", n, round, ""); };

  // Has its full size from the start, so each thread writes to an element of its own and no lock
  // is needed.
  std::vector<std::string> tokens(Clients);
  sideBySide([&](int n) {
    // An exception that left the thread would end the whole test program.
    EXPECT_NO_THROW(tokens[n] = client.SignUp(address(n)));
    client.Post("send-verification", {{"idToken", tokens[n]}});
  });
  for (int n = 0; n < Clients; ++n) client.server.Verify(address(n));
  sideBySide([&](int n) {
    for (int round = 1; round <= Rounds; ++round) {
      EXPECT_EQ(client.Commit(tokens[n], save(n, round)), 200);
      // EXPECT_EQ would print both texts of 50,000 characters on a failure.
      EXPECT_TRUE(client.Saved(tokens[n]) == save(n, round)) << n;
    }
  });
  // After this start, both the saves and the tokens from before it must still hold.
  client.server.Start();
  for (int n = 0; n < Clients; ++n) EXPECT_TRUE(client.Saved(tokens[n]) == save(n, Rounds)) << n;
}

TEST(Server, AKilledServerKeepsTheLastConfirmedSave) {
  Client client;
  const std::string token = client.SignUpVerified(Ann);
  // Successive numbers give different letters: save(27) is 500,000 times 'b', since 27 % 26 is 1.
  const auto save = [](int n) { return std::string(500'000, static_cast<char>('a' + n % 26)); };
  // SQLite writes a commit to this write-ahead log before it reaches the database file.
  const auto journal = client.server.data.path / "accounts.sqlite-wal";

  std::atomic<int> answered = 0;
  for (int round = 0; round < 5; ++round) {
    // The atomic += returns the new value, so `answered` is the number of this save. The step of 2
    // skips answered + 1, which the round before may have left in the database.
    ASSERT_EQ(client.Commit(token, save(answered += 2)), 200);
    const auto written = std::filesystem::last_write_time(journal);
    // Also ends the wait below when a commit fails by itself and the journal no longer changes.
    std::atomic<bool> isCutOff = false;
    // Commits until the server is gone. The number rises only after a 200, so it stays that of the
    // last confirmed save.
    std::thread player([&] {
      while (client.Commit(token, save(answered + 1)) == 200) ++answered;
      isCutOff = true;
    });
    // The journal changes when a commit has begun to write.
    while (!isCutOff && std::filesystem::last_write_time(journal) == written) std::this_thread::yield();
    client.server.Kill();
    // Must come before the next start, or a player still in the loop could commit to the new
    // server.
    player.join();

    client.server.Start();
    const Json kept = client.Saved(token);
    // The interrupted commit may have been written although its answer got lost, so the next
    // number is right as well. An older or mixed text would be a loss.
    EXPECT_TRUE(kept == save(answered) || kept == save(answered + 1)) << "round " << round;
  }
}

TEST(Server, PublishesTablesAndTheTime) {
  const AccountServer server;
  const auto addresses = server.Addresses();
  for (const auto& [name, url] : addresses)
    EXPECT_THAT(server.Output(), HasSubstr(fmt::format(R"("{}": "{}")", name, url)));

  EXPECT_EQ(Open(addresses.at("backers")), 404);
  // The empty field, the line ends and the character outside ASCII have to come back byte for
  // byte.
  server.Publish("backers", "3,Name\r\n,塩\r\n");
  EXPECT_EQ(WebCall{addresses.at("backers")}.Make(), (WebCall::Answer{200, "3,Name\r\n,塩\r\n"}));

  const auto time = DateTime::Parse(WebCall{addresses.at("serverTime")}.Make().body, "MM-dd-yyyy HH:mm:ss");
  ASSERT_TRUE(time);
  EXPECT_NEAR(time->ToUtc() - DateTime::UtcNow(), 0, 120);
}

// Acts as a mail server for one connection, and returns everything that was received. `answer` is for the
// command or the mail that begins with `to`.
std::string ReceiveMail(int listener, std::string_view to = "QUIT", std::string_view answer = "221 bye\r\n") {
  pollfd waiting{.fd = listener, .events = POLLIN};
  // Gives up after a minute with an empty text, so the caller's check fails instead of accept
  // blocking forever.
  if (poll(&waiting, 1, 60'000) != 1) return "";
  const int connection = accept(listener, nullptr, nullptr);
  // MSG_NOSIGNAL keeps a connection that the other side has closed from ending the test program
  // with SIGPIPE.
  const auto say = [&](std::string_view line) { send(connection, line.data(), line.size(), MSG_NOSIGNAL); };
  std::string all, piece;
  bool isInData = false;
  say("220 ready\r\n");
  for (char c; read(connection, &c, 1) == 1;) {
    piece += c;
    // A command is complete at its line end, but the mail after DATA only at a line with a single
    // dot.
    if (!piece.ends_with(isInData ? "\r\n.\r\n" : "\r\n")) continue;
    // The finished mail isn't "DATA\r\n" itself, so this also switches back to commands after it.
    isInData = piece == "DATA\r\n";
    say(isInData ? "354 go on\r\n" : piece.starts_with(to) ? answer : "250 ok\r\n");
    all += std::exchange(piece, "");
  }
  close(connection);
  return all;
}

std::vector<std::string> MailingBy(const LocalSocket& smtp) {
  return {"--smtp", fmt::format("smtp://127.0.0.1:{}", smtp.port), "--from", "post@example.net"};
}

// Waits until so many mails have failed since the server's start.
bool HaveFailed(const AccountServer& server, int mails) {
  const auto failures = [&] {
    const std::string output = server.Output();
    // Counts each line after the one with "Listening" as a failed mail: "Listening…\na\nb\n" has
    // three line ends, which makes two failures. Any other output after the start would spoil the
    // count.
    return std::ranges::count(output.substr(output.find("Listening")), '\n') - 1;
  };
  return RunUntil([] {}, [&] { return failures() == mails; });
}

TEST(Server, ASilentMailServerKeepsNobodyWaiting) {
  // The system completes connections to this socket by itself, but no greeting is sent until
  // ReceiveMail accepts one.
  const LocalSocket smtp(SOCK_STREAM);
  const Client client(MailingBy(smtp));
  const Json token{{"idToken", client.SignUp(Ann)}};
  EXPECT_EQ(client.Post("send-verification", token).status, 200);
  // The queue is bounded, and what it doesn't take is told.
  int taken = 0, status = 0;
  const auto ask = [&] {
    // A different address each time, as a single one reaches its limit after five requests.
    return client.Post("reset-password", {{"email", fmt::format("{}@example.org", taken)}}).status;
  };
  while ((status = ask()) == 200) ++taken;
  // The full queue has to answer before the sender's own limit does, which would give 429.
  EXPECT_EQ(status, 503);
  EXPECT_GT(taken, 50);
  EXPECT_EQ(client.Login(Ann, Password).status, 200);

  const std::string told = ReceiveMail(smtp);  // it speaks at last
  ASSERT_THAT(told, HasSubstr("MAIL FROM:<post@example.net>\r\nRCPT TO:<ann@example.org>\r\n"));
  // In the mail the link stands at the end of a line, so it reaches from the server's address to
  // the next '\r'.
  const size_t link = told.find(client.server.Url());
  EXPECT_EQ(Open(told.substr(link, told.find('\r', link) - link)), 200);
}

TEST(Server, AMailServerThatDoesntSayGoodbyeHoldsUpNoOtherMail) {
  const LocalSocket smtp(SOCK_STREAM);
  const Client client(MailingBy(smtp));
  client.Post("send-verification", {{"idToken", client.SignUp(Ann)}});
  const auto start = std::chrono::steady_clock::now();
  ReceiveMail(smtp, "QUIT", "");  // returns when the service closes the connection
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(60));
}

TEST(Server, AFailedMailIsToldAndUsesNoAttempt) {
  const LocalSocket smtp(SOCK_STREAM);
  const Client client(MailingBy(smtp));
  const Json token{{"idToken", client.SignUp(Ann)}};
  // Seven failures are more than the five resets that an address is allowed elsewhere, so a
  // failure that counted as an attempt would show as 429. The first request gets 200, because
  // nothing has failed yet.
  for (int attempt = 1; attempt <= 7; ++attempt) {
    EXPECT_EQ(client.Post("send-verification", token).status, attempt == 1 ? 200 : 503);
    pollfd waiting{.fd = smtp, .events = POLLIN};
    ASSERT_EQ(poll(&waiting, 1, 60'000), 1);
    // Hanging up without a greeting makes the delivery fail.
    close(accept(smtp, nullptr, nullptr));
    // Without this wait the next request could come before the failure is known and get 200. The
    // count also shows that a mail is still tried after the answer 503.
    ASSERT_TRUE(HaveFailed(client.server, attempt));
  }
  // The next one finds out that mail works again.
  EXPECT_EQ(client.Post("send-verification", token).status, 503);
  EXPECT_THAT(ReceiveMail(smtp), HasSubstr("RCPT TO:<ann@example.org>"));
  // The service may notice the success a moment after ReceiveMail has returned, hence the repeated
  // requests. Bob has no account, so no further mail has to be received.
  EXPECT_TRUE(RunUntil([] {}, [&] { return client.Post("reset-password", {{"email", Bob}}).status == 200; }));
}

TEST(Server, AMailThatTheMailServerRejectsStopsNoOther) {
  const LocalSocket smtp(SOCK_STREAM);
  const Client client(MailingBy(smtp));
  const Json token{{"idToken", client.SignUp(Bob)}};
  int failures = 0;
  // The first turns away the recipient, the second the mail itself, whose text begins with its
  // Date line.
  for (const char* rejected : {"RCPT", "Date:"}) {
    // Still 200 in the second round: a rejection concerns one mail, whereas a broken connection
    // makes the following requests get 503.
    EXPECT_EQ(client.Post("send-verification", token).status, 200);
    ReceiveMail(smtp, rejected, "550 no\r\n");
    ASSERT_TRUE(HaveFailed(client.server, ++failures)) << rejected;
  }
  EXPECT_EQ(client.Post("send-verification", {{"idToken", client.SignUp(Ann)}}).status, 200);
  EXPECT_THAT(ReceiveMail(smtp), HasSubstr("RCPT TO:<ann@example.org>"));
}

TEST(Server, WithACertificateOnlyTlsIsAccepted) {
  const TemporaryFolder folder;
  const std::string pem = folder.path / "server.pem";
  const std::vector<std::string> options{"--certificate", pem, "--key", pem};
  // The file doesn't exist yet.
  EXPECT_THROW(AccountServer{options}, std::runtime_error);  // rather than fall back to plain HTTP

  WriteCertificate(pem);
  const AccountServer server(options);
  const std::string page = server.Addresses().at("serverTime");
  ASSERT_THAT(page, testing::StartsWith("https://"));
  EXPECT_EQ((WebCall{.url = page, .trustedCertificate = pem}.Make().status), 200);
  // Cuts off "https" to ask the same port without encryption, and gets no HTTP answer.
  EXPECT_EQ(Open("http" + page.substr(5)), 0);
}

}  // namespace
