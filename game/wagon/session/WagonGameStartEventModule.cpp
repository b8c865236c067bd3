/*
 * Asks the server to start an available event once its widget is visible and a short delay has
 * passed. Availability and visibility can arrive in either order, and whichever comes second
 * schedules the timer. Hiding the widget or the start of the event kills it.
 */
#include "game/wagon/session/WagonGameStartEventModule.h"

#include <utility>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "core/commands/time/ISchedulerService.h"
#include "game/wagon/session/WagonGameMainModule.h"

namespace wagon {

WagonGameStartEventModule::WagonGameStartEventModule(IRKCommandServer& commandServer,
                                                     ISchedulerService& scheduler,
                                                     Ref<WagonGameMainModule> mainModule)
    : _commandServer(commandServer), _scheduler(scheduler) {
  mainModule->onEventStarted.AddListener(this, &WagonGameStartEventModule::OnEventStarted,
                                         TavrekEventListenerStrategy::Persistent);
}

void WagonGameStartEventModule::BindHandlers(Handlers& on) { on(&WagonGameStartEventModule::OnAvailable); }

// The visibility is kept, so that an event announced after the reconnect can be scheduled without
// another call from the widget.
void WagonGameStartEventModule::OnReConnect() { _isEventStartAvailable = _hasAsked = false; }

void WagonGameStartEventModule::OnAvailable(const RKWagonAvailableCommand&) {
  _isEventStartAvailable = true;
  _hasAsked = false;
  if (_isWidgetVisible) ScheduleTrySendStartEvent();
}

void WagonGameStartEventModule::WaitAndSendTryStartEvent(bool isWidgetVisible) {
  // Stored even when no event is available yet, because OnAvailable reads it later.
  _isWidgetVisible = isWidgetVisible;
  if (!_isEventStartAvailable) return;
  if (isWidgetVisible) return ScheduleTrySendStartEvent();
  KillTimer();
  // Lets the next showing of the widget begin a new, full delay.
  _hasAsked = false;
}

void WagonGameStartEventModule::ScheduleTrySendStartEvent() {
  // Tests and sets the flag in one step, so repeated calls neither restart the timer nor send a
  // second request.
  if (std::exchange(_hasAsked, true)) return;
  _scheduler.Register(WagonStartEventTimer, WagonEventDelay, {this, &WagonGameStartEventModule::OnEndTimer});
}

void WagonGameStartEventModule::OnEndTimer(const std::string&) {
  _commandServer.SendCommandToServer(RKWagonTryStartEventCommand());
}

void WagonGameStartEventModule::OnEventStarted() {
  KillTimer();
  _isEventStartAvailable = false;
}

void WagonGameStartEventModule::KillTimer() { _scheduler.ForceKillTimer(WagonStartEventTimer); }

}  // namespace wagon
