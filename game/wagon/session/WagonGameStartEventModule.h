#pragma once

#include <string>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "libs/base/Ref.h"

namespace commands {
class Handlers;
class IRKCommandServer;
class ISchedulerService;
}  // namespace commands
namespace payloads {
struct RKWagonAvailableCommand;
}

namespace wagon {

class WagonGameMainModule;

// When an event is available, asks the server to start it. Does so at a moment when the player can see the
// event's widget.
class WagonGameStartEventModule final : public BaseRKCommandSubscriber {
 public:
  static constexpr double WagonEventDelay = 1;
  static constexpr const char* WagonStartEventTimer = "WagonStartEventTimer";

  WagonGameStartEventModule(IRKCommandServer& commandServer, ISchedulerService& scheduler,
                            Ref<WagonGameMainModule> mainModule);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

  void WaitAndSendTryStartEvent(bool isWidgetVisible);

 private:
  void OnAvailable(const RKWagonAvailableCommand&);
  void ScheduleTrySendStartEvent();
  void OnEndTimer(const std::string&);
  void OnEventStarted();
  void KillTimer();

  IRKCommandServer& _commandServer;
  ISchedulerService& _scheduler;
  bool _isEventStartAvailable = false, _isWidgetVisible = false;
  // Prevents a second request to start the event while the event's widget stays visible.
  bool _hasAsked = false;
};

}  // namespace wagon
