#include "engine/Sntp.h"

#include <netdb.h>
#include <sys/socket.h>
#include <unistd.h>

#include <array>
#include <atomic>
#include <chrono>
#include <cstring>
#include <memory>
#include <random>
#include <stdexcept>
#include <thread>

namespace {

using SteadyClock = std::chrono::steady_clock;

constexpr double SecondsFrom1900To1970 = 2'208'988'800;
constexpr double SecondsOfAnEra = 4'294'967'296;  // 32 bits of seconds; they start again at 0 in 2036

// A packet has 48 bytes. These are the offsets of the fields that are used.
using Packet = std::array<unsigned char, 48>;
constexpr size_t StratumAt = 1, OriginAt = 24, TransmitAt = 40;

// The result of a name look-up. It can take seconds, so a thread does it and the game polls once a frame.
struct Address {
  std::atomic<bool> isFound = false;
  std::unique_ptr<addrinfo, decltype(&freeaddrinfo)> list{nullptr, freeaddrinfo};
};

std::shared_ptr<Address> FindAddress(const std::string& server, int port) {
  auto address = std::make_shared<Address>();
  std::thread([address, server, port] {
    const addrinfo wanted{.ai_family = AF_UNSPEC, .ai_socktype = SOCK_DGRAM};
    addrinfo* found = nullptr;
    if (getaddrinfo(server.c_str(), std::to_string(port).c_str(), &wanted, &found) == 0)
      address->list.reset(found);
    address->isFound = true;
  }).detach();
  return address;
}

class Socket {
 public:
  // Connects to the first address that this machine can reach, and so receives packets only from there.
  explicit Socket(const addrinfo* addresses) {
    for (const addrinfo* each = addresses; each; each = each->ai_next) {
      _fd = socket(each->ai_family, SOCK_DGRAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0);
      if (_fd >= 0 && connect(_fd, each->ai_addr, each->ai_addrlen) == 0) return;
      Close();
    }
    throw std::runtime_error("no way to the time server");
  }
  ~Socket() { Close(); }
  Socket(const Socket&) = delete;
  Socket& operator=(const Socket&) = delete;

  void Send(const Packet& packet) { send(_fd, packet.data(), packet.size(), 0); }
  bool Receive(Packet& packet) {
    return recv(_fd, packet.data(), packet.size(), 0) == static_cast<ssize_t>(packet.size());
  }

 private:
  void Close() {
    if (_fd >= 0) close(_fd);
  }
  int _fd = -1;
};

bool IsAnswerTo(const Packet& question, const Packet& answer) {
  return std::memcmp(&answer[OriginAt], &question[TransmitAt], 8) == 0;
}

uint64_t TransmitTime(const Packet& packet) {
  uint64_t time = 0;
  for (size_t i = TransmitAt; i < TransmitAt + 8; i++) time = time << 8 | packet[i];
  return time;
}

// Whether the server has a synchronized clock: mode 4 is "server", leap 3 "not synchronized", stratum the
// distance to a reference clock (0: the server refuses the request, 16 and more: not synchronized).
bool IsTrustworthy(const Packet& answer) {
  const int leap = answer[0] >> 6, mode = answer[0] & 7, stratum = answer[StratumAt];
  return mode == 4 && leap != 3 && stratum >= 1 && stratum <= 15 && TransmitTime(answer) != 0;
}

double UnixSeconds(uint64_t time) {
  const double seconds = static_cast<double>(time) / SecondsOfAnEra - SecondsFrom1900To1970;
  return time >> 63 ? seconds : seconds + SecondsOfAnEra;
}

}  // namespace

Task<DateTime> AskNetworkTime(std::string server, int port, double secondsToWait) {
  const auto start = SteadyClock::now();
  const auto isLate = [&] {
    return std::chrono::duration<double>(SteadyClock::now() - start).count() > secondsToWait;
  };

  const auto address = FindAddress(server, port);
  co_await Scheduler::WaitUntil([&] { return address->isFound || isLate(); });
  if (!address->isFound || !address->list) throw std::runtime_error("no such time server: " + server);

  // The request has random bits in place of the time. The answer must repeat them, so it can't be forged
  // without seeing the request.
  Packet question{}, answer{};
  question[0] = 4 << 3 | 3;  // version 4, mode "client"
  std::random_device random;
  for (size_t i = TransmitAt; i < question.size(); i++) question[i] = static_cast<unsigned char>(random());

  Socket socket(address->list.get());
  const auto sent = SteadyClock::now();
  socket.Send(question);
  bool isAnswered = false;
  co_await Scheduler::WaitUntil([&] {
    while (!isAnswered && socket.Receive(answer)) isAnswered = IsAnswerTo(question, answer);
    return isAnswered || isLate();
  });
  if (!isAnswered) throw std::runtime_error("no answer from the time server");
  if (!IsTrustworthy(answer)) throw std::runtime_error("the time server doesn't know the time");

  const double roundTrip = std::chrono::duration<double>(SteadyClock::now() - sent).count();
  co_return DateTime::FromUnixSeconds(UnixSeconds(TransmitTime(answer)) + roundTrip / 2);
}
