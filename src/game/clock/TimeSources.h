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

// Sources for the real time, since players can change the device's clock.

struct GetTimeResult {
  DateTime Time;     // utc
  std::string Note;  // the source, for UpdateServerTimeNotes
};

class IGetTime {
 public:
  virtual ~IGetTime() = default;
  // nullopt if there is no answer within some seconds.
  virtual Task<std::optional<GetTimeResult>> GetTimeTask() = 0;
};

// A web page whose only content is the time in utc: 06-01-2024 13:05:09.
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

// Asks the sources one after the other, until an answer agrees with the device's clock or with an earlier
// answer.
class GetTime_Multiple : public IGetTime {
 public:
  GetTime_Multiple(std::function<DateTime()> device, std::vector<std::unique_ptr<IGetTime>> sources)
      : _device(std::move(device)), _sources(std::move(sources)) {}
  Task<std::optional<GetTimeResult>> GetTimeTask() override;

 private:
  std::function<DateTime()> _device;
  std::vector<std::unique_ptr<IGetTime>> _sources;
};

// The page at the address `serverTime` of BuildSettings.json, if there is one, and then public time servers.
std::unique_ptr<IGetTime> CreateGetTime(Process& process);
