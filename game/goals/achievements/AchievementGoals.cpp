/*
 * Counts the progress of the achievement goals for full showcases and guild messages. A trigger is
 * first checked for relevance, and then the progress is counted again from the current furniture
 * or chat messages instead of being incremented. Repeated triggers therefore don't count anything
 * twice.
 */
#include "game/goals/achievements/AchievementGoals.h"

#include <algorithm>

#include "core/commands/payloads/social/ChatPayloads.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "game/chat/IChatManager.h"
#include "game/inventory/stock/IStockService.h"
#include "game/player/IUserInfoService.h"
#include "game/shop/items/IMapItemManager.h"
#include "libs/logging/CustomLog.h"

namespace goals {

namespace {

shop::IMapItemManager& Furniture() { return TheGame::ioc().Require<shop::IMapItemManager>(); }
inventory::IStockService& Stock() { return TheGame::ioc().Require<inventory::IStockService>(); }

// One full showcase of this kind is enough. Furniture without a stock container doesn't count.
bool HasFullShowcase(const std::string& kind) {
  return std::ranges::any_of(Furniture().GetMapItemByTag(kind), [](const shop::MapItemOnGridPtr& item) {
    auto showcase = Stock().GetStockContainer(item->id);
    return showcase && !showcase->hasFreeSlots();
  });
}

}  // namespace

bool FillShowcaseGaol::IsOneOfItsShowcases(const std::string& stockId) const {
  shop::MapItemOnGridPtr item =
      Stock().GetStockContainer(stockId) ? Furniture().GetMapItem(stockId) : nullptr;
  return item && item->wrapper && std::ranges::count(args().ident, item->wrapper->ident()) > 0;
}

void FillShowcaseGaol::UpdateCurrentProgress(const FillShowcaseActionTrigger& trigger) {
  // A forced update skips the check of the showcase, because such a trigger needn't name one. With
  // three kinds in the arguments, of which two have a full showcase, the progress is 2.
  if (trigger.forceUpdate || (trigger.wasOrBecameFilled && IsOneOfItsShowcases(trigger.uid)))
    SetProgress(std::ranges::count_if(args().ident, HasFullShowcase));
}

void FillShowcaseGaol::OnAchieved() { CustomLog::Log("FillShowcaseGaol Achieved"); }

bool SpecialGuildLogGoal::CanBeUpdateBy(const SpecialGuildLogTrigger& trigger) const {
  return (trigger.channel == ChannelType::clan || trigger.channel == ChannelType::clanlog) &&
         trigger.userId == TheGame::ioc().Require<player::IUserInfoService>().currentUserId();
}

void SpecialGuildLogGoal::UpdateCurrentProgress(const SpecialGuildLogTrigger& trigger) {
  auto counts = [&](const chat::ChatMessagePtr& message) {
    bool isOfGuild = message->channel_name.starts_with('c') || message->channel_name.starts_with('l');
    // Seconds between the message and the trigger's time. With `time` = 5, ages from 0 to just
    // under 300 count; messages later than the trigger don't.
    double age = trigger.lastMessageTime - message->time;
    return isOfGuild && message->user_id == trigger.userId && age >= 0 && age < args().time * 60;
  };
  SetProgress(std::ranges::count_if(TheGame::ioc().Require<chat::IChatManager>().messages(), counts));
}

void SpecialGuildLogGoal::OnAchieved() { CustomLog::Log("SpecialGuildLogGoal Achieved"); }

}  // namespace goals
