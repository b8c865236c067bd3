#pragma once

#include <optional>

#include "core/container/LazyInjection.h"
#include "engine/device/services/Attribution.h"
#include "external/IAdjustBridge.h"
#include "external/SdkSettings.h"
#include "libs/tasks/IBrambleTask.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
}  // namespace commands
namespace core {
class IBrambleStatService;
class ISettings;
}  // namespace core

namespace external {

// Finds out which partner's advertisement has brought the player. Reports that to the statistics and, once
// per start of the client, to the game server.
class AdjustBridge final : public IAdjustBridge, public Tracked {
 public:
  AdjustBridge(IRKCommandServer& server, IRKCommandDispatcher& dispatcher, ISettings& settings,
               LazyInjection<IBrambleStatService> statService);

  std::string adJustId() const override;
  void Init(const AdJust& settings) override;
  void UpdateAuthData(const std::string& userId, const std::string& serverInstance) override;

  void SendPurchaseEvent(const AttributedPurchase& paymentItem) override;
  void SendTutorialCompleteEvent() override;
  void SendPlayer5LevelEvent() override;

 private:
  void OnInstallReferrer(const std::optional<std::string>& referrer);
  IBrambleTask<> OnAttributionChanged(AttributionData attribution);
  IBrambleTask<std::string> PartnerOfInstallReferrer();
  void SendDataToGameServer();
  void Track(const char* name, AttributionEvent event);

  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;
  ISettings& _settings;
  LazyInjection<IBrambleStatService> _statService;

  std::optional<AdJust> _tokens;                // empty before Init
  std::optional<std::string> _installReferrer;  // empty until the app store answers; "" if it has none
  std::optional<std::string> _partner;          // empty until the SDK knows it
  std::string _adid;
  bool _enableEvents = false, _dataSended = false;
};

}  // namespace external
