#pragma once

#include <map>
#include <optional>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/commands/time/PingTimeBuffer.h"
#include "core/container/LazyInjection.h"

namespace core {
class IApplicationStatusService;
class IHomeThreadHelper;
}  // namespace core

namespace commands {

class IRKCommandServer;
struct RKGameSyncTimeCommand;
struct RKPongCommand;

class ServerTimeModel final : public IServerTimeModel, public BaseRKCommandSubscriber {
 public:
  ServerTimeModel(IRKCommandDispatcher& dispatcher, core::IHomeThreadHelper& homeThread,
                  core::IApplicationStatusService& application, core::LazyInjection<IRKCommandServer> server);
  static void BindHandlers(Handlers& on);

  double GetTime() override;
  bool IsInit() const override { return _timeReady; }
  int32_t GetLastPing() const override { return _lastRawPing; }
  int32_t GetAvgPing() const override { return _pingTimeBuffer.average(); }
  void WhenHeard(Delegate<> then) override;

 private:
  // The device's time in seconds. If somebody sets the device's clock, this function ignores the jump, so
  // that no timer ends too early. The client then asks for the server's time.
  double ClientSecond();

  void OnPreConnect();
  void OnSyncCompleted();
  void OnPause(bool paused, float seconds);
  void TickTack();

  void RequestServerTime();
  void OnSyncServerTime(const RKGameSyncTimeCommand& command);
  uint32_t SendPing(double now);  // returns the ping's key
  void OnPong(const RKPongCommand& command);

  IRKCommandDispatcher& _dispatcher;
  core::LazyInjection<IRKCommandServer> _server;

  double _calendarOffset, _leaps = 0;
  bool _hasLeapt = false;

  // The server's time and the device's time at the same moment.
  double _lastServerTime = 0, _lastClientTime = 0;
  bool _timeReady = false;
  double _timeRequestTime;
  std::optional<double> _nowTime;  // the result of GetTime in this frame

  PingTimeBuffer _pingTimeBuffer;
  bool _pingReady = false;
  double _nextPingTime;
  int32_t _lastRawPing = -1;
  std::map<uint32_t, Delegate<>> _unheard;  // key: the ping whose answer the callback waits for
};

}  // namespace commands
