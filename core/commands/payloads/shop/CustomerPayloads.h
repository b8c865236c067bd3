#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/AnyRecord.h"
#include "core/commands/payloads/quests/QuestObjective.h"
#include "core/commands/payloads/shop/CustomerEnums.h"
#include "core/commands/payloads/shop/CustomerItem.h"
#include "core/commands/payloads/shop/RKCraftProduct.h"
#include "game/data/FloatContainer.h"
#include "game/data/Reward.h"

// The customers in the shop, and what happens at the counter.
namespace payloads {

void RegisterCustomerPayloads(CommandList& list);

// What the server knows of a customer. Those of quests and outposts are made in the client.
struct RKCustomerData {
  using Type = CustomerType;
  using Group = CustomerGroup;
  using Action = CustomerActionType;
  using ThrowsTypes = CustomerThrowsType;
  using ModSource = CustomerModSource;
  using ModType = CustomerModType;

  struct Metadata {
    struct Customer {
      int32_t level = 0, max_tier = 0;
      std::string class_;  // of heroes
      FIELDS(level, max_tier, class_)
    };
    Customer customer;
    // How much each kind of furniture attracts him, where it isn't as usual.
    OrderedMap<std::string, int32_t> map_items_wgts;
    FIELDS(customer, map_items_wgts)
  };
  struct BuyerItem {
    std::vector<OrderedMap<std::string, std::vector<std::string>>> filters;  // which items the buyer accepts
    FIELDS(filters)
  };
  struct BuyerTarget {
    BuyerItem item;
    FIELDS(item)
  };
  struct SellerTarget {
    RKCraftProduct item;
    FIELDS(item)
  };
  struct QuestDealTarget {
    FIELDS()  // never sent
    Reward reward;
    QuestObjective objective;
    int32_t energy = 0;

    bool IsBuyer() const { return objective.type != QuestObjective::Type::customer_buy_item; }
  };
  // How often a buyer can get fresh stamina, and how much.
  struct StaminaRetry {
    uint32_t charge = 0, extra_stamina_value = 0;
    FIELDS(charge, extra_stamina_value)
  };

  int64_t ident = 0;
  Type type = Type::unknown;
  OrderedMap<ThrowsTypes, int32_t> prepared_throws;  // in hundredths
  OrderedMap<Action, int32_t> energy;                // booked for what was done in this deal
  OrderedMap<Action, bool> prepared;                 // whether small talk and gambling will succeed
  std::optional<int32_t> stamina;
  // A buyer has a BuyerTarget, a seller or gambler a SellerTarget, and each of them may lack it. A quest
  // giver has a QuestDealTarget.
  AnyRecord target;
  Group group = Group::unknown;
  RawJson spawn_at;
  Metadata meta;
  OrderedMap<Action, int32_t> actions;  // how often each was done
  std::optional<RKCustomerItem> item;
  OrderedMap<ModSource, FloatContainer> amount_modifiers;  // of the price
  OrderedMap<ModType, OrderedMap<ModSource, FloatContainer>> modifiers;
  std::optional<FloatContainer> speed;  // none is 1
  StaminaRetry stamina_retry;
  FIELDS(ident, type, prepared_throws, energy, prepared, stamina, target, group, spawn_at, meta, actions,
         item, amount_modifiers, modifiers, speed, stamina_retry)
};

// A customer who is no buyer, seller or gambler, or whose target has another form, can't be read: a sync goes
// without him.
struct RKCustomerSyncCommand : SyncCommand<"xclient.sync.customers", SyncOrder::General> {
  OrderedMap<std::string, RKCustomerData> data;  // by ident
  FIELDS(data)

  std::string ToString() const;
};
struct RKSpawnCustomerCommand : Command<"xclient.customers.spawn"> {
  std::optional<RKCustomerData> data;
  FIELDS(data)
};

// When the client should ask for the next customer; and it asks.
struct RKPlanSpawnData {
  std::optional<double> time_next_check;
  FIELDS(time_next_check)
};
struct RKPlanSpawnCustomerCommand : Command<"xclient.customers.plan_spawn"> {
  RKPlanSpawnData data;
  FIELDS(data)
};
struct RKTrySpawnCustomerCommand : Command<"xserver.try_spawn_customer"> {};
struct RK_DEV_CustomerSpawnCommand : Command<"xserver.dev_spawn_customer"> {
  std::string type;
  std::optional<std::string> ident, rarity;
  FIELDS(type, UnlessNull(ident), UnlessNull(rarity))
};

struct RKCustomerActionCommand : Command<"xserver.customer_action"> {
  using RollType = CustomerRollType;

  int64_t ident = 0;
  CustomerActionType action = CustomerActionType::unknown;
  std::optional<RKCustomerItem> item;
  std::optional<RollType> roll_type;
  std::optional<std::string> map_item_id;
  FIELDS(ident, action, item, roll_type, map_item_id)
};

}  // namespace payloads
