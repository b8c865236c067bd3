/*
 * Builds the events about permissions, updates, ping and similar matters. They share one event
 * type, so the reason is what tells them apart. Each method creates a wrapper, sets the reason and
 * its own values, and chooses how much common data goes along.
 */
#include "core/statistics/GameEventsStatFlow.h"

namespace core {

void GameEventsStatFlow::SendRateUsRaise() const {
  CreateEventWrapper().SetReason("rate_us_raise").Send(AnalyticRichData::DefaultWithSessionData);
}

void GameEventsStatFlow::SendIdfaModeSet(std::string_view idfaModeRaw) const {
  CreateEventWrapper()
      .SetReason("idfa_mode_set")
      .SetStringPD("idfa_mode", idfaModeRaw)
      .Send(AnalyticRichData::Default);
}

void GameEventsStatFlow::SendIdfaDelay(int64_t delayMs) const {
  CreateEventWrapper()
      .SetReason("idfa_delay")
      .SetULong("idfa_delay_ms", delayMs)
      .Send(AnalyticRichData::Default);
}

// Uses the Minimum level, so a ping carries only the account and the client's version besides its
// own value.
void GameEventsStatFlow::SendPing(uint32_t raw) const {
  CreateEventWrapper().SetReason("ping").SetUInt32("ping", raw).Send(AnalyticRichData::Minimum);
}

void GameEventsStatFlow::SendAppUpdateRequest(uint32_t initKeyHash) const {
  CreateEventWrapper()
      .SetReason("app_update_request")
      .SetInitKey(initKeyHash)
      .Send(AnalyticRichData::Default);
}

void GameEventsStatFlow::Send(std::string_view reason) const {
  CreateEventWrapper().SetReason(reason).Send(AnalyticRichData::Default);
}

// Writes the same field as SendPushPermissionStatus, with the same words for granted and denied.
// Only the reason separates the player's answer from a report of the current state.
void GameEventsStatFlow::SendPushPermissionRequestResult(bool granted) const {
  CreateEventWrapper()
      .SetReason("push_notif_resolution")
      .SetStringPD("push_notif_mode", granted ? "granted" : "denied")
      .Send(AnalyticRichData::Default);
}

void GameEventsStatFlow::SendPushPermissionStatus(PushPermissionStatus status) const {
  CreateEventWrapper()
      .SetReason("push_notif_mode")
      .SetStringPD("push_notif_mode", NameOf(status))
      .Send(AnalyticRichData::Default);
}

}  // namespace core
