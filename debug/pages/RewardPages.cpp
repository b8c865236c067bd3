/*
 * Fills the debug menu's pages that give the player resources, items, heroes and subscriptions, or
 * take resources away. Most buttons build Reward values and pass them to Grant, which is the
 * common path to the server and then to the client's reward handling. Taking resources goes
 * through TakeAway instead, and subscriptions through SwitchSubscription. In each case the
 * client's state is changed as well as the server's, so a new page should keep both in step.
 */
#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/payloads/shop/MapPayloads.h"
#include "core/commands/payloads/store/OfferEnums.h"
#include "core/commands/payloads/store/OfferPayloads.h"
#include "core/commands/time/Timer.h"
#include "debug/pages/Cheats.h"
#include "game/data/PriceContainer.h"
#include "game/data/ResourceType.h"
#include "game/data/Reward.h"
#include "game/data/RewardType.h"
#include "game/data/heroes/CharacterTemplate.h"
#include "game/data/heroes/IChampionLibrary.h"
#include "game/data/heroes/IHeroClassLibrary.h"
#include "game/data/items/IMiscItemsLibrary.h"
#include "game/data/items/IReagentLibrary.h"
#include "game/data/items/MiscItemTemplate.h"
#include "game/data/items/ReagentTemplate.h"
#include "game/economy/prices/IPriceService.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/payments/ISubscriptionManager.h"
#include "game/player/resources/IResourceService.h"

namespace debug {
namespace {

// Gives rewards: the server handles them as if they were earned, then the client shows them.
void Grant(std::vector<Reward> rewards) {
  // The command and the callback each get their own copy of the list, because the callback may run
  // after Grant has returned.
  Transact(RK_Dev_ProccessRewards{.data = rewards},
           [rewards] { The<economy::IRewardTaskService>().HandleReward(rewards); });
}

void Grant(RewardType type, std::string item, int32_t count) {
  Grant({Reward{.type = type, .item = std::move(item), .count = count}});
}

// Takes this amount of each resource, or all if the player has less.
void TakeAway(const std::vector<ResourceType>& resources, int64_t amount) {
  // Expects an amount of 0 or more. Each resource is capped on its own: with an amount of 100, a
  // player who has 40 hard and 500 soft loses 40 hard and 100 soft.
  std::vector<PriceContainer> prices;
  for (ResourceType type : resources)
    prices.push_back(PriceContainer::FromResource(
        std::min(amount, The<player::IResourceService>().GetResourceValue(type)), type));
  // Pays all prices in one call on the client first; if that fails, the server is told nothing.
  // Otherwise each resource is sent as a negative change in text form, such as "-40".
  if (!The<economy::IPriceService>().TryPay(prices)) return;
  for (const PriceContainer& price : prices)
    Transact(RkGameDevChangeResourceCommand{.type = price.item, .value = std::to_string(-price.count)});
}

// Adds one row for the whole list, so a single click changes each resource in it by the same
// count.
void AddResourceItem(DebugUIPage& page, std::vector<ResourceType> resources) {
  std::vector<std::string> names;
  for (ResourceType type : resources) names.emplace_back(NameOf(type));
  Field<int32_t> count = 100;
  auto send = [=] {
    // A count of 0 or less means taking away: -50 takes 50. The count is widened before the minus
    // sign because the lowest int32_t, -2147483648, has no positive counterpart in 32 bits.
    if (*count <= 0) return TakeAway(resources, -int64_t(*count));
    std::vector<Reward> rewards;
    for (const std::string& name : names)
      rewards.push_back({.type = RewardType::resource, .item = name, .count = *count});
    Grant(std::move(rewards));
  };
  page.Row().Entry(Join(names, " & "), send).Input(count);
}

void ResourceDebugDataProvider(DebugUIPage& page) {
  // A shortcut row for both currencies together. The loop below still gives each of them a row of
  // its own.
  AddResourceItem(page, {ResourceType::hard, ResourceType::soft});
  for (ResourceType type : EnumValues<ResourceType>())
    if (type != ResourceType::defaultValue) AddResourceItem(page, {type});
}

void ReagentsDebugDataProvider(DebugUIPage& page) {
  for (const auto* reagent : The<IReagentLibrary>().entries()) {
    // The item keeps its own spelling for the reward; only the picture's path uses lower case.
    std::string item = reagent->ident;
    Field<int32_t> count = 100;
    page.Row()
        .Picture("Content/Special_resources/" + ToLower(item))
        .Entry(item, [=] { Grant(RewardType::reagent, item, *count); })
        .Input(count);
  }
}

void ConsumablesDebugDataProvider(DebugUIPage& page) {
  for (const auto* misc : The<IMiscItemsLibrary>().entries()) {
    std::string item = misc->ident;
    page.Row().Picture("Content/Consumables/" + ToLower(item)).Entry(item, [=] {
      Grant(RewardType::inv_misc, item, 1);
    });
  }
}

void HeroRewardDebugDataProvider(DebugUIPage& page) {
  for (const auto* hero : The<IHeroClassLibrary>().entries()) {
    // Built once for each row and captured by copy, so repeated clicks grant the same hero at
    // level 1. The level is text because args holds strings.
    Reward reward{.type = RewardType::hero, .item = hero->class_, .count = 1, .args = {{"level", "1"}}};
    page.Row().Picture("Content/CharacterClassIcon/" + ToLower(reward.item)).Entry(reward.item, [=] {
      Grant({reward});
    });
  }
}

void AddHeroSlotDebugUIDataProvider(DebugUIPage& page) {
  Field<int32_t> count = 1;
  // A count of 0 or less does nothing here, unlike on the champion page, where Grant still runs.
  auto send = [=] {
    if (*count > 0) Grant(RewardType::heroes_slots, "default", *count);
  };
  page.Row().Button("Request", send).Input(count);
}

void CampionCoinsDebugDataProvider(DebugUIPage& page) {
  for (const auto* entry : The<IChampionLibrary>().entries()) {
    std::string champion = entry->class_;
    Field<int32_t> count = 100;
    // A count of 0 or less still calls Grant, with an empty list, so the server and the client's
    // reward service are both run without any reward.
    auto send = [=] {
      if (*count > 0)
        Grant(RewardType::champion_rank_exp, champion, *count);
      else
        Grant({});
    };
    page.Row().Entry(champion, send).Input(count);
  }
}

void ExternalItemsDebugDataProvider(DebugUIPage& page) {
  TextField name = "test_external_item";
  page.Item().Input(name, "TemplateName").Button("Add External Item", [=] {
    Grant(RewardType::external_item, *name, 1);
  });
}

void ExternalItemsDebugVisibilityDataProvider(DebugUIPage& page) {
  TextField name = "test_external_item";
  // The command carries only the ident, not the visibility that is wanted.
  page.Item().Input(name, "TemplateName").Button("Toggle Visibility", [=] {
    Transact(RKGameChangeVisibilityItemsCommand{.ident = *name});
  });
}

void SwitchSubscription(SubscriptionType type, int32_t seconds) {
  using Manager = payments::ISubscriptionManager;
  // The state is read again on the click, so it decides the direction, not the button's text from
  // when the page was built. The client's manager is changed only in the callback, and seconds
  // matters only when activating.
  if (The<Manager>().GetSubscription(type).active)
    Transact(RK_Dev_DeactivateSubscription{.type = type}, [=] { The<Manager>().Deactivate(type); });
  else
    Transact(RK_Dev_ActivateSubscription{.type = type, .time = seconds},
             [=] { The<Manager>().Activate(type, seconds); });
}

void SubscriptionsDebugDataProvider(DebugUIPage& page) {
  for (SubscriptionType type : EnumValues<SubscriptionType>()) {
    const auto info = The<payments::ISubscriptionManager>().GetSubscription(type);
    Field<int32_t> count = 3600;
    // A subscription may have no timer; the text then ends after "seconds left:" with nothing
    // behind it.
    page.Item()
        .Label(Format("{0}", type))
        .Label(Format("{0}Active, seconds left: {1}", info.active ? "" : "NOT ",
                      info.timer ? NumberText(info.timer->duration()) : ""))
        .Input(count, "Activate seconds")
        .Button(info.active ? "Deactivate" : "Activate now 1 day", [=] { SwitchSubscription(type, *count); });
  }
}

}  // namespace

void RegisterRewardPages(DebugUIMenu& menu) {
  menu.Add("Rewards|Resources", ResourceDebugDataProvider);
  menu.Add("Rewards|Reagents", ReagentsDebugDataProvider);
  menu.Add("Rewards|Misc Items", ConsumablesDebugDataProvider);
  menu.Add("Rewards|Heroes", HeroRewardDebugDataProvider);
  menu.Add("Rewards|Hero Slots", AddHeroSlotDebugUIDataProvider);
  menu.Add("Rewards|Champion_exp", CampionCoinsDebugDataProvider);
  menu.Add("Rewards| Add External Items", ExternalItemsDebugDataProvider);
  menu.Add("Map_items|Change External Items Visibility", ExternalItemsDebugVisibilityDataProvider);
  menu.Add("Rewards|Subscriptions", SubscriptionsDebugDataProvider);
}

}  // namespace debug
