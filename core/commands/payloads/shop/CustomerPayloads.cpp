/*
 * Registers the customer commands and gives the two that carry customer records a second reading
 * step. What a target contains depends on the customer's type, so ParseTarget needs a record whose
 * type is already filled in.
 */
#include "core/commands/payloads/shop/CustomerPayloads.h"

#include "core/commands/CommandList.h"
#include "libs/base/Text.h"

namespace payloads {
namespace {

void ParseTarget(RKCustomerData& customer) {
  switch (customer.type) {
    case CustomerType::buyer:
      customer.target.ReadAs<RKCustomerData::BuyerTarget>();
      break;
    case CustomerType::seller:
    // A gambler's deal is about one concrete product, as a seller's is, so both share a target
    // type.
    case CustomerType::gambler:
      customer.target.ReadAs<RKCustomerData::SellerTarget>();
      break;
    // Quest customers end here too: a QuestDealTarget is never sent, so there is no form to read
    // it from.
    default:
      throw OutOfRangeError("type");
  }
}

void ParseTargets(RKCustomerSyncCommand& command) {
  for (auto& [ident, customer] : command.data) ParseTarget(customer);
}

void ParseTargets(RKSpawnCustomerCommand& command) {
  // The message may carry no customer, and then there is nothing to read.
  if (command.data) ParseTarget(*command.data);
}

}  // namespace

void RegisterCustomerPayloads(CommandList& list) {
  list.Add<RKCustomerSyncCommand>(ParseTargets);
  list.Add<RKSpawnCustomerCommand>(ParseTargets);
  list.Add<RKPlanSpawnCustomerCommand>();
  list.Add<RKTrySpawnCustomerCommand>();
  list.Add<RKCustomerActionCommand>();

  list.AddForDevelopers<RK_DEV_CustomerSpawnCommand>();
}

std::string RKCustomerSyncCommand::ToString() const {
  std::string text;
  for (const auto& [key, customer] : data) text += Format("\n[{0}, {1}]", key, ToJson(customer));
  return text;
}

}  // namespace payloads
