/*
 * Checks addresses and sends plain text mails in the background, through libcurl or, if no SMTP
 * server is set, as files in a folder. MailQueue::Add takes an attempt from the limit and a place
 * in the queue, then gives _thread a job that gets the mail written, composes it and sends it. The
 * job's outcome comes back through _isOutOfOrder: after a failure other than MailRejected, Add
 * throws to its callers until a trial mail shows that the server works.
 */
#include "server/Mail.h"

#include <curl/curl.h>
#include <fmt/chrono.h>
#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <memory>

#include "engine/Files.h"
#include "server/AttemptLimit.h"
#include "server/Refusal.h"
#include "server/Secrets.h"
#include "server/ServerOptions.h"

namespace {

constexpr size_t LongestAddress = 254;
constexpr long SmtpSeconds = 20;

bool IsMadeOf(std::string_view text, std::string_view signs) {
  return !text.empty() && std::ranges::all_of(text, [signs](unsigned char c) {
    return std::isalnum(c) || signs.find(static_cast<char>(c)) != signs.npos;
  });
}

// The time is formatted in UTC, which the fixed +0000 states. The empty line ends the headers.
std::string Compose(const std::string& from, const Mail& mail) {
  return fmt::format(
      "Date: {:%a, %d %b %Y %H:%M:%S} +0000\nFrom: Quellmar <{}>\nTo: {}\nSubject: {}\nMessage-ID: <{}@{}>\n"
      "MIME-Version: 1.0\nContent-Type: text/plain; charset=us-ascii\n\n{}",
      fmt::gmtime(std::time(nullptr)), from, mail.to, mail.subject, NewSecret().substr(0, 32),
      from.substr(from.find('@') + 1), mail.text);
}

// SMTP ends lines with CR LF, while Compose writes a bare LF.
std::string WithCarriageReturns(std::string_view text) {
  std::string result;
  for (const char c : text) {
    if (c == '\n') result += '\r';
    result += c;
  }
  return result;
}

std::string_view HostOf(std::string_view url) {
  if (const size_t scheme = url.find("://"); scheme != url.npos) url.remove_prefix(scheme + 3);
  return url.substr(0, url.find_first_of(":/"));
}

// The mail server works, but doesn't take this one mail.
struct MailRejected : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// Called by libcurl repeatedly, each time taking the next piece off the front of the view.
// Returning 0 tells it that the mail is complete.
size_t ReadMessage(char* buffer, size_t size, size_t count, void* source) {
  auto& rest = *static_cast<std::string_view*>(source);
  const size_t copied = rest.copy(buffer, size * count);
  rest.remove_prefix(copied);
  return copied;
}

void SendBySmtp(const ServerOptions& options, const std::string& to, std::string_view message) {
  const std::unique_ptr<curl_slist, void (*)(curl_slist*)> recipients(
      curl_slist_append(nullptr, ("<" + to + ">").c_str()), curl_slist_free_all);
  const std::unique_ptr<CURL, void (*)(CURL*)> handle(curl_easy_init(), curl_easy_cleanup);
  CURL* const curl = handle.get();
  curl_easy_setopt(curl, CURLOPT_URL, options.smtp.c_str());
  curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "smtp,smtps");
  // A mail holds the key to an account: it leaves this machine encrypted or not at all.
  if (!IsLoopback(HostOf(options.smtp))) curl_easy_setopt(curl, CURLOPT_USE_SSL, long{CURLUSESSL_ALL});
  if (!options.smtpUser.empty()) {
    curl_easy_setopt(curl, CURLOPT_USERNAME, options.smtpUser.c_str());
    curl_easy_setopt(curl, CURLOPT_PASSWORD, options.smtpPassword.c_str());
  }
  // An empty proxy also overrides one set in the environment.
  curl_easy_setopt(curl, CURLOPT_PROXY, "");
  curl_easy_setopt(curl, CURLOPT_MAIL_FROM, ("<" + options.from + ">").c_str());
  curl_easy_setopt(curl, CURLOPT_MAIL_RCPT, recipients.get());
  curl_easy_setopt(curl, CURLOPT_UPLOAD, 1L);
  curl_easy_setopt(curl, CURLOPT_READFUNCTION, ReadMessage);
  curl_easy_setopt(curl, CURLOPT_READDATA, &message);
  curl_easy_setopt(curl, CURLOPT_TIMEOUT, SmtpSeconds);
  // For the answer to QUIT, which the other doesn't limit.
  curl_easy_setopt(curl, CURLOPT_SERVER_RESPONSE_TIMEOUT, SmtpSeconds);
  // Keeps libcurl from using signals for timeouts, which wouldn't suit a process with several
  // threads.
  curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
  const CURLcode result = curl_easy_perform(curl);
  if (result == CURLE_OK) return;
  long reply = 0;
  curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &reply);
  // ReadMessage shortens this same view, so it is empty once libcurl has taken the whole mail.
  const bool isWholeMailSent = message.empty();
  // Only an error reply while the mail is being sent, or after all of it, counts against this
  // mail. Other failures, such as no connection, count against the server.
  if (reply >= 400 && (result == CURLE_SEND_ERROR || (result == CURLE_WEIRD_SERVER_REPLY && isWholeMailSent)))
    throw MailRejected(fmt::format("SMTP: the mail server rejected a mail ({})", reply));
  throw std::runtime_error(std::string("SMTP: ") + curl_easy_strerror(result));
}

void SendMail(const ServerOptions& options, const Mail& mail) {
  const std::string message = Compose(options.from, mail);
  if (!options.smtp.empty()) return SendBySmtp(options, mail.to, WithCarriageReturns(message));
  // The names sort by time.
  const std::chrono::nanoseconds now = std::chrono::system_clock::now().time_since_epoch();
  WriteFile(options.MailFolder() / fmt::format("{}-{}.eml", now.count(), NewSecret().substr(0, 8)), message);
}

}  // namespace

std::string MailAddress(std::string typed) {
  // For nothing but spaces, npos + 1 is 0 and everything is erased; the missing @ then gets it
  // refused.
  typed.erase(typed.find_last_not_of(' ') + 1);
  typed.erase(0, typed.find_first_not_of(' '));
  // Makes spellings that differ only in case share one account and one limit.
  for (char& c : typed) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
  const size_t at = typed.find('@');
  // Splits at the first @. The second part allows no further one, and neither part may be empty.
  // No permitted sign is a space, a line break or an angle bracket, which LoginKey and the mail
  // headers count on.
  if (at == typed.npos || typed.size() > LongestAddress ||
      !IsMadeOf(typed.substr(0, at), ".!#$%&'*+/=?^_`{|}~-") || !IsMadeOf(typed.substr(at + 1), ".-"))
    throw Refusal(Refusal::Unacceptable, "This is not an email address.");
  return typed;
}

// The job holds `limit` by reference, so the limit must outlive it. `write` runs later, on the
// queue's thread.
void MailQueue::Add(const std::string& address, AttemptLimit& limit,
                    std::function<std::optional<Mail>()> write) {
  const Refusal unavailable(Refusal::MailUnavailable, "The email could not be sent. Please try again later.");
  limit.Count(address);
  // While the mail server is out of order, one mail at a time finds out whether it works again.
  const bool isTrial = _isOutOfOrder;
  // A trial goes ahead only when no other mail is waiting. A refused call returns both its place
  // and its attempt.
  if (++_waiting > (isTrial ? 1 : MostWaiting)) {
    --_waiting;
    limit.GiveBack(address);
    throw unavailable;
  }
  _thread.enqueue([this, address, &limit, write = std::move(write)] {
    try {
      // Without a mail the attempt stays used, and the caller isn't told.
      if (const auto mail = write()) {
        SendMail(_options, *mail);
        _isOutOfOrder = false;
      }
      --_waiting;
    } catch (const std::exception& error) {
      // A rejected mail shows that the server answers, so it clears the flag; any other exception,
      // even one from `write`, sets it.
      _isOutOfOrder = !dynamic_cast<const MailRejected*>(&error);
      limit.GiveBack(address);
      --_waiting;
      LogError(error);
    }
  });
  if (isTrial) throw unavailable;  // rather than promise it
}
