/*
 * Runs quellmar-server as a child process for tests and talks to it over HTTP with libcurl. Start
 * launches the program and reads its address from the captured output, and Addresses builds on
 * that. The two sides also share a data directory: tables are written into it, mail and output are
 * read back from it. Verify and SetPassword wait for a mailed link, open it, then post to it.
 * Process control hangs on _pid, where zero means that no child is running.
 */
#include "support/AccountServer.h"

#include <curl/curl.h>
#include <fcntl.h>
#include <fmt/format.h>
#include <openssl/pem.h>
#include <openssl/x509.h>
#include <sys/prctl.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <functional>
#include <stdexcept>
#include <thread>
#include <utility>

#include "engine/Files.h"

namespace {

constexpr auto Patience = std::chrono::seconds(60);

// Polls every 5 ms and tests the condition before the clock, so it runs at least once. Callers
// rely on its side effects to collect their result.
bool WaitUntil(const std::function<bool()>& holds) {
  const auto end = std::chrono::steady_clock::now() + Patience;
  while (!holds()) {
    if (std::chrono::steady_clock::now() > end) return false;
    std::this_thread::sleep_for(std::chrono::milliseconds(5));
  }
  return true;
}

// The line ends before the next newline: for "a\nbc\n" and start 2, find gives 4, so 2 characters,
// "bc", are taken. Without a newline the count is huge and substr stops at the end of the text.
std::string LineFrom(const std::string& text, size_t start) {
  return text.substr(start, text.find('\n', start) - start);
}

// libcurl aborts the transfer if the returned count differs from what it handed over.
size_t Collect(char* bytes, size_t size, size_t count, void* text) {
  static_cast<std::string*>(text)->append(bytes, size * count);
  return size * count;
}

void ExpectPage(const WebCall& call) {
  const auto [status, page] = call.Make();
  if (status != 200) throw std::runtime_error("the link was refused: " + page);
}

}  // namespace

void WriteCertificate(const std::string& file) {
  EVP_PKEY* key = EVP_PKEY_Q_keygen(nullptr, nullptr, "ED25519");
  X509* certificate = X509_new();
  // Validity runs from an hour ago to an hour ahead, so small clock differences don't matter.
  X509_gmtime_adj(X509_getm_notBefore(certificate), -3600);
  X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
  X509_NAME* name = X509_get_subject_name(certificate);
  X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("127.0.0.1"),
                             -1, -1, 0);
  X509_set_issuer_name(certificate, name);
  X509_set_pubkey(certificate, key);
  // Ed25519 takes no separate digest, hence the null. Issuer and subject are the same name, which
  // makes the certificate self-signed.
  X509_sign(certificate, key, nullptr);
  BIO* out = BIO_new_file(file.c_str(), "w");
  PEM_write_bio_X509(out, certificate);
  PEM_write_bio_PrivateKey(out, key, nullptr, nullptr, 0, nullptr, nullptr);
  BIO_free(out);
  X509_free(certificate);
  EVP_PKEY_free(key);
}

// A failed transfer yields status 0, which no HTTP reply has, so callers need no separate error
// path.
WebCall::Answer WebCall::Make() const {
  Answer answer;
  curl_slist* list = nullptr;
  for (const std::string& header : headers) list = curl_slist_append(list, header.c_str());
  CURL* curl = curl_easy_init();
  curl_easy_setopt(curl, CURLOPT_URL, url.c_str());
  // Keeps libcurl from collapsing "/../" and "/./", so the server sees the path as the test wrote
  // it.
  curl_easy_setopt(curl, CURLOPT_PATH_AS_IS, 1L);
  curl_easy_setopt(curl, CURLOPT_PROXY, "");
  curl_easy_setopt(curl, CURLOPT_CUSTOMREQUEST, method.c_str());
  curl_easy_setopt(curl, CURLOPT_HTTPHEADER, list);
  if (method == "POST") {
    // The explicit size lets the body contain zero bytes. libcurl doesn't copy the data, so body
    // must stay unchanged until the transfer ends.
    curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE, static_cast<long>(body.size()));
    curl_easy_setopt(curl, CURLOPT_POSTFIELDS, body.data());
  }
  if (!trustedCertificate.empty()) curl_easy_setopt(curl, CURLOPT_CAINFO, trustedCertificate.c_str());
  curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, Collect);
  curl_easy_setopt(curl, CURLOPT_WRITEDATA, &answer.body);
  curl_easy_setopt(curl, CURLOPT_TIMEOUT, static_cast<long>(Patience.count()));
  curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
  long status = 0;
  if (curl_easy_perform(curl) == CURLE_OK) curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
  answer.status = static_cast<int>(status);
  curl_easy_cleanup(curl);
  curl_slist_free_all(list);
  return answer;
}

AccountServer::AccountServer(std::vector<std::string> options) : _options(std::move(options)) { Start(); }

std::map<std::string, std::string, std::less<>> AccountServer::Addresses() const {
  return {{"account", _url + "/account"},
          {"backers", _url + "/tables/backers.csv"},
          {"rewardCode", _url + "/tables/rewardCode.csv"},
          {"serverTime", _url + "/servertime.php"}};
}

void AccountServer::Publish(const std::string& table, const std::string& text) const {
  WriteFile(data.path / "tables" / (table + ".csv"), text);
}

// Each link is handed out once per address: seen keeps the path of the last mail used, and only
// paths sorting after it count. If several new mails match, the one with the greatest path wins.
std::string AccountServer::LinkMailedTo(const std::string& address) {
  std::filesystem::path& seen = _seenMail[address];
  std::string link;
  const bool hasCome = WaitUntil([&] {
    for (const auto& file : ListFiles(data.path / "mail")) {
      if (file.extension() != ".eml" || file <= seen) continue;
      const std::string mail = *ReadFile(file);
      if (mail.find("\nTo: " + address + "\n") == mail.npos) continue;
      seen = file;
      link = LineFrom(mail, mail.find("\nhttp") + 1);
    }
    return !link.empty();
  });
  if (!hasCome) throw std::runtime_error("no mail has come for " + address);
  return link;
}

void AccountServer::Verify(const std::string& address) {
  const std::string link = LinkMailedTo(address);
  ExpectPage({.url = link});
  ExpectPage({.url = link, .method = "POST"});
}

void AccountServer::SetPassword(const std::string& address, const std::string& password) {
  const std::string link = LinkMailedTo(address);
  std::string form = "password=";
  // Every byte is escaped, so "a&" becomes "%61%26" and can't break the form. Unsigned char keeps
  // bytes above 127 at two hex digits.
  for (const unsigned char c : password) form += fmt::format("%{:02X}", c);
  ExpectPage({.url = link});
  ExpectPage({.url = link, .method = "POST", .body = form});
}

// Also serves as a restart: the port is cut from the previous _url, so one ending in ":4567" gives
// "4567" again.
void AccountServer::Start() {
  Kill();
  const auto program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("quellmar-server");
  std::vector<std::string> words{program, "--data", data.path, "--port",
                                 _url.empty() ? "0" : _url.substr(_url.rfind(':') + 1)};
  words.insert(words.end(), _options.begin(), _options.end());
  std::vector<char*> arguments;
  // These pointers refer into words, which must not change before execv.
  for (std::string& word : words) arguments.push_back(word.data());
  arguments.push_back(nullptr);

  // Truncating drops the previous run's output, so an old ready line can't be taken for the new
  // one.
  const int output = open((data.path / "output").c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
  const pid_t child = fork();
  if (child == 0) {
    prctl(PR_SET_PDEATHSIG, SIGKILL);  // ends the server when the test crashes
    dup2(output, STDOUT_FILENO);
    dup2(output, STDERR_FILENO);
    closefrom(STDERR_FILENO + 1);
    execv(arguments[0], arguments.data());
    // Skips the exit handlers and stream buffers inherited from the test process.
    _exit(127);
  }
  close(output);
  if (child < 0) throw std::runtime_error("no process can be made");
  _pid = child;

  constexpr std::string_view Ready = "Listening on ";
  std::string said;
  // The final newline shows that the address wasn't read half written.
  const auto isReady = [&] { return said.find(Ready) != said.npos && said.ends_with('\n'); };
  WaitUntil([&] {
    // A child that has ended is reaped here, and clearing _pid ends the wait early and keeps Kill
    // from signalling a reused number.
    if (waitpid(_pid, nullptr, WNOHANG) == _pid) _pid = 0;
    said = Output();
    return _pid == 0 || isReady();
  });
  if (!isReady()) {
    Kill();
    throw std::runtime_error(program.string() + " did not start: " + said);
  }
  _url = LineFrom(said, said.find(Ready) + Ready.size());
}

void AccountServer::Kill() {
  if (_pid == 0) return;
  kill(_pid, SIGKILL);
  waitpid(std::exchange(_pid, 0), nullptr, 0);
}

void AccountServer::Freeze() {
  if (_pid == 0) return;
  kill(_pid, SIGSTOP);
  // WUNTRACED makes this return once the child has actually stopped, not merely been signalled.
  waitpid(_pid, nullptr, WUNTRACED);
}

void AccountServer::Thaw() {
  if (_pid != 0) kill(_pid, SIGCONT);
}

std::string AccountServer::Output() const { return ReadFile(data.path / "output").value_or(""); }
