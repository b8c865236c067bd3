/*
 * Holds the state that lets events and the user id arrive before the SDK is ready. All events,
 * including the two fixed ones for engagement and the tutorial, go through Send, which drops,
 * queues or sends them according to _enableEvents and _initState.
 */
#pragma once

#include <functional>
#include <vector>

#include "core/container/LazyInjection.h"
#include "external/IFirebaseBridge.h"
#include "libs/base/Json.h"
#include "libs/tasks/IBrambleTask.h"

namespace core {
class IKinswayConnect;
}

namespace external {

class FirebaseBridge final : public IFirebaseBridge, public Tracked {
 public:
  void Init() override;
  bool initialized() const override { return _initState == InitState::Success; }
  void UpdateAuthData(const std::string& userId, const std::string& serverInstance) override;

  void LogPurchaseEvent(const std::string& name, double price, const std::string& currency) override;
  void LogEngagedPlayerEvent() override { Send("LogEngagedPlayerEvent", "engaged_player", {}); }
  void LogTutorCompleteEvent() override { Send("LogTutorCompleteEvent", "tutor_complete", {}); }
  void LogEvent(const std::string& name, const std::string& paramName, int32_t value) override;

  void PushPermissionGranted() override;
  std::optional<std::string> token() const override;

 private:
  // Starts as Processing and leaves it when the dependency check answers. Only Success counts as
  // initialized.
  enum class InitState { Processing, Success, Failed };

  void OnDependenciesChecked(bool areAvailable);
  void Send(const std::string& call, const std::string& name, const Json::Object& parameters);
  IBrambleTask<> SubscribeToPushEvents();
  void OnToken(const std::string& token);
  void OnMessage(const std::string& sender);

  LazyInjection<IKinswayConnect> _kinsway;
  InitState _initState = InitState::Processing;
  bool _enableEvents = false, _subscribedToPushEvents = false;
  // A later id replaces a pending one, so just the latest is delivered.
  std::optional<std::string> _pendingUserId, _token;
  // Calls to Send, kept in order of arrival.
  std::vector<std::function<void()>> _pendingAnalytics;
};

}  // namespace external
