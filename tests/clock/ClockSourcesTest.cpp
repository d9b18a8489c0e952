// The time sources: a local web page and two local time servers, whose answers the test sets.

#include <gmock/gmock.h>
#include <poll.h>

#include "engine/Web.h"
#include "game/clock/ServerTimeNotes.h"
#include "game/clock/TimeSources.h"
#include "support/LocalSocket.h"

namespace {

// Month and day differ, so an answer read in the wrong order would give 6 January and fail.
const DateTime RightTime(2024, 6, 1, 13, 5, 9, DateTime::Kind::utc);

// A web server for one thread: Serve returns at once if there is nothing to do, and keeps an
// accepted connection until its request arrives in a later call.
struct Page {
  LocalSocket listening{SOCK_STREAM};
  std::string answer;

  // Answers one request, if there is one.
  void Serve() {
    // The flag makes the new connection non-blocking, so that recv below doesn't wait for a
    // request that is still on its way.
    if (_connection < 0) _connection = accept4(listening, nullptr, nullptr, SOCK_NONBLOCK);
    char question[1000];
    if (_connection < 0 || recv(_connection, question, sizeof question, 0) <= 0) return;
    // Without MSG_NOSIGNAL, a client that has already hung up would end the whole test program
    // with SIGPIPE.
    send(_connection, answer.data(), answer.size(), MSG_NOSIGNAL);
    // Marks the place as free, so that the next call can accept another connection.
    close(std::exchange(_connection, -1));
  }

 private:
  int _connection = -1;
};

// The stated length always fits the body. The case that is cut off writes its header by hand
// instead: it promises 19 bytes and sends 10.
std::string Http(const std::string& body, int status = 200) {
  return "HTTP/1.1 " + std::to_string(status) + " X\r\nContent-Length: " + std::to_string(body.size()) +
         "\r\n\r\n" + body;
}

struct TimeServer {
  LocalSocket socket{SOCK_DGRAM};
  std::optional<double> error;  // how many seconds its clock is ahead; nullopt: it doesn't know the time

  void Serve() {
    unsigned char packet[48];
    sockaddr_in asker{};
    socklen_t size = sizeof asker;
    // A request is exactly 48 bytes, the size of an NTP header. Anything else is ignored,
    // including the -1 for no packet.
    if (recvfrom(socket, packet, sizeof packet, 0, reinterpret_cast<sockaddr*>(&asker), &size) != 48) return;
    // Returns the asker's own sending time as the origin time, by which an NTP client matches
    // answer and question. It must be copied before the server's time overwrites these bytes.
    std::copy_n(packet + 40, 8, packet + 24);
    // Version 4 in the middle bits and mode 4, a server's answer, in the lowest three: 4 * 8 + 4 =
    // 36.
    packet[0] = 4 << 3 | 4;
    // Stratum 2 is an ordinary server; 0 says that its time isn't valid, although the packet still
    // has one.
    packet[1] = error ? 2 : 0;
    // NTP counts seconds from 1900, Unix from 1970; the large constant is the distance between
    // them. The field is in network byte order.
    const uint32_t seconds =
        htonl(static_cast<uint32_t>(RightTime.ToUnixSeconds() + error.value_or(0) + 2208988800.0));
    std::copy_n(reinterpret_cast<const unsigned char*>(&seconds), 4, packet + 40);
    std::fill_n(packet + 44, 4, 0);
    sendto(socket, packet, sizeof packet, 0, reinterpret_cast<sockaddr*>(&asker), size);
  }
};

struct Network {
  Page page;
  TimeServer first, second;
  DateTime device = RightTime;
  HttpSender web;

  // Returns the source that answered, or an empty text.
  std::string Ask() {
    std::vector<std::unique_ptr<IGetTime>> sources;
    const std::string url = "http://127.0.0.1:" + std::to_string(page.listening.port) + "/servertime.php";
    sources.push_back(std::make_unique<GetTime_MyOwn>(web, url));
    // Both servers have the same address and so leave the same kind of note: a case can tell the
    // page from the servers, but not one server from the other.
    for (const TimeServer* server : {&first, &second})
      sources.push_back(std::make_unique<GetTime_NetworkTime>("127.0.0.1", server->socket.port));
    GetTime_Multiple all([this] { return device; }, std::move(sources));

    std::string note;
    Scheduler scheduler;
    // The coroutine gets its references as parameters, not as captures: the lambda is a temporary
    // and is gone after this statement, while the task goes on.
    const RunningTask asking = scheduler.StartOwned([](IGetTime& source, std::string& result) -> Task<> {
      const std::optional<GetTimeResult> answer = co_await source.GetTimeTask();
      result = answer ? answer->Note : "nobody";
    }(all, note));
    // Servers and client share one thread, so each turn lets all of them advance a little. The
    // poll without descriptors just sleeps for a millisecond.
    while (asking.IsRunning()) {
      page.Serve();
      first.Serve();
      second.Serve();
      scheduler.Frame(0, 0);
      poll(nullptr, 0, 1);
    }
    return note;
  }
};

}  // namespace

TEST(ClockSources, AnAnswerNeedsConfirmationByASecondSource) {
  constexpr double Year = 365 * 86'400;
  const std::string page = "MyOwn(06-01-2024 13:05:09)", network = "NetworkTime(06/01/2024 13:05:09)";
  const std::string right = Http("06-01-2024 13:05:09"), wrong = Http("06-01-2094 13:05:09");
  const std::optional<double> no;
  // The errors are in seconds, 0 being a right clock and no a server without the time. The device
  // counts as a witness too: a right page and a right device are enough, but one source that
  // contradicts the device needs another to confirm it.
  const struct {
    const char* name;
    std::string page;
    std::optional<double> first, second;
    double device;
    std::string who;
  } cases[] = {
      {"the page and the device agree", right, 0, 0, 0, page},
      {"a line too much", Http("06-01-2024 13:05:09\n"), 0, 0, 0, network},
      {"another country's way to write it", Http("2024-06-01 13:05:09"), 0, 0, 0, network},
      {"no such day", Http("02-30-2024 13:05:09"), 0, 0, 0, network},
      {"a hotel's page", Http("<html>Welcome! Please pay.</html>"), 0, 0, 0, network},
      {"endless", Http(std::string(100'000, '6')), 0, 0, 0, network},
      {"an error with a time in it", Http("06-01-2024 13:05:09", 500), 0, 0, 0, network},
      {"cut off", "HTTP/1.1 200 OK\r\nContent-Length: 19\r\n\r\n06-01-2024", 0, 0, 0, network},
      {"the page is in the future", wrong, 0, 0, 0, network},
      {"a server is in the past", "nonsense", -Year, 0, 0, network},
      {"only one that lies", wrong, no, no, 0, "nobody"},
      {"two that lie differently", wrong, -Year, no, 0, "nobody"},
      {"the device is wrong, two agree", right, 0, no, Year, network},
      {"the device is wrong, the second liar is found out", wrong, 0, 0, -Year, network},
      {"the device is wrong, and only one knows", right, no, no, Year, "nobody"},
  };
  for (const auto& [name, answer, first, second, device, who] : cases) {
    Network world;
    world.page.answer = answer;
    world.first.error = first;
    world.second.error = second;
    world.device = RightTime.AddSeconds(device);
    EXPECT_EQ(world.Ask(), who) << name;
  }
}

TEST(ClockSources, TheSaveRecordsWhichSourceAnswered) {
  const auto answer = [](int year, const char* note) {
    return GetTimeResult{DateTime(year, 1, 1, 0, 0, 0, DateTime::Kind::utc), note};
  };
  const auto note = [](int year, const std::string& from) {
    const int64_t stored = DateTime(year, 1, 1, 0, 0, 0, DateTime::Kind::utc).ToStored();
    return "{\"DateTime\":" + std::to_string(stored) + ",\"Platform\":\"" + from + "\"}";
  };
  const auto all = [&](const std::string& latest, const std::string& newest, const std::string& oldest) {
    return "{\"LatestNote\":" + latest + ",\"NewestNote\":" + newest + ",\"OldestNote\":" + oldest + "}";
  };
  const std::string first = UpdateServerTimeNotes("", answer(2024, "a"));
  EXPECT_EQ(first, all(note(2024, "a"), note(2024, "a"), note(2024, "a")));
  // An earlier date that arrives later becomes the latest and the oldest note, while the newest
  // stays at 2024.
  const std::string second = UpdateServerTimeNotes(first, answer(2023, "b"));
  EXPECT_EQ(second, all(note(2023, "b"), note(2024, "a"), note(2023, "b")));
  EXPECT_EQ(UpdateServerTimeNotes(second, answer(2025, "c")),
            all(note(2025, "c"), note(2025, "c"), note(2023, "b")));
  // Unreadable notes are treated like none at all: the answer starts them anew.
  for (const char* broken : {"[]", "{", R"({"NewestNote":5,"OldestNote":{"DateTime":"x"}})"})
    EXPECT_EQ(UpdateServerTimeNotes(broken, answer(2024, "a")), first) << broken;
}
