/*
 * Turns one reward into a call to the part of the game that stores such things. HandleReward first
 * checks the requirements, then chooses a case by the reward's type. Most cases go through Give,
 * which looks up the service at that moment and logs a warning if there is none. Resources and
 * subscriptions have their own methods, because their item text must first be parsed into an enum
 * value. No result is returned, so a reward that can't be given shows up only in the log.
 */
#include "game/economy/rewards/RewardService.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/goals/GoalTriggers.h"
#include "core/container/IIoC.h"
#include "core/utils/StringExtensions.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/craft/slots/ICraftManager.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/heroes/ICharacterManager.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/misc/IMiscItemsManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/payments/ISubscriptionManager.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/resources/IResourceService.h"
#include "game/rewards/IBattlePassManager.h"
#include "game/shop/outside/IShopExternalItemsManger.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace economy {

using inventory::ItemSource;

namespace {

// A double, so that multiplying it by a number of days can't overflow an int32_t: 24856 days are
// already 2147558400 seconds.
constexpr double SecondsPerDay = 86400;

// `otherwise` is used only if the argument is missing. An argument that is present but empty is
// returned as it is.
std::string Argument(const Reward& reward, std::string_view name, std::string otherwise = "") {
  const std::string* value = reward.args.Find(name);
  return value ? *value : otherwise;
}

}  // namespace

template <class Model, class Call>
void RewardService::Give(const Reward& reward, Call call) {
  // TryGetClass may find nothing, so the result is tested before `call` gets the service by
  // reference. In that case the reward is dropped after the warning, and nothing tries again
  // later.
  if (Ref<Model> model = _ioc.TryGetClass<Model>())
    call(*model);
  else
    CustomLog::LogWarning("No service handles the reward " + reward.Print());
}

void RewardService::HandleReward(const Reward& reward, RewardHandleContext context) {
  // This comes before everything else, so a reward with unmet requirements leaves no log entry and
  // no partial effect.
  if (!_ioc.Require<player::IRequirementService>().InstantCheckRequirements(reward.reqs)) return;
  // The context is a set of bits. With 6, which is OverLimitByDefault (2) plus ForceShow (4),
  // `has` is true for both of these, and false for Offer, because 6 & 8 is 0.
  auto has = [&](RewardHandleContext flag) { return (context & flag) == flag; };
  const std::string& item = reward.item;
  int32_t count = reward.count;

  if (has(RewardHandleContext::OverLimitByDefault)) CustomLog::Log("reward: " + item + " force overlinit");
  // Either the reward itself or the caller can lift the limit. Only resources and reagents use
  // this; the other cases ignore it.
  bool isOverLimit = reward.is_overlimit || has(RewardHandleContext::OverLimitByDefault);

  switch (reward.type) {
    using enum RewardType;
    case resource:
      return AddResource(reward, isOverLimit);
    case player_exp:
      return _ioc.Require<IRKCommandDispatcher>().DispatchCommand(PlayerAddExpTrigger{.exp = count});
    case subscription:
      return AddSubscription(reward);

    case inv_item:
      return Give<inventory::IInventoryManager>(reward, [&](auto& goods) {
        // The source records whether the goods came from an offer. Without a "rarity" argument,
        // the text "common" is parsed.
        goods.AddItemToInventory(item, count,
                                 has(RewardHandleContext::Offer) ? ItemSource::Offer : ItemSource::Reward,
                                 tryParseEnum<Rarity>(Argument(reward, "rarity", "common")));
      });
    case reagent:
      return Give<inventory::IReagentManager>(reward, [&](auto& reagents) {
        if (isOverLimit)
          reagents.AddReagent(item, count);
        else
          reagents.AddReagentLimited(item, count);
      });
    case inv_misc:
      return Give<inventory::IMiscItemsManager>(
          reward, [&](auto& miscItems) { miscItems.AddItems(item, count, ItemSource::Reward); });
    case unlock_blueprint:
      return Give<craft::IBlueprintManager>(reward, [&](auto& blueprints) {
        // The flag is negative, but the parameter is positive: with DontShowOnUnlock set, `false`
        // is passed.
        blueprints.BlueprintUnlock(item, !has(RewardHandleContext::DontShowOnUnlock));
      });
    case craft_slot:
      return Give<craft::ICraftManager>(reward, [&](auto& crafts) { crafts.AddNewCraftSlots(count); });

    case customisation_item:
      return Give<customisation::ICustomisationManager>(
          reward, [&](auto& wardrobe) { wardrobe.AddCustomisationItemToAvailable(item); });

    case surface_kit:
      return Give<shop::IShopSurfaceKitsModel>(reward, [&](auto& kits) { kits.AddSurfaceKit(item); });
    case external_item:
      return Give<shop::IShopExternalItemsManger>(reward, [&](auto& outside) { outside.AddItem(item); });

    case unlock_dungeon:
      return Give<dungeons::IDungeonManager>(reward, [&](auto& dungeons) { dungeons.DungeonUnlock(item); });
    case champion_rank_exp:
      return Give<heroes::ICharacterManager>(reward, [&](auto& roster) { roster.AddRankUpExp(item, count); });
    case heroes_slots:
      return Give<heroes::ICharacterManager>(reward, [&](auto& roster) { roster.AddExtraSlots(count); });

    case battle_pass_point:
      return Give<rewards::IBattlePassManager>(reward,
                                               [&](auto& passes) { passes.AddBattlePassCoins(count); });
    case battle_pass_premium:
      return Give<rewards::IBattlePassManager>(reward, [&](auto& passes) { passes.SetPremium(item); });
    case battle_pass_day:
      // Here `item` names the day, and the pass it belongs to comes from the arguments. Without
      // "battle_pass_id", an empty string is passed.
      return Give<rewards::IBattlePassManager>(
          reward, [&](auto& passes) { passes.AddPaidDay(item, Argument(reward, "battle_pass_id")); });

    // These types are known, but nothing is given for them here. They are listed so that they
    // don't reach the error in `default`.
    case map_item:
    case hero:
    case champion_rank:
    case battle_pass_complete:
    case outpost_open:
      return CustomLog::Log(Format("Received reward {0}, that will be handled elsewhere", reward.type));
    default:
      CustomLog::LogError("Unknown rewardType for reward:: " + reward.Print());
  }
}

void RewardService::AddResource(const Reward& reward, bool isOverLimit) {
  std::optional<ResourceType> type = ParseEnum<ResourceType>(reward.item);
  // A parsed value isn't enough: it must also be in the enum's table. Otherwise nothing is added.
  if (!type || !EnumTableFor<ResourceType>().Find(int64_t(*type)))
    return CustomLog::LogError("Unknown resource type : " + reward.item);
  auto& resources = _ioc.Require<player::IResourceService>();
  if (isOverLimit)
    resources.AddResource(*type, reward.count);
  else
    resources.AddResourceLimited(*type, reward.count);
}

void RewardService::AddSubscription(const Reward& reward) {
  std::optional<SubscriptionType> type = ParseEnum<SubscriptionType>(reward.item);
  // The text must be exactly the name of the parsed value. Any other spelling that ParseEnum might
  // accept is refused.
  if (!type || NameOf(*type) != reward.item)
    return CustomLog::LogError("Cant handle subscription reward " + reward.item +
                               ", type not found in SubscriptionType");
  // The reward's count is a number of days, and Activate gets seconds: a count of 3 becomes
  // 259200.
  Give<payments::ISubscriptionManager>(
      reward, [&](auto& subscriptions) { subscriptions.Activate(*type, reward.count * SecondsPerDay); });
}

}  // namespace economy
