/*
 * Passes events and the player's id to the analytics, and registers the device for push messages.
 * Init only starts a check of the dependencies; OnDependenciesChecked gets its result, and on
 * success delivers the id and the events that were held back until then. Push messages need a
 * second trigger, PushPermissionGranted, whose task waits until that check has ended.
 */
#include "external/adapters/FirebaseBridge.h"

#include "core/login/IKinswayConnect.h"
#include "engine/device/services/Analytics.h"
#include "engine/device/services/PushMessaging.h"
#include "external/CrashlyticsService.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace external {

// ---- start-up

void FirebaseBridge::Init() {
  CustomLog::Log("Start waiting initialization");
  TheAnalytics().CheckDependencies(Delegate<bool>(this, &FirebaseBridge::OnDependenciesChecked));
}

void FirebaseBridge::OnDependenciesChecked(bool areAvailable) {
  _initState = areAvailable ? InitState::Success : InitState::Failed;
  if (!areAvailable) return CustomLog::LogError("Firebase init failed");
  CustomLog::Log("[Firebase] OnInitialized");
  TheAnalytics().SetCollectionEnabled(true);
  CrashlyticsService::FirebaseInitialized();
  // The id is set before the queued events go out, so that they are sent with the player already
  // known.
  if (std::optional<std::string> userId = std::exchange(_pendingUserId, {}))
    TheAnalytics().SetUserId(*userId);
  // The exchange empties the member before the loop, so the loop runs over a list of its own that
  // no call to Send can change.
  for (const std::function<void()>& call : std::exchange(_pendingAnalytics, {})) call();
}

void FirebaseBridge::UpdateAuthData(const std::string& userId, const std::string& serverInstance) {
  if (initialized())
    TheAnalytics().SetUserId(userId);
  else
    _pendingUserId = userId;
  _enableEvents = serverInstance.find("prod") != std::string::npos;
}

// ---- events

void FirebaseBridge::LogPurchaseEvent(const std::string& name, double price, const std::string& currency) {
  Send("LogPurchaseEvent", name, {{"value", price}, {"currency", currency}});
}

void FirebaseBridge::LogEvent(const std::string& name, const std::string& paramName, int32_t value) {
  Send("LogEvent", name, {{paramName, value}});
}

void FirebaseBridge::Send(const std::string& call, const std::string& name, const Json::Object& parameters) {
  const std::string event = name + " " + Json(parameters).ToText();
  // This check comes before the queue, so an event is queued only while events are enabled. A
  // queued event runs through Send again and is checked a second time.
  if (!_enableEvents)
    return CustomLog::LogWarning(Format("[Firebase] can not log {0} not prod build:: {1}", call, event));
  if (!initialized()) {
    CustomLog::Log("[Firebase] not initialized - pending analytics events");
    // The closure copies the name and the parameters, because the caller's references are gone by
    // the time it runs.
    return _pendingAnalytics.push_back([=, this] { Send(call, name, parameters); });
  }
  if (CatchAndLog("an event for the analytics", [&] { TheAnalytics().LogEvent(name, parameters); }))
    CustomLog::Log(Format("[Firebase] {0}:: {1}", call, event));
}

// ---- push messages

void FirebaseBridge::PushPermissionGranted() {
  // The exchange lets only the first call subscribe; a second one would add the listeners twice.
  if (!std::exchange(_subscribedToPushEvents, true)) SubscribeToPushEvents();
}

IBrambleTask<> FirebaseBridge::SubscribeToPushEvents() {
  co_await BrambleTasksUtilities::WaitWhile(this, [this] { return _initState == InitState::Processing; });
  // Both listeners are in place before Register, so a token that arrives at once isn't missed.
  ThePushMessaging().onToken.Add(this, &FirebaseBridge::OnToken);
  ThePushMessaging().onMessage.Add(this, &FirebaseBridge::OnMessage);
  ThePushMessaging().Register();
}

void FirebaseBridge::OnToken(const std::string& token) {
  CustomLog::Log("Received a registration token");
  _token = token;
  _kinsway->RegisterPushToken(token);
  onTokenReceived.Raise();
}

void FirebaseBridge::OnMessage(const std::string& sender) {
  CustomLog::Log("Received a new message from: " + sender);
}

std::optional<std::string> FirebaseBridge::token() const {
  if (initialized() && _token) return _token;
  CustomLog::LogError(initialized() ? "can not get token: token not already received"
                                    : "can not get token: firebase not initialized");
  return std::nullopt;
}

}  // namespace external
