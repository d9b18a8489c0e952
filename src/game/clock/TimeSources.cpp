/*
 * Gets the real time from a web page or from network time servers, and turns failed requests into
 * a log entry and nullopt. GetTime_Multiple asks its sources in turn and accepts an answer only if
 * something else supports it. CreateGetTime sets their order: the configured page first, then the
 * public servers.
 */
#include "game/clock/TimeSources.h"

#include <algorithm>
#include <cmath>

#include "engine/Log.h"
#include "engine/Sntp.h"
#include "engine/Web.h"
#include "game/Process.h"

namespace {

// Seconds.
constexpr double SecondsToWait = 3;
constexpr double LateAnswer = 10;     // after this the computer must have slept, and the answer is outdated
constexpr double RightClock = 600;    // an answer that differs less from the device's clock is accepted
constexpr double TheSameAnswer = 10;  // two sources that differ less agree

}  // namespace

Task<std::optional<GetTimeResult>> GetTime_MyOwn::GetTimeTask() {
  try {
    HttpRequest request{.url = _url, .secondsToWait = SecondsToWait, .longestAnswer = 1000};
    const std::string page = co_await _web.Send(std::move(request));
    if (const auto time = DateTime::Parse(page, "MM-dd-yyyy HH:mm:ss"))
      co_return GetTimeResult{time->ToUtc(), "MyOwn(" + page + ")"};
    Debug::Log("GetTime_MyOwn", "the page doesn't tell the time");
  } catch (const std::exception& error) {
    Debug::Log("GetTime_MyOwn", error.what());
  }
  co_return std::nullopt;
}

Task<std::optional<GetTimeResult>> GetTime_NetworkTime::GetTimeTask() {
  try {
    const DateTime time = co_await AskNetworkTime(_server, _port, SecondsToWait);
    co_return GetTimeResult{time, "NetworkTime(" + time.ToString() + ")"};
  } catch (const std::exception& error) {
    Debug::Log("GetTime_NetworkTime", error.what());
  }
  co_return std::nullopt;
}

Task<std::optional<GetTimeResult>> GetTime_Multiple::GetTimeTask() {
  std::vector<double> lags;  // how far the answers are ahead of the device's clock
  for (const auto& source : _sources) {
    const DateTime before = _device();
    std::optional<GetTimeResult> answer = co_await source->GetTimeTask();
    const DateTime now = _device();
    // A late answer isn't remembered either, so it can't confirm a later one.
    if (!answer || std::abs(now - before) > LateAnswer) continue;

    // Lags are compared instead of times, since the sources answer at different moments. If the
    // device is two hours slow, a first lag of 7200 is only remembered; a second of 7203 is within
    // 10 of it, and that answer is returned.
    const double lag = answer->Time - now;
    const auto agrees = [lag](double other) { return std::abs(lag - other) < TheSameAnswer; };
    if (std::abs(lag) < RightClock || std::ranges::any_of(lags, agrees)) co_return answer;
    lags.push_back(lag);
  }
  co_return std::nullopt;
}

std::unique_ptr<IGetTime> CreateGetTime(Process& process) {
  std::vector<std::unique_ptr<IGetTime>> sources;
  if (const auto url = process.buildSettings.Address("serverTime"); !url.empty())
    sources.push_back(std::make_unique<GetTime_MyOwn>(*process.web, std::string(url)));
  for (const char* server : {"pool.ntp.org", "2.pool.ntp.org"})  // these names lead to different servers
    sources.push_back(std::make_unique<GetTime_NetworkTime>(server));
  // The lambda and the page's source refer to `process` and its web object, which must outlive the
  // result.
  return std::make_unique<GetTime_Multiple>([&process] { return process.GetDateTimeNow(); },
                                            std::move(sources));
}
