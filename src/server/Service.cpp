#include "server/Service.h"

#include <arpa/inet.h>
#include <fmt/chrono.h>
#include <fmt/format.h>

#include <nlohmann/json.hpp>

#include "engine/Files.h"
#include "server/Refusal.h"
#include "server/ServerOptions.h"

namespace {

using httplib::Request;
using httplib::Response;
using Json = nlohmann::json;
using Outcome = httplib::Server::HandlerResponse;

constexpr size_t LargestBody = 8u << 20;
constexpr const char* PlainText = "text/plain; charset=utf-8";

constexpr std::string_view VerificationForm = R"(<form method="post">
<button>Verify my email address</button>
</form>)";

constexpr std::string_view IsVerified =
    "<p>Your email address is verified. You can log in from the game now.</p>";

// Without a maxlength: a browser would cut a longer password without a word.
constexpr std::string_view PasswordForm = R"(<form method="post">
<label>New password
<input type="password" name="password" minlength="8" autocomplete="new-password" required>
</label>
<button>Set password</button>
</form>)";

Refusal Malformed() { return {Refusal::Malformed, "The request could not be read."}; }

Refusal RefusalOf(int status) {
  if (status == Refusal::TooLarge) return {Refusal::TooLarge, "The request is too large."};
  if (status == Refusal::NotFound) return {Refusal::NotFound, "There is no such page."};
  return Malformed();
}

void Refuse(Response& response, const Refusal& refusal) {
  response.status = refusal.status;
  response.set_content(refusal.what(), PlainText);
}

// The library limits a body only by its declared length, so bodies without one are refused unread.
Outcome Screen(const Request& request, Response& response) {
  // Ranges and compression would let a small request cause much work. The object itself isn't constant.
  auto& plain = const_cast<Request&>(request);
  plain.ranges.clear();
  plain.headers.erase("Accept-Encoding");

  const std::string& method = request.method;
  if (request.has_header("Transfer-Encoding") ||
      (method == "POST" && !request.has_header("Content-Length"))) {
    Refuse(response, {Refusal::LengthRequired, "The request does not tell its length."});
  } else if (request.has_header("Content-Encoding") || request.is_multipart_form_data() ||
             (method != "GET" && method != "POST" && method != "DELETE")) {
    Refuse(response, Malformed());
  } else {
    return Outcome::Unhandled;
  }
  return Outcome::Handled;
}

void AnswerErrorsInSentences(httplib::Server& http) {
  http.set_exception_handler([](const Request&, Response& response, std::exception_ptr thrown) {
    try {
      std::rethrow_exception(thrown);
    } catch (const Refusal& refusal) {
      Refuse(response, refusal);
    } catch (const std::exception& error) {
      LogError(error);
      Refuse(response, {Refusal::Failed, "The server has a problem. Please try again later."});
    }
  });
  http.set_error_handler(httplib::Server::Handler([](const Request& request, Response& response) {
    const_cast<Request&>(request).ranges.clear();  // some errors come before Screen
    if (response.body.empty()) Refuse(response, RefusalOf(response.status));
  }));
}

// A request's body: one JSON object with a few texts.
class Body {
 public:
  explicit Body(const Request& request) {
    int pieces = 0;
    const auto limit = [&pieces](int, Json::parse_event_t, Json&) {
      if (++pieces > 32) throw Malformed();
      return true;
    };
    _json = Json::parse(request.body, limit, /*allow_exceptions=*/false);
  }

  const std::string& operator[](const char* key) const {
    const auto member = _json.find(key);
    if (member == _json.end() || !member->is_string()) throw Malformed();
    return member->get_ref<const std::string&>();
  }

 private:
  Json _json;
};

std::string BearerToken(const Request& request) {
  constexpr std::string_view Scheme = "Bearer ";
  const std::string header = request.get_header_value("Authorization");
  return header.starts_with(Scheme) ? header.substr(Scheme.size()) : "";
}

// Who counts as one client: an IPv4 address, or the /64 network in which an IPv6 client can choose its
// address. As bytes; empty if `text` is no address.
std::string NetworkOf(const std::string& text) {
  char bytes[16];
  if (inet_pton(AF_INET, text.c_str(), bytes) == 1) return {bytes, 4};
  if (inet_pton(AF_INET6, text.c_str(), bytes) != 1) return "";
  constexpr std::string_view MappedIpv4("\0\0\0\0\0\0\0\0\0\0\xff\xff", 12);
  return std::string_view(bytes, 12) == MappedIpv4 ? std::string(bytes + 12, 4) : std::string(bytes, 8);
}

// `answer` returns the reply's JSON, or void for an empty object.
template <class Answer>
httplib::Server::Handler Endpoint(Answer answer) {
  return [answer](const Request& request, Response& response) {
    Json reply = Json::object();
    if constexpr (std::is_void_v<decltype(answer(request))>) {
      answer(request);
    } else {
      reply = answer(request);
    }
    response.set_content(reply.dump(), "application/json");
  };
}

// `answer` returns the page's content. Neither that nor a refusal contains anything of the request.
httplib::Server::Handler Page(std::function<std::string_view(const Request&)> answer) {
  return [answer](const Request& request, Response& response) {
    std::string content;
    try {
      content = answer(request);
    } catch (const Refusal& refusal) {
      response.status = refusal.status;
      content = fmt::format("<p>{}</p>{}", refusal.what(),
                            refusal.status == Refusal::Unacceptable ? PasswordForm : "");
    }
    response.set_content(fmt::format(R"(<!doctype html>
<html lang="en">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Quellmar</title>
<h1>Quellmar</h1>
{}
</html>
)",
                                     content),
                         "text/html; charset=utf-8");
  };
}

}  // namespace

Service::Service(httplib::Server& http, const ServerOptions& options)
    : _options(options), _accounts(options), _mails(options) {
  http.set_payload_max_length(LargestBody);
  // One request a connection: the unread body of a refused one is never taken for the next.
  http.set_keep_alive_max_count(1);
  http.set_pre_routing_handler(Screen);
  http.set_default_headers({
      {"Cache-Control", "no-store"},
      {"Content-Security-Policy", "default-src 'none'; form-action 'self'; frame-ancestors 'none'"},
      {"Referrer-Policy", "no-referrer"},
      {"X-Content-Type-Options", "nosniff"},
  });
  AnswerErrorsInSentences(http);
  AddAccountEndpoints(http);
  AddLinkPages(http);
  AddPublications(http);
}

void Service::AddAccountEndpoints(httplib::Server& http) {
  const auto signUp = [this](const Request& request) {
    CountClient(request);
    const Body body(request);
    return Json{{"idToken", _accounts.SignUp(MailAddress(body["email"]), body["password"])}};
  };
  const auto login = [this](const Request& request) {
    const std::string client = CountClient(request);
    const Body body(request);
    return Json{{"idToken", _accounts.Login(MailAddress(body["email"]), body["password"], client)}};
  };
  const auto sendVerification = [this](const Request& request) {
    CountClient(request);
    const auto [address, isVerified] = _accounts.WhoHolds(Body(request)["idToken"]);
    if (isVerified) return;
    _mails.Add(address, _verificationMails, [this, address] { return _accounts.VerificationMail(address); });
  };
  const auto isVerified = [this](const Request& request) {
    return Json{{"emailVerified", _accounts.WhoHolds(BearerToken(request)).isVerified}};
  };
  const auto resetPassword = [this](const Request& request) {
    CountClient(request);
    const std::string address = MailAddress(Body(request)["email"]);
    // Whether the address is known is looked up later, so that the time of the answer doesn't tell it.
    _mails.Add(address, _resetMails, [this, address] { return _accounts.ResetMail(address); });
  };
  const auto deleteAccount = [this](const Request& request) { _accounts.Delete(Body(request)["idToken"]); };
  const auto commitSave = [this](const Request& request) {
    const Body body(request);
    _accounts.StoreSave(body["idToken"], body["text"]);
  };
  const auto getSave = [this](const Request& request) {
    auto save = _accounts.LoadSave(BearerToken(request));
    return Json{{"save", save ? Json(std::move(*save)) : Json()}};
  };
  const auto deleteSave = [this](const Request& request) { _accounts.DeleteSave(BearerToken(request)); };

  http.Post("/account/sign-up", Endpoint(signUp));
  http.Post("/account/login", Endpoint(login));
  http.Post("/account/send-verification", Endpoint(sendVerification));
  http.Get("/account/is-verified", Endpoint(isVerified));
  http.Post("/account/reset-password", Endpoint(resetPassword));
  http.Post("/account/delete-account", Endpoint(deleteAccount));
  http.Post("/account/commit-user-data", Endpoint(commitSave));
  http.Get("/account/get-user-data", Endpoint(getSave));
  http.Delete("/account/delete-user-data", Endpoint(deleteSave));
}

void Service::AddLinkPages(httplib::Server& http) {
  // Opening a link changes nothing: mail scanners open them too.
  const auto askToVerify = [this](const Request& request) {
    return _accounts.WasUsedToVerify(request.get_param_value("link")) ? IsVerified : VerificationForm;
  };
  const auto verify = [this](const Request& request) {
    _accounts.Verify(request.get_param_value("link"));
    return IsVerified;
  };
  const auto askPassword = [this](const Request& request) {
    _accounts.CheckResetLink(request.get_param_value("link"));
    return PasswordForm;
  };
  const auto setPassword = [this](const Request& request) {
    _accounts.SetPassword(request.get_param_value("link"), request.get_param_value("password"),
                          ClientOf(request));
    return "<p>Your password is changed. You can log in from the game now.</p>";
  };

  http.Get("/verify", Page(askToVerify));
  http.Post("/verify", Page(verify));
  http.Get("/new-password", Page(askPassword));
  http.Post("/new-password", Page(setPassword));
}

void Service::AddPublications(httplib::Server& http) {
  // The pattern admits no slash and no further dot: a name can't lead out of the folder.
  http.Get(R"(/tables/([A-Za-z0-9_-]{1,64}\.csv))", [this](const Request& request, Response& response) {
    const auto table = ReadFile(_options.TableFolder() / request.matches[1].str());
    if (!table) throw RefusalOf(Refusal::NotFound);
    response.set_content(*table, "text/csv; charset=utf-8");
  });
  http.Get(R"(/servertime\.php)", [](const Request&, Response& response) {
    response.set_content(fmt::format("{:%m-%d-%Y %H:%M:%S}", fmt::gmtime(std::time(nullptr))), PlainText);
  });
}

std::string Service::ClientOf(const Request& request) const {
  const auto [first, last] = request.headers.equal_range("X-Forwarded-For");
  if (_options.behindProxy && first != last) {
    if (std::next(first) != last) throw Malformed();  // nobody can tell which line is the proxy's
    // Only the last entry is the proxy's own; the client may have written the others.
    const std::string& chain = first->second;
    const std::string network = NetworkOf(chain.substr(chain.find_last_of(", ") + 1));
    if (!network.empty()) return network;
  }
  return NetworkOf(request.remote_addr);
}

std::string Service::CountClient(const Request& request) {
  std::string client = ClientOf(request);
  _clients.Count(client);
  return client;
}
