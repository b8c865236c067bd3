/*
 * Builds and sends the statistics events for the steps of a video. Each event goes through
 * PrepareEvent, which adds the placement, so AddDefaultParameters must be called before any of
 * them. SendAdStart must come before SendAdFinish, which measures the duration from the stored
 * start time.
 */
#include "game/ads/VideoAdsFlow.h"

#include "core/commands/time/Timer.h"
#include "core/container/LazyInjection.h"
#include "game/payments/ISubscriptionManager.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace ads {

namespace {
constexpr auto Level = AnalyticRichData::DefaultWithSessionData;
}

BrambleStatEventWrapper VideoAdsFlow::PrepareEvent(std::string_view reason) const {
  BrambleStatEventWrapper event = CreateEventWrapper();
  if (_placement.empty()) CustomLog::LogError("empty placement that unexpected");
  event.SetStringPD("ad_placement", _placement).SetReason(reason);
  return event;
}

void VideoAdsFlow::SendAdSuggested() {
  // std::exchange sets the flag and returns its old value, so only the first call after a reset
  // sends the event.
  if (!std::exchange(_suggestedSended, true)) PrepareEvent("client_suggested").Send(Level);
}

void VideoAdsFlow::SendAdStart() {
  _startTime = TheClock().realTime();
  PrepareEvent("client_start").Send(Level);
}

void VideoAdsFlow::SendAdFinish(std::string_view adNetwork) const {
  // The clock counts in seconds: a start at 100.0 and a finish at 130.5 give 30500.
  const int64_t milliseconds = ToInt64((TheClock().realTime() - _startTime) * 1000);
  PrepareEvent("client_finish")
      .SetStringPD("ad_network", adNetwork.empty() ? "unknown" : adNetwork)
      .SetLong("duration_ms", milliseconds)
      .Send(Level);
}

void VideoAdsFlow::SendAdFinishFailed(int32_t errorCode) const {
  PrepareEvent("client_failed").SetStringPD("ad_error_code", std::to_string(errorCode)).Send(Level);
}

void VideoAdsFlow::SendAdSkip() const {
  // Without a timer, the time left is reported as 0.
  std::shared_ptr<Timer> timer =
      LazyInjection<payments::ISubscriptionManager>()->GetSubscription(SubscriptionType::ads_premium).timer;
  PrepareEvent("client_skip")
      .SetUInt32("subscribe_time_left", timer ? ToUint32(timer->duration()) : 0)
      .Send(Level);
}

}  // namespace ads
