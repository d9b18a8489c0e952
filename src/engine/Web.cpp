#include "engine/Web.h"

#include <arpa/inet.h>
#include <curl/curl.h>

#include <algorithm>

namespace {

// A part of an address, such as the host; empty if `url` is none.
std::string PartOf(const std::string& url, CURLUPart which) {
  const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parsed(curl_url(), curl_url_cleanup);
  if (curl_url_set(parsed.get(), CURLUPART_URL, url.c_str(), 0) != CURLUE_OK) return "";
  char* text = nullptr;
  curl_url_get(parsed.get(), which, &text, 0);
  std::string copy = text ? text : "";
  curl_free(text);
  return copy;
}

bool IsOnThisMachine(const std::string& url) {
  const std::string host = PartOf(url, CURLUPART_HOST);
  in_addr address{};
  return host == "localhost" || host == "[::1]" ||
         (inet_pton(AF_INET, host.c_str(), &address) == 1 && ntohl(address.s_addr) >> 24 == 127);
}

// A request in progress. It is a local variable of its task, so that cancelling the task aborts it.
class Transfer {
 public:
  Transfer(std::shared_ptr<void> connections, HttpRequest request)
      : _connections(std::move(connections)), _request(std::move(request)), _easy(curl_easy_init()) {
    for (const auto& [name, value] : _request.headers)
      // A name that ends in a semicolon sends an empty header.
      _headers = curl_slist_append(_headers, (name + (value.empty() ? ";" : ": " + value)).c_str());

    _headers = curl_slist_append(_headers, "Expect:");  // don't ask before sending a long body

    Set(CURLOPT_PRIVATE, this);
    Set(CURLOPT_URL, _request.url.c_str());
    // Such a request may hold an unencrypted password, so it must not go through a proxy.
    if (IsOnThisMachine(_request.url)) Set(CURLOPT_PROXY, "");
    Set(CURLOPT_CUSTOMREQUEST, _request.method.c_str());
    Set(CURLOPT_HTTPHEADER, _headers);
    if (_request.method != "GET") {
      Set(CURLOPT_POSTFIELDS, _request.body.c_str());
      Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(_request.body.size()));
    }
    Set(CURLOPT_TIMEOUT_MS, std::max(1L, static_cast<long>(_request.secondsToWait * 1000)));
    Set(CURLOPT_PROTOCOLS_STR, "http,https");
    Set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    Set(CURLOPT_FOLLOWLOCATION, long{_request.followsRedirects});
    Set(CURLOPT_MAXREDIRS, 5L);
    Set(CURLOPT_ACCEPT_ENCODING, "");  // every encoding that the library can unpack
    Set(CURLOPT_NOSIGNAL, 1L);
    Set(CURLOPT_QUICK_EXIT, 1L);  // a frame never waits for a slow name server
    Set(CURLOPT_ERRORBUFFER, _error);
    Set(CURLOPT_WRITEDATA, this);
    Set(
        CURLOPT_WRITEFUNCTION, +[](char* data, size_t size, size_t count, void* transfer) {
          return static_cast<Transfer*>(transfer)->Receive({data, size * count});
        });
    curl_multi_add_handle(_connections.get(), _easy);
  }

  ~Transfer() {
    curl_multi_remove_handle(_connections.get(), _easy);
    curl_easy_cleanup(_easy);
    curl_slist_free_all(_headers);
  }

  Transfer(const Transfer&) = delete;
  Transfer& operator=(const Transfer&) = delete;

  // Does what can be done without waiting, for all requests that share the connections.
  bool IsOver() {
    int count = 0;
    curl_multi_perform(_connections.get(), &count);
    while (const CURLMsg* message = curl_multi_info_read(_connections.get(), &count)) {
      Transfer* transfer = nullptr;
      curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
      transfer->_result = message->data.result;
      transfer->_isOver = true;
    }
    return _isOver;
  }

  std::string TakeAnswer() {
    if (_result != CURLE_OK) throw HttpFailure(0, *_error ? _error : curl_easy_strerror(_result));
    long status = 0;
    curl_easy_getinfo(_easy, CURLINFO_RESPONSE_CODE, &status);
    if (status >= (_request.followsRedirects ? 400 : 300))
      throw HttpFailure(static_cast<int>(status), _answer);
    return std::move(_answer);
  }

 private:
  template <class Value>
  void Set(CURLoption option, Value value) {
    curl_easy_setopt(_easy, option, value);
  }

  // Returning less than the size of `data` aborts the transfer.
  size_t Receive(std::string_view data) {
    if (_answer.size() + data.size() > _request.longestAnswer) return 0;
    _answer += data;
    return data.size();
  }

  std::shared_ptr<void> _connections;
  HttpRequest _request;
  CURL* _easy;
  curl_slist* _headers = nullptr;
  char _error[CURL_ERROR_SIZE] = "";
  std::string _answer;
  CURLcode _result = CURLE_OK;
  bool _isOver = false;
};

}  // namespace

bool IsSafeForSecrets(const std::string& url) {
  const std::string scheme = PartOf(url, CURLUPART_SCHEME);
  return scheme == "https" || (scheme == "http" && IsOnThisMachine(url));
}

HttpSender::HttpSender() : _connections(curl_multi_init(), curl_multi_cleanup) {}

Task<std::string> HttpSender::Send(HttpRequest request) {
  const std::shared_ptr<void> connections = _connections;
  Transfer transfer(connections, std::move(request));
  co_await Scheduler::WaitUntil([&] { return transfer.IsOver(); });
  co_return transfer.TakeAnswer();
}
