#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

// A socket on a free local port, for a test that acts as a server.
class LocalSocket {
 public:
  explicit LocalSocket(int type) : _fd(socket(AF_INET, type | SOCK_NONBLOCK, 0)) {
    sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
    socklen_t size = sizeof address;
    bind(_fd, reinterpret_cast<sockaddr*>(&address), size);
    if (type == SOCK_STREAM) listen(_fd, 5);
    getsockname(_fd, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
  }
  ~LocalSocket() { close(_fd); }
  LocalSocket(const LocalSocket&) = delete;
  LocalSocket& operator=(const LocalSocket&) = delete;
  operator int() const { return _fd; }

  int port = 0;

 private:
  int _fd;
};
