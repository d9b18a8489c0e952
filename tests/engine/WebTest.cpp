// Requests to local servers, which answer within the frame loop as the test decides.

#include "engine/Web.h"

#include <gmock/gmock.h>
#include <poll.h>
#include <unistd.h>

#include "engine/Codec.h"
#include "engine/Sntp.h"
#include "support/LocalSocket.h"

using testing::HasSubstr;

namespace {

// Client and server share one thread: a task asks, and between its frames the test plays the
// server. Neither side may block, or the other would not get its turn.
struct WebTest : testing::Test {
  Scheduler scheduler;
  RunningTask running;
  std::string result;

  // Runs frames until the task has ended.
  template <class Serve>
  void Play(Task<> task, Serve serve) {
    // Owned, so that the loop can ask whether it is still running. The loop has no limit of its
    // own and relies on the task to end, by an answer or by its time limit.
    running = scheduler.StartOwned(std::move(task));
    while (running.IsRunning()) {
      serve();
      // No time passes for the scheduler, so the time limits of the requests have to run on a
      // clock of their own.
      scheduler.Frame(0, 0);
      // Waits a millisecond on no descriptors at all, which keeps the loop from using the
      // processor without pause.
      poll(nullptr, 0, 1);
    }
  }
};

struct HttpTest : WebTest {
  LocalSocket listening{SOCK_STREAM};
  int connection = -1;
  std::string received;
  HttpSender sender;

  ~HttpTest() override { close(connection); }

  std::string Url() const { return "http://127.0.0.1:" + std::to_string(listening.port) + "/page?x=1"; }

  // Receives one request and sends one answer. With an empty answer it only receives.
  void Serve(const std::string& answer) {
    // Keeps at most one connection at a time. Being non-blocking, it makes recv return -1 when
    // nothing has arrived yet, and the next frame tries again.
    if (connection < 0) connection = accept4(listening, nullptr, nullptr, SOCK_NONBLOCK);
    char buffer[10'000];
    // One recv is taken for the whole request, which holds for the short ones used here. A count
    // of 0 means that the client has closed the connection.
    const ssize_t count = connection < 0 ? 0 : recv(connection, buffer, sizeof buffer, 0);
    if (count < 0 || connection < 0) return;
    received.append(buffer, static_cast<size_t>(count));
    if (count > 0 && answer.empty()) return;
    // Without MSG_NOSIGNAL, sending to a client that has already gone would end the test program
    // with SIGPIPE.
    if (count > 0) send(connection, answer.data(), answer.size(), MSG_NOSIGNAL);
    // Closing right after the answer is what cuts off a body shorter than its Content-Length.
    close(connection);
    connection = -1;
  }

  // Takes the request by value, so that it lives in the coroutine frame while the task waits.
  Task<> Ask(HttpRequest request) {
    try {
      result = "answer: " + co_await sender.Send(std::move(request));
    } catch (const HttpFailure& failure) {
      // The status is 0 when no usable answer came; otherwise it is the server's, with the body as
      // the message.
      result = "failure " + std::to_string(failure.status) + ": " + failure.what();
    }
  }
};

}  // namespace

TEST_F(HttpTest, SendsMethodHeadersAndBody) {
  const char* ok = "HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nhi";
  Play(Ask({.method = "PATCH",
            .url = Url(),
            .headers = {{"Content-Type", "application/json"}, {"Authorization", "Bearer x"}},
            .body = R"({"rank":5})"}),
       [&] { Serve(ok); });
  EXPECT_EQ(result, "answer: hi");
  EXPECT_THAT(received, testing::StartsWith("PATCH /page?x=1 HTTP/1.1\r\n"));
  EXPECT_THAT(received, HasSubstr("Content-Type: application/json\r\nAuthorization: Bearer x\r\n"));
  EXPECT_THAT(received, testing::EndsWith("\r\n\r\n{\"rank\":5}"));
  received.clear();
  // Without a method the request is a GET, and without a body it ends at the blank line after the
  // headers.
  Play(Ask({.url = Url()}), [&] { Serve(ok); });
  EXPECT_THAT(received, testing::StartsWith("GET /page?x=1 HTTP/1.1\r\n"));
  EXPECT_THAT(received, testing::EndsWith("\r\n\r\n"));
}

TEST_F(HttpTest, ReportsEveryKindOfBrokenAnswer) {
  // Packed, these 5000 bytes are well below the limit of 1000 used below, so the case fails only
  // if the limit also applies to what is unpacked.
  const std::string bomb = Gzip(std::string(5000, 'a'));
  const struct {
    const char* name;
    std::string answer, result;
  } cases[] = {
      {"refused", "HTTP/1.1 403 Forbidden\r\nContent-Length: 9\r\n\r\nnot today", "failure 403: not today"},
      {"cut off", "HTTP/1.1 200 OK\r\nContent-Length: 90\r\n\r\nhi", "failure 0"},
      {"huge", "HTTP/1.1 200 OK\r\nContent-Length: 2000\r\n\r\n" + std::string(2000, 'a'), "failure 0"},
      {"huge when unpacked",
       "HTTP/1.1 200 OK\r\nContent-Encoding: gzip\r\nContent-Length: " + std::to_string(bomb.size()) +
           "\r\n\r\n" + bomb,
       "failure 0"},
      {"nonsense", "who is there?", "failure 0"},
      {"sends us to a file",
       "HTTP/1.1 302 Found\r\nLocation: file:///etc/passwd\r\nContent-Length: 0\r\n\r\n", "failure 0"},
      {"silent", "", "failure 0"},
  };
  for (const auto& [name, answer, expected] : cases) {
    // The silent server is given 0.2 seconds, because that case has to wait out its full time. The
    // other cases end as soon as the answer or the close arrives.
    Play(Ask({.url = Url(), .secondsToWait = answer.empty() ? 0.2 : 10, .longestAnswer = 1000}),
         [&] { Serve(answer); });
    // Compares only the beginning, which leaves the wording after "failure 0" open.
    EXPECT_THAT(result, testing::StartsWith(expected)) << name;
  }
  Play(Ask({.url = "http://127.0.0.1:1/"}), [] {});
  EXPECT_THAT(result, testing::StartsWith("failure 0"));
  // The same scheme as in the redirect above, this time asked for directly. Neither may read a
  // local file.
  Play(Ask({.url = "file:///etc/passwd"}), [] {});
  EXPECT_THAT(result, testing::StartsWith("failure 0"));
}

TEST_F(HttpTest, ACancelledRequestIsClosedAndDoesntAffectOthers) {
  running = scheduler.StartOwned(Ask({.url = Url()}));
  while (received.empty()) {
    // Receives without answering, so the request is under way when it is cancelled.
    Serve("");
    scheduler.Frame(0, 0);
  }
  running.Cancel();
  // Serve still holds the first connection. It must see that one closed before it accepts the
  // second, so a cancelled request that stayed open would leave this one without an answer.
  Play(Ask({.url = Url()}), [&] { Serve("HTTP/1.1 200 OK\r\nContent-Length: 2\r\n\r\nhi"); });
  EXPECT_EQ(result, "answer: hi");
}

namespace {

struct SntpTest : WebTest {
  LocalSocket server{SOCK_DGRAM};

  Task<> Ask(double secondsToWait) {
    try {
      result =
          (co_await AskNetworkTime("127.0.0.1", server.port, secondsToWait)).ToString("yyyy-MM-dd HH:mm:ss");
    } catch (const std::exception& error) {
      result = error.what();
    }
  }

  // Answers as a correct server would on 1 June 2024 at 13:05:09, after `change` has altered the packet.
  template <class Change>
  void Serve(Change change) {
    unsigned char packet[48];
    sockaddr_in asker{};
    socklen_t size = sizeof asker;
    // Returns -1 while no question has arrived, which differs from 48 as well, so the next frame
    // tries again.
    if (recvfrom(server, packet, sizeof packet, 0, reinterpret_cast<sockaddr*>(&asker), &size) !=
        sizeof packet)
      return;
    std::copy_n(packet + 40, 8, packet + 24);  // returns the request's timestamp
    // Version 4 and mode 4, a server's answer; the two top bits stay 0, meaning the clock is in
    // step. The next byte is the server's distance from a reference clock.
    packet[0] = 4 << 3 | 4;
    packet[1] = 2;
    // The protocol counts from 1900, which is 2208988800 seconds before 1970, and sends the
    // highest byte first. The sum still fits into 32 bits.
    const uint32_t seconds = htonl(1717247109u + 2208988800u);
    std::copy_n(reinterpret_cast<const unsigned char*>(&seconds), 4, packet + 40);
    std::fill_n(packet + 44, 4, 0);
    size_t length = sizeof packet;
    // Alters a packet that is already correct, so a case differs from a good answer in just one
    // respect.
    change(packet, length);
    sendto(server, packet, length, 0, reinterpret_cast<sockaddr*>(&asker), size);
  }
};

}  // namespace

TEST_F(SntpTest, RejectsInvalidAnswers) {
  const char *none = "no answer from the time server", *unsure = "the time server doesn't know the time";
  using Change = void (*)(unsigned char*, size_t&);
  const struct {
    const char* name;
    Change change;
    const char* result;
  } cases[] = {
      {"good", [](unsigned char*, size_t&) {}, "2024-06-01 13:05:09"},
      {"after 2036",
       [](unsigned char* packet, size_t&) {
         // The 32-bit count starts again at 0 on 7 February 2036 at 06:28:16. The bytes now say 1,
         // which must be read as one second after that and not as 1900.
         std::fill_n(packet + 40, 3, 0);
         packet[43] = 1;
       },
       "2036-02-07 06:28:17"},
      {"no time in it", [](unsigned char* packet, size_t&) { std::fill_n(packet + 40, 8, 0); }, unsure},
      {"not our question", [](unsigned char* packet, size_t&) { packet[24] ^= 1; }, none},
      {"too short", [](unsigned char*, size_t& length) { length = 47; }, none},
      {"sends us away", [](unsigned char* packet, size_t&) { packet[1] = 0; }, unsure},
      {"out of step", [](unsigned char* packet, size_t&) { packet[0] |= 3 << 6; }, unsure},
      {"no server", [](unsigned char* packet, size_t&) { packet[0] = 4 << 3 | 3; }, unsure},
  };
  for (const auto& [name, change, expected] : cases) {
    // `none` is compared as a pointer, which works because the table uses the same variable. Those
    // answers are ignored and the wait runs to its end, so it is kept short; an `unsure` answer
    // ends the request at once.
    Play(Ask(expected == none ? 0.1 : 5), [&] { Serve(change); });
    EXPECT_EQ(result, expected) << name;
  }
  Play(Ask(0.1), [] {});
  EXPECT_EQ(result, none);
}

TEST_F(SntpTest, FailsWithoutAServer) {
  Play(
      [](WebTest& test) -> Task<> {
        try {
          // Names ending in .invalid are reserved and don't resolve, so this fails at the lookup,
          // before a packet is sent.
          co_await AskNetworkTime("no.such.server.invalid", 123, 1);
        } catch (const std::exception& error) {
          test.result = error.what();
        }
      }(*this),
      [] {});
  EXPECT_EQ(result, "no such time server: no.such.server.invalid");
}
