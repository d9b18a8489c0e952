#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/DateTime.h"
#include "engine/Task.h"

class IHttpSender;
struct Process;

// Who knows the time better than the player's device, whose clock can be set to anything.

struct GetTimeResult {
  DateTime Time;     // utc
  std::string Note;  // who said so, for the notes in the save
};

class IGetTime {
 public:
  virtual ~IGetTime() = default;
  // Nothing when there is no answer. It always ends.
  virtual Task<std::optional<GetTimeResult>> GetTimeTask() = 0;
};

// A page that says nothing but the time, in utc: 06-01-2024 13:05:09.
class GetTime_MyOwn : public IGetTime {
 public:
  GetTime_MyOwn(IHttpSender& web, std::string url) : _web(web), _url(std::move(url)) {}
  Task<std::optional<GetTimeResult>> GetTimeTask() override;

 private:
  IHttpSender& _web;
  std::string _url;
};

class GetTime_NetworkTime : public IGetTime {
 public:
  explicit GetTime_NetworkTime(std::string server, int port = 123)
      : _server(std::move(server)), _port(port) {}
  Task<std::optional<GetTimeResult>> GetTimeTask() override;

 private:
  std::string _server;
  int _port;
};

// Asks one after the other. An answer is believed when the device's clock says about the same, or else a
// second source: of the two clocks that differ, either may be the wrong one.
class GetTime_Multiple : public IGetTime {
 public:
  GetTime_Multiple(std::function<DateTime()> device, std::vector<std::unique_ptr<IGetTime>> sources)
      : _device(std::move(device)), _sources(std::move(sources)) {}
  Task<std::optional<GetTimeResult>> GetTimeTask() override;

 private:
  std::function<DateTime()> _device;
  std::vector<std::unique_ptr<IGetTime>> _sources;
};

// The game's own page, if BuildSettings.json has an address `serverTime`, and then the time servers of the
// network.
std::unique_ptr<IGetTime> CreateGetTime(Process& process);
