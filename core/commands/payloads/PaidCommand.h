#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "game/data/PriceContainer.h"

namespace payloads {

// What a request carries that the player pays for: the price, and what he has of the things it takes.
struct RKPayPriceCommand {
  std::optional<std::vector<PriceContainer>> price;
  std::optional<OrderedMap<std::string, std::string>> resources_state;
  void DescribeCommonFields(FieldList& list);

  // One of the two comes before it is sent; the server refuses a request whose price nobody thought of.
  void AddPrice(const PriceContainer& price);
  void SetWithoutPrice();
  bool IsValid() const;

  void AddResourcesState(std::string type, int64_t value);

  bool _priceSet = false;
};

//   struct RKRefillResourcesCommand : PaidCommand<"xserver.refill_resource"> { … };
//
//   RKRefillResourcesCommand command{.resource = "energy"};
//   command.AddPrice(price);
template <TextLiteral name>
struct PaidCommand : Command<name>, RKPayPriceCommand {};

}  // namespace payloads
