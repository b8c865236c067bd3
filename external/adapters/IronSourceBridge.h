/*
 * Declares the bridge between the game's interface for rewarded ads and the SDK. The setters for
 * consent only store their values, which take effect when StartAdsInitializationProcess reads
 * them, so they must be called before it.
 */
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "external/IIronSourceBridge.h"

namespace core {
class IApplicationStatusService;
}
namespace engine {
struct AdImpression;
}

namespace external {

// An incomplete type is enough here, because a shared_ptr remembers how to delete its object from
// the place where it was created.
class RewardedVideo;

class IronSourceBridge final : public IIronSourceBridge, public Tracked {
 public:
  explicit IronSourceBridge(IApplicationStatusService& applicationStatus)
      : _applicationStatus(applicationStatus) {}

  void Init(const IronSource& settings) override;
  void SetCustomUserId(const std::string& id) override;
  void SetGDPRConsent(bool consent) override { _gdprAccepted = consent; }
  void SetCCPACompliance(bool compliance) override { _ccpaAccepted = compliance; }
  void StartAdsInitializationProcess() override;
  bool alreadyInitialized() const override { return _initialized; }

  bool CanShowRewardedVideo(const std::string& placement) const override;
  Ref<IRewardedVideo> TryShowRewardedVideo(const std::string& placement,
                                           const ServerParameters& serverParams) override;
  std::string GetAdvertiserId() const override;
  std::string GetApiKey() const override { return _apikey; }

 private:
  void OnAvailabilityChanged(bool isAvailable);
  void OnImpression(const AdImpression& impression);
  void OnPause(bool isPaused, float pauseTime);

  IApplicationStatusService& _applicationStatus;
  std::string _apikey;
  // Empty means that no choice was given, which differs from a refusal (false).
  std::optional<bool> _gdprAccepted, _ccpaAccepted;
  bool _initialized = false;
  // Keeps the videos alive while they listen to the SDK.
  std::vector<std::shared_ptr<RewardedVideo>> _videos;
};

}  // namespace external
