/*
 * Turns the command line into ServerOptions and checks that the options fit together. One pass
 * over the arguments fills the fields, where a repeated option overwrites the earlier value; the
 * checks across options come after it, since the order of the arguments is free. The login for the
 * mail server is read from the environment at the end. Whatever is wrong ends in Misused, which
 * throws the reason with the usage.
 */
#include "server/ServerOptions.h"

#include <charconv>
#include <cstdlib>
#include <stdexcept>

namespace {

constexpr const char* Usage = R"(quellmar-server --data FOLDER [options]
  --data FOLDER        holds accounts.sqlite, tables/ and mail/
  --host ADDRESS       to listen on (127.0.0.1)
  --port NUMBER        to listen on (8470; 0: any free one)
  --url URL            at which players reach the service; the links in mails begin with it
  --certificate FILE   with --key FILE: speak TLS (both in PEM format)
  --behind-proxy       take the client's address from X-Forwarded-For
  --smtp URL           with --from ADDRESS: send mail through smtp://HOST:587 or smtps://HOST
                       (log in by QUELLMAR_SMTP_USER and QUELLMAR_SMTP_PASSWORD in the environment)
  --token-seconds N    how long a login lasts (3600)
  --link-seconds N     how long the link in a mail works (3600))";

[[noreturn]] void Misused(const std::string& what) { throw std::invalid_argument(what + "\n\n" + Usage); }

int NumberOption(const std::string& name, const std::string& text, int least, int most) {
  int number = 0;
  // Succeeds only if the number fills the whole text: "80x" stops before the x, and an empty text,
  // a leading space or a plus sign is an error, as is a number too large for an int.
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  if (error != std::errc() || end != text.data() + text.size() || number < least || number > most)
    Misused(name + " takes a number from " + std::to_string(least) + " to " + std::to_string(most) + ".");
  return number;
}

// An unset variable and an empty one both give an empty text.
std::string Environment(const char* name) {
  const char* value = std::getenv(name);
  return value ? value : "";
}

}  // namespace

bool IsLoopback(std::string_view host) { return host == "127.0.0.1" || host == "localhost"; }

ServerOptions ParseServerOptions(std::span<char* const> arguments) {
  constexpr int Week = 7 * 24 * 3600;
  ServerOptions options;
  bool hasSender = false;
  for (size_t i = 0; i < arguments.size(); ++i) {
    const std::string name = arguments[i];
    // Moves `i` on to the argument after the option, which the loop then skips. So a branch calls
    // it just once, and an option without a value doesn't call it at all.
    const auto value = [&]() -> std::string {
      if (++i == arguments.size()) Misused(name + " needs a value.");
      return arguments[i];
    };
    if (name == "--data") {
      options.data = value();
    } else if (name == "--host") {
      options.host = value();
    } else if (name == "--port") {
      options.port = NumberOption(name, value(), 0, 65535);
    } else if (name == "--url") {
      options.url = value();
    } else if (name == "--certificate") {
      options.certificate = value();
    } else if (name == "--key") {
      options.key = value();
    } else if (name == "--behind-proxy") {
      options.behindProxy = true;
    } else if (name == "--smtp") {
      options.smtp = value();
    } else if (name == "--from") {
      options.from = value();
      // `from` has a default, so its content can't tell whether --from was given.
      hasSender = true;
    } else if (name == "--token-seconds") {
      options.tokenSeconds = NumberOption(name, value(), 1, Week);
    } else if (name == "--link-seconds") {
      options.linkSeconds = NumberOption(name, value(), 1, Week);
    } else {
      Misused(name + " is not an option.");
    }
  }
  if (options.data.empty()) Misused("--data is missing.");
  // Either both are empty, for plain HTTP, or both are set, for TLS.
  if (options.certificate.empty() != options.key.empty()) Misused("--certificate and --key go together.");
  if (!options.smtp.empty() && !hasSender) Misused("--smtp needs --from.");
  const bool isPublic = options.behindProxy || !IsLoopback(options.host);
  // A service on loopback may leave the address empty; main then fills it in from host and port.
  if (isPublic && !options.url.starts_with("https://"))
    Misused("A service that other machines can reach needs a --url that begins with https://.");
  while (options.url.ends_with('/')) options.url.pop_back();
  options.smtpUser = Environment("QUELLMAR_SMTP_USER");
  options.smtpPassword = Environment("QUELLMAR_SMTP_PASSWORD");
  return options;
}
