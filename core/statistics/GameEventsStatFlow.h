/*
 * Declares one public method for each event about permissions, updates and the like. Events
 * without data of their own are only a reason text passed to the private Send.
 */
#pragma once

#include "core/statistics/StatHelper.h"

namespace core {

// Events that aren't part of the game itself, such as permissions and updates.
class GameEventsStatFlow final : public BaseStatFlow {
 public:
  // SendPushPermissionStatus sends these names as text, so renaming one changes the data that is
  // sent.
  MEMBER_ENUM(PushPermissionStatus, int32_t, granted = 0, denied, not_set)

  TavrekStatEvent statType() const override { return TavrekStatEvent::game_events; }

  void SendRateUsRaise() const;
  void SendIdfaModeSet(std::string_view idfaModeRaw) const;
  void SendIdfaDelay(int64_t delayMs) const;
  void SendPing(uint32_t raw) const;  // in milliseconds
  void SendAppUpdateRequest(uint32_t initKeyHash) const;
  void SendEulaRaise() const { Send("eula_raise"); }
  void SendEulaAccept() const { Send("eula_accept"); }
  void SendPushPermissionRequested() const { Send("push_notif_request"); }
  void SendPushPermissionRequestResult(bool granted) const;
  void SendPushPermissionStatus(PushPermissionStatus status) const;

 private:
  // Sends only the reason and the common data of the Default level.
  void Send(std::string_view reason) const;
};

}  // namespace core
