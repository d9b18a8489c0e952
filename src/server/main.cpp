/*
 * Starts the account service and runs it until the server stops listening. The port is bound
 * before the Service is made, because the links need the public address, and without --url that
 * contains the port actually bound. Requests are accepted only at the end, when all handlers are
 * in place. An error on the way is printed and gives exit code 1.
 */
#include <curl/curl.h>
#include <fmt/format.h>
#include <httplib.h>
#include <sodium.h>
#include <sys/stat.h>

#include <csignal>

#include "server/ServerOptions.h"
#include "server/Service.h"

namespace {

// One thread each. Requests that wait for their turn to hash a password keep their thread
// meanwhile.
constexpr size_t RequestsAtOnce = 64;

std::unique_ptr<httplib::Server> MakeHttpServer(const ServerOptions& options) {
  if (options.certificate.empty()) return std::make_unique<httplib::Server>();
  auto http = std::make_unique<httplib::SSLServer>(options.certificate.c_str(), options.key.c_str());
  // The constructor doesn't throw when the files are unusable, it only leaves the server invalid.
  if (!http->is_valid()) throw std::runtime_error("The certificate or its key can't be read.");
  return http;
}

// Returns the port.
int BindPort(httplib::Server& http, const ServerOptions& options) {
  // The library doesn't hand out its socket, so the callback keeps the number of the last one it
  // was called for.
  int listener = -1;
  // Replaces the library's SO_REUSEPORT, which would let a second service share the port silently.
  http.set_socket_options([&listener](int socket) {
    const int yes = 1;
    setsockopt(socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    listener = socket;
  });
  int port = options.port;
  if (port == 0) {
    port = http.bind_to_any_port(options.host);
  } else if (!http.bind_to_port(options.host, port)) {
    port = -1;
  }
  // The callback refers to the local `listener`, so it must be gone before this function returns.
  http.set_socket_options(nullptr);
  if (port < 0) throw std::runtime_error(fmt::format("Can't listen on {}:{}.", options.host, options.port));
  // Calling listen again on a listening socket just changes its backlog.
  listen(listener, SOMAXCONN);  // the library's backlog is only 5
  return port;
}

void Announce(const ServerOptions& options, const std::string& listening) {
  if (options.smtp.empty())
    fmt::print("No mail server is set: mails are written as files to {}\n", options.MailFolder().string());
  // Doubled braces print as single ones; the numbered ones pick the arguments, as {0} is used four
  // times.
  fmt::print(R"(The tables are read from {1}
For content/BuildSettings.json:

  "addresses": {{
    "account": "{0}/account",
    "backers": "{0}/tables/backers.csv",
    "rewardCode": "{0}/tables/rewardCode.csv",
    "serverTime": "{0}/servertime.php"
  }}

Listening on {2}
)",
             options.url, options.TableFolder().string(), listening);
  // Output to a pipe or file is held back in a buffer, and main next blocks in listen_after_bind.
  std::fflush(stdout);
}

}  // namespace

// The account service. It may be killed at any time: everything is on the disk before it is answered.
int main(int argc, char** argv) try {
  ServerOptions options = ParseServerOptions({argv + 1, argv + argc});
  // Before any thread starts, as curl_global_init may not be thread-safe. sodium_init returns 1 if
  // it was done already, which is fine.
  if (sodium_init() < 0 || curl_global_init(CURL_GLOBAL_DEFAULT) != CURLE_OK)
    throw std::runtime_error("The libraries can't be started.");
  // Otherwise writing to a connection that the client has closed could end the process.
  std::signal(SIGPIPE, SIG_IGN);
  // Must precede the creation of folders and files, since it affects new ones only.
  umask(077);  // only this user may read the database and the mails
  std::filesystem::create_directories(options.TableFolder());

  const auto http = MakeHttpServer(options);
  http->new_task_queue = [] { return new httplib::ThreadPool(RequestsAtOnce); };
  const std::string listening = fmt::format("{}://{}:{}", options.certificate.empty() ? "http" : "https",
                                            options.host, BindPort(*http, options));
  // With --port 0 this holds the port that the system chose.
  if (options.url.empty()) options.url = listening;
  Service service(*http, options);
  Announce(options, listening);
  return http->listen_after_bind() ? 0 : 1;
} catch (const std::exception& error) {
  std::fprintf(stderr, "%s\n", error.what());
  return 1;
}
