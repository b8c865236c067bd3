#pragma once

#include <string>

#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace external {

struct IronSource;

// A video that is being shown. Its events come in the next frame at the earliest. After the video has closed,
// this object exists until the next video is shown.
class IRewardedVideo : public Tracked {
 public:
  Event<> onVideoOpened, onVideoClosed;
  Event<int32_t /* code */> onFailedToShowVideo;  // also raised if the player hasn't watched to the end
  Event<const std::string& /* network */> onSuccessfullyShown;
};

// The SDK that shows advertisements.
class IIronSourceBridge {
 public:
  using ServerParameters = OrderedMap<std::string, std::string>;
  virtual ~IIronSourceBridge() = default;

  Event<> onRewardedVideoStatusChanged;
  Event<const std::string& /* network */, const std::string& /* placement */> onImpressionSuccessEvent;

  // ---- start-up
  virtual void Init(const IronSource& settings) = 0;
  virtual void SetCustomUserId(const std::string& id) = 0;
  virtual void SetGDPRConsent(bool consent) = 0;
  virtual void SetCCPACompliance(bool compliance) = 0;
  virtual void StartAdsInitializationProcess() = 0;
  virtual bool alreadyInitialized() const = 0;

  virtual bool CanShowRewardedVideo(const std::string& placement) const = 0;
  // Empty if no video can be shown.
  virtual Ref<IRewardedVideo> TryShowRewardedVideo(const std::string& placement,
                                                   const ServerParameters& serverParams) = 0;
  virtual std::string GetAdvertiserId() const = 0;  // empty when it isn't known
  virtual std::string GetApiKey() const = 0;
};

}  // namespace external
