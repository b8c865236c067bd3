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

// Asks the server to start the event once it may begin, and at a moment when the player can see its widget.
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
  bool _hasAsked = false;  // has asked, or is about to. Reset when the widget is hidden, and for a new event
};

}  // namespace wagon
