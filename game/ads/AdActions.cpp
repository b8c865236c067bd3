/*
 * Works out how much of a running wait a video would cut. Each CanSkip first asks for the
 * placement, looks up the waiting thing only if a video can be shown, and leaves canSkip false if
 * either is missing; Seconds then turns the resulting AdSkip into a number. An AdSkip is a
 * snapshot: the managers and the server time are read anew at each call.
 */
#include "game/ads/AdActions.h"

#include <cmath>
#include <limits>

#include "core/commands/payloads/heroes/RKDungeonRun.h"
#include "core/commands/payloads/social/GuildHelpPayloads.h"
#include "core/commands/time/IServerTimeModel.h"
#include "core/container/LazyInjection.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/guild/IGuildHelpManager.h"
#include "game/heroes/ICharacterManager.h"
#include "game/shop/grid/AreaWrapper.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "libs/base/Numbers.h"
#include "libs/logging/CustomLog.h"

namespace ads {

namespace {

template <class Service>
Service& The() {
  return TheGame::ioc().Require<Service>();
}

// After endTime, timeLeft is negative while canSkip stays true; AdSkip::Seconds turns that into 0.
AdSkip Until(double endTime, const AdPlacementInfo& placement) {
  return {.canSkip = true, .timeLeft = endTime - The<IServerTimeModel>().GetTime(), .placement = placement};
}

}  // namespace

double AdSkip::Seconds(double lastSeconds) const {
  if (!canSkip) return 0;
  const double least = placement.settings ? placement.settings->GetMinSkipValue() : 0;
  // With value 30 and a minimum of 60, a wait of 1000 gives 300, and a wait of 100 gives 60
  // because 30 would be below the minimum. With 45.2 left, the result is lastSeconds, so the video
  // can end the wait. The outer max keeps a wait that is already over from giving a negative
  // number.
  return std::max(0.0, timeLeft < least ? lastSeconds : std::max(least, timeLeft * placement.value / 100));
}

double AdSkip::Seconds() const { return Seconds(std::ceil(timeLeft)); }

AdSkip AdActionSkipUpgradeMapItemTime::CanSkip() const {
  const AdPlacementInfo placement = GetPlacementInfo();
  shop::MapItemOnGridPtr item =
      placement.canShow ? The<shop::IMapItemManager>().GetMapItem(context().item_id) : nullptr;
  if (!item || !item->wrapper || !item->wrapper->upgStartTime()) return {.placement = placement};
  return Until(*item->wrapper->upgStartTime() + item->wrapper->upgDuration(), placement);
}

AdSkip AdActionSkipExtentTime::CanSkip() const {
  const AdPlacementInfo placement = GetPlacementInfo();
  if (!placement.canShow) return {.placement = placement};
  auto& builder = The<shop::IShopBuilderManager>();
  shop::ExtensionRegionPtr region = builder.currentExtensionInProgress();
  if (!region || builder.isCurrentExtensionInComplete()) return {.placement = placement};
  return Until(region->expire_time, placement);
}

AdSkip AdActionSkipRestTime::CanSkip() const {
  const AdPlacementInfo placement = GetPlacementInfo();
  heroes::CharacterPtr character = placement.canShow ? The<heroes::ICharacterManager>().GetCharacter(
                                                           context().id, context().character_type)
                                                     : nullptr;
  if (!character || character->status().state != heroes::CharacterState::Resting)
    return {.placement = placement};
  return Until(character->stateEndTime(), placement);
}

AdSkip AdActionDungeonRunTime::CanSkip() const {
  const AdPlacementInfo placement = GetPlacementInfo();
  std::shared_ptr<RKDungeonRun> run =
      placement.canShow ? The<dungeons::IDungeonManager>().GetStartedRun(context().run_id) : nullptr;
  if (!run || run->status != DungeonRunStatus::in_battle) return {.placement = placement};
  // The run has no start time yet, so its end can't be computed. A reader of timeLeft sees an
  // endless wait, not one that has run out, and Seconds still gives 0.
  if (!run->started_at) return {.timeLeft = std::numeric_limits<double>::max(), .placement = placement};
  return Until(run->endTime(), placement);
}

AdSkip AdActionGuildHelpRequest::CanSkip() const {
  const AdPlacementInfo placement = GetPlacementInfo();
  if (!placement.canShow) return {.placement = placement};
  const GuildHelpRequest* request = The<guild::IGuildHelpManager>().HelpRequests().Find(_hkey);
  if (!request) CustomLog::LogError("Can't find request with ident " + _hkey);
  if (!request || !The<guild::IGuildHelpManager>().CanApplyHelpRequest(_hkey, DealHelpType::deal_ad))
    return {.placement = placement};
  AdSkip skip = Until(request->end_time, placement);
  // Unlike the other waits, one that has run out can't be skipped: at timeLeft 0 or below, canSkip
  // becomes false.
  skip.canSkip = skip.timeLeft > 0;
  return skip;
}

double AdActionGuildHelpRequest::CalculateSkipTime() const {
  const AdSkip skip = CanSkip();
  return skip.Seconds(RoundAwayFromZero(skip.timeLeft));
}

}  // namespace ads
