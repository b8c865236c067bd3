#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "game/data/PriceContainer.h"

namespace payloads {

// The fields that all paid requests share: the price, and how much the player has of the resources that he
// pays with.
struct RKPayPriceCommand {
  std::optional<std::vector<PriceContainer>> price;
  std::optional<OrderedMap<std::string, std::string>> resources_state;
  void DescribeCommonFields(FieldList& list);

  // Call AddPrice or SetWithoutPrice before sending; otherwise the request isn't sent.
  void AddPrice(const PriceContainer& price);
  void SetWithoutPrice();
  bool IsValid() const;

  void AddResourcesState(std::string type, int64_t value);

  bool _priceSet = false;
};

// The base of a request that the player pays for:
//
//   struct RKRefillResourcesCommand : PaidCommand<"xserver.refill_resource"> { … };
//
//   RKRefillResourcesCommand command{.resource = "energy"};
//   command.AddPrice(price);
template <TextLiteral name>
struct PaidCommand : Command<name>, RKPayPriceCommand {};

}  // namespace payloads
