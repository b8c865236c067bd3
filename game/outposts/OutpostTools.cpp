/*
 * Asks for an outpost's ad badge if an ad is available and the outpost's waiting time since the
 * last one has passed.
 */
#include "game/outposts/OutpostTools.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "game/ads/IAdManager.h"
#include "game/outposts/IOutpostsManager.h"

namespace outposts {

void OutpostTools::TrySetAdNotification(const std::string& outpostId, const IOutpostsManager& outpostsManager,
                                        const ads::IAdManager& adManager,
                                        IRKCommandDispatcher& commandDispatcher) {
  const bool hasAd = adManager.IsAdAvailable(AdActionType::outpost_skip);
  // The outpost must exist even if there is no ad, because CanShowAdByServer is called first and
  // raises a KeyNotFoundError for an unknown one.
  if (outpostsManager.CanShowAdByServer(outpostId) && hasAd)
    commandDispatcher.DispatchCommand(
        NewNotificationCommand{.pattern = NotificationHelper::GetOutpostSkipTimeAd(outpostId),
                               .checkFunc = GameNotificationCheckFunc::DontLocalSave,
                               .forceAddingToActive = true});
}

}  // namespace outposts
