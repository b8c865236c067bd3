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

// The customers in the shop, and the deals with them.
namespace payloads {

void RegisterCustomerPayloads(CommandList& list);

// The server's data about a customer. The client itself makes this record for customers of quests and
// outposts.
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
      std::string class_;  // only for heroes
      FIELDS(level, max_tier, class_)
    };
    Customer customer;
    // How strongly some kinds of furniture attract him; the others do as usual.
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
    FIELDS()  // empty, because this record is never sent
    Reward reward;
    QuestObjective objective;
    int32_t energy = 0;

    bool IsBuyer() const { return objective.type != QuestObjective::Type::customer_buy_item; }
  };
  // How often a buyer can still get extra stamina, and how much each time.
  struct StaminaRetry {
    uint32_t charge = 0, extra_stamina_value = 0;
    FIELDS(charge, extra_stamina_value)
  };

  int64_t ident = 0;
  Type type = Type::unknown;
  // The server's random numbers (1 to 100) that decide which advantages the player gets.
  OrderedMap<ThrowsTypes, int32_t> prepared_throws;
  OrderedMap<Action, int32_t> energy;  // energy spent and earned by the actions in this deal
  OrderedMap<Action, bool> prepared;   // whether small talk and gambling will succeed
  std::optional<int32_t> stamina;
  // A BuyerTarget for buyers, a SellerTarget for sellers and gamblers, a QuestDealTarget for customers of
  // quests.
  AnyRecord target;
  Group group = Group::unknown;
  RawJson spawn_at;
  Metadata meta;
  OrderedMap<Action, int32_t> actions;  // how often each action was done
  std::optional<RKCustomerItem> item;
  OrderedMap<ModSource, FloatContainer> amount_modifiers;  // factors for the price
  OrderedMap<ModType, OrderedMap<ModSource, FloatContainer>> modifiers;
  std::optional<FloatContainer> speed;  // a factor for the walking speed; none: 1
  StaminaRetry stamina_retry;
  FIELDS(ident, type, prepared_throws, energy, prepared, stamina, target, group, spawn_at, meta, actions,
         item, amount_modifiers, modifiers, speed, stamina_retry)
};

// Customers of an unknown type or with an unexpected target can't be read. `data` doesn't contain them.
struct RKCustomerSyncCommand : SyncCommand<"xclient.sync.customers", SyncOrder::General> {
  OrderedMap<std::string, RKCustomerData> data;  // by the customer's ident
  FIELDS(data)

  std::string ToString() const;
};
struct RKSpawnCustomerCommand : Command<"xclient.customers.spawn"> {
  std::optional<RKCustomerData> data;
  FIELDS(data)
};

// When the client should ask for the next customer.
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
