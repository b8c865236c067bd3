#pragma once

#include <string>

#include "libs/base/Enums.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace engine {

// Which advertising network showed a video, and at which place in the game.
struct AdImpression {
  std::string network, placement;
};

// Videos that reward the player who watches them to the end.
class RewardedAds {
 public:
  // Call SetUserId, SetConsent and SetMetadata before Start.
  void SetUserId(std::string id) { userId = std::move(id); }
  void SetConsent(bool given) { SetMetadata("consent", given ? "True" : "False"); }
  void SetMetadata(std::string key, std::string value) { metadata.Set(std::move(key), std::move(value)); }
  void Start(std::string appKey);

  bool IsAvailable() const { return isStarted && isAvailable; }
  // Whether the player has watched today's maximum of videos at `placement`, a place in the game.
  bool IsCapped(const std::string& placement) const { return isCapped; }
  void SetServerParameters(OrderedMap<std::string, std::string> parameters) {
    serverParameters = std::move(parameters);
  }
  // Shows a video. Later frames raise onOpened and onClosed, or only onShowFailed if the video can't be
  // shown. If the player has earned the reward, onRewarded is raised too, before or after onClosed.
  void Show(std::string placement);
  void SetPaused(bool paused) { isPaused = paused; }
  std::string advertiserId() const { return {}; }

  Event<bool> onAvailabilityChanged;
  Event<> onOpened, onClosed, onRewarded, onClicked;
  Event<int /* code */, const std::string& /* description */> onShowFailed;
  Event<const AdImpression&> onImpression;

  // Videos are simulated, and `outcome` says how they end. `asked` shows a screen that the player can skip.
  MEMBER_ENUM(Outcome, int32_t, rewarded, closedEarly, failed, asked)
  Outcome outcome = Outcome::rewarded;
  bool isAvailable = true, isCapped = false, isStarted = false, isPaused = false;
  int errorCode = 509;
  std::string userId;
  OrderedMap<std::string, std::string> metadata, serverParameters;
};

RewardedAds& TheRewardedAds();

}  // namespace engine
