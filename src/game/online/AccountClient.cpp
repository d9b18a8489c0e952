/*
 * Turns each account operation into one HTTP request with a JSON body or a bearer header, and its
 * answer into a plain value. The request goes through Send, which adds the address, refuses one
 * that is not fit for secrets and turns an HttpFailure into an AccountFailure in the player's
 * language. Answers that break the expected form end in the same exception, by way of Unreadable.
 * Sign-up and login come first, since the other operations, except the password reset, need the
 * token they give.
 */
#include "game/online/AccountClient.h"

#include <fmt/format.h>

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/Log.h"
#include "engine/Web.h"
#include "game/Process.h"
#include "game/texts/PlainText.h"
#include "game/texts/Texts.h"
#include "kinds/generated/LanguageKind.h"

namespace {

using Json = nlohmann::json;

constexpr double SecondsForAnAnswer = 15, SecondsForASave = 60;
constexpr size_t LongestShortAnswer = 64u << 10, LongestSave = 16u << 20;  // bytes
constexpr size_t LongestRefusal = 200;                                     // characters

// Gives a JSON string with its quotation marks, so the templates around it add none. With the
// replace handler, invalid UTF-8 becomes a replacement character; the default handler would throw
// an exception that no caller here turns into an AccountFailure.
std::string Quoted(const std::string& text) {
  return Json(text).dump(-1, ' ', false, Json::error_handler_t::replace);
}

// Redirects stay off because Send checks only the first address: a followed one could carry the
// password or token elsewhere.
HttpRequest JsonRequest(const char* method, std::string body = "") {
  return {.method = method,
          .headers = {{"Content-Type", "application/json"}},
          .body = std::move(body),
          .secondsToWait = SecondsForAnAnswer,
          .longestAnswer = LongestShortAnswer,
          .followsRedirects = false};
}

HttpRequest BearerRequest(const char* method, const AuthID& id) {
  HttpRequest request = JsonRequest(method);
  request.headers.emplace_back("Authorization", "Bearer " + id.Id_token);
  return request;
}

HttpRequest TokenRequest(const AuthID& id) {
  return JsonRequest("POST", fmt::format(R"({{"idToken":{}}})", Quoted(id.Id_token)));
}

AccountFailure Unreadable() { return AccountFailure(Name(Word("answerIsUnreadable"))); }

// With exceptions off, broken JSON parses to a discarded value, which is no object either, so one
// test covers both.
Json ParseAnswer(const std::string& answer) {
  Json object = Json::parse(answer, nullptr, false);
  if (!object.is_object()) throw Unreadable();
  return object;
}

// A null member counts as empty text, while a missing one or another type throws: {"save":null}
// gives "", {} fails.
std::string TextMember(const std::string& answer, const char* key) {
  const Json object = ParseAnswer(answer);
  const auto member = object.find(key);
  if (member == object.end() || !(member->is_null() || member->is_string())) throw Unreadable();
  return member->is_null() ? "" : member->get<std::string>();
}

std::optional<Word> RefusalWord(int status) {
  switch (status) {
    case 401:
      return Word("loginIsWrong");
    case 403:
      return Word("emailIsNotVerified");
    case 409:
      return Word("emailIsTaken");
    case 413:
      return Word("saveIsTooLarge");
    case 422:
      return Word("emailOrPasswordIsInvalid");
    case 429:
      return Word("tooManyAttempts");
    default:
      return std::nullopt;
  }
}

// The service refuses in English: other languages get the words for the status. An error page, or anything
// else that is no sentence, is not shown.
std::string Explain(const HttpFailure& failure) {
  if (failure.status == 0) return Name(Word("serverIsUnreachable"));
  const std::string_view said = Trim(failure.what());
  const bool isSentence = failure.status >= 400 && !said.empty() && !said.starts_with('<') &&
                          said.find('\n') == said.npos && ValidUtf8(said) == said;
  if (isSentence && CurrentLanguage() == LanguageKind::english) return PlainText(said, LongestRefusal);
  const std::optional<Word> known = RefusalWord(failure.status);
  return known ? Name(*known) : Sentence(Word("serverError"), failure.status);
}

}  // namespace

Task<std::string> AccountClient::Send(const char* path, HttpRequest request) const {
  request.url = std::string(_process.buildSettings.Address("account")) + path;
  if (!IsSafeForSecrets(request.url)) throw AccountFailure(Name(Word("connectionIsNotSecure")));
  try {
    // The await has to stand inside the try: handing the task on unawaited would let its
    // HttpFailure pass by the handler.
    co_return co_await _process.web->Send(std::move(request));
  } catch (const HttpFailure& failure) {
    if (failure.status == 0) Debug::Log("Account", failure.what());
    throw AccountFailure(Explain(failure));
  }
}

// The command comes by value because the coroutine may outlive the caller's argument while it
// waits. The token check compares unsigned bytes, so those from 0x80 up are not mistaken for
// control characters.
Task<AuthID> AccountClient::Authenticate(const char* path, LoginCommand command) const {
  const std::string body =
      fmt::format(R"({{"email":{},"password":{}}})", Quoted(command.MailAddress), Quoted(command.Password));
  const std::string token = TextMember(co_await Send(path, JsonRequest("POST", body)), "idToken");
  // It goes into a header, where a line break would begin another.
  if (std::ranges::any_of(token, [](unsigned char c) { return c < ' '; })) throw Unreadable();
  co_return AuthID{token};
}

Task<> AccountClient::SendVerification(AuthID id) const {
  co_await Send("/send-verification", TokenRequest(id));
}

Task<bool> AccountClient::UserIsVerified(AuthID id) const {
  const std::string answer = co_await Send("/is-verified", BearerRequest("GET", id));
  Json object = ParseAnswer(answer);
  // On a non-const object, [] adds a missing member as null, which falls through to the final
  // throw.
  const Json& member = object["emailVerified"];
  if (member.is_boolean()) co_return member.get<bool>();
  const std::string text = member.is_string() ? member.get<std::string>() : "";
  // Equal length plus a case-blind search amounts to equality: "True" passes, "untrue" has six
  // characters and does not.
  if (text.size() == 4 && ContainsAnyCases(text, "true")) co_return true;
  if (text.size() == 5 && ContainsAnyCases(text, "false")) co_return false;
  throw Unreadable();
}

Task<> AccountClient::SendRequestToResetPassword(std::string emailAddress) const {
  const std::string body = fmt::format(R"({{"email":{}}})", Quoted(emailAddress));
  co_await Send("/reset-password", JsonRequest("POST", body));
}

Task<> AccountClient::DeleteAccount(AuthID id) const { co_await Send("/delete-account", TokenRequest(id)); }

Task<> AccountClient::CommitUserData(std::string text, AuthID id) const {
  HttpRequest request =
      JsonRequest("POST", fmt::format(R"({{"text":{}, "idToken":{}}})", Quoted(text), Quoted(id.Id_token)));
  request.secondsToWait = SecondsForASave;
  // An empty answer counts as success; any other has to be a JSON object, whose content is not
  // looked at.
  const std::string answer = co_await Send("/commit-user-data", std::move(request));
  // An answer that isn't JSON comes from something else than the service, such as a login page of the
  // network.
  if (!answer.empty()) ParseAnswer(answer);
}

Task<std::string> AccountClient::GetUserData(AuthID id) const {
  HttpRequest request = BearerRequest("GET", id);
  request.secondsToWait = SecondsForASave;
  request.longestAnswer = LongestSave;
  co_return TextMember(co_await Send("/get-user-data", std::move(request)), "save");
}

Task<> AccountClient::DeleteUserData(AuthID id) const {
  co_await Send("/delete-user-data", BearerRequest("DELETE", id));
}
