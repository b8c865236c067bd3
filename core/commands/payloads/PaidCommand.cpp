/*
 * Settles the price part of a paid request: AddPrice collects prices, SetWithoutPrice declares
 * that there are none, and both set the flag that IsValid returns.
 */
#include "core/commands/payloads/PaidCommand.h"

#include "libs/logging/CustomLog.h"

namespace payloads {

void RKPayPriceCommand::DescribeCommonFields(FieldList& list) {
  list.Add("price, resources_state", {price, resources_state});
}

void RKPayPriceCommand::AddPrice(const PriceContainer& added) {
  if (!price) price.emplace();
  price->push_back(added);
  _priceSet = true;
}

void RKPayPriceCommand::SetWithoutPrice() {
  // Also drops prices added earlier, so an AddPrice after this starts a new list.
  price.reset();
  _priceSet = true;
}

bool RKPayPriceCommand::IsValid() const {
  if (!_priceSet)
    CustomLog::LogError("Resources field [_resource_delta] must be filled for RKResourceDeltaCommand");
  return _priceSet;
}

void RKPayPriceCommand::AddResourcesState(std::string type, int64_t value) {
  if (!resources_state) resources_state.emplace();
  resources_state->Set(std::move(type), std::to_string(value));
}

}  // namespace payloads
