/*
 * Declares the events for a notification that is scheduled, shown or used to open the game. The
 * three public methods differ only in the reason they pass to Send.
 */
#pragma once

#include "core/statistics/StatHelper.h"

namespace engine {
struct LocalNotification;
}

namespace core {

// Events about the notifications that remind the player of the game.
class PushFlow final : public BaseStatFlow {
 public:
  TavrekStatEvent statType() const override { return TavrekStatEvent::push_flow; }

  void SendSchedule(const engine::LocalNotification& localPush) const { Send("schedule", localPush); }
  void SendShow(const engine::LocalNotification& localPush) const { Send("show", localPush); }
  void SendAppOpen(const engine::LocalNotification& localPush) const { Send("app_open", localPush); }

 private:
  // Reads what it needs from the notification during the call and keeps nothing, so the flow has
  // no state between events.
  void Send(std::string_view reason, const engine::LocalNotification& localPush) const;
};

}  // namespace core
